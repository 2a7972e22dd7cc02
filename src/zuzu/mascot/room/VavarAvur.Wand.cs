using Stage;

namespace Zuzu;

/// <content>The magic wand: four spells, each of which conjures something to look at or to count.</content>
public sealed partial class VavarAvur
{
    private const string WandIsOut = "move", GoOn = "继续变魔法，再点点我";
    private const double NamedAfter = 2, PromptAfter = 6;

    /// <summary>What the mascot says before each spell, and how it asks for the next tap.</summary>
    private static readonly (string Opening, string? Prompt)[] WandSteps =
        [("变魔法第一句", "点我继续变"), ("我们再变一次", GoOn), ("准备好了吗跟我一起念", GoOn), ("好吧跟我一起念（第四次）", null)];

    [Child("Objs/Stick")] private Animator StickAni = null!;
    [Child("Objs/smoke")] private SceneObject smoke = null!;
    [Child("Objs/leaf")] private Picture leaf = null!;
    [Child("Objs/candys")] private Picture[] candys = null!;
    [Child("Objs/clasps")] private Picture[] clasps = null!;

    /// <summary>The shows that have not had their turn yet.</summary>
    private List<int>? mofaType;
    private int clickStickCount = 1;

    /// <summary>The mascot holds the wand.</summary>
    public bool isClickStick { get; private set; }

    public void OnClickStick() => Perform(PickUpWand());

    /// <summary>The next spell, or after the last one the wand's way back.</summary>
    public void ClickZuzu()
    {
        SetActiveCrown(false);
        zuzu.Scale = FacingRight;
        Perform(clickStickCount > WandSteps.Length ? EndMagic() : Cast(WandSteps[clickStickCount++ - 1]));
    }

    /// <summary>Of four shows two bring the leaf.</summary>
    public void showType()
    {
        switch (ToolKit.LimetRandom(ref mofaType, 1, 4))
        {
            case 2: showCandy(); break;
            case 3: showClasp(); break;
            default: showLeaf(); break;
        }
    }

    public void showLeaf() => Engine.Start(Conjure([leaf], "变出一个大荷叶"), this);

    public void showCandy() => Engine.Start(Conjure(candys, "变出5颗糖果"), this);

    public void showClasp() => Engine.Start(Conjure(clasps, "变出三颗纽扣"), this);

    private IEnumerator<Wait> PickUpWand()
    {
        (isClickStick, zuzu.Scale) = (true, FacingRight);
        StickAni.Set(WandIsOut);
        yield return Wait.RealSeconds(1.5);
        Stand();
        ClickZuzu();
    }

    private void PutWandAway()
    {
        if (!isClickStick)
            return;
        isClickStick = false;
        StickAni.Unset(WandIsOut);
        Stand();
    }

    private IEnumerator<Wait> Cast((string Opening, string? Prompt) step)
    {
        yield return Say(step.Opening);
        yield return Wait.RealSeconds(1);
        Sound(Spell);
        mascotAnimationState.Play("1skill2").Queue("1skill").Queue("mofabang-idle", loop: true);
        yield return Wait.RealSeconds(2);
        Sound("出礼物音效");
        showType();
        if (step.Prompt == null)
        {
            SetActiveCrown(true);
            yield return Wait.RealSeconds(NamedAfter);
            yield break;
        }
        yield return Wait.RealSeconds(PromptAfter);
        yield return Say(step.Prompt);
        SetActiveCrown(true);
    }

    private IEnumerator<Wait> EndMagic()
    {
        clickStickCount = 1;
        yield return Say("只会变出这些");
        PutWandAway();
        SetActiveCrown(true);
    }

    /// <summary>Runs beside the shows, so that the things go away also when the next spell has begun.</summary>
    private IEnumerator<Wait> Conjure(Picture[] things, string line)
    {
        ShowThings(true);
        foreach (var thing in things)
            thing.FadeTo(1, 1.5).From(thing.Opacity = 0);
        yield return Wait.RealSeconds(NamedAfter);
        yield return Wait.RealSeconds(PlayVoied(LoadAudio(line), canBreak: true));
        ShowThings(false);

        void ShowThings(bool isShown)
        {
            smoke.Visible = isShown;
            Array.ForEach(things, thing => thing.Object.Visible = isShown);
        }
    }
}
