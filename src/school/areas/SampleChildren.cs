using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>
/// Children with the courses that an ordinary account does not have, so that every kind of class can be seen.
/// They are listed in "children.json"; whoever logs in with the phone number is that child.
/// </summary>
sealed class SampleChildren(SchoolServer school) : Area(school)
{
    public override FormattableString[] Tables =>
    [
        $"""
        create table sample_classes (user_id text not null references users on delete cascade, type integer not null,
            days integer not null, primary key (user_id, type)) without rowid
        """,
    ];

    /// <summary>The kinds of class that a sample child has, and for how many days already; none for all other children.</summary>
    public List<(int Type, int Days)> ClassesOf(string user) =>
        Store.List($"select type, days from sample_classes where user_id = {user}", row => (row.GetInt32(0), row.GetInt32(1)));

    public override void Prepare()
    {
        using var file = typeof(SampleChildren).Assembly.GetManifestResourceStream("children.json")!;
        foreach (var child in JsonNode.Parse(file)!.AsArray())
            if (School.Area<Accounts>().OfPhone((string)child!["phone"]!) == null)
                Add(child.AsObject());
    }

    private void Add(JsonObject child)
    {
        var accounts = School.Area<Accounts>();
        var user = accounts.Create();
        accounts.SetPhone(user, (string)child["phone"]!);
        foreach (var (field, value) in child["profile"]!.AsObject())
            School.Area<Profiles>().Set(user, field, (string)value!);
        foreach (var type in child["classes"]!.AsArray())
            Store.Run($"insert into sample_classes values ({user}, {(int)type!}, {(int)child["days"]!})");
    }
}
