using Stage;

namespace Zuzu;

/// <summary>Explains the monster house in two pictures, once. Each waits for a tap after it has been said.</summary>
public sealed class MonsterGuide : SingleFrameworkWithTemplate<MonsterGuide>
{
    public SceneObject step1 = null!;
    public SceneObject step2 = null!;

    /// <summary>What is said with each picture.</summary>
    public List<Clip> clips = [];

    [Child("")] private SoundSource audioSource = null!;
    [Child("btn")] private SceneObject btn = null!;
    [Child("Next")] private SceneObject finger = null!;

    private int step = 1;

    private bool canCLick { get => finger.Visible; set => finger.Visible = value; }

    public void ClickStep()
    {
        if (!canCLick)
            return;
        if (step == 2)
        {
            Object.Remove();
            return;
        }
        step = 2;
        (step1.Visible, step2.Visible) = (false, true);
        Say(clips[1]);
    }

    protected override void OnFirstFrame()
    {
        PreferencesFactory.SetString(MonsterPager.GuideSeen, "finish");
        PreferencesFactory.Save();
        if (clips.Count > 1)
            Say(clips[0]);
        C_EventTrigger.Add_PointEvent(btn, C_TriggerType_Point.PointerClick, _ => ClickStep());
    }

    private void Say(Clip line)
    {
        canCLick = false;
        audioSource.Clip = line;
        audioSource.Play();
        this.Later(line.Length, () => canCLick = true);
    }
}
