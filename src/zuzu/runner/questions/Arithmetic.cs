namespace Zuzu;

/// <summary>
/// Works out expressions of whole numbers: + - * / % and brackets; == != &lt; &lt;= &gt; &gt;=; &amp;&amp; || !.
/// It knows no names: what it cannot read or compute raises a <see cref="FormatException"/>.
/// </summary>
public ref struct Arithmetic
{
    /// <summary>
    /// The signs between two values, from the loosest to the tightest; a longer sign stands before its own beginning.
    /// </summary>
    private static readonly string[][] Ranks =
        [["||"], ["&&"], ["==", "=", "!=", "<>"], ["<=", ">=", "<", ">"], ["+", "-"], ["*", "/", "%"]];

    private readonly string text;
    private ReadOnlySpan<char> rest;

    private Arithmetic(string text)
    {
        this.text = text;
        rest = text.AsSpan().TrimStart();
    }

    /// <summary>The value of an expression; 1 and 0 stand for true and false.</summary>
    public static int Value(string expression)
    {
        var reader = new Arithmetic(expression);
        var value = reader.ReadRank(0);
        return reader.rest.IsEmpty ? value : throw reader.Unreadable();
    }

    public static bool Holds(string condition) => Value(condition) != 0;

    private int ReadRank(int rank)
    {
        if (rank == Ranks.Length)
            return ReadOperand();
        var value = ReadRank(rank + 1);
        while (TakeOneOf(Ranks[rank]) is { } sign)
            value = Apply(value, sign, ReadRank(rank + 1));
        return value;
    }

    private int ReadOperand()
    {
        if (Take("-"))
            return -ReadOperand();
        if (Take("+"))
            return ReadOperand();
        if (Take("!"))
            return Truth(ReadOperand() == 0);
        if (!Take("("))
            return ReadNumber();
        var value = ReadRank(0);
        return Take(")") ? value : throw Unreadable();
    }

    private int ReadNumber()
    {
        var length = rest.IndexOfAnyExceptInRange('0', '9') is >= 0 and var end ? end : rest.Length;
        if (!int.TryParse(rest[..length], out var number))
            throw Unreadable();
        rest = rest[length..].TrimStart();
        return number;
    }

    private readonly int Apply(int left, string sign, int right) => sign switch
    {
        "/" or "%" when right == 0 => throw new FormatException($"'{text}' divides by 0"),
        "+" => left + right,
        "-" => left - right,
        "*" => left * right,
        "/" => left / right,
        "%" => left % right,
        "<" => Truth(left < right),
        ">" => Truth(left > right),
        "<=" => Truth(left <= right),
        ">=" => Truth(left >= right),
        "==" or "=" => Truth(left == right),
        "!=" or "<>" => Truth(left != right),
        "&&" => Truth(left != 0 && right != 0),
        _ => Truth(left != 0 || right != 0),
    };

    private string? TakeOneOf(string[] signs)
    {
        foreach (var sign in signs)
            if (!(sign == "<" && rest.StartsWith("<>")) && Take(sign))
                return sign;
        return null;
    }

    private bool Take(string sign)
    {
        if (!rest.StartsWith(sign))
            return false;
        rest = rest[sign.Length..].TrimStart();
        return true;
    }

    private static int Truth(bool holds) => holds ? 1 : 0;

    private readonly FormatException Unreadable() => new($"'{text}' is no expression of whole numbers");
}
