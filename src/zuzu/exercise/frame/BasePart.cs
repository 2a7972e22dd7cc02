using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>
/// The rules of an exercise stand in a controller that derives from this class. It brings the things around the exercise,
/// and writes down when each task began and how long it took.
/// </summary>
public abstract class BasePart<T> : SingleFramework<T> where T : BasePart<T>, new()
{
    private const string TryOut = "体验课程";

    /// <summary>The part that is played, as the records name it.</summary>
    public string PartName = "题目";

    /// <summary>What kind of tasks these are; a piece of every record's name.</summary>
    public int partClass;

    /// <summary>A finished task is reported.</summary>
    public bool isSendRight = true;

    private int lightIndex;

    /// <summary>The number of the task that runs, from 1.</summary>
    public int partIndex { get; set; }

    /// <summary>Seconds since this task began, without the time that the exercise waited for the child.</summary>
    public double showTime { get; private set; }

    private string RecordName => $"{PartName}_{partClass}_{partIndex}";

    private SceneObject? Page => Get<WorldCanvas>() != null ? Object : Object.Parent;

    /// <summary>Begins a task.</summary>
    public void OnBegin()
    {
        showTime = 0;
        partIndex++;
        DataManager.Instance.SaveAnswersError(PartName, RecordName, "", AnswersType.start);
    }

    /// <summary>A task is solved: the next one begins, or the last lamp goes on.</summary>
    public virtual void OnSendRight(bool isOver, bool isNeedLight)
    {
        DataManager.Instance.SaveAnswersError(PartName, RecordName, showTime.ToString("0.0", CultureInfo.InvariantCulture), AnswersType.end);
        UIMenuControl.Instance.Praise();
        if (isOver)
        {
            UIMenuControl.Instance.OpenEndLight();
            return;
        }
        OnBegin();
        if (isNeedLight)
            UIMenuControl.Instance.LoadNextLight(lightIndex++);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        UIMenuControl.simpleCreate(Page, null, 1);
    }

    protected override void OnShown()
    {
        PartName = LevelManager.Instance?.Level?.number.ToString(CultureInfo.InvariantCulture) ?? TryOut;
        OnBegin();
        UIMenuControl.simpleShow(Page);
    }

    protected override void OnHidden() => UIMenuControl.simpleHide();

    protected override void OnFrame() => showTime += Clock.Step;

    /// <summary>A scene may hold several controllers of a class; all but one are switched off.</summary>
    protected override void MakeWay()
    {
    }
}
