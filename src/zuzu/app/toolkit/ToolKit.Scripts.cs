using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>Short ways for the scripts of scenes. What an object lacks is left alone.</content>
public static partial class ToolKit
{
    /// <summary>Calls a function with the object when its button is clicked; gives the handler, also where there is no button.</summary>
    public static Action AddBtnClick(SceneObject go, Action<SceneObject> luafuc)
    {
        void Handler() => luafuc(go);
        go.Get<Button>()?.Clicked.Add(Handler);
        return Handler;
    }

    public static void RemoveBtnAllClick(SceneObject go) => go.Get<Button>()?.Clicked.Clear();

    /// <summary>Calls a function for a pointer event; without one the object only takes the event.</summary>
    public static void C_PointEvent(SceneObject obj, C_TriggerType_Point pointType, Action<Pointer>? luafuc) =>
        C_EventTrigger.Add_PointEvent(obj, pointType, pointer => luafuc?.Invoke(pointer));

    /// <summary>Makes a function the help of the exercise, in place of its own.</summary>
    public static void AddUIMenuControlHelp(Action<SceneObject, bool> luafuc)
    {
        if (UIMenuControl.Inst is { } hud)
            hud.CallBack_Help.Set(isFirst => luafuc(hud.Object, isFirst));
    }

    public static void RemoveUIMenuControlHelp() => UIMenuControl.Inst?.CallBack_Help.Clear();

    /// <summary>Calls a function after some real time; null when there is none to call.</summary>
    public static Motion? DelayedCall(float delayed, Action? luafuc) => luafuc == null ? null : Engine.Current.Motions.Call(delayed, luafuc);

    /// <summary>Fades a picture, or a group with all in it.</summary>
    public static void DG_DOFade(SceneObject _trans, float _endValue, float _duration, bool _isImage, Action? luafuc)
    {
        var fade = _isImage ? _trans.Get<Picture>()?.FadeTo(_endValue, _duration) : _trans.Get<Group>()?.FadeTo(_endValue, _duration);
        fade?.Ease(Easing.Linear).Then(() => luafuc?.Invoke());
    }

    /// <summary>Uncovers a picture up to a share.</summary>
    public static void DG_DOFillAmount(Picture? _image, float _endValue, float _duration, Action? luafuc) =>
        _image?.FillTo(_endValue, _duration).Then(() => luafuc?.Invoke());

    /// <summary>Has a figure do something once and then go on with what it usually does.</summary>
    public static void ChangeSpineAnim(SceneObject obj, string changeAnimName, string normalAnimName) =>
        obj.Get<Puppet>()?.Play(changeAnimName).Queue(normalAnimName, loop: true);

    public static void ChangeRigiddody2d_BodyType(Body _rig2d, BodyType _bodyType)
    {
        Log.Info("改变刚体类型......" + _bodyType);
        _rig2d.Type = _bodyType;
    }

    /// <summary>Pushes a body: for one fixed step with the modes 0 and 99, else all at once.</summary>
    public static void AddForceForRigidbody2D(Body _rig2d, Vector2 _force, int _mode)
    {
        Log.Info("添加一个力......" + _mode);
        if (_mode is 0 or 99)
            _rig2d.AddForce(_force);
        else
            _rig2d.AddImpulse(_force);
    }
}
