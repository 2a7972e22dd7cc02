using Stage;

namespace Zuzu;

/// <summary>What a chapter teaches, as content files may say it.</summary>
public class SectionInfo
{
    public int worldType;
    public string sectionName = "";
    public Art? screenshot;
    public string screenshotName = "";
    public List<string> abilitys = [];
    public List<KnowledgeInfo> knowledgeInfos = [];
}
