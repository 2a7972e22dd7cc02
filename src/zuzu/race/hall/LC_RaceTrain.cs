using Stage;

namespace Zuzu;

/// <summary>The camp's block in the hall: its contacts and pages, before and after a child has applied.</summary>
public sealed class LC_RaceTrain : Component
{
    [Child("notSign")] private SceneObject notSign = null!;
    [Child("notSign/btn_addTeacher")] private SceneObject btn_addTeacher1 = null!;
    [Child("notSign/btn_info")] private SceneObject btn_info1 = null!;
    [Child("sign")] private SceneObject sign = null!;
    [Child("sign/btn_addTeacher")] private SceneObject btn_addTeacher2 = null!;
    [Child("sign/btn_info")] private SceneObject btn_info2 = null!;
    [Child("sign/btn_race")] private SceneObject btn_info3 = null!;
    [Child("sign/btn_addTeacher/code")] private Picture code = null!;

    private bool isInit, isInitCodeImg;

    private static LC_RaceHall? Hall => LC_RaceHall.Inst;

    public void Init(bool isSign)
    {
        if (!isInit)
            BindButtons();
        if (isSign)
            InitSign();
        else
            InitNotSign();
    }

    public void InitSign()
    {
        (sign.Visible, notSign.Visible) = (true, false);
        if (!isInitCodeImg)
            Hall?.LoadImag(LC_RaceDataMgr.Instance.teacherAfter.wx_code, picture => (code.Art, isInitCodeImg) = (picture, true));
    }

    public void InitNotSign() => (sign.Visible, notSign.Visible) = (false, true);

    private void BindButtons()
    {
        isInit = true;
        btn_addTeacher1.OnPress(static () => Hall?.AddBeforeTeacherGet());
        btn_addTeacher2.OnPress(static () => Hall?.AddAfterTeacher());
        btn_info1.OnPress(static () => Hall?.OpenUrl_Train());
        btn_info2.OnPress(static () => Hall?.OpenUrl_Train());
        btn_info3.OnPress(static () => Hall?.OpenUrl_Race());
    }
}
