using Stage;

namespace Zuzu;

/// <summary>A finger, a voice and a glow on a button: once in a part, and in three parts on a device.</summary>
public sealed class FingerPointHint : Component
{
    private const string CountKey = "_nimbo_isGuideClickCount";
    private const int MostHints = 3;
    private const double Delay = 1;

    [Child("finger")] private SceneObject _fingerTrans = null!;
    [Child("finger")] private SoundSource auidos = null!;
    [Child("")] private Button _pintBtn = null!;

    private Picture? _image_Tips;
    private Motion? coming;

    /// <summary>How many hints the device had given when this one was last shown, with this one.</summary>
    public int guideState { get; private set; }

    /// <summary>The device has given all its hints.</summary>
    public bool _isGuide { get; private set; }

    protected override void OnCreated()
    {
        _image_Tips = Object.Parent?.Find<Picture>("Image_maskTip");
        _pintBtn.Clicked.Add(Calm);
    }

    protected override void OnShown()
    {
        _fingerTrans.Visible = false;
        // where no lesson runs it always points, and nothing is counted
        if (WayOn.Part is not { } part || TakeHintFor(part))
            coming = Engine.Motions.Call(Delay, Point);
    }

    protected override void OnHidden() => Calm();

    private bool TakeHintFor(Level part)
    {
        var (device, key) = (ZuzuApp.Preferences, $"Guide{part.number}");
        if (device.Int(key) != 0)
            return false;
        device.Set(key, 1);
        guideState = device.Int(CountKey);
        _isGuide = guideState >= MostHints;
        if (!_isGuide)
            device.Set(CountKey, ++guideState);
        return !_isGuide;
    }

    private void Point()
    {
        _fingerTrans.Visible = true;
        auidos.Play();
        _image_Tips?.Enabled = true;
    }

    private void Calm()
    {
        coming?.Kill();
        _image_Tips?.Enabled = false;
        auidos.Stop();
    }
}
