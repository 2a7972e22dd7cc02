using Stage;

namespace Zuzu;

/// <summary>A checkpoint on the way of a digit.</summary>
public sealed class IsNum : Component
{
    /// <summary>The digit's own way leads over it once more, as in a 9; that is no mistake.</summary>
    public bool isCrossedAgain;

    /// <summary>Raised when it is passed, and when that is taken back.</summary>
    public readonly Signal<bool> Passed = new();

    private int _indexOfSequence;
    private WriteNumberCtrl? writeNum_drawLine;

    public bool IsPass
    {
        get;
        set
        {
            field = value;
            Passed.Raise(value);
        }
    }

    /// <summary>A stroke must end here.</summary>
    public bool IsPointerUp { get; private set; }

    /// <summary>A stroke may begin here.</summary>
    public bool IsCanBegin { get; private set; }

    private static DrawLine Pen => DrawLine.Instance;

    private List<IsNum> Row => writeNum_drawLine!.list_Number;

    /// <summary>The finger that passed it rests there: the next one that begins here writes the stroke.</summary>
    private bool IsOnlyTouched => Pen.Finger.Rests && Pen.listPassNum.LastOrDefault() == this;

    private bool IsLeftBehind => isCrossedAgain && Row.ElementAtOrDefault(_indexOfSequence + 1) is { IsPass: true };

    public void InitInfo(int _index, bool isPointerUp, bool iscanBegin, WriteNumberCtrl drawLine)
    {
        _indexOfSequence = _index;
        IsPointerUp = isPointerUp;
        IsCanBegin = iscanBegin;
        writeNum_drawLine = drawLine;
        IsPass = false;
    }

    /// <summary>The finger passes over it.</summary>
    public void ThroughTheTemplates()
    {
        if (IsPass || !Pen.Finger.Held || !Pen.isCanDrawLine)
            return;
        if (_indexOfSequence > 0 && !Row[_indexOfSequence - 1].IsPass)
        {
            U.Log("跳过了判定图 ");
            Pen.DeleteLineOnError();
            return;
        }
        IsPass = true;
        writeNum_drawLine!.RestImageActive(_indexOfSequence);
        Pen.listPassNum.Add(this);
        SuccessOrFail();
    }

    /// <summary>The last checkpoint finishes its digit.</summary>
    public void SuccessOrFail()
    {
        if (IsPass && this == Row[^1])
            writeNum_drawLine!.WriteSuccess();
    }

    protected override void OnPointerDown(Pointer pointer)
    {
        if (IsCanBegin && (!IsPass || IsOnlyTouched))
            Pen.BeginStroke(pointer);
        if (Pen.IsWriting(pointer))
            ThroughTheTemplates();
    }

    protected override void OnPointerEnter(Pointer pointer)
    {
        if (!Pen.IsWriting(pointer) || IsLeftBehind)
            return;
        if (IsPass)
            Pen.DeleteLineOnError();
        else
            ThroughTheTemplates();
    }

    protected override void OnPointerExit(Pointer pointer)
    {
        if (IsPass && IsPointerUp && !IsLeftBehind && Pen.IsWriting(pointer) && Pen.isCanDrawLine)
            Pen.DeleteLineOnError();
    }
}
