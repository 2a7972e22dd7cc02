using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>The leaf race in which a light and an arrow show how far the bear has counted.</summary>
public sealed class Canvas_Part8_4 : LeafRace<Canvas_Part8_4>
{
    private const string Talks = "isTalk";
    /// <summary>Rozurave's lines; between them stands what he says after each race that he has won.</summary>
    private const int Counting = 0, Greeting = 5, ReadyGo = 6;
    /// <summary>RuVu's lines; behind them stand the other questions.</summary>
    private const int FirstQuestion = 0, FirstPraise = 1;
    private const double SecondsALeaf = 1.64;
    private static readonly SKColor colorSelect = new(255, 136, 136);
    private static readonly Vector2 arrow_normal = new(100, 76);
    private static readonly (bool FromLeft, int Leaves, float ArrowWidth, double Seconds)[] races =
        [(true, 8, 1067, 13.1), (false, 7, 936, 11.5), (true, 7, 900, 11.5), (true, 9, 1210, 14.8)];

    /// <summary>What the two say; the lines of these names if the scene sets none.</summary>
    public List<Clip> audioRozuRave = [];
    public List<Clip> audioRuVu = [];

    [Child("GamePanel/Image_Left")] private SceneObject leftArrow = null!;
    [Child("GamePanel/Image_Right")] private SceneObject rightArrow = null!;
    [Child("GamePanel/rozurave")] private Animator rozurave = null!;

    private Sequence? mySeqArrowMove;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (audioRozuRave.Count == 0)
            audioRozuRave = LineList.All(lines, nameof(Canvas_Part8_4), nameof(audioRozuRave));
        if (audioRuVu.Count == 0)
            audioRuVu = LineList.All(lines, nameof(Canvas_Part8_4), nameof(audioRuVu));
    }

    protected override void OnShown()
    {
        base.OnShown();
        RestLeafColor();
        if (!IsOver)
            Watch(Introduce(), StartRace);
    }

    protected override void OnWrongLeaf()
    {
        GameSounds.Wrong();
        Hud.ThinkAlong();
    }

    protected override void EndGameAnim(bool isVictory, Picture leaf, Motion flight)
    {
        var group = leaf.Object.Need<Group>();
        rozurave.Unset(Talks);
        RestLeafColor();
        Voice.Stop();
        GameSounds.Right();
        group.Opacity = 0;
        flight.Then(() => group.FadeTo(1, 0.8).Then(() => Watch(EndTask(isVictory), IsOver ? Finished : StartRace)));
    }

    private IEnumerator<Wait> Introduce()
    {
        yield return Wait.Frame;
        yield return PlayRozuRaveAudio(Greeting);
        yield return Ask();
        yield return PlayRozuRaveAudio(ReadyGo);
    }

    private IEnumerator<Wait> EndTask(bool isVictory)
    {
        if (!isVictory)
        {
            Wrong($"题目{_nowState}错误");
            yield return PlayRozuRaveAudio(_nowState);
        }
        else if (_nowState == 1)
            yield return PlayRuVuAudio(FirstPraise);
        rozurave.Unset(Talks);
        if (IsOver)
            yield break;
        Solved();
        yield return Ask();
        yield return PlayRozuRaveAudio(ReadyGo);
    }

    private Wait Ask()
    {
        ResetArrow();
        return PlayRuVuAudio(_nowState == 0 ? FirstQuestion : FirstPraise + _nowState);
    }

    private void StartRace()
    {
        var race = races[_nowState];
        PlayRozuRaveAudio(Counting);
        ArrowMove(race.FromLeft, race.Leaves, race.ArrowWidth);
        BeginRace(race.Seconds);
    }

    private void ArrowMove(bool isLeft, int endNum, float arrowWidth)
    {
        var arrow = isLeft ? leftArrow : rightArrow;
        arrow.Visible = true;
        mySeqArrowMove = new Sequence(arrow);
        foreach (var leaf in (isLeft ? Leaves : Leaves.Reverse()).Take(endNum))
            mySeqArrowMove.Append(leaf.InkTo(colorSelect, SecondsALeaf / 2).Ease(Easing.Linear).Legs(2));
        mySeqArrowMove.Insert(0, arrow.SizeTo(arrow_normal with { X = arrowWidth }, endNum * SecondsALeaf).Ease(Easing.Linear));
    }

    private void ResetArrow()
    {
        leftArrow.Size = rightArrow.Size = arrow_normal;
        leftArrow.Visible = rightArrow.Visible = false;
    }

    private void RestLeafColor()
    {
        mySeqArrowMove?.Kill();
        foreach (var leaf in Leaves)
            leaf.Ink = SKColors.White;
    }

    private Wait PlayRozuRaveAudio(int line)
    {
        rozurave.Set(Talks);
        return Speak(audioRozuRave[line]);
    }

    private Wait PlayRuVuAudio(int line)
    {
        rozurave.Unset(Talks);
        return SpeakAsRuVu(audioRuVu[line]);
    }
}
