using Stage;

namespace Zuzu;

/// <summary>A card of <see cref="ToggleSelect2"/>.</summary>
public sealed class ToggleItem : Component
{
    /// <summary>What the card stands for.</summary>
    public int number;

    [Child("image_error")] private Picture _imageError = null!;
    [Child("")] private Toggle _toggle = null!;

    public Toggle Toggle => _toggle;

    /// <summary>It was ticked by mistake: that is written down, and it shakes its tick off.</summary>
    public void ErrorTask()
    {
        LevelManager.Instance?.GetWrong($"题目{number}", "");
        _toggle.IsOn = false;
        WrongCard.Show(_imageError);
    }
}
