namespace Zuzu;

/// <summary>
/// Tells whether a file that was written as JSON is still whole. Keys and values may stand without quotes or in single ones;
/// directly in an array there are neither single quotes nor further arrays.
/// </summary>
public static partial class JsonTool
{
    /// <summary>What lies deeper in other values than this counts as broken.</summary>
    private const int Deepest = 256;

    public static bool IsJson(string? json) => IsJson(json, out _);

    /// <summary>Whether the text is a whole object or array.</summary>
    /// <param name="errIndex">
    /// Where it breaks, in the text without blanks around it; 0 when it does not begin or end as it should.
    /// </param>
    public static bool IsJson(string? json, out int errIndex)
    {
        errIndex = 0;
        if (!IsJsonStart(ref json))
            return false;
        var state = new CharState();
        for (var at = 0; at < json!.Length; at++)
            if (!Step(json, ref at, state, breakOnErr: true, depth: 0, ref errIndex))
                return false;
        return !state.IsInside;
    }

    /// <summary>Takes the blanks around a text away, and tells whether it stands between a pair of brackets.</summary>
    public static bool IsJsonStart(ref string? json)
    {
        json = json?.Trim('\r', '\n', ' ');
        return json is ['{', .., '}'] or ['[', .., ']'];
    }

    /// <summary>The length of the object or array that the text begins with; 0 when it does not end.</summary>
    /// <param name="breakOnErr">Stop at the first character that is out of place, and give its index.</param>
    public static int GetValueLength(string json, bool breakOnErr, out int errIndex)
    {
        errIndex = 0;
        return FindEnd(json, 0, breakOnErr, depth: 0, ref errIndex) ?? errIndex;
    }

    /// <summary>Takes one character; true when it is part of the structure and not of a key or value.</summary>
    public static bool SetCharState(char c, ref CharState cs) => cs.Take(c);

    /// <summary>The index behind the value that begins at an index; null when it is broken.</summary>
    private static int? FindEnd(string json, int from, bool breakOnErr, int depth, ref int errIndex)
    {
        var state = new CharState();
        for (var at = from; at < json.Length && depth < Deepest; at++)
        {
            if (!Step(json, ref at, state, breakOnErr, depth, ref errIndex))
                return null;
            if (!state.IsInside)
                return json[at] is '}' or ']' && at > from ? at + 1 : null;
        }
        return null;
    }

    /// <summary>Takes a character, or the whole inner value that begins with it; false when that breaks the text.</summary>
    private static bool Step(string json, ref int at, CharState state, bool breakOnErr, int depth, ref int errIndex)
    {
        if (state.Take(json[at]) && state.childrenStart)
        {
            if (FindEnd(json, at, breakOnErr, depth + 1, ref errIndex) is not { } end)
                return false;
            (state.childrenStart, state.valueStart, at) = (false, 0, end - 1);
        }
        if (!breakOnErr || !state.isError)
            return true;
        errIndex = at;
        return false;
    }
}
