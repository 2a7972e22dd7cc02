namespace Stage;

public enum ScreenShape
{
    /// <summary>1920 × 1080.</summary>
    Wide,

    /// <summary>4:3, 1920 × 1440.</summary>
    Tablet,

    /// <summary>20:9, 2400 × 1080.</summary>
    Long,
}
