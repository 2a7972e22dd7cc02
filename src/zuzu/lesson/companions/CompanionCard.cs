using Stage;

namespace Zuzu;

/// <summary>A card of the open lesson, whichever kind it is: how it is filled, and how it is drawn into a file.</summary>
public sealed record CompanionCard(Action Fill, Func<bool> IsReady, Func<Action<string>, IEnumerator<Wait>> Draw)
{
    /// <summary>The card that fits the course.</summary>
    public static CompanionCard OfCourse => !Page.IsNewAIClass ? Plain : DataManager.Instance.curr_world_IsFree ? Free : Teacher;

    public static CompanionCard Free =>
        Of<NewFreeCardShareUI>(static card => card.InitData(Page.Select_world), static (card, call) => card.OutputRt(call));

    public static CompanionCard Teacher => Of<NewAICardShareUI>(
        static card => card.InitData(Page.Select_world),
        static (card, call) => card.OutputRt(call, Page.class_count, Page.speak_len, Page.learn_count));

    private static CompanionCard Plain => Of<NewCardShareUI>(
        static card => card.InitData(Page.Select_world),
        static (card, call) => card.OutputRt(call, Page.class_count, Page.speak_len, Page.learn_count));

    private static OnePartsPager Page => OnePartsPager.Inst!;

    /// <param name="photo">None while the card is only filled.</param>
    public static CompanionCard Homework(Art? photo = null) => Of<NewLXShareUI>(
        static card => card.InitData(Page.Select_world, DataManager.Instance.curr_world_IsFree ? 1 : 0),
        (card, call) => card.OutputRt(call, photo!, Page.class_count, Page.speak_len, Page.learn_count));

    private static CompanionCard Of<T>(Action<T> fill, Func<T, Action<string>, IEnumerator<Wait>> draw)
        where T : ShareCard<T> => new(
        () => fill(ShareCard<T>.Instance),
        static () => ShareCard<T>.Inst is { isInit: true },
        call => draw(ShareCard<T>.Instance, call));
}
