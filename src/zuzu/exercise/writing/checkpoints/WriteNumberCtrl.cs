using Stage;

namespace Zuzu;

/// <summary>Digits are written freely through checkpoints, which must be passed in order. Its children are the digits.</summary>
public sealed class WriteNumberCtrl : Component
{
    public List<WriteNumberInfo> list_writeNumberInfo = [];

    /// <summary>A digit is written; its place in the row.</summary>
    public readonly Signal<int> CallBack_CompleteOneNum = new();

    public readonly Signal CallBack_CompleteWriteNums = new();

    /// <summary>The checkpoint that ends the first stroke.</summary>
    private int _endIndexShow;

    /// <summary>The digit that is written now.</summary>
    public int list_index { get; private set; }

    /// <summary>Its checkpoints.</summary>
    public List<IsNum> list_Number { get; } = [];

    /// <summary>Begins with a digit.</summary>
    public void RestListNumber(int _index)
    {
        list_Number.Clear();
        if (_index >= Object.Children.Count)
            return;
        list_index = _index;
        var strCanBegin = "";
        var ends = NeedNumbers.Read(GetPointerUpIndex(_index, ref strCanBegin));
        var starts = NeedNumbers.Read(strCanBegin);
        if (ends.Length == 0 || starts.Length == 0)
            throw new FormatException($"'{Object}' is not told where the strokes of its digit {_index} begin and end");
        _endIndexShow = ends[0];
        foreach (var (index, child) in Object.Children[_index].Children.Index())
        {
            list_Number.Add(child.Need<IsNum>());
            list_Number[index].InitInfo(index, ends.Contains(index), starts.Contains(index), this);
        }
        RestImageActive(0);
    }

    /// <summary>Where the strokes of a digit end, and where they begin.</summary>
    public string GetPointerUpIndex(int part, ref string strCanBegin)
    {
        if (list_writeNumberInfo.FindLast(row => row.childOfParent_Index == part) is not { } found)
            return "";
        strCanBegin = found.canBegin_Index;
        return found.isPointerUp_Index;
    }

    /// <summary>Shows the checkpoints of the first stroke, its end when that is next, and from there on the rest.</summary>
    public void RestImageActive(int nowIndex)
    {
        if (nowIndex == 0 || nowIndex == _endIndexShow)
            foreach (var (index, checkpoint) in list_Number.Index())
                checkpoint.Object.Visible = nowIndex == 0 ? index < _endIndexShow : index >= _endIndexShow;
        else if (nowIndex == _endIndexShow - 1)
            list_Number[_endIndexShow].Object.Visible = true;
    }

    /// <summary>The digit is begun again.</summary>
    public void RestNumberInfo()
    {
        DrawLine.Instance.isCanDrawLine = false;
        list_Number.ForEach(static checkpoint => checkpoint.IsPass = false);
        RestImageActive(0);
    }

    public void WriteSuccess()
    {
        DrawLine.Instance.DeleteAllLine();
        if (list_index >= Object.Children.Count)
            return;
        CallBack_CompleteOneNum.Raise(list_index);
        if (list_index + 1 < Object.Children.Count)
        {
            RestListNumber(list_index + 1);
            return;
        }
        U.Log("完成所有任务~~~");
        CallBack_CompleteWriteNums.Raise();
    }

    protected override void OnCreated() => RestListNumber(0);

    /// <summary>The checkpoints at which the strokes of one digit begin and end, each joined by "_".</summary>
    [Record]
    public sealed class WriteNumberInfo
    {
        public int childOfParent_Index;
        public string canBegin_Index = "";
        public string isPointerUp_Index = "";
    }
}
