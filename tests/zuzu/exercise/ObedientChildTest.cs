using Stage;

namespace Tests.Zuzu.Exercise;

/// <summary>Whoever does just what help asks for comes to the end.</summary>
public sealed class ObedientChildTest : ChildTest
{
    protected override Pupil Meet(Hand hand, Random luck) => new ObedientPupil(hand, luck);
}
