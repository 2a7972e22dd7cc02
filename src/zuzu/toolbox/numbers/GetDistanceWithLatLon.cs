namespace Zuzu;

public static class GetDistanceWithLatLon
{
    private const double EarthRadius = 6378137;

    /// <summary>The metres between two places on the Earth, given in degrees.</summary>
    public static double GetDistance(double lat1, double lng1, double lat2, double lng2)
    {
        var (north, east) = (Math.Sin(Rad(lat1 - lat2) / 2), Math.Sin(Rad(lng1 - lng2) / 2));
        return 2 * EarthRadius * Math.Asin(Math.Sqrt(north * north + Math.Cos(Rad(lat1)) * Math.Cos(Rad(lat2)) * east * east));
    }

    public static double Rad(double d) => d * Math.PI / 180;
}
