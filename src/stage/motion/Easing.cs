namespace Stage;

/// <summary>How a motion spends its time; <see cref="Easing.Default"/> is out-quad, everywhere.</summary>
public enum Easing
{
    Default,
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutCubic,
    InBack,
    OutBack,
    InOutBack,
    OutBounce,
    InOutBounce,
}
