namespace Zuzu;

public enum C_TriggerType_Axis
{
    Move = 0,
}
