namespace Zuzu;

/// <summary>A page at the end of a story that leads on by itself, so that the story must not go home.</summary>
public interface IEndPanel;
