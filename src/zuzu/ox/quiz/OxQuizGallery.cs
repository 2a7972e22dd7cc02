using Stage;

namespace Zuzu;

/// <summary>Stands over the quiz in the gallery, and shows at a press what no run does.</summary>
public sealed class OxQuizGallery : Component
{
    private const int Moods = Racer.Puzzled - Racer.Angry + 1;

    public Clip? otherTune;

    private int round;

    /// <summary>Every role shows another of the eight moods.</summary>
    public void ShowMoods()
    {
        round++;
        foreach (var (place, role) in OX_GlobalData.list_OXRoles.Index())
            role.ChangeExpression(Racer.Angry + (place + round) % Moods, isBreak: true);
    }

    public void OpenEnvelope() => OX_RedEnvelope.Instance.OpenEnvelopeAnim(ShowMoods);

    public void ChangeTune() => OX_UIMgr.Instance.ChangeBGM(otherTune);
}
