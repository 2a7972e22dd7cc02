/*
 * Fills the inherited dicSprites from a bundle file. Init starts LoadAll, which reads the bundle
 * in a task, waits for it, and lets TryFile enter the pictures. When reading or filing fails, the
 * state is not set to Over, so whoever waits for it must allow for that.
 */
using Stage;

namespace Zuzu;

/// <summary>The signs of the interface, from a bundle beside the program; each under its name without the folder.</summary>
public sealed class Sample_Cool : Sprites_Cool<Sample_Cool>
{
    private const int RoutineId = 202;

    /// <summary>Over only when all pictures are filed.</summary>
    public RoutineInfo? routineInfo { get; private set; }

    public override void Init()
    {
        // Must stand before the start, because LoadAll reports its end through this object.
        routineInfo = new(RoutineId);
        routineInfo.runningRoutine = Engine.Start(LoadAll(), this);
    }

    public IEnumerator<Wait> LoadAll()
    {
        var file = GeneralVariable.AssetBundlePath["file://".Length..] + "sprites/uis";
        var reading = Task.Run(() => ContentBundle.FromFile(file));
        yield return Reading.End(reading, this);
        if (reading.Exception is { } failure)
            Log.Warning(failure.GetBaseException().Message);
        else if (TryFile(reading.Result))
            routineInfo?.routineState = RoutineState.Over;
    }

    private bool TryFile(ContentBundle bundle)
    {
        try
        {
            // Folders are dropped from the keys, so "a/x" and "b/x" collide: Add throws at the
            // second, and what was filed before stays.
            foreach (var (id, path) in bundle.Pictures.Index())
                dicSprites.Add(Path.GetFileName(path), new(id, Path.GetFileName(path), bundle.LoadAsset<Art>(path)));
            return true;
        }
        catch (ArgumentException error)
        {
            ShowTip.Instance.ShowPanelMessage("error:" + error.Message, null, "提示信息", "知道了");
            return false;
        }
    }
}
