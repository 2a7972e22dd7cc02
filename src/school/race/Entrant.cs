namespace School;

/// <summary>A child's part in one season.</summary>
/// <param name="Group">1 before school, 2 at school.</param>
/// <param name="Sex">1 a boy, 0 a girl, -1 not told.</param>
/// <param name="Photo">Its path on the picture host; empty for none.</param>
/// <param name="IsRegistered">It has signed up for the preliminary.</param>
/// <param name="Uploaded">When name and photo were sent; 0 for not yet.</param>
/// <param name="Slot">Of the promotion race.</param>
sealed record Entrant(long Id, Season Season, int Group, string Name, int Sex, string Photo, bool IsRegistered, bool IsInCamp,
    long Uploaded, bool IsPhotoBad, int? Slot)
{
    public const int SecondsOfReview = 60;

    public string Number => $"DZ{Season.Id}{Id:0000}";

    public string Face => FaceOf(Photo, Sex);

    /// <summary>Without a photo, a drawn face.</summary>
    public static string FaceOf(string photo, int sex) =>
        photo != "" ? photo : $"/pictures/face/{(sex == 1 ? "boy" : "girl")}.png";

    /// <summary>0 before its end, 1 failed, 2 passed.</summary>
    public int Review(long now) => Uploaded == 0 || now < Uploaded + SecondsOfReview ? 0 : IsPhotoBad ? 1 : 2;
}
