using Stage;

namespace Zuzu;

/// <summary>What all chapters teach; only content files fill it.</summary>
public sealed class KnowledgeSections : Component
{
    public List<SectionInfo> sectionInfo = [];
}
