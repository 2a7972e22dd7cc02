/*
 * Converts angles both ways; 180 degrees are pi radians.
 */
namespace Zuzu;

public static class AngleTransform
{
    public static float radian2angle(float radian) => (float)(radian * 180 / Math.PI);

    public static float angle2radian(float angle) => (float)(angle * Math.PI / 180);
}
