using Stage;

namespace Tests.Zuzu.Exercise;

/// <summary>What a child corrects before it submits is no mistake, and stands in nobody's way.</summary>
public sealed class ClumsyChildTest : ChildTest
{
    protected override Pupil Meet(Hand hand, Random luck) => new ClumsyPupil(hand, luck);
}
