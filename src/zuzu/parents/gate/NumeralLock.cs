using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Four numbers, and one of them in numerals that only adults read. Held for three seconds, that one opens.</summary>
public sealed class NumeralLock : Component
{
    private const int Least = 100, Most = 999, Buttons = 4;
    private const float HoldSeconds = 3;
    private const string strCHNCharacters = "零壹贰叁肆伍陆柒捌玖";

    /// <summary>The words around the numerals.</summary>
    public string prompt = "{0}";

    /// <summary>The right number was held long enough.</summary>
    public readonly Signal Opened = new();

    /// <summary>The close button or the back key was pressed.</summary>
    public readonly Signal Left = new();

    [Child("Text_Num")] private Label Text_Text_Num = null!;
    [Child("ImageGroup")] private SceneObject Trans_ImageGroup = null!;
    [Child("Btn_Refresh")] private Button Button_Btn_Refresh = null!;
    [Child("Btn_Close")] private Button Button_Btn_Close = null!;

    private readonly Label[] textBtn = new Label[Buttons];
    private readonly Picture[] imageBtnMask = new Picture[Buttons];
    private readonly HashSet<int> nowNumber = [];
    private int rightBtnIndex;
    private int randomTemp;
    private Routine? hold;
    private Pointer? holder;

    private bool isUp => hold is not { Running: true };

    /// <summary>"305" becomes 叁零伍.</summary>
    public static string GetCHNCharacters(string number) =>
        string.Concat(number.Select(static digit => strCHNCharacters[digit - '0']));

    /// <summary>Draws four numbers that were not there yet, and asks for one of them.</summary>
    public void SetTextNumber()
    {
        LetGo();
        if (nowNumber.Count > Most - Least + 1 - Buttons)
            nowNumber.Clear();
        rightBtnIndex = Engine.Luck.Next(Buttons);
        foreach (var label in textBtn)
        {
            GetRandomNum();
            label.Text = randomTemp.ToString(CultureInfo.InvariantCulture);
        }
        Text_Text_Num.Text = string.Format(CultureInfo.InvariantCulture, prompt, GetCHNCharacters(textBtn[rightBtnIndex].Text));
    }

    public void Button_Btn_Refresh_onClick()
    {
        GameSounds.Tap();
        SetTextNumber();
    }

    public void Right()
    {
        GameSounds.Right();
        LetGo();
        Opened.Raise();
    }

    public void Wrong()
    {
        GameSounds.Wrong();
        SetTextNumber();
    }

    protected override void OnCreated()
    {
        Button_Btn_Refresh.Clicked.Add(Button_Btn_Refresh_onClick);
        Button_Btn_Close.Clicked.Add(Leave);
        for (var i = 0; i < Buttons; i++)
            Bind(Trans_ImageGroup.Children[i], i);
        SetTextNumber();
    }

    protected override void OnShown() => Input.Select(null);

    protected override void OnHidden() => LetGo();

    private void Bind(SceneObject button, int index)
    {
        imageBtnMask[index] = button.Children[0].Get<Picture>()!;
        textBtn[index] = button.Children[1].Get<Label>()!;
        C_EventTrigger.Add_PointEvent(button, C_TriggerType_Point.PointerDown, finger => Press(index, finger));
        C_EventTrigger.Add_PointEvent(button, C_TriggerType_Point.PointerUp, Lift);
        C_EventTrigger.Add_PointEvent(button, C_TriggerType_Point.PointerExit, Lift);
    }

    private void GetRandomNum()
    {
        do
            randomTemp = Engine.Luck.Next(Least, Most + 1);
        while (!nowNumber.Add(randomTemp));
    }

    private void Press(int index, Pointer finger)
    {
        if (!isUp)
            return;
        holder = finger;
        hold = Engine.Start(PressBtn(index), this);
    }

    private void Lift(Pointer finger)
    {
        if (finger == holder)
            LetGo();
    }

    private void LetGo()
    {
        hold?.Stop();
        foreach (var mask in imageBtnMask)
            mask.Amount = 0;
    }

    /// <summary>Counts real time: the game beneath may stand still.</summary>
    private IEnumerator<Wait> PressBtn(int index)
    {
        for (var time = Clock.FrameStep; time < HoldSeconds; time += Clock.FrameStep)
        {
            imageBtnMask[index].Amount = (float)time / HoldSeconds;
            yield return Wait.Frame;
        }
        if (index == rightBtnIndex)
            Right();
        else
            Wrong();
    }

    private void Leave()
    {
        GameSounds.Tap();
        Left.Raise();
    }
}
