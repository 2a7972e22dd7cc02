using Stage;

namespace Zuzu;

/// <summary>The leaf race by ear alone: it lasts as long as the bear's line, and nothing of it is written down.</summary>
public sealed class Canvas_Part8_4_old : LeafRace<Canvas_Part8_4_old>
{
    /// <summary>The lines behind the four questions.</summary>
    private const int Praise = 4, FirstRaceLost = 5;

    [Child("ImageBG_Pad")] private SoundSource rozurave = null!;

    protected override void OnFirstFrame()
    {
        Hud.SetKeyboard(isShowKeyboard: false, isShowSubmit: false);
        Engine.Start(WillStartGame(null), this);
    }

    protected override void EndGameAnim(bool isVictory, Picture leaf, Motion flight)
    {
        rozurave.Stop();
        flight.Then(() => EndGame(isVictory));
    }

    private void EndGame(bool isVictory)
    {
        if (IsOver)
            Ending.Won();
        else
            Engine.Start(WillStartGame(isVictory ? Praise : _nowState == 1 ? FirstRaceLost : null), this);
    }

    private IEnumerator<Wait> WillStartGame(int? comment)
    {
        if (comment is { } line)
            yield return SpeakAsRuVu(audioClips[line]);
        yield return SpeakAsRuVu(audioClips[_nowState]);
        rozurave.PlayFrom(0);
        BeginRace(rozurave.Clip!.Length);
    }
}
