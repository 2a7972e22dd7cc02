using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>
/// Rows of slots that the child fills with numbers on the keypad. A wrong number blinks and goes; after a right row the
/// next one begins, or the exercise hears of it first.
/// </summary>
public sealed partial class InputNumbers : Component, ISubmitted
{
    /// <summary>Submitting leads to an empty slot, if there is one.</summary>
    public bool isClickSubmitSelectEmptyInput = true;

    /// <summary>The selection never moves by itself.</summary>
    public bool isAllProhibitAutoJump;

    /// <summary>A wrong number is also heard.</summary>
    public bool isPlayErrorAudio;

    /// <summary>The submit button beckons once the row is right.</summary>
    public bool isAutoTipSubmit;

    /// <summary>The next row begins at once.</summary>
    public bool isAutoBeginNext;

    /// <summary>The part ends with the last row if nobody listens for it.</summary>
    public bool isAutoGameOver;

    /// <summary>Answers the submit button and the help button by itself.</summary>
    public bool addListenerSubmitOnStart;
    public bool addListenerHintOnStart;

    /// <summary>An empty slot blinks when the child submits.</summary>
    public bool wrongTipsOnInputEmpyt;

    /// <summary>A slot that is not selected shows its own picture.</summary>
    public bool isRecoverSprite;

    /// <summary>A wrong number goes only after a spoken line.</summary>
    public bool isHaveWrongClipTip;

    /// <summary>The exercise itself shows that a row is right.</summary>
    public bool hasOwnPraise;

    public List<NeedNumbers> list_numberList = [];

    /// <summary>How slots look. When the first two are the same, a coloured rim tells instead.</summary>
    public Art? selected;
    public Art? normal;

    /// <summary>Without it the rim of a wrong slot blinks.</summary>
    public Art? wrong;

    [Child("InputNumber/Cell5/InputFieldGroup")] private SceneObject _Trans_InputFieldGroup = null!;
    [Child("InputNumber/Cell5/TipsGroup", Optional = true)] private SceneObject? _Trans_TipsGroup = null;

    /// <summary>The last row is right.</summary>
    public readonly Signal CallBack_CompleteAllInput = new();

    /// <summary>A row is right; the number of the next one, which the exercise begins.</summary>
    public readonly Signal<int> CallBack_CompleteOneInput = new();

    /// <summary>A number is wrong; the one that was needed.</summary>
    public readonly Signal<int> CallBack_OnWrongInput = new();

    private int[] _list_nowNeedNumber = [];
    private bool rowIsOpen;
    private bool hearsButtons;
    private Motion? pulse;

    /// <summary>The row that runs, from 0.</summary>
    public int Row { get; private set; }

    /// <summary>The slots that this row fills.</summary>
    public List<Field> List_nowNumberInfo1 { get; set; } = [];

    /// <summary>The slot that keys type into.</summary>
    public Field? Selected { get; private set; }

    /// <summary>Which slot of the row was wrong last, from 0.</summary>
    public int WrongPlace { get; private set; }

    /// <summary>A wrong number is about to be cleared; the child waits for it.</summary>
    public bool isDeleteText_ing { get; private set; }

    public AnswerState Answer =>
        !isAutoTipSubmit || !IsSubmitHint() || Unfinished != null ? AnswerState.Open
        : List_nowNumberInfo1.Zip(_list_nowNeedNumber).All(static each => each.First.Number() == each.Second) ? AnswerState.Right
        : AnswerState.Wrong;

    /// <summary>The first number of which only the beginning is typed, the 1 of 15, if nothing else is wrong.</summary>
    private Field? Unfinished
    {
        get
        {
            var unlike = List_nowNumberInfo1.Zip(_list_nowNeedNumber).Where(static each => each.First.Number() != each.Second).ToList();
            return unlike.TrueForAll(static each => $"{each.Second}".StartsWith(each.First.Text, StringComparison.Ordinal))
                ? unlike.FirstOrDefault().First : null;
        }
    }

    /// <summary>Begins a row.</summary>
    public void IninListNumberInfo(int row)
    {
        foreach (var slot in List_nowNumberInfo1)
        {
            slot.Text = "";
            slot.Object.Visible = false;
        }
        var task = list_numberList[row];
        Row = row;
        rowIsOpen = true;
        _list_nowNeedNumber = NeedNumbers.Read(task.str_needNums);
        List_nowNumberInfo1 = [.. NeedNumbers.Read(task.str_inputIndex)
            .Select(_Trans_InputFieldGroup.Children.ElementAtOrDefault).OfType<SceneObject>().Select(FieldOf)];
        foreach (var slot in List_nowNumberInfo1)
            slot.Object.Visible = true;
        if (isClickSubmitSelectEmptyInput && List_nowNumberInfo1.Count > 0)
            OnInputClick(List_nowNumberInfo1[0]);
        if (NeedNumbers.Read(task.str_indexOfTipGroup) is { Length: > 0 } hints)
            foreach (var hint in _Trans_TipsGroup?.Children ?? [])
                hint.Visible = hints.Contains(hint.SiblingIndex);
    }

