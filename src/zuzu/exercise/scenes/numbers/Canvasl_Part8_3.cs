using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>
/// Ten questions about a lit leaf in a row: its place, how many stand on each side, how many there are in all.
/// The leaves that are meant blink. After five answers the lit leaf falls, and at the end the next one.
/// </summary>
public sealed class Canvasl_Part8_3 : Exercise<Canvasl_Part8_3>
{
    private const int FirstLit = 3;
    private const int SecondLit = 2;

    /// <summary>The leaf that leaves the row for the one that fell.</summary>
    private const int Spare = 6;

    /// <summary>The question before which a leaf falls; the line of that number tells of it.</summary>
    private const int AfterFall = 5;

    /// <summary>For each question: what blinks, and which hint follows a wrong answer (none: the question again).</summary>
    private static readonly (Run[] Runs, int? Hint)[] Questions =
    [
        ([new(0, 2)], 0),
        ([new(0, 2, Together: true)], 1),
        ([new(8, 4, Together: true)], 1),
        ([new(8, 4)], 2),
        ([new(0, 8, Together: true)], 3),
        ([new(7, 3)], null),
        ([new(3, 7, Together: true)], 1),
        ([new(0, 1)], 1),
        ([new(7, 3), new(0, 1)], 1),
        ([new(0, 7)], 3),
    ];

    public List<Clip> audioTipsClip = [];
    public List<Clip> audioWrongClip = [];

    [Child("ImageBG_Pad/LeafGroup/Row")] private Row _horLayoutGroup = null!;
    [Child("NumPanel")] private InputNumbers _inputNumbers = null!;
    [Child("")] private SoundSource audioSource = null!;

    private List<Picture> list_Image = [];
    private int _nowState;

    private Clip Question => audioTipsClip[_nowState < AfterFall ? _nowState : _nowState + 1];

    /// <summary>Speaks while the child listens.</summary>
    public Routine PlayAudioTip(Clip clip, Action? action = null)
    {
        return Watch(Speak());

        IEnumerator<Wait> Speak()
        {
            audioSource.Clip = clip;
            audioSource.Play();
            Hud.EnableZuzuSpeakAnim();
            yield return Wait.For(clip);
            action?.Invoke();
        }
    }

    protected override void OnCreated()
    {
        if (audioTipsClip.Count == 0)
            audioTipsClip = LineList.All(lines, nameof(Canvasl_Part8_3), nameof(audioTipsClip));
        if (audioWrongClip.Count == 0)
            audioWrongClip = LineList.All(lines, nameof(Canvasl_Part8_3), nameof(audioWrongClip));
        base.OnCreated();
        list_Image = [.. _horLayoutGroup.Object.Children.Select(static holder => holder.Children[0].Get<Picture>()!)];
    }

    protected override void OnFirstFrame()
    {
        Listen(_inputNumbers.CallBack_CompleteOneInput, OnCompleteOneTask);
        Listen(_inputNumbers.CallBack_CompleteAllInput, () => Watch(OnCompleteAllTask()));
        Listen(_inputNumbers.CallBack_OnWrongInput, _ => OnWrongInputTask());
        LoadTask_1();
    }

    private void LoadTask_1()
    {
        Hud.Cover(saysWait: true);
        Ask().Append(list_Image[FirstLit].FadeTo(1, 0.3).Ease(Easing.Linear));
    }

    private void OnCompleteOneTask(int index)
    {
        Solved();
        _nowState = index;
        if (index == AfterFall)
        {
            Watch(LoseALeaf());
            return;
        }
        Ask();
        _inputNumbers.IninListNumberInfo(index);
    }

    private void OnWrongInputTask()
    {
        var (runs, hint) = Questions[_nowState];
        GameSounds.Wrong();
        PlayAudioTip(hint is { } line ? audioWrongClip[line] : Question);
        LeafAnim(_nowState == Questions.Length - 1 ? [runs[0] with { Together = true }] : runs);
    }

    private IEnumerator<Wait> LoseALeaf()
    {
        var telling = PlayAudioTip(audioTipsClip[AfterFall]);
        yield return Wait.For(Fall(FirstLit));
        list_Image[Spare].Object.Parent!.Visible = false;
        list_Image.RemoveAt(Spare);
        _horLayoutGroup.Enabled = true;
        GrowAgain(FirstLit);
        yield return Wait.For(telling);
        Ask().Append(list_Image[SecondLit].FadeTo(1, 0.5).Ease(Easing.Linear));
        _inputNumbers.IninListNumberInfo(AfterFall);
    }

    private IEnumerator<Wait> OnCompleteAllTask()
    {
        yield return Wait.For(Fall(SecondLit));
        yield return Wait.For(GrowAgain(SecondLit));
        Finished();
    }

    /// <summary>Speaks the question, which the voice button repeats from now on, and lets its leaves blink.</summary>
    private Sequence Ask()
    {
        Hud.PlayAudioTips.Clip = Question;
        PlayAudioTip(Question);
        return LeafAnim(Questions[_nowState].Runs);
    }

    /// <summary>Each leaf of the runs lights up twice while the child looks on.</summary>
    private Sequence LeafAnim(Run[] runs)
    {
        var blinks = new Sequence(this);
        foreach (var run in runs.Where(run => Math.Max(run.From, run.To) < list_Image.Count))
            foreach (var place in run.Places)
            {
                var blink = list_Image[place].FadeTo(1, run.Seconds).Ease(Easing.Linear).Legs(4);
                _ = run.Together ? blinks.Insert(0, blink) : blinks.Append(blink);
            }
        Watch(Until(blinks));
        return blinks;

        static IEnumerator<Wait> Until(Motion motion)
        {
            yield return Wait.For(motion);
        }
    }

    /// <summary>A leaf sinks and fades; it ends unseen in its old place.</summary>
    private Motion Fall(int place)
    {
        GameSounds.Right();
        _horLayoutGroup.Enabled = false;
        var holder = list_Image[place].Object.Parent!;
        var home = holder.LocalAt;
        return new Sequence(holder)
            .Append(holder.MoveLocalTo(new Vector2(home.X, -Engine.Screen.Size.Y / 2), 1).Ease(Easing.Linear))
            .Join(holder.Get<Group>()!.FadeTo(0, 1))
            .Then(() => holder.LocalAt = home);
    }

    private Tween<float> GrowAgain(int place)
    {
        list_Image[place].Opacity = 0;
        return list_Image[place].Object.Parent!.Get<Group>()!.FadeTo(1, 0.8);
    }

    /// <summary>The leaves from one place to another, in either direction.</summary>
    private sealed record Run(int From, int To, bool Together = false)
    {
        public double Seconds => Together && To < From ? 0.5 : 0.3;

        public IEnumerable<int> Places =>
            Enumerable.Range(0, Math.Abs(To - From) + 1).Select(step => From + step * Math.Sign(To - From));
    }
}
