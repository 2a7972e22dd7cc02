using Stage;

namespace Zuzu;

/// <content>The mascot's energy, and reports of lessons.</content>
public partial class DataManager
{
    /// <summary>The energy from which on the mascot has each of its levels.</summary>
    public int[]? levelScroe;

    private Routine? energyRequest;

    /// <summary>The last request for the energy is still under way.</summary>
    public bool IsAskingForEnergy => energyRequest is { Running: true };

    /// <summary>Fetches how much energy the user and the mascot have.</summary>
    /// <param name="ac">Called once the server has answered.</param>
    public void GetZuzuLevelData(Action? ac)
    {
        if (Global.userInfo.UID == "")
            return;
        var address = new HttpGetMode(Http.zuzu_level);
        address.addParam("user_id", Global.userInfo.UID);
        address.addParam("book_id", GetAppStage());
        energyRequest = Run(ToolKit.GetHttp(address.Url, ToolKit.AboutThisChild(request =>
        {
            if (request.Status != 200)
                return;
            if (request.Succeeded && request.Data is { } energy)
                SaveEnergy(energy);
            ac?.Invoke();
        })));
    }

    public void send_course_report(Dictionary<string, object> info) =>
        Run(ToolKit.PostHttp(Http.serverUrl2 + "/api/lesson/send_course_report/", new() { ["info"] = JsonData.Write(info) }));

    /// <summary>Tells the server that the free second lesson was begun.</summary>
    public void is_learn_two() =>
        Run(ToolKit.PostHttp(Http.serverUrl2 + "/api/free_learn_two/", new() { ["is_learn_two"] = "1" }));

    private void SaveEnergy(JsonData energy)
    {
        levelScroe = [.. (energy.Get("energy_small")?.Items ?? []).Select(level => Global.GetJsonDataToInt(level, 0))];
        Global.zuzuScore = energy.Int("zuzu_energy");
        Global.totalScore = energy.Int("energy");
        Global.shareScore = energy.Int("float_energy");
    }
}
