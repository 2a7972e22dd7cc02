namespace Zuzu;

/// <summary>A button for each lesson of the selected chapter.</summary>
public class CustomCreateWorldButtons() : CustomCreateGameItemButtons<WorldButton, World>("Menu");
