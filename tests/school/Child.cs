namespace Tests.School;

public sealed record Child(string Id, string Token)
{
    public static Child Of(Reply login) => new((string)login.Data["id"]!, (string)login.Data["token"]!);
}
