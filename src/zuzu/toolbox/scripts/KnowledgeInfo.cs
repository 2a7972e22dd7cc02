namespace Zuzu;

/// <summary>One thing that a chapter teaches.</summary>
public class KnowledgeInfo
{
    public KnowledgeType type;
    public string info = "";
}
