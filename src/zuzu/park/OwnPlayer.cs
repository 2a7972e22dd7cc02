namespace Zuzu;

/// <summary>The child. Its name and face are those of its profile, so they are right wherever it sits when parents change them.</summary>
public sealed class OwnPlayer : LC_PlayerInfo
{
    private static MainUserInfo Profile => Global.userInfo;

    public override string name { get => Profile.NameInGames; set => Profile.Name = value; }
    public override string headIcon { get => Profile.UserIcon is "" ? UsualFace : Profile.UserIcon; set => Profile.UserIcon = value; }
}
