using Stage;

namespace Start;

public static class Browsers
{
    /// <summary>The browser that ZUZU_BROWSER names, else one that is installed; null when there is none.</summary>
    public static Chromium? Find() =>
        Chromium.Find(Environment.GetEnvironmentVariable("ZUZU_BROWSER")) is { } program ? new(program, "zuzu") : null;
}
