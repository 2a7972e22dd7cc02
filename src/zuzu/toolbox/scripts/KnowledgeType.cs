/*
 * Grades a KnowledgeInfo, which is NORMAL, the zero value, unless set.
 */
namespace Zuzu;

public enum KnowledgeType
{
    NORMAL,
    KEYNOTE,
}
