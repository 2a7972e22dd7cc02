using Stage;

namespace Zuzu;

/// <summary>A queue is counted from both ends. A monkey tells the task, and the right answer knocks the monster over.</summary>
public sealed class Canvas_Part8_monster_1 : Exercise<Canvas_Part8_monster_1>
{
    private const int Laugh = 0, Blow = 1, Fall = 2, MonkeyTip = 3, Tick = 4;
    private const float MonkeyUp = -196, MonkeyDown = -249;

    /// <summary>The monster's laugh, the blow, the fall, what the monkey says, and a tick for counting.</summary>
    public List<Clip> audios = [];

    [Child("NumPanel")] private InputNumbers _inputNumbers = null!;
    [Child("MonsterPanel/BaDu")] private Monster monster = null!;
    [Child("BgTipsPanel")] private SceneObject[] _trans_BgTipsPanel = null!;
    [Child("BgTipsPanel/Image_monkey")] private Animator _animMonkey = null!;
    [Child("BgTipsPanel/Image_monkey")] private SoundSource monkeyVoice = null!;

    private double laughEnds;

    private SceneObject Monkey => _animMonkey.Object;
    private bool IsLaughing => Clock.Time < laughEnds;

    protected override void OnFirstFrame()
    {
        Listen(_inputNumbers.CallBack_CompleteAllInput, () => Engine.Start(SubmitRight(), this));
        Listen(_inputNumbers.CallBack_OnWrongInput, _ => SubmitWrong());
        Listen(Hud.CallBack_Help, _ => HelpPlayer());
        Listen(Hud.CallBack_Voice, () => WatchTimed(VoiceTips()));
        Watch(VoiceTips());
    }

    private void SubmitWrong()
    {
        if (IsLaughing)
            return;
        laughEnds = Clock.Time + audios[Laugh].Length;
        monster.Utter(audios[Laugh]);
        monster.Jeer();
    }

    private IEnumerator<Wait> SubmitRight()
    {
        yield return Wait.For(WatchTimed(BaDuTumble()));
        Finished();
    }

    private IEnumerator<Wait> BaDuTumble()
    {
        yield return Wait.Until(() => !IsLaughing);
        monster.Utter(audios[Blow]); yield return Wait.For(monster.Hit(1, audios[Blow].Length));
        monster.Utter(audios[Fall]); monster.Tumble(); yield return Wait.For(audios[Fall]);
    }

    /// <summary>The queue lights up from its head, then from its tail.</summary>
    private void HelpPlayer()
    {
        var tour = new Sequence(this);
        foreach (var place in _trans_BgTipsPanel[2].Children.Concat(_trans_BgTipsPanel[3].Children.Reverse()))
        {
            var light = place.Get<Picture>()!;
            tour.Append(light.FadeTo(0.35f, 0.2)).Call(() => GameSounds.Play(audios[Tick])).Append(light.FadeTo(0.02f, 0.35));
        }
        Cover(tour.Append(Monkey.MoveYTo(MonkeyUp, 0.9)).Append(Monkey.MoveYTo(MonkeyDown, 0.7)));
    }

    private IEnumerator<Wait> VoiceTips()
    {
        yield return Wait.For(Monkey.MoveYTo(MonkeyUp, 0.5));
        monkeyVoice.Clip = audios[MonkeyTip];
        monkeyVoice.Play(); _animMonkey.Set("isSpeak"); yield return Wait.For(audios[MonkeyTip]);
        yield return Wait.For(Monkey.MoveYTo(MonkeyDown, 0.5));
        _animMonkey.Unset("isSpeak");
    }
}