    /// <summary>Selects a slot: keys type into it.</summary>
    public void OnInputClick(Field slot)
    {
        if (slot == Selected)
            return;
        GameSounds.Tap();
        Release();
        Selected = slot;
        Look(slot, selected, SelectedRim);
        pulse = slot.Object.ScaleTo(1.08f, 1.3).Ease(Easing.Linear).Legs(-1);
        UIMenuControl.Instance.CurrentInputObj = slot.Object;
        UIMenuControl.Instance.inputNumbers = this;
        U.Log("Select InpuField...");
    }

    public void DisableLastInput()
    {
        if (Selected != null)
            U.Log("不选中任何输入框~");
        Release();
        Selected = null;
    }

    /// <summary>Goes on to the first empty slot; false when there is none, or when it may not.</summary>
    public bool AutoSelectFirstInput()
    {
        if (isAllProhibitAutoJump || List_nowNumberInfo1.Find(static slot => slot.Text == "") is not { } empty)
            return false;
        OnInputClick(empty);
        return true;
    }

    /// <summary>Goes back to the slot before.</summary>
    public void SelectNextInputOnDelete()
    {
        if (Selected != null && List_nowNumberInfo1.IndexOf(Selected) is > 0 and var place)
            OnInputClick(List_nowNumberInfo1[place - 1]);
    }

    public void OnSubmitClick() => OnNumberOKClick(true);

    /// <summary>Checks the row, slot by slot.</summary>
    /// <param name="isPlayWrongAudio">Help is spoken after a wrong number.</param>
    public void OnNumberOKClick(bool isPlayWrongAudio)
    {
        U.Log("点击提交按钮......");
        if (!rowIsOpen)
            return;
        if (wrongTipsOnInputEmpyt && List_nowNumberInfo1.Find(static slot => slot.Text == "") is { } missing)
        {
            InputWrong(missing);
            return;
        }
        if (isClickSubmitSelectEmptyInput && AutoSelectFirstInput())
            return;
        foreach (var (place, (slot, needed)) in List_nowNumberInfo1.Zip(_list_nowNeedNumber).Index())
        {
            if (slot.Text == "")
                return;
            if (slot.Number() == needed)
                continue;
            WrongPlace = place;
            UIMenuControl.Instance.ThinkAlong();
            CallBack_OnWrongInput.Raise(needed);
            if (isPlayErrorAudio)
                GameSounds.Wrong();
            onWrong(slot, isPlayWrongAudio, isGetWrong: true);
            return;
        }
        U.Log($"numberCountTemp::......{_list_nowNeedNumber.Length}    _list_nowNumberInfo:++{List_nowNumberInfo1.Count}");
        EndRow();
    }

    /// <summary>Every slot of the row is filled.</summary>
    public bool IsSubmitHint() => List_nowNumberInfo1.TrueForAll(static slot => slot.Text != "");

    /// <summary>Leaves the submit and help buttons to others.</summary>
    public void DeleteCallBackFun()
    {
        hearsButtons = false;
        StopHearing();
    }

    /// <summary>Answers the submit and help buttons, as far as it is set to, whenever it is shown.</summary>
    public void AddCallBackFun()
    {
        hearsButtons = true;
        StopHearing();
        if (addListenerSubmitOnStart && Active)
            UIMenuControl.Instance.CallBack_Submit.Add(OnSubmitClick);
        if (addListenerHintOnStart && Active)
            UIMenuControl.Instance.CallBack_Help.Add(OnHintClick);
    }

    protected override void OnCreated()
    {
        foreach (var holder in _Trans_InputFieldGroup.Children)
        {
            var slot = FieldOf(holder);
            slot.Object.Visible = false;
            EventTriggerListener.Get(slot.Object).onClick = _ => OnInputClick(slot);
        }
    }

    protected override void OnFirstFrame()
    {
        AddCallBackFun();
        IninListNumberInfo(0);
    }

    protected override void OnShown()
    {
        if (hearsButtons)
            AddCallBackFun();
    }

    protected override void OnHidden() => StopHearing();

    private void StopHearing()
    {
        if (addListenerSubmitOnStart)
            UIMenuControl.Inst?.CallBack_Submit.Remove(OnSubmitClick);
        if (addListenerHintOnStart)
            UIMenuControl.Inst?.CallBack_Help.Remove(OnHintClick);
    }

    private void EndRow()
    {
        U.Log("成功~~~");
        rowIsOpen = false;
        if (!hasOwnPraise && List_nowNumberInfo1 is [.., var last])
            UIMenuControl.Instance.PraiseAnswer(last.Object, leaving: _Trans_InputFieldGroup.Parent);
        if (Row + 1 < list_numberList.Count)
        {
            if (isAutoBeginNext)
                IninListNumberInfo(Row + 1);
            else
                CallBack_CompleteOneInput.Raise(Row + 1);
            return;
        }
        U.Log("完成场景中所有书写任务~");
        DisableLastInput();
        if (CallBack_CompleteAllInput.HasHandlers)
            CallBack_CompleteAllInput.Raise();
        else if (isAutoGameOver)
        {
            U.Log("InputNumbers  GameOver!!!");
            Ending.Won();
        }
    }

    private void Release()
    {
        if (Selected == null)
            return;
        pulse?.Kill();
        Selected.Object.Scale = Vector2.One;
        Look(Selected, isRecoverSprite ? null : normal, SKColors.Transparent);
    }

    private static Field FieldOf(SceneObject holder) => holder.Children[0].Get<Field>()!;
}
