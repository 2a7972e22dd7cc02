using Stage;

namespace Zuzu;

/// <summary>Lets a button ask for a code once there is a whole phone number, and then not again for a minute.</summary>
internal sealed class CodeCountdown
{
    private const int PhoneLength = 11;
    private const int SecondsToNextCode = 60;

    private readonly Field phone, code;
    private readonly Button button;
    private readonly Label words;
    private SecondsLeft? countdown;

    /// <summary>Another number may ask at once.</summary>
    public CodeCountdown(Field phone, Field code, Button button)
    {
        (this.phone, this.code, this.button, words) = (phone, code, button, button.Object.Find<Label>("Text")!);
        phone.Changed.Add(_ => Stop());
        Stop();
    }

    public bool HasPhone => phone.Text.Length == PhoneLength;

    /// <summary>A code is on its way; the one before would be in the way of typing it.</summary>
    public void Start(Component owner)
    {
        code.Text = "";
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
