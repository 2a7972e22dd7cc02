using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>A finger that shows where to tap, and what is said about room on the disk.</content>
public sealed partial class ShowTip
{
    [Child(Tips + "CellClickcFinger", Optional = true)] private SceneObject? CellClickcFinger = null;
    [Child(Tips + "MaskDel_Result")] private TipPanel MaskDel_Result = null!;

    private Motion? tween_click;

    /// <summary>Points at a place for some seconds.</summary>
    public void ShowClickFinger(Vector2 pos, float showTime)
    {
        HideClickFinger();
        CellClickcFinger?.LocalAt = pos;
        CellClickcFinger?.Visible = true;
        tween_click = this.Later(showTime, HideClickFinger);
    }

    public void HideClickFinger()
    {
        tween_click?.Kill();
        CellClickcFinger?.Visible = false;
    }

    /// <summary>Mentions that lessons take much room; parents can have enough of it.</summary>
    public void ShowMaskDel_Result() => Open(MaskDel_Result).Ask("提示信息", "下载的课程占用了较多空间，可以删除不常学习的课程哦", null,
        static () => ZuzuApp.Preferences.Set("donotTipDown", "1"), "知道了", "不再提醒");

    public void CloseMaskDel_Result() => MaskDel_Result.Drop();
}
