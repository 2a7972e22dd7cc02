namespace Zuzu;

/// <summary>What parents are asked for. The last two also show how it is switched on.</summary>
public enum AuthorizationType
{
    Microphono,
    Camera,
    PhotoLibrary,
    Microphono_2,
    Camera_2,
}
