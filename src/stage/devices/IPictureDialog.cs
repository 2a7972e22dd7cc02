namespace Stage;

/// <summary>Lets the user choose a picture file.</summary>
public interface IPictureDialog
{
    /// <summary>
    /// Either handler may be called from any thread, and neither when the user backs out. While the dialog is open, a further
    /// question only takes the place of the one before.
    /// </summary>
    void Ask(Action<string> chosen, Action unavailable);
}
