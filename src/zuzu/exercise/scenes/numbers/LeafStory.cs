using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Three questions about two leaves. The lines come in pairs: a question, and the help for it.</summary>
public abstract class LeafStory<T> : Exercise<T> where T : LeafStory<T>, new()
{
    private const double Seconds = 1.2;

    /// <summary>Takes its place when it is shown again after its end.</summary>
    public SceneObject? part_2;

    [Child("NumPanel")] private InputNumbers _inputNumber = null!;
    [Child("ImageBG_Pad")] private SoundSource _audioSource = null!;
    [Child("ImageBG_Pad/LeafTarget")] private SceneObject[] _trans_LeafTarget = null!;
    [Child("ImageBG_Pad/QuestionGroup")] private SceneObject[] _trans_QuestionGroup = null!;

    private int _nowState;
    private bool _showPart2;

    /// <summary>The end of its task is written down.</summary>
    protected abstract bool ReportsEnd { get; }

    private Clip Question => audioClips[2 * _nowState];
    private Clip Advice => audioClips[2 * _nowState + 1];

    protected override void OnShown()
    {
        base.OnShown();
        if (!_showPart2)
            return;
        Object.Visible = false;
        part_2?.Visible = true;
    }

    protected override void OnFirstFrame()
    {
        Listen(_inputNumber.CallBack_CompleteOneInput, next => WatchTimed(CompleteOne(next)));
        Listen(_inputNumber.CallBack_CompleteAllInput, () => Cover(Land(_trans_LeafTarget[1])).Then(CompleteAll));
        Listen(Hud.CallBack_Voice, () => WatchTimed(Voice(Question)));
        Ask();
    }

    /// <summary>Over a wrong answer the mascot gives the advice for this question.</summary>
    private Routine Ask()
    {
        Hud.SetWrongAudioClip(new() { audioClipTips = Advice });
        return WatchTimed(Voice(Question));
    }

    private IEnumerator<Wait> CompleteOne(int next)
    {
        _nowState = next;
        if (next == 2)
            yield return Wait.For(Land(_trans_LeafTarget[0]));
        _inputNumber.IninListNumberInfo(next);
        _trans_QuestionGroup[next].Visible = true;
        yield return Wait.For(Ask());
    }

    private void CompleteAll()
    {
        _showPart2 = true;
        if (ReportsEnd)
            OnSendRight(isOver: true, isNeedLight: true);
        Hud.GameOver(null, isContinueTimeLine: true);
    }

    /// <summary>The newcomers land on a leaf; then it shows how many they all are.</summary>
    private static Sequence Land(SceneObject leaf) => new Sequence(leaf)
        .Append(leaf.Children[0].MoveLocalTo(Vector2.Zero, Seconds))
        .Append(leaf.Children[1].Get<Group>()!.FadeTo(1, Seconds));

    private IEnumerator<Wait> Voice(Clip line)
    {
        _audioSource.Clip = line;
        _audioSource.Play();
        Hud.EnableZuzuSpeakAnim();
        yield return Wait.For(line);
    }
}
