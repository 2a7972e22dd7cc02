using Stage;

namespace Zuzu;

/// <summary>Lets the gallery make each card for the first lesson of the child's course, show it and share it.</summary>
public sealed class CardSamples : Component
{
    [Child("Sheet/Card")] private Picture sheet = null!;
    [Child("Share")] private SceneObject share = null!;
    [Child("Open")] private SceneObject cards = null!;
    [Child("Enter")] private SceneObject enter = null!;

    private string file = "";

    private static CustomWorld? FirstLesson => GameManager.Instance?.Worlds.Selected as CustomWorld;

    /// <summary>For pages of the gallery that need a child and its course: goes through the app's start, and comes back.</summary>
    public static void SignIn() => Engine.Start(EnterFirstLesson(Scenes.Active.Name), Nimbo_WebRequest.Instance);

    public void Enter() => SignIn();

    public void Lesson() =>
        Make(NewCardShareUI.Instance, card => card.InitData(FirstLesson!), card => card.OutputRt(Show, 1, 0, 1));

    public void Teacher() =>
        Make(NewAICardShareUI.Instance, card => card.InitData(FirstLesson!), card => card.OutputRt(Show, 0, 0, 0));

    public void Free() => Make(NewFreeCardShareUI.Instance, card => card.InitData(FirstLesson!), card => card.OutputRt(Show));

    public void Practice() => Make(NewLXShareUI.Instance, card => card.InitData(FirstLesson!, 0),
        card => card.OutputRt(Show, Library.Art("backdrop/classroom"), 1, 0, 1));

    public void Share() => ThirdPartyTool.Instance.ShareImg2Wx(file, ShareTarget.Chat, null);

    protected override void OnShown() => enter.Visible = !(cards.Visible = FirstLesson != null);

    /// <summary>A routine that goes through the app's start, selects the first lesson of the child's course and loads a scene.</summary>
    internal static IEnumerator<Wait> EnterFirstLesson(string scene)
    {
        Scenes.Load("LoadingPage");
        yield return Wait.Until(static () =>
            Scenes.First<WorldsManager>() != null && HomeCourseDataManger.Instance.curr_lessons_WorldList.Count > 0);
        var data = DataManager.Instance;
        var first = data.GetworlddataById(HomeCourseDataManger.Instance.curr_lessons_WorldList[0])!;
        (data.curr_worldnum, data.currworlddata, data.curralllevel) = (1, first.worldData, first.levelsData);
        GameManager.Instance!.InitWorldAndLevel();
        Scenes.Load(scene);
    }

    private void Make<T>(T card, Action<T> fill, Func<T, IEnumerator<Wait>> render) where T : ShareCard<T>
    {
        fill(card);
        Engine.Start(render(card), this);
    }

    private void Show(string path)
    {
        file = path;
        share.Visible = sheet.Object.Visible = path != "";
        sheet.Art = path == "" ? null : Art.Decode(path, File.ReadAllBytes(path));
    }
}
