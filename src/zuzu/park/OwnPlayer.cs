namespace Zuzu;

/// <summary>The child. Its name, face and sex are those of its profile, so they are right wherever it sits when parents change them.</summary>
public sealed class OwnPlayer : LC_PlayerInfo
{
    private static MainUserInfo Profile => Global.userInfo;

    public override string name { get => Profile.NameInGames; set => Profile.Name = value; }
    public override string headIcon { get => Profile.UserIcon is "" ? UsualFace : Profile.UserIcon; set => Profile.UserIcon = value; }
    public override Sex_Type sex
    {
        get => Profile.Sex == "男" ? Sex_Type.Boy : Sex_Type.Girl;
        set => Profile.Sex = value == Sex_Type.Boy ? "男" : "女";
    }
}
