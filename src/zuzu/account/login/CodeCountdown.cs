using Stage;

namespace Zuzu;

/// <summary>Lets a button ask for a code once there is a whole phone number, and then not again for a minute.</summary>
internal sealed class CodeCountdown
{
    private const int PhoneLength = 11;
    private const int SecondsToNextCode = 60;

    private readonly Field phone;
    private readonly Button button;
    private readonly Label words;
    private SecondsLeft? countdown;

    /// <summary>Another number may ask at once.</summary>
    public CodeCountdown(Field phone, Button button)
    {
        (this.phone, this.button, words) = (phone, button, button.Object.Find<Label>("Text")!);
        phone.Changed.Add(_ => Stop());
        Stop();
    }

    public bool HasPhone => phone.Text.Length == PhoneLength;

    public void Start(Component owner)
    {
        button.Interactable = false;
        countdown ??= new(owner, seconds => words.Text = $"倒计时 {seconds} s", Stop);
        countdown.Start(SecondsToNextCode - 1);
    }

    public void Stop()
    {
        countdown?.Stop();
        words.Text = "获取验证码";
        button.Interactable = HasPhone;
    }
}
