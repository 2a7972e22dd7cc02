using System.Net;
using System.Net.Sockets;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Net;

/// <summary>Pictures, sounds, bundles and forms, from the school and from this device.</summary>
public sealed class TransfersTest : SmallSchoolTest
{
    private static Nimbo_WebRequest Web => Nimbo_WebRequest.Instance;

    [Theory]
    [InlineData("file:///etc/hostname")]
    [InlineData("/etc/hostname")]
    [InlineData("ftp://127.0.0.1/a")]
    [InlineData("http://")]
    [InlineData("")]
    public void WhatIsNoWebAddressEndsAsIfNobodyWereThere(string address) =>
        Assert.True(Hear<bool>(then => Web.Get(address, request => then(request.IsNetworkError))));

    [Fact]
    public void APictureOfThisDeviceIsReadButNotForAServer()
    {
        using var pixels = new SkiaSharp.SKBitmap(7, 5);
        var address = "file://" + Keep("我的 #1%20.png", pixels.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100).ToArray());
        var page = App.Engine.Scenes.Make("page");

        Assert.Equal(7, Hear<Art>(then => Web.GetTexture(address, then, page)).Size.X);
        Assert.Equal(2, Hear<Art>(then => Web.GetTexture(address + "x", then, page)).Size.X);
        Assert.Equal(2, Hear<Art>(then => ABManager.Instance.LoadHttpImagePath(address, then, page)).Size.X);
        Assert.Null(Hear<Art?>(then => ABManager.Instance.LoadHttpImageOrNone(address, then, page)));
    }

    [Fact]
    public void MusicIsReadByWayOfAWavFileAndNoiseNotAtAll()
    {
        var wav = Path.Combine(DataFolder, "music", "tone.wav");
        Assert.Equal(0.25, Hear<Clip>(then => Web.LoadMusic("stage/sound/sounds/tone.mp3", wav, then)).Length);
        Assert.Equal("RIFF"u8, File.ReadAllBytes(wav).AsSpan(0, 4));

        Web.GetAudioClip("file://" + Keep("noise.mp3", [1, 2, 3]), _ => Assert.Fail("it is no sound"));
        Settle();
    }

    [Fact]
    public void ABundleComesIntoMemoryUnlessItIsNone()
    {
        var folder = Path.Combine(DataFolder, "packed");
        Keep("packed/one.txt", [1]);
        using var zip = new MemoryStream();
        System.IO.Compression.ZipFile.CreateFromDirectory(folder, zip);
        using var host = new OneAnswer(zip.ToArray());

        using var bundle = Hear<Shelf?>(then => Web.GetAssetBundle(host.Address, then));
        Assert.Equal([1], bundle!.Read("one.txt")!);
        Assert.Null(Hear<Shelf?>(then => Web.GetAssetBundle(School.Pages + "/privacy", then)));
    }

    [Fact]
    public async Task BytesArePutAtTheirAddress()
    {
        using var host = new OneAnswer([]);
        Assert.True(Hear<bool>(then => Web.UploadByPut(host.Address, [7], then)));
        Assert.StartsWith("PUT /here ", await host.Asked);
        Assert.False(Hear<bool>(then => Web.UploadByPut(School.Content + "/nowhere", [7], then)));
    }

    [Fact]
    public async Task TheSchoolTakesFormsAndFilesAndGivesTexts()
    {
        var child = await Join();
        var log = Keep("log", """{"allAnswersDatas":[]}"""u8.ToArray());
        var address = global::Zuzu.Http.uploadAnswersLog;

        Assert.Equal("200", Hear<string>(then => DataManager.Instance.PostFile(log, address, reply => then(reply.Code))));
        Assert.Equal("200", Hear<string>(then => Web.Post(
            global::Zuzu.Http.downloaddata, [("user_id", new StringContent(child.Id))], reply => then(reply.Code))));
        Assert.Contains("隐私", Hear<string>(then => Web.WwwGet(School.Pages + "/privacy", then)));
    }

    [Fact]
    public async Task TheScreenIsStoredAndAFileThatIsNoPictureIsRefused()
    {
        await Join();
        Assert.Equal(200, Hear<int>(then => ToolKit.SaveTexture2QN("BookPicture", "screen.jpg", then)));
        Assert.Equal(1920, Art.Decode("", await Http.GetByteArrayAsync(School.Content + "/BookPicture/screen.jpg"))!.Size.X);

        foreach (var file in new[] { Keep("text.png", [1, 2, 3]), "none.png" })
            Assert.Equal(QiniuManager.Unreadable,
                Hear<int>(then => DataManager.Instance.UpLoadQiNiuPic(file, "1.jpg", then, "usericon/")));
    }

    [Fact]
    public async Task ATestBuildKeepsTheStoreWithItsOwnServer()
    {
        var child = await Join();
        global::Zuzu.Http.serverUrl = global::Zuzu.Http.serverUrl2 = "http://127.0.0.1:1";
        App.Engine.Scenes.Make("switches").Add(new TestManager { serType = SerType.测试, TestIp1 = School.Api });

        PreferencesFactory.SetInt("stars", 3);
        Assert.True(Hear<bool>(then => PreferencesFactory.UploadData(then, 0)));
        Assert.Contains("stars", await Preferences(child));
        Assert.True(Hear<bool>(PreferencesFactory.DownLoadData));
    }

    private string Keep(string name, byte[] bytes)
    {
        SafeFile.Write(Path.Combine(DataFolder, name), bytes);
        return Path.Combine(DataFolder, name);
    }

    /// <summary>A server that answers one request, whatever it is.</summary>
    private sealed class OneAnswer : IDisposable
    {
        private readonly TcpListener listener = new(IPAddress.Loopback, 0);
        private TcpClient? client;

        public OneAnswer(byte[] body)
        {
            listener.Start();
            Asked = Task.Run(() => Answer(body));
        }

        public string Address => $"http://{listener.LocalEndpoint}/here";

        public Task<string> Asked { get; }

        public void Dispose()
        {
            client?.Dispose();
            listener.Dispose();
        }

        private async Task<string> Answer(byte[] body)
        {
            client = await listener.AcceptTcpClientAsync();
            var request = await new StreamReader(client.GetStream()).ReadLineAsync();
            var head = System.Text.Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {body.Length}\r\n\r\n");
            await client.GetStream().WriteAsync((byte[])[.. head, .. body]);
            return request!;
        }
    }
}
