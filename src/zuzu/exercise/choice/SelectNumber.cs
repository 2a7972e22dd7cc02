using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>
/// Groups with one gap each are shown in turn; the number that belongs there flies in at a tap. The last one ends the part.
/// </summary>
public sealed class SelectNumber : Component
{
    private const double FlightSeconds = 0.5;
    private const double FlashSeconds = 0.25;

    /// <summary>One for each waiting place.</summary>
    public List<SelectNumberInfo> list_SelectNumber = [];

    /// <summary>A number has settled in its slot.</summary>
    public readonly Signal CallBack_CompleteMoveNumber = new();

    [Child("Target_Number")] private SceneObject[] _Trans_TargetNumber = null!;
    [Child("WaitingRoom")] private SceneObject[] _Trans_WaitingRoom = null!;

    public List<OnNumBtnInfo> list_onNumBtnInfo { get; } = [];

    public void OnBtnClick(OnNumBtnInfo onNumBtnInfo)
    {
        var (number, slot) = (onNumBtnInfo._self_RectTrans, onNumBtnInfo._target_RectTrans);
        Engine.Motions.CompleteAll(number);
        if (!slot.Parent!.Visible)
        {
            onNumBtnInfo._self_Outline.RimTo(SKColors.Red, FlashSeconds).Legs(2);
            UIMenuControl.Inst?.ThinkAlong();
            return;
        }
        onNumBtnInfo._btn_This.Interactable = false;
        number.Size = slot.Extent;
        number.MoveWorldTo(slot.WorldAt, FlightSeconds).Then(() =>
        {
            number.PutUnder(slot);
            (number.LocalAt, number.Scale) = (Vector2.Zero, Vector2.One);
            UIMenuControl.Inst?.PraiseAnswer(slot, leaving: slot.Parent!.Parent);
            AnimAfterComplete(onNumBtnInfo._indexOfTarget);
            CallBack_CompleteMoveNumber.Raise();
        });
    }

    /// <summary>Puts a group away and shows the next one, or ends the part.</summary>
    public void AnimAfterComplete(int index)
    {
        _Trans_TargetNumber[index].Visible = false;
        if (index + 1 < _Trans_TargetNumber.Length)
        {
            _Trans_TargetNumber[index + 1].Visible = true;
            return;
        }
        U.Log("点完所有的数字");
        Ending.Won();
    }

    protected override void OnFirstFrame()
    {
        foreach (var (place, entry) in list_SelectNumber.Index())
        {
            _Trans_TargetNumber[place].Visible = place == 0;
            var group = entry.indexOfTargetNumber;
            var button = _Trans_WaitingRoom[place].Children[0].Get<Button>()!;
            var number = new OnNumBtnInfo(button, group, _Trans_TargetNumber[group].Children[1]);
            button.Clicked.Add(() => OnBtnClick(number));
            list_onNumBtnInfo.Add(number);
        }
    }
}
