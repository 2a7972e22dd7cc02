namespace Zuzu;

/// <summary>Further data of an item, for whoever derives a class from this.</summary>
public class GameItemExtension;
