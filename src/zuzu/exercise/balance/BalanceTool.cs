using Stage;

namespace Zuzu;

/// <summary>A balance to play with: weights are hung on numbered pegs, the beam leans, and a row writes down what it shows.</summary>
public abstract class BalanceTool : Component
{
    protected const string Panel = "DragPanel/AtWillDragPanel";
    protected const string Beam = Panel + "/DragTargetGroup/Image_balance";

    /// <summary>After so long every weight that was sent home is there.</summary>
    protected const double HomewardSeconds = 0.5;

    [Child(Panel)] private AtWillDragManager _atwillDragMgr = null!;
    [Child("DragPanel")] private BalanceManager _balanceMgr = null!;
    [Child(Beam + "/WrongTips/Image_left")] private Picture _leftwrongTip = null!;
    [Child(Beam + "/WrongTips/Image_right")] private Picture _rightwrongTip = null!;
    [Child("ImageMask")] private SceneObject _imageMask = null!;
    [Child("NumPanelGroup/InputNumber/TipsGroup/TipLayoutGroup")] private EquationRow _tipLayoutGroup = null!;

    /// <summary>Whether the child can only look and listen.</summary>
    public bool IsMasked => _imageMask.Visible;

    protected BalanceManager Balance => _balanceMgr;
    protected EquationRow Row => _tipLayoutGroup;
    protected List<AtWillDragTemplate> Weights => _atwillDragMgr.List_atWillDragTemplate;

    public void MaskState(bool isShow) => _imageMask.Visible = isShow;

    /// <summary>Sends every weight home.</summary>
    public virtual void RestPos()
    {
        MaskState(true);
        Weights.ForEach(static weight => weight.RestPosByLuaCall());
        this.Later(HomewardSeconds, () => MaskState(false));
    }

    /// <summary>A weight has landed on a peg, or (none) was taken off.</summary>
    public virtual void ChangeValueOnBalance(List<int> leftValue, List<int> rightValue, AtWillDragTemplate? dragTemplate) =>
        ShowInputText(leftValue, rightValue, Balance.RestBalanceImage(), dragTemplate);

    /// <summary>Writes the row; a weight that it has no room for is refused.</summary>
    public void ShowInputText(List<int> leftValue, List<int> rightValue, int balnceState, AtWillDragTemplate? dragTemplate)
    {
        if (EquationRow.HasRoomFor(leftValue.Count, rightValue.Count))
            Row.Write(leftValue, rightValue, balnceState);
        else if (dragTemplate != null)
            Refuse(dragTemplate);
    }

    protected override void OnCreated() =>
        Balance.CallBack_ChangeValue.Add(change => ChangeValueOnBalance(change.Left, change.Right, change.Item));

    private void Refuse(AtWillDragTemplate weight)
    {
        var warning = weight.AtwillDragTargetNow?.ParentIndex == 0 ? _rightwrongTip : _leftwrongTip;
        MaskState(true);
        weight.RestPosByLuaCall();
        GameSounds.Wrong();
        warning.FadeTo(1, 0.25).Legs(4).Then(() => MaskState(false));
    }
}
