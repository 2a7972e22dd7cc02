namespace Stage;

/// <summary>How a picture fills its rectangle.</summary>
public enum Fit
{
    Stretch,

    /// <summary>Whole, in its own shape.</summary>
    Inside,

    /// <summary>Covers all, in its own shape; what is too much is cut off.</summary>
    Cover,
}
