namespace Zuzu;

public enum C_TriggerType_Base
{
    Select = 0,
    Deselect = 1,
    Submit = 2,
    Cancel = 3,
    UpdateSelected = 4,
}
