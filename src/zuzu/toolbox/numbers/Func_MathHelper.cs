using System.Numerics;

namespace Zuzu;

public static class Func_MathHelper
{
    /// <summary>Where a vector points, counter-clockwise from the right, 0 to 360 degrees; its depth does not count.</summary>
    public static float GetAngelByTwoVector3(Vector3 vec3_target)
    {
        var degrees = Rad_2_Deg(MathF.Atan2(vec3_target.Y, vec3_target.X));
        return degrees < 0 ? degrees + 360 : degrees;
    }

    public static float Rad_2_Deg(float RadNum) => RadNum * (180 / MathF.PI);

    public static float Deg_2_Rad(float DegNum) => DegNum * (MathF.PI / 180);
}
