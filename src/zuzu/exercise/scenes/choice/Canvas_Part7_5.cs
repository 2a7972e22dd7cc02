using Stage;

namespace Zuzu;

/// <summary>Which bridge of lotus leaves follows the rule?</summary>
public sealed class Canvas_Part7_5 : Exercise<Canvas_Part7_5>
{
    /// <summary>Follows after the praise; the last panel has none.</summary>
    public SceneObject? nextGamePanel;

    [Child("SelectGroup")] private SceneObject selectGroup = null!;
    [Child("SelectGroup/GuidePanel")] private SceneObject[] guide = null!;

    protected override void OnFirstFrame()
    {
        Listen(selectGroup.Children[0].Get<SelectManager>()!.CallBack_SelectRight, SelectRight);
        Listen(Hud.CallBack_Help, isFirst => Hud.PlayerGuideMoveWithParent(guide[0], guide[1], isFirst, 2, isHideMask: true));
    }

    private void SelectRight()
    {
        if (nextGamePanel is not { } next)
        {
            Finished();
            return;
        }
        Solved();
        Hud.GameOver(() => (Object.Visible, next.Visible) = (false, true), isContinueTimeLine: true);
    }
}
