using System.Text.Json;
using Stage;

namespace Zuzu;

/// <content>The gestures that are known, and how an author records more.</content>
public sealed partial class DrawGesture
{
    private const string Table = "GESTURECOOLINI";

    /// <summary>The gestures that a child can be asked for.</summary>
    public readonly string[] preloadChars = ["h_1", "v_1", "C", "L", "M", "V", "Z", "WJX"];

    /// <summary>For each name, the ways in which it is drawn.</summary>
    public OrderedDictionary<string, List<string>> DicGestures { get; private set; } = [];

    /// <summary>The gesture that is being recorded.</summary>
    public string? nowCollectGesturesName { get; private set; }

    /// <summary>Where a recorded table is written.</summary>
    public static string iniPath => Path.Combine(ZuzuApp.Settings.DataFolder, "MyFrame/MyLibs/GestureRecognition/Resources", Table + ".ini");

    private List<string>? Collected => nowCollectGesturesName == null ? null : DicGestures[nowCollectGesturesName];

    /// <summary>The table that comes with the app; empty when there is none.</summary>
    public static OrderedDictionary<string, List<string>> LoadGesturesFromINI() => Library.Text(Table + ".json") is { Length: > 0 } text
        ? JsonSerializer.Deserialize<OrderedDictionary<string, List<string>>>(text) ?? []
        : [];

    public override void Init() => DicGestures = LoadGesturesFromINI();

    public void SaveGesturesToINI()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(iniPath)!);
        SafeFile.Write(iniPath, JsonSerializer.Serialize(DicGestures));
    }

    public void StartCollectionWithName(string GestureName)
    {
        nowCollectGesturesName = GestureName;
        DicGestures.TryAdd(GestureName, []);
    }

    /// <summary>Adds a way to draw the gesture that is being recorded; false if there is none, or if it knows this way.</summary>
    public bool SaveNewRecognitionString(string RecString)
    {
        if (Collected is not { } ways || CheckIsRepeat(RecString))
            return false;
        ways.Add(RecString);
        return true;
    }

    public bool CheckIsRepeat(string RecognitionString) => Collected?.Contains(RecognitionString) == true;

    public string GetRandomChar() => preloadChars[Engine.Luck.Next(preloadChars.Length)];

    public List<string> GetLstRecosStringByResultChar(string resultChar) => DicGestures.GetValueOrDefault(resultChar) ?? [];
}
