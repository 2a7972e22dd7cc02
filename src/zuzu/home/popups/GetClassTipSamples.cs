using Stage;

namespace Zuzu;

/// <summary>Lets the gallery show the notice of a new course as each sort of customer gets it.</summary>
public sealed class GetClassTipSamples : Component
{
    [Child("Open")] private SceneObject choices = null!;
    [Child("Enter")] private SceneObject enter = null!;

    public void Enter() => CardSamples.SignIn();

    public void Show(int userType)
    {
        HomeCourseDataManger.Instance.user_type = userType;
        Library.Template("Tips/GetClassTip").Copy(Object);
    }

    protected override void OnShown() => enter.Visible = !(choices.Visible = HomeCourseDataManger.UserIsKnown);
}
