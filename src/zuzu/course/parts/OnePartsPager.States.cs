namespace Zuzu;

/// <content>How far each part is. The first one opens the others.</content>
public sealed partial class OnePartsPager
{
    private Part_State ai_state = Part_State.Open;
    private Part_State teacher_state = Part_State.Open;
    private Part_State book_state = Part_State.Close;

    /// <summary>Never closed.</summary>
    public Part_State AI_State
    {
        get => ai_state == Part_State.Close ? ai_state = Part_State.Open : ai_state;
        set
        {
            ai_state = value;
            if (value != Part_State.Finish)
                return;
            if (Teacher_State == Part_State.Close)
                Teacher_State = Part_State.Open;
            if (Book_State == Part_State.Close)
                Book_State = Part_State.Open;
        }
    }

    /// <summary>The end of this one opens the report.</summary>
    public Part_State Teacher_State
    {
        get => AI_State == Part_State.Finish ? teacher_state : Part_State.Close;
        set
        {
            teacher_state = value;
            if (value == Part_State.Finish && Report_State == Part_State.Close)
                Report_State = Part_State.Open;
        }
    }

    public Part_State Book_State
    {
        get => AI_State == Part_State.Finish ? book_state : Part_State.Close;
        set => book_state = value;
    }

    /// <summary>Kept with the progress of the lesson.</summary>
    public Part_State Report_State
    {
        get => (Part_State)select_world.Report_State;
        set => select_world.Report_State = (int)value;
    }
}
