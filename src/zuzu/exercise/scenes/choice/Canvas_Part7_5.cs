using Stage;

namespace Zuzu;

/// <summary>Which bridge of lotus leaves follows the rule?</summary>
public sealed class Canvas_Part7_5 : Exercise<Canvas_Part7_5>
{
    /// <summary>Follows after the praise; the last panel has none.</summary>
    public SceneObject? nextGamePanel;

    [Child("SelectGroup")] private SceneObject selectGroup = null!;
    [Child("SelectGroup/GuidePanel")] private SceneObject[] guide = null!;

    private SelectManager Bridges => selectGroup.Children[0].Get<SelectManager>()!;

    protected override void OnFirstFrame()
    {
        Listen(Bridges.CallBack_SelectRight, SelectRight);
        Listen(Hud.CallBack_Help, ShowBridges);
    }

    /// <summary>The first time the finger runs along all bridges, later it presses the one that follows the rule.</summary>
    private void ShowBridges(bool isFirst)
    {
        if (isFirst)
            Hud.PlayerGuideMoveWithParent(guide[0], guide[1], isFirstGuide: true, 2, isHideMask: true);
        else
            Hud.PlayerGuideMoveTarget(Bridges.RightBridge, isFirst: false, null);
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
