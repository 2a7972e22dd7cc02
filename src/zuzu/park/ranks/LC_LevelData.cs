namespace Zuzu;

/// <summary>The rank of a player and the stars in it.</summary>
public class LC_LevelData
{
    public LevelShowType levelShowType;
    public int Level;
    public int starCount;

    public int BigLevel => LC_LevelManager.Instance.RowOf(Level).big_level;
    public int LevelNum => LC_LevelManager.Instance.RowOf(Level).level_num;
}

/// <summary>Whether a badge shows its number beside its picture.</summary>
public enum LevelShowType { All = 0, BigLevel = 1 }

/// <summary>A star is won or lost.</summary>
public enum Count_Type { Add = 0, Minus = 1 }
