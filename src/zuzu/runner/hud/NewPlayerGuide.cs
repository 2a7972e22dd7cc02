using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>
/// Teaches the runner in a child's first run: how to answer, then how to cast. Time stands while a step is shown, and all is dark
/// but what is to be looked at and pressed.
/// </summary>
public sealed class NewPlayerGuide : Component
{
    public const int AnswerStep = 1, SkillStep = 2;

    /// <summary>The values of <see cref="LC_PersistentData.Guide"/>.</summary>
    public const int FirstStepDone = 2, Done = 10;

    private const int QuestionOrder = 101, RacerOrder = 105;

    /// <summary>What the mascot says in each step.</summary>
    public Clip[] guideClips = [];

    /// <summary>The keys that are still to be pressed, in their order; one may come twice.</summary>
    private readonly Queue<Button> Step1_listKeyCode = [];

    /// <summary>Takes back what a step has done to the scene, the last thing first.</summary>
    private readonly Stack<Action> undo = [];

    [Child("Canvas_GuideUI")] private SceneObject _transGuideUI = null!;
    [Child("Canvas_GuideUI/GuidePanel")] private SceneObject _transGuidePanel = null!;
    [Child("Canvas_GuideUI/ZuzuPanel/zuzu")] private Puppet _SkeletonZuzu = null!;
    [Child("Canvas_GuideUI/finger")] private SceneObject _transFinger = null!;
    [Child("Canvas_GuideUI/ZuzuPanel/Tip_1")] private SceneObject _transTip_1 = null!;
    [Child("Canvas_GuideUI/ZuzuPanel/Tip_2")] private SceneObject _transTip_2 = null!;
    [Child("Canvas_Leave")] private SceneObject overAll = null!;

    /// <summary>The guide of the run that is played.</summary>
    public static NewPlayerGuide Instance { get; private set; } = null!;

    /// <summary>A step is shown.</summary>
    public bool IsGuideing => _transGuideUI.Visible;

    private static Parkour_UIManager Hud => Parkour_UIManager.Instance;

    /// <summary>Opens a step; the second one is about a skill button.</summary>
    public void PlayerGuide(int _step, SceneObject? _transShow)
    {
        Hud.WayOut.Dialog.CloseNow();
        _transGuideUI.Visible = overAll.Visible = true;
        Lift(Hud.WayOut.Button, _transGuidePanel);
        Lift(Hud.WayOut.Dialog.Object, overAll);
        if (_step == AnswerStep)
            ShowHowToAnswer(ParkourGlobalData.nowPlayerCtrl!);
        else if (_step == SkillStep && _transShow != null)
            ShowHowToCast(_transShow);
    }

    /// <summary>Closes a step and notes that it is done. All that was lifted goes back, named or not.</summary>
    public void CloseGuidePanel(int _step, SceneObject? _trans)
    {
        Close();
        if (_step == AnswerStep)
            LC_PersistentData.Instance.Guide = FirstStepDone;
        else if (_step == SkillStep)
            CompleteGuide();
    }

    /// <summary>The guide is never shown again.</summary>
    public void CompleteGuide()
    {
        Close();
        LC_PersistentData.Instance.Guide = Done;
        Parkour_SceneManager.Instance.isNeedGuide = false;
    }

    protected override void OnCreated()
    {
        Instance = this;
        _transGuideUI.Visible = false;
    }

    private void ShowHowToAnswer(PlayerCtrl child)
    {
        Speak(guideClips[0], _transTip_1);
        Light(child.Object, RacerOrder);
        var (first, last) = (0, 0);
        child.GetNowQuestionBeginIndex(ref first, ref last);
        foreach (var cube in child.List_cubeItem.Take(first..(last + 1)))
            Light(cube.Object, QuestionOrder);
        var keys = child.NowQuestionInfo.list_strAns.ConvertAll(static digit => Hud.NumKeyBoardTrans.Find<Button>(digit)!);
        foreach (var key in keys.Distinct())
            LiftKey(key);
        keys.ForEach(Step1_listKeyCode.Enqueue);
        OfferNextKey();
    }

    private void ShowHowToCast(SceneObject button)
    {
        Speak(guideClips[1], _transTip_2);
        Lift(button, _transGuidePanel);
        _transFinger.WorldAt = button.WorldAt;
    }

    private void Speak(Clip line, SceneObject tip)
    {
        tip.Visible = true;
        undo.Push(() => tip.Visible = false);
        _SkeletonZuzu.Object.WorldAt = tip.Find("zuzuPos")!.WorldAt;
        _SkeletonZuzu.Say(line);
        _SkeletonZuzu.Talk("talk2", then: "1idle");
    }

    /// <summary>Only the next key of the answer takes presses: a wrong digit could not be shaken off while time stands.</summary>
    private void OfferNextKey()
    {
        if (!Step1_listKeyCode.TryPeek(out var key))
            return;
        key.Interactable = true;
        _transFinger.WorldAt = key.Object.WorldAt;
    }

    private void KeyPressed()
    {
        if (Step1_listKeyCode.TryDequeue(out var key))
            key.Interactable = false;
        OfferNextKey();
    }

    private void LiftKey(Button key)
    {
        Lift(key.Object, _transGuidePanel);
        key.Interactable = false;
        key.Clicked.Add(KeyPressed);
        undo.Push(() =>
        {
            key.Clicked.Remove(KeyPressed);
            key.Interactable = true;
        });
    }

    /// <summary>Brings a piece of the display before the dark, at the same place on the screen.</summary>
    private void Lift(SceneObject piece, SceneObject onto)
    {
        var (parent, index, place) = (piece.Parent, piece.SiblingIndex, piece.At);
        piece.PutUnder(onto, keepPlace: true);
        undo.Push(() =>
        {
            piece.PutUnder(parent);
            (piece.SiblingIndex, piece.At, piece.Scale) = (index, place, Vector2.One);
        });
    }

    /// <summary>Brings a piece of the world before the dark.</summary>
    private void Light(SceneObject piece, int order)
    {
        var (layer, usualOrder) = (piece.Layer, piece.Order);
        var added = piece.Get<Group>() == null ? piece.Add<Group>(static group => group.TakesHits = false) : null;
        (piece.Layer, piece.Order) = ("FX", order);
        undo.Push(() =>
        {
            (piece.Layer, piece.Order) = (layer, usualOrder);
            added?.Remove();
        });
    }

    private void Close()
    {
        Step1_listKeyCode.Clear();
        while (undo.TryPop(out var step))
            step();
        _transGuideUI.Visible = overAll.Visible = false;
    }
}
