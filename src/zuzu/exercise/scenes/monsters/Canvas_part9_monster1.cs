using Stage;

namespace Zuzu;

/// <summary>Four different numbers above five, then four below it.</summary>
public sealed class Canvas_part9_monster1 : Exercise<Canvas_part9_monster1>, ISubmitted
{
    private const int Middle = 5;

    [Child("ImageBG_Pad/Img_Butterfly")] private Picture _image_Butterfly = null!;
    [Child("ImageBG_Pad/image_line/NumKeyboard")] private SceneObject[] _numberKeyBoard = null!;
    [Child("InputNumCtrl")] private InputNumCtrl _inputNumCtrl = null!;
    [Child("InputNumCtrl/Task_1")] private Field[] inputField_1 = null!;
    [Child("InputNumCtrl/Task_2")] private Field[] inputField_2 = null!;
    [Child("InputNumCtrl/Task_2")] private SceneObject _Trans_Task_2 = null!;

    private List<Field> nowListOfInput = [];
    private int _nowState;
    private Sequence? tween;

    public AnswerState Answer =>
        nowListOfInput.Exists(static slot => slot.Text == "") ? AnswerState.Open
        : Forbidden == null && Twins.Length == 0 ? AnswerState.Right
        : AnswerState.Wrong;

    private bool IsFirstTask => _nowState == 0;

    private Field? Forbidden => nowListOfInput.Find(slot => !IsAllowed(slot.Number()));

    /// <summary>The first two fields with the same number.</summary>
    private Field[] Twins =>
        [.. nowListOfInput.GroupBy(static slot => slot.Number()).FirstOrDefault(static same => same.Count() > 1)?.Take(2) ?? []];

    /// <summary>Something runs over a few keys of the keypad.</summary>
    public static void NumberKeyBoaradGuide(SceneObject hint) => KeyWalk.Anywhere(hint);

    protected override void OnFirstFrame()
    {
        Listen(Hud.CallBack_Submit, CheckResult);
        Listen(Hud.CallBack_Help, isFirst => Hud.OnFingerNumHint(nowListOfInput, isFirst, isRightHint: false, -1));
        Listen(Hud.CallBack_DeleteUnUseInput, () => _inputNumCtrl.SelectBefore(nowListOfInput));
        foreach (var field in inputField_1.Concat(inputField_2))
            Listen(field.Changed, _ => GoOn());
        _Trans_Task_2.Visible = false;
        Begin(inputField_1);
    }

    private void Begin(Field[] fields)
    {
        nowListOfInput = [.. fields];
        _inputNumCtrl.OnInputClick(fields[0].Object);
    }

    private void GoOn()
    {
        _inputNumCtrl.SelectFirstEmpty(nowListOfInput);
        if (Answer == AnswerState.Right)
            Hud.PlayerGuideSubmitBtn();
    }

    private bool IsAllowed(int? number) => IsFirstTask ? number > Middle : number < Middle;

    private void CheckResult()
    {
        if (Forbidden is { } wrong)
        {
            Wrong(IsFirstTask ? "填写大于5的数字错误" : "填写小于5的数字错误", "错误为：" + wrong.Text);
            WrongOfTask([wrong]);
        }
        else if (Twins is { Length: > 0 } twins)
            WrongOfTask(twins);
        else
            Engine.Start(SuccessOfTask(), this);
    }

    /// <summary>The fields are emptied while the numbers blink that would do.</summary>
    private void WrongOfTask(Field[] fields)
    {
        GameSounds.Wrong();
        tween?.Complete();
        tween = new(this);
        foreach (var place in _numberKeyBoard.SkipLast(1).Where(place => IsAllowed(place.SiblingIndex)))
            tween.Join(place.Children[0].Get<Label>()!.FadeTo(0, 0.3).Ease(Easing.Linear).Legs(4));
        foreach (var field in fields)
            field.Get<InputFieldItem>()!.OnWrongClick();
        Cover(Engine.Motions.Call(0.8, () => _inputNumCtrl.OnInputClick(fields[0].Object)));
    }

    private IEnumerator<Wait> SuccessOfTask()
    {
        nowListOfInput.ForEach(static field => field.Object.Need<Group>().TakesHits = false);
        if (!IsFirstTask)
        {
            Hud.Cover();
            Finished();
            yield break;
        }
        GameSounds.Right();
        Solved();
        yield return Wait.For(Cover(_image_Butterfly.FillTo(1, 1)));
        _nowState = 1;
        _Trans_Task_2.Visible = true;
        Begin(inputField_2);
        Tip(1);
    }
}
