using School;
using Zuzu;

namespace Tests.Zuzu.Net;

public sealed class QiniuManagerTest : SmallSchoolTest
{
    [Fact]
    public async Task ARecordingIsStoredOrItIsSaidWhy()
    {
        await Join();
        var file = Path.Combine(DataFolder, "sound.wav");
        File.WriteAllText(file, "sound");
        int Store() => Hear<int>(result => DataManager.Instance.UpLoadQiNiuWav(file, "1.wav", result, "RecordAudio/"));

        Assert.Equal(200, Store());
        Assert.Equal("sound", await Http.GetStringAsync(School.Content + "/RecordAudio/1.wav"));

        School.Faults["/api/upload_token/"] = new Fault { Status = 403, Body = """{"code":403}""" };
        Assert.Equal(403, Store());
        Assert.Single(Rows("select id from errors"));
        School.Faults["/api/upload_token/"] = new Fault { CutAfter = 0 };
        Assert.Equal(222, Store());
        Assert.Null(App.Engine.Scenes.First<QiniuManager>());
    }
}
