using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>The three steps into the camp, each with a word on how far it is: sending name and photo, the review, done.</summary>
public sealed class LC_RacePostInfo : Component
{
    private const int Finished = 0, ToDo = 1, InReview = 2;

    /// <summary>Its children 1 to 3 hold the labels of the steps.</summary>
    [Child("step")] private SceneObject step = null!;

    /// <summary>For a finished step, for what parents have to do, and for the review.</summary>
    public List<SKColor> txtColor = [];

    public SceneObject? btn_addTeacher;

    private bool isBound;

    /// <summary>Opens the page that takes the entrant's information.</summary>
    public static void OpenPage(params (string Name, object Value)[] parameters)
    {
        U.Log("去上传个人资料");
        var page = LC_RaceHall.AddressOf(Http.Page("/activity/divazav-userinfo"));
        WebviewUI.Instance.OpenWebviewWithRectobj(WebAddress.With(page, parameters));
    }

    public void Init(RaseSignState signState)
    {
        switch (signState)
        {
            case RaseSignState.Sign: StartStep1(); break;
            case RaseSignState.PostInfo: StepFinish(1); StartStep2(); break;
            case RaseSignState.PostInfoFail: RestartStep1(); FailStep2(); break;
            case RaseSignState.Complete: StepFinish(1); StepFinish(2); StepFinish(3); break;
        }
    }

    public void StartStep1() => OfferUpload("去上传>");

    public void RestartStep1() => OfferUpload("重新上传>");

    public void StepFinish(int stepIndex) => Write(stepIndex, "已完成", Finished);

    public void StartStep2() => Write(2, "进行中", InReview);

    public void FailStep2() => Write(2, "审核不通过", InReview);

    public void DoPostInfo() => OpenPage();

    private void OfferUpload(string text)
    {
        var label = Write(1, text, ToDo);
        if (!isBound)
            label.Object.OnPress(DoPostInfo);
        label.TakesHits = isBound = true;
    }

    private Label Write(int stepIndex, string text, int colour)
    {
        var label = step.Children[stepIndex].Get<Label>()!;
        (label.Text, label.Ink) = (text, txtColor[colour]);
        return label;
    }
}
