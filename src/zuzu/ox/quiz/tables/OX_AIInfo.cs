namespace Zuzu;

/// <summary>A kind of computer player in the quiz: how often it is right at each level, in percent.</summary>
public class OX_AIInfo : ConfigBase
{
    public int ID { get; set; }
    public int accuracy_1 { get; set; }
    public int accuracy_2 { get; set; }
    public int accuracy_3 { get; set; }
    public int accuracy_4 { get; set; }
    public int accuracy_5 { get; set; }

    /// <summary>Null at a level that has no column.</summary>
    public int? AccuracyAt(int level) => level switch
    {
        1 => accuracy_1,
        2 => accuracy_2,
        3 => accuracy_3,
        4 => accuracy_4,
        5 => accuracy_5,
        _ => null,
    };
}
