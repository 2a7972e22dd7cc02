namespace Zuzu;

/// <summary>The whole course was won.</summary>
public class GameWonMessage : BaseMessage;
