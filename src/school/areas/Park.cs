using System.Text.Json.Nodes;

namespace School.Areas;

/// <summary>The runner games: their stages, and those that a child holds.</summary>
sealed class Park(SchoolServer school) : Area(school)
{
    public override void Open(Doors doors) => doors.Api.Get("/api/parkour/parkour_info/", Who.Child, call => new JsonObject
    {
        ["game_stage"] = new JsonArray(),
        ["parkour_user"] = new JsonObject { ["id"] = call.User, ["stages"] = new JsonArray() },
    });
}
