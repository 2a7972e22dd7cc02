using Stage;

namespace Zuzu;

/// <summary>The monsters welcome the child in front of their house. From the second time on it may leave early.</summary>
public sealed class MonsterBeginPager : Component
{
    private const string Seen = "MonsterBeginPager";
    private const double UntilCalm = 8, Length = 11;

    /// <summary>The monster that speaks.</summary>
    public SceneObject ani = null!;

    [Child("starts")] private SceneObject starts = null!;
    [Child("Close")] private Button close = null!;

    private Motion? end;

    protected override void OnFirstFrame()
    {
        if (Global.setting.isStayMonsterHouse)
        {
            GoIn();
            return;
        }
        end = Engine.Motions.Call(Length, GoIn);
        Engine.Motions.Call(UntilCalm, CalmDown);
        close.Clicked.Add(GoIn);
        close.Object.Visible = PreferencesFactory.GetString(Seen) != "";
        PreferencesFactory.SetString(Seen, "true");
    }

    private void CalmDown()
    {
        starts.Visible = false;
        ToolKit.ChangeSpineAnim(ani, "idle", "idle");
    }

    private void GoIn()
    {
        end?.Kill();
        Object.Visible = false;
        MonsterPager.Instance!.Show();
    }
}
