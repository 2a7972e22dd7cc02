using Stage;

namespace Zuzu;

/// <summary>For the gallery: the pieces of the park that no page of it shows yet.</summary>
public sealed class ParkSamples : Component
{
    private const int Reward = 30, ThirdEmblem = 5;

    private static LC_TopAmountBar Bar => LC_TopAmountBar.Instance;

    public void Tip(LC_ShowTipType type) => LC_ShowTip.Instance.Show(type, ThirdEmblem);

    public void Energy() => Bar.AddEnergyEffect(Object.ScreenAt, isBomb: false, static () => Bar.AddEnergy_TextAni(Reward));

    public void Ox() => Bar.AddCattleEffect(Object.ScreenAt);

    public void Luck() => Bar.AddCattleEnergyEffect(Object.ScreenAt, isBomb: true, static () => Bar.AddCattleEnergy_TextAni(Reward));

    public void Packets() => Bar.PlayRedPacketEffect(Object.ScreenAt, () => Bar.PlayGoldPacketEffect(Object.ScreenAt));

    public void Coin()
    {
        Global.userInfo.UserZqx += 0.5f;
        Nimbo_Messager.Instance.TriggerMessage(new Msg_UpateZqxItem());
    }

    public void FirstGrade() => InTheHall(static hall =>
    {
        LC_HttpMgr.Instance.IsRaceShow = true;
        hall.InitFirstGrade();
    });

    /// <summary>A hall whose rooms go straight to a made-up result.</summary>
    public void NoRun(bool wins) => InTheHall(hall =>
    {
        (hall.TEST, hall.isWin) = (true, wins);
        hall.Show();
    });

    /// <summary>A room whose rivals are ready at once and whose run begins by itself. Its button first asks "ready?".</summary>
    public void FirstEntry() => InTheHall(static _ =>
    {
        LC_LevelManager.Instance.FastOpenRoom(isUnlockCharacter: false);
        LC_Room.Instance.InitRoom(0, firstEnter: true);
        LC_Room.Instance.Later(0.1, LC_Room.Instance.HoldGame);
    });

    internal static void InTheHall(Action<LC_GameHall> then) => Engine.Start(GoToHall(then), Nimbo_WebRequest.Instance);

    /// <summary>The hall needs a child, so the way leads through the app's start.</summary>
    private static IEnumerator<Wait> GoToHall(Action<LC_GameHall> then)
    {
        Scenes.Load("LoadingPage");
        yield return Wait.Until(static () => Scenes.First<WorldsManager>() != null);
        LC_PersistentData.Instance.SelfInfo = null;
        Scenes.Load("LC_Hall");
        yield return Wait.Until(static () => LC_PersistentData.Instance.SelfInfo != null);
        LC_PKHall.simpleHide();
        then(LC_GameHall.Instance);
    }
}
