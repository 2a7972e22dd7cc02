using Stage;

namespace Zuzu;

/// <content>The ways between the hall and the games.</content>
public sealed partial class LC_LevelManager
{
    /// <summary>The room that was last entered from the hall.</summary>
    public int LastLevel;

    public string LoadSceneName { get; private set; } = "";
    public Action? LoadSceneOver { get; private set; }

    public void BackScene(Action? callback) => LoadScene("LC_Hall", callback);

    /// <summary>Goes to a scene by way of the park's loading scene, and calls back there.</summary>
    public void LoadScene(string sceneName, Action? callback)
    {
        (LoadSceneName, LoadSceneOver) = (sceneName, callback);
        Scenes.LoadInBackground("lcloading");
    }

    /// <summary>The second half of that way. The loading scene starts it on this manager, which outlives the change.</summary>
    public IEnumerator<Wait> LoadScene() => UnloadScene(LoadSceneName, () =>
    {
        var over = LoadSceneOver;
        LoadSceneOver = null;
        over?.Invoke();
    });

    /// <summary>Goes straight to a scene and calls back there.</summary>
    public IEnumerator<Wait> UnloadScene(string sceneName, Action? callback)
    {
        var load = Scenes.LoadInBackground(sceneName);
        yield return Wait.Until(() => load.Done || load.Failed);
        if (!load.Failed)
            callback?.Invoke();
    }

    /// <summary>Back in the hall after a game: seats the child in the same room again.</summary>
    /// <param name="isUnlockCharacter">The game has won a character, which is shown first.</param>
    public void FastOpenRoom(bool isUnlockCharacter)
    {
        if (LC_GameHall.Inst is not { } hall || LC_PersistentData.Instance.SelfInfo is not { } child)
            return;
        LC_PKHall.simpleHide();
        hall.OpenRoom(LastLevel);
        Nimbo_Messager.Instance.TriggerMessage(new Msg_PlayerJoin(child));
        hall.Hide();
        hall.PlayBG0();
        if (!isUnlockCharacter)
            return;
        LC_SelectCharacter.simpleShow(hall.Object.Parent);
        LC_Room.Instance.Hide();
        LC_SelectCharacter.Instance.InitUI(LC_SelectCharacter.FromRank);
    }
}
