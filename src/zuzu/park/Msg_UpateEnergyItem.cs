namespace Zuzu;

/// <summary>Energy or coins changed: their counters refresh.</summary>
public class Msg_UpateEnergyItem : BaseMessage;
