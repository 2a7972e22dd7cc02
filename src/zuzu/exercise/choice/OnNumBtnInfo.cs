using Stage;

namespace Zuzu;

/// <summary>A waiting number, with the place of the group that wants it and that group's slot.</summary>
public sealed record OnNumBtnInfo(Button _btn_This, int _indexOfTarget, SceneObject _target_RectTrans)
{
    public Picture _self_Outline => _btn_This.Get<Picture>()!;
    public SceneObject _self_RectTrans => _btn_This.Object;
}
