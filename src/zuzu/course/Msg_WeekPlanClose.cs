namespace Zuzu;

/// <summary>The plan of the weeks was closed.</summary>
public class Msg_WeekPlanClose : BaseMessage;
