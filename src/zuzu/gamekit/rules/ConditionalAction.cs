using Stage;

namespace Zuzu;

/// <summary>Runs one of two lists of actions at first and whenever its conditions come out otherwise; also while hidden.</summary>
public class ConditionalAction : Component
{
    /// <summary>All of them have to hold.</summary>
    public List<GameConditionReference> ConditionReferences = [];

    public List<GameActionReference> ActionReferencesConditionMet = [];
    public List<GameActionReference> ActionReferencesConditionNotMet = [];

    // scene files may bind these; nothing raises them
    public readonly Signal<SceneObject> ActionReferencesConditionMetCallback = new();
    public readonly Signal<SceneObject> ActionReferencesConditionNotMetCallback = new();

    private bool _isConditionMet;

    public void RunMethod(bool isStart = true)
    {
        var isMet = GameConditionHelper.AllConditionsMet(ConditionReferences, this);
        if (!isStart && isMet == _isConditionMet)
            return;
        _isConditionMet = isMet;
        GameActionHelper.ExecuteGameActions(isMet ? ActionReferencesConditionMet : ActionReferencesConditionNotMet, isStart);
    }

    public bool EvaluateConditionChanges(BaseMessage message)
    {
        RunMethod(isStart: false);
        return true;
    }

    protected override void OnFirstFrame()
    {
        GameConditionHelper.InitialiseGameConditions(ConditionReferences, this);
        GameActionHelper.InitialiseGameActions(ActionReferencesConditionMet, this);
        GameActionHelper.InitialiseGameActions(ActionReferencesConditionNotMet, this);
        GameConditionHelper.AddListeners(ConditionReferences, EvaluateConditionChanges);
        RunMethod(isStart: true);
    }

    protected override void OnRemoved() => GameConditionHelper.RemoveListeners(ConditionReferences, EvaluateConditionChanges);
}
