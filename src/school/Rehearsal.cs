/*
 * Sends real requests to the school's own addresses, one after another, as a child's first visit
 * would. SchoolServer.Start runs Play in the background, and DisposeAsync cancels it and waits for
 * it. The steps build on each other: the login yields the user id and token, the home page the
 * course, and the last request deletes the account. Whatever fails skips the steps after it and is
 * only logged, so the school stays open.
 */
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace School;

/// <summary>
/// Plays the first visit of a child once, right after the start, so that the real one does not wait for code that has
/// never run. The child's account goes again at the end.
/// </summary>
sealed class Rehearsal(SchoolServer school)
{
    public const string Device = "rehearsal";

    /// <summary>
    /// Goes straight to the loopback addresses, even where the system has a proxy set.
    /// </summary>
    private readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });

    public async Task Play(CancellationToken end)
    {
        try
        {
            await Ask(school.Api, "/api/get_all_word/", end);
            await Ask(school.Api, "/api/get_version_info/", end, []);
            var lessonData = await Ask(school.Api, "/api/lesson/world_data_version/", end);
            // The path comes from the reply before and is appended to an address without a slash
            // at its end, so it has to begin with one.
            await Ask(school.Content, (string)lessonData["data"]!["version"]!, end);
            await Ask(school.Api, "/api/lesson/get_lesson_wechat/", end);
            var child = await Ask(school.Api, "/login/index/mobilelogin", end, new JsonObject { ["device_id"] = Device });
            var user = (string)child["data"]!["id"]!;
            // A default header, so all later requests carry the token while those above go
            // without.
            http.DefaultRequestHeaders.Authorization = new AuthenticationHeaderValue("Bearer", (string)child["data"]!["token"]!);
            await Ask(school.Account, "/user/data/getalldata", end, new JsonObject { ["user_id"] = user });
            await Ask(school.Api, $"/api/parkour/parkour_info/?user_id={user}", end);
            await Ask(school.Api, $"/api/users/{user}/", end);
            var home = await Ask(school.Api, "/api/home_page/", end, []);
            var course = (int)home["data"]!["new_vip_info"]![0]!["course"]!;
            await Ask(school.Api, "/api/lesson/get_course_info/", end, new JsonObject { ["lessons_id"] = course });
            await Ask(school.Api, "/api/member/user_login_device/", end, []);
            await Ask(school.Api, "/api/lesson/energy_grade/", end);
            // The progress is JSON inside a JSON string. Only doubled braces are holes here:
            // course 3 gives {"P3.L101.HS":"1"}.
            await Ask(school.Account, "/user/data/uploaddata", end,
                new JsonObject { ["user_id"] = user, ["data"] = $$"""{"P{{course}}.L101.HS":"1"}""" });
            var digest = SHA1.HashData(Encoding.UTF8.GetBytes(user + school.Options.DeletionSalt));
            await Ask(school.Api, "/api/user_delete/", end, new JsonObject { ["sha1"] = Convert.ToHexStringLower(digest) });
        }
        catch (OperationCanceledException)
        {
            // the school closes
        }
        catch (Exception fault)
        {
            school.Options.Log($"The school is open, but its first visit failed: {fault.Message}");
        }
        finally
        {
            http.Dispose();
        }
    }

    /// <summary>
    /// Without a body this is a GET, with one a POST; an empty object still counts as a body. A
    /// status outside 200 to 299 or a reply that is not JSON throws, which ends the visit in Play.
    /// </summary>
    private async Task<JsonNode> Ask(string door, string path, CancellationToken end, JsonObject? body = null)
    {
        using var content = body == null ? null : new StringContent(body.ToJsonString(), Encoding.UTF8, "application/json");
        using var answer = await (content == null ? http.GetAsync(door + path, end) : http.PostAsync(door + path, content, end));
        answer.EnsureSuccessStatusCode();
        return JsonNode.Parse(await answer.Content.ReadAsStringAsync(end))!;
    }
}
