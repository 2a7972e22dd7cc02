using System.Text;

namespace Zuzu;

/// <summary>What scripts cannot do themselves.</summary>
public static class HotFixTool
{
    public static byte[] String2Bytes(string text) => Encoding.UTF8.GetBytes(text);
}
