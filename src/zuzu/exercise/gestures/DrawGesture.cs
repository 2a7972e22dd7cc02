using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>
/// Names a stroke by the directions that it takes, from 0 (right) counter-clockwise to 7: "6_0" goes down, then right, and is an "L".
/// </summary>
public sealed partial class DrawGesture : SingleFramework<DrawGesture>
{
    private const string Unknown = "未知手势~";

    /// <summary>The finger's place is taken in one of so many frames.</summary>
    public int GetPointFrequency = 2;

    /// <summary>A direction counts when so many steps in a row have it.</summary>
    public int RecognitionLevel = 2;

    /// <summary>A stroke has ended; brings its name.</summary>
    public readonly Signal<string> Recognised = new();

    [Child("")] private Line lineRenderer = null!;

    private readonly List<int> lstGesture = [];
    private int GetPointUpdateCounter;

    public bool isDrawing { get; private set; }

    /// <summary>Where the finger was last seen, from the middle of the screen.</summary>
    public Vector2 DrawPos { get; private set; }

    /// <summary>The directions of the last stroke, and its name.</summary>
    public string LatelyRecognitionString { get; private set; } = "";
    public string LatelyResult { get; private set; } = "";

    /// <summary>Degrees counter-clockwise from the right, from 0 up to 360.</summary>
    public static float GetAngelByTwoVector3(Vector2 vec3_target) =>
        (float.RadiansToDegrees(MathF.Atan2(vec3_target.Y, vec3_target.X)) + 360) % 360;

    public static int CalculateGesture8art(float Angel) => Sector(Angel, 8);

    /// <summary>For tables that tell sixteen directions apart.</summary>
    public static int CalculateGesture16Part(float Angel) => Sector(Angel, 16);

    /// <summary>Each direction that is kept long enough, once for each time that it is.</summary>
    public List<int> RemoveInvalid(List<int> OriLst)
    {
        var kept = new List<int>();
        for (int i = 1, run = 1; i < OriLst.Count; i++)
            if (OriLst[i] != OriLst[i - 1])
                run = 1;
            else if (++run == RecognitionLevel)
                kept.Add(OriLst[i]);
        return kept;
    }

    public void EndOneGesture(List<int> lst)
    {
        LatelyRecognitionString = string.Join('_', lst);
        LatelyResult = GetResultByRecos(LatelyRecognitionString);
        U.Log($"{LatelyRecognitionString}    {LatelyResult}");
        Recognised.Raise(LatelyResult);
    }

    /// <summary>The first gesture that lists exactly these directions.</summary>
    public string GetResultByRecos(string recoString) => DicGestures.FirstOrDefault(each => each.Value.Contains(recoString)).Key ?? Unknown;

    protected override void OnPointerDown(Pointer pointer)
    {
        isDrawing = true;
        lineRenderer.Count = GetPointUpdateCounter = 0;
        lstGesture.Clear();
    }

    protected override void OnFrame()
    {
        if (!isDrawing || GetPointUpdateCounter++ % GetPointFrequency != 0)
            return;
        var before = DrawPos;
        DrawPos = Input.Primary.At - Engine.Screen.Size / 2;
        lineRenderer.AddAtScreen(Input.Primary.At);
        if (lineRenderer.Count > 1 && DrawPos != before)
            lstGesture.Add(CalculateGesture8art(GetAngelByTwoVector3(DrawPos - before)));
    }

    protected override void OnPointerUp(Pointer pointer)
    {
        isDrawing = false;
        lineRenderer.Count = 0;
        EndOneGesture(RemoveInvalid(lstGesture));
    }

    private static int Sector(float angle, int sectors) => (int)((angle + 180f / sectors) % 360 / (360f / sectors));
}
