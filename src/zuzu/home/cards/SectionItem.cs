namespace Zuzu;

/// <summary>The card of a chapter in an older package.</summary>
public sealed class SectionItem : SectionCard
{
    /// <param name="jd">The chapter.</param>
    /// <param name="index">Its place, from 0.</param>
    /// <param name="ac">What a tap does.</param>
    public void InitData(JsonData jd, int index, Action ac) => Fill(jd, index, ac);
}
