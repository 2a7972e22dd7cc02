using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using NCalc;

namespace Zuzu;

/// <summary>Fills the braces of a text from an object: "Hello {p.Name}".</summary>
public static class PatternString
{
    public static string TransformPattern<InstanceT>(string pattern, InstanceT instance)
    {
        ArgumentNullException.ThrowIfNull(pattern);
        ArgumentNullException.ThrowIfNull(instance);
        return new PatternString<InstanceT>(pattern).Tranform(instance);
    }
}

/// <summary>A pattern that is read once and filled from many objects, each of which its expressions know as "p".</summary>
public sealed class PatternString<InstanceT>(string pattern)
{
    public const int PART_TEXT = 0;
    public const int PART_EXPR = 1;

    /// <summary>The evaluator takes a name with dots only in brackets; what stands in quotes is no name.</summary>
    private static readonly Regex QuotedOrPath = new(@"'[^']*'|""[^""]*""|(?<path>\bp(\.\w+)+)");

    private readonly Func<InstanceT, string> transform = CreateTransformFn(pattern);

    public string Tranform(InstanceT instance)
    {
        ArgumentNullException.ThrowIfNull(instance);
        return transform(instance);
    }

    public override string ToString() => pattern;

    /// <summary>Whatever is wrong in the pattern, a name too, is refused here.</summary>
    public static Func<InstanceT, string> CreateTransformFn(string pattern)
    {
        ArgumentNullException.ThrowIfNull(pattern);
        var parts = Split(pattern).Select(part => part.Kind == PART_EXPR ? ExpressionBinder(part.Text) : _ => part.Text).ToList();
        return instance => ConcatFunc(parts.Select(part => part(instance)));
    }

    /// <summary>Texts and expressions in turn. Braces around less than two characters vanish; a stray "}" is text.</summary>
    public static IEnumerable<(int Kind, string Text)> Split(string pattern)
    {
        ArgumentNullException.ThrowIfNull(pattern);
        var (start, depth) = (0, 0);
        for (var i = 0; i < pattern.Length; i++)
        {
            if (pattern[i] == '{' && depth++ == 0)
            {
                if (i > start)
                    yield return (PART_TEXT, pattern[start..i]);
                start = i;
            }
            else if (pattern[i] == '}' && depth > 0 && --depth == 0)
            {
                if (i > start + 2)
                    yield return (PART_EXPR, pattern[(start + 1)..i]);
                start = i + 1;
            }
        }
        if (depth > 0)
            throw new InvalidOperationException($"Unterminated expression at position {start} in '{pattern}'.");
        if (start < pattern.Length)
            yield return (PART_TEXT, pattern[start..]);
    }

    private static string ConcatFunc(IEnumerable<object?> parts) =>
        string.Concat(parts.Select(part => Convert.ToString(part, CultureInfo.InvariantCulture)));

    private static Func<InstanceT, object?> ExpressionBinder(string text)
    {
        var bracketed = QuotedOrPath.Replace(text, found => found.Groups["path"].Success ? $"[{found}]" : $"{found}");
        var expression = new Expression(bracketed);
        var readers = expression.GetParameterNames().Distinct().ToDictionary(name => name, Reader);
        return instance =>
        {
            foreach (var (name, read) in readers)
                expression.Parameters[name] = read(instance);
            return expression.Evaluate();
        };
    }

    /// <summary>Follows "p.Pet.Name" through public properties and fields; nothing on the way gives nothing.</summary>
    private static Func<object?, object?> Reader(string path)
    {
        var steps = path.Split('.');
        if (steps[0] != "p")
            throw new FormatException($"there is no '{steps[0]}', only 'p'");
        var (type, members) = (typeof(InstanceT), new List<Func<object?, object?>>());
        foreach (var step in steps[1..])
        {
            (type, var read) = Member(type, step);
            members.Add(read);
        }
        return instance => members.Aggregate(instance, (owner, read) => owner == null ? null : read(owner));
    }

    private static (Type, Func<object?, object?>) Member(Type type, string name) => type.GetMember(name) switch
    {
        [PropertyInfo property, ..] => (property.PropertyType, property.GetValue),
        [FieldInfo field, ..] => (field.FieldType, field.GetValue),
        _ => throw new FormatException($"{type.Name} has no '{name}'"),
    };
}
