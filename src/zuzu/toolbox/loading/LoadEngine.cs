namespace Zuzu;

/// <summary>Begins loading with nobody waiting for the end of a batch.</summary>
public sealed class LoadEngine : SingleFramework<LoadEngine>
{
    public LoadEngine() => isSetDontDestoryOnLoad = true;

    protected override void OnFirstFrame() => AsyncLoadManager.Instance.OnAllOverCallBack(null);
}
