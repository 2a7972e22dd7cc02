namespace Stage;

/// <summary>What moves a <see cref="Body"/>.</summary>
public enum BodyType
{
    /// <summary>Its speed, which gravity and pushes change.</summary>
    Dynamic,

    /// <summary>Only the speed that it is given.</summary>
    Kinematic,

    /// <summary>Nothing.</summary>
    Static,
}
