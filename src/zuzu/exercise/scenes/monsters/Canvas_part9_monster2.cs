using Stage;

namespace Zuzu;

/// <summary>Six different pairs, the greater number first. Each is judged as soon as it is written.</summary>
public sealed class Canvas_part9_monster2 : Exercise<Canvas_part9_monster2>
{
    private const int PairsNeeded = 6;

    /// <summary>Said when a pair stands twice; the first of the spoken lines if not set.</summary>
    public Clip? wrongClipTip;

    [Child("InputNumCtrl")] private InputNumCtrl _inputNumCtrl = null!;
    [Child("NumKeyBoardTrans/NumKeyboard")] private SceneObject[] _NumberKeyBoard = null!;

    private Pair[] pairs = [];
    private List<Field> list_inputField = [];

    /// <summary>The finger goes to the last field that is empty.</summary>
    public void NormalGuideClick(SceneObject finger)
    {
        if (list_inputField.FindLast(static field => field.Text == "") is not { } empty)
            return;
        finger.Visible = true;
        Cover(finger.MoveScreenTo(empty.Object.ScreenAt, 1));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        wrongClipTip ??= audioClips.FirstOrDefault();
        list_inputField = _inputNumCtrl.Object.All<Field>();
        pairs = [.. list_inputField.Chunk(2).Select(static row => new Pair(row[0], row[1]))];
    }

    protected override void OnFirstFrame()
    {
        Listen(Hud.CallBack_Help, OnGuideClick);
        Listen(Hud.CallBack_DeleteUnUseInput, () => _inputNumCtrl.SelectBefore(list_inputField));
        foreach (var pair in pairs)
        {
            Listen(pair.Greater.Changed, typed => GoOn(typed, pair));
            Listen(pair.Smaller.Changed, typed => GoOn(typed, pair));
        }
        _inputNumCtrl.SelectFirstEmpty(list_inputField);
    }

    private void GoOn(string typed, Pair pair)
    {
        if (typed != "")
            CheckResult(pair);
        _inputNumCtrl.SelectFirstEmpty(list_inputField);
    }

    private void CheckResult(Pair changed)
    {
        var written = Array.FindAll(pairs, static pair => pair.IsWritten);
        if (written.GroupBy(static pair => pair.Joined("_")).FirstOrDefault(static same => same.Count() > 1) is { } twins)
        {
            Wrong("大小关系填入重复的数字组合：", twins.Key);
            WrongOfTask([.. twins.Take(2)], wrongClipTip);
        }
        else if (Array.Find(written, static pair => !pair.IsRight) is { } wrong)
        {
            Wrong("大小关系填入错误：", "填入：" + wrong.Joined(">"));
            WrongOfTask([wrong], null);
        }
        else if (written.Length >= PairsNeeded)
            Finished();
        else if (changed.IsWritten)
            Hud.Praise();
    }

    /// <summary>Empties pairs. A line of its own takes the place of the usual help, so that the two never talk at once.</summary>
    private void WrongOfTask(Pair[] wrong, Clip? line)
    {
        var setUp = Get<UIBtnControl>()!;
        Hud.SetWrongAudioClip(line == null ? setUp.ErrorTipAudio ?? new() : new() { audioClipTips = line, talkNpc = setUp.talknpc });
        GameSounds.Wrong();
        foreach (var field in wrong.SelectMany(static pair => new[] { pair.Greater, pair.Smaller }))
            field.Get<InputFieldItem>()!.OnWrongClick();
        Cover(new Sequence(this).Pause(0.5));
    }

    private void OnGuideClick(bool isFirst)
    {
        if (isFirst)
            WatchTimed(WriteFirstNumber());
        else
            Hud.OnFingerNumHint(list_inputField, false, false, -1);
    }

    /// <summary>Each key swells; then the finger presses one for the child.</summary>
    private IEnumerator<Wait> WriteFirstNumber()
    {
        var tour = new Sequence(this).Pause(0.33);
        foreach (var key in _NumberKeyBoard.SkipLast(1))
            tour.Append(key.ScaleTo(key.Scale * 1.2f, 0.32).Ease(Easing.InOutBack).Legs(2));
        yield return Wait.For(tour.Pause(0.8));
        Hud.PlayerGuideMoveTarget(_NumberKeyBoard[1], true, null); yield return Wait.Seconds(1.2);
        list_inputField[0].Text = _NumberKeyBoard[1].All<Label>()[0].Text;
    }

    private sealed record Pair(Field Greater, Field Smaller)
    {
        public bool IsWritten => Greater.Text != "" && Smaller.Text != "";
        public bool IsRight => Greater.Number() > Smaller.Number();

        public string Joined(string sign) => Greater.Text + sign + Smaller.Text;
    }
}
