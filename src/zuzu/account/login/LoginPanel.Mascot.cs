using Stage;

namespace Zuzu;

/// <content>What the mascot says, and the page on which it asks for the child's name.</content>
public partial class LoginPanel
{
    private const int Greeting = 0;
    private const int AskForPhone = 1;
    private const int AskForName = 2;

    [Child("Tran/zuzuicon")] private Puppet zuzuicon = null!;
    [Child("NamePanel")] private SceneObject namePage = null!;
    [Child("NamePanel/input_name")] private Field input_name = null!;
    [Child("NamePanel/btn_done")] private Button btn_nameDone = null!;

    /// <summary>What the mascot says: 0 welcome, 1 please give a phone number, 2 what is your name.</summary>
    public List<Clip> AllAudioClips = [];

    /// <summary>The mascot stops talking.</summary>
    public void hidezuzuTween() => AudioManager.Instance.StopUIAudio();

    /// <summary>Asks for the child's name.</summary>
    public void EditerName()
    {
        ShowPage(namePage);
        Say(AskForName);
    }

    private void InitNamePage()
    {
        btn_nameDone.Clicked.Add(() => ShowPage(loginPanel));
        input_name.Ended.Add(static name =>
        {
            if (!name.All(letter => char.IsAsciiLetter(letter) || letter is > '\u4E00' and < '\u9FA5'))
                ShowLoginTip("不可输入特殊字符");
        });
    }

    private void Say(int line)
    {
        if (AllAudioClips.ElementAtOrDefault(line) is not { } words)
            return;
        Speech.Say(this, words);
        zuzuicon.Talk("1talk");
    }
}
