using Stage;

namespace Zuzu;

/// <summary>Draws the line behind a finger that writes a digit, and judges the stroke when the finger is lifted.</summary>
public sealed class DrawLine : SingleFramework<DrawLine>
{
    /// <summary>Each line is a copy of this hidden one.</summary>
    public Line lineTemplate = null!;

    public WriteNumberCtrl writeNumber_Ctrl = null!;

    private Line? currentLine;
    private Pointer? finger;

    /// <summary>From a press on the start of a stroke until that stroke is over, in whatever way.</summary>
    public bool isCanDrawLine { get; set; } = true;

    /// <summary>The lines since the last wipe.</summary>
    public List<SceneObject> linesDrawn { get; } = [];

    /// <summary>The checkpoints in the order in which they were passed.</summary>
    public List<IsNum> listPassNum { get; } = [];

    /// <summary>The pointer that writes; others may rest on the screen meanwhile.</summary>
    public Pointer Finger => finger ?? Input.Primary;

    public bool IsWriting(Pointer pointer) => pointer == Finger && pointer.Held;

    /// <summary>A pointer is put down where a stroke begins.</summary>
    public void BeginStroke(Pointer pointer)
    {
        isCanDrawLine = true;
        finger = pointer;
        currentLine = null;
    }

    /// <summary>A stroke that is lifted before its end takes the whole digit with it.</summary>
    public void CheckIsMistake()
    {
        isCanDrawLine = false;
        if (listPassNum is [] or [.., { IsPointerUp: true }])
            return;
        listPassNum.ForEach(static checkpoint => checkpoint.IsPass = false);
        listPassNum.Clear();
        DeleteAllLine();
        writeNumber_Ctrl.RestImageActive(0);
    }

    public void DeleteAllLine()
    {
        linesDrawn.ForEach(static line => line.Remove());
        linesDrawn.Clear();
        isCanDrawLine = false;
        LetGo();
    }

    public void DeleteLineOnError()
    {
        DeleteAllLine();
        writeNumber_Ctrl.RestNumberInfo();
    }

    protected override void OnFrame()
    {
        if (currentLine == null && isCanDrawLine && Finger.Held && Finger.Pressed?.Above<UIMenuControl>() == null)
            BeginLine();
        if (currentLine == null || Finger.Held)
            return;
        LetGo();
        CheckIsMistake();
    }

    private void BeginLine()
    {
        finger = Finger;
        var line = lineTemplate.Object.Copy(Object);
        line.Name = "Line" + linesDrawn.Count;
        line.Visible = true;
        linesDrawn.Add(line);
        currentLine = line.Get<Line>()!;
        Engine.Start(DrawLines(currentLine, finger), this);
    }

    private void LetGo() => (currentLine, finger) = (null, null);

    private IEnumerator<Wait> DrawLines(Line line, Pointer pointer)
    {
        var last = pointer.PressedAt;
        line.AddAtScreen(last);
        while (line == currentLine && isCanDrawLine)
        {
            if (pointer.At != last)
                line.AddAtScreen(last = pointer.At);
            yield return Wait.Frame;
        }
    }
}
