/*
 * Makes a list of actions ready once and runs it on the first frame, each time the component is
 * shown, or only on a call from elsewhere. All three ways end in ExecuteActions, which first sees
 * to it that the actions know their owner.
 */
using Stage;

namespace Zuzu;

/// <summary>Runs a list of actions: by itself, or when an event calls <see cref="ExecuteActions"/>.</summary>
public class RunGameActions : Component
{
    /// <summary>
    /// Starts as Never, so unless this is set the list runs only through ExecuteActions.
    /// </summary>
    public AutomaticallyRunEnum AutomaticallyRun;
    public List<GameActionReference> ActionReferences = [];

    private bool isReady;

    public enum AutomaticallyRunEnum
    {
        Never = 0,
        OnFirstFrame = 1,
        WhenEnabled = 2,
    }

    public void ExecuteActions()
    {
        // A call or OnShown may come before OnFirstFrame, and without an owner an action could not
        // resolve ThisSceneObject.
        MakeReady();
        GameActionHelper.ExecuteGameActions(ActionReferences, isStart: false);
    }

    protected override void OnShown()
    {
        if (AutomaticallyRun == AutomaticallyRunEnum.WhenEnabled)
            ExecuteActions();
    }

    protected override void OnFirstFrame()
    {
        // Done whatever the mode, so that the actions have their owner even if nothing runs them
        // yet.
        MakeReady();
        if (AutomaticallyRun == AutomaticallyRunEnum.OnFirstFrame)
            ExecuteActions();
    }

    private void MakeReady()
    {
        // Only the references in the list at the first call get their owner here; ones added later
        // do not.
        if (!isReady)
            GameActionHelper.InitialiseGameActions(ActionReferences, this);
        isReady = true;
    }
}
