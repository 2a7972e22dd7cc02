using Stage;

namespace Zuzu;

/// <summary>For the gallery: seats a child and two computer players, and lets the child win and lose stars.</summary>
public sealed class SeatGallery : Component
{
    [Child("Emblem")] private LC_LevelIcon emblem = null!;
    [Child("Face")] private LC_HeadIcon face = null!;

    private readonly LC_LevelData rank = new();

    public void Count(Count_Type type)
    {
        LC_LevelManager.Instance.CalculateStar(type, rank);
        ShowChild();
    }

    protected override void OnFirstFrame()
    {
        var seats = Object.All<LC_RoomSite>();
        ShowChild();
        seats[1].SetPlayer(new() { id = "AI_1_1", name = "小糖果", character = 2, level = 6 }, Site_Type.Friend, Site_State.Ready);
        seats[2].SetPlayer(new() { id = "AI_2_2", name = "跳跳兔", character = 4, level = 13, sex = Sex_Type.Boy },
            Site_Type.Other, Site_State.Hold);
    }

    private void ShowChild()
    {
        Object.All<LC_RoomSite>()[0].SetPlayer(new() { id = "1", name = "小学童", level = rank.Level },
            Site_Type.Master, Site_State.Ready);
        emblem.Init(rank.Level, rank.starCount, Sex_Type.Girl);
        face.InitItem(LC_HeadIconManager.Instance.GetAIIconId());
    }
}
