using Stage;

namespace Zuzu;

/// <content>What a press on the card does.</content>
public sealed partial class WorldButtonItem
{
    /// <summary>A lesson opens when its time has come and the one before it is learned.</summary>
    public void BindClickEvent()
    {
        isZJCP = Course.worldisZJCP(worldId);
        isComplete = Course.GetWorld_IsStudy(worldId) || WorldDataTool.GetWorldIsComplete(worldnum);
        if (worldnum == 1 || Course.GetWorld_IsStudy(Course.GetLastZX(worldId)) || WorldDataTool.GetWorldIsComplete(worldnum - 1))
            WorldDataTool.SetWorldIsU(worldnum, true);
        var isOpen = Course.IsTimeOpen(worldnum);
        Get<Button>()!.Clicked.Set(() =>
        {
            if (!isOpen)
                Refuse("本节未到开放时间", 4);
            else if (!WorldDataTool.GetWorldIsU(worldnum))
                Refuse("学习内容未解锁", 3);
            else
                DataManager.Instance.InitGameData(worldnum, curr_worlddata!, Global.userInfo.CurrentClassId, isComplete, isZJCP ? 2 : 0);
        });
    }

    private void Refuse(string text, int clip)
    {
        ShowTip.Instance.ShowMessageDelayHide(text);
        AudioManager.Instance.PlayUIAudio(AllAudioClip[clip]);
    }
}
