namespace Zuzu;

/// <summary>A message with nothing to say.</summary>
public class DummyMessage : BaseMessage;
