using Stage;

namespace Zuzu;

/// <summary>A task of <see cref="Canvas_part9_1"/>: two amounts, and the sign that belongs between them.</summary>
[Record]
public sealed class StoneItem
{
    public int leftNum;
    public int rightNum;
    public TaskStyle taskStyle;
    public TaskAnswer taskAnswer;
}

/// <summary>A stone shows a numeral, or up to nine dots.</summary>
public enum TaskStyle { number, point }

/// <summary>The signs, in the order of the cannon's buttons.</summary>
public enum TaskAnswer { GreaterThan, EqualTo, LessThan }
