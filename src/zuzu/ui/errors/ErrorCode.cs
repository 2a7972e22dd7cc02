namespace Zuzu;

/// <summary>The codes that <see cref="ErrorUI"/> shows, and that parents pass on when they ask for help.</summary>
public static class ErrorCode
{
    /// <summary>The device is in no network, and the questions cannot be fetched.</summary>
    public const int NoNetwork = 400;

    /// <summary>The server is slow to say what it knows of this version.</summary>
    public const int VersionSlow = 401;

    /// <summary>The worlds' data cannot be fetched.</summary>
    public const int NoWorlds = 402;

    /// <summary>The scripts that mend the app have failed. Showing this forgets them.</summary>
    public const int NoPatches = 403;

    /// <summary>No answer for the home page.</summary>
    public const int NoHomePage = 404;

    /// <summary>The connection broke while a bundle was fetched.</summary>
    public const int BundleBrokenOff = 405;

    /// <summary>What the child has kept at the server is slow to come.</summary>
    public const int PreferencesSlow = 406;

    /// <summary>No table of bundles, or a bundle of the start that is in no table.</summary>
    public const int BundleNotListed = 409;

    /// <summary>The table of questions is empty.</summary>
    public const int NoQuestions = 412;

    /// <summary>The server does not answer for this version.</summary>
    public const int VersionRefused = 414;

    /// <summary>The table of questions is slow to come. It shares its number with <see cref="VersionRefused"/>.</summary>
    public const int QuestionsSlow = 414;

    /// <summary>The table of questions cannot be reached.</summary>
    public const int QuestionsUnreachable = 415;

    /// <summary>The server refuses to say what the home page shows.</summary>
    public const int HomePageRefused = 422;

    /// <summary>No answer about how far the child is in its course.</summary>
    public const int NoCourseInfo = 425;

    /// <summary>A bundle of the start comes very slowly.</summary>
    public const int BundleSlow = 430;

    /// <summary>A new account is slow to come.</summary>
    public const int SignUpSlow = 495;

    /// <summary>The edition of the tables is slow to come.</summary>
    public const int EditionSlow = 497;

    /// <summary>A new account has come without a number.</summary>
    public const int SignUpRefused = 498;

    /// <summary>The user record is missing: nothing else is shown after this.</summary>
    public const int NoUser = 499;
}
