using Stage;

namespace Zuzu;

/// <summary>An author records gestures: types a name, draws and keeps it a few times, and writes the table to a file.</summary>
public sealed class Cell5_CollectPanel : Component
{
    [Child("Switch")] private Button btnCollectSwitchPanel = null!;
    [Child("Collect")] private SceneObject PanelCollect = null!;
    [Child("Collect/Name")] private Field inputField = null!;
    [Child("Collect/Start")] private Button btnStartCollect = null!;
    [Child("Collect/Keep")] private Button btnSaveGesutre = null!;
    [Child("Collect/Write")] private Button btnSo = null!;

    public static Cell5_CollectPanel? Instance { get => field.Live(); private set; }

    private static DrawGesture Gestures => DrawGesture.Instance;

    protected override void OnFirstFrame()
    {
        Instance = this;
        btnCollectSwitchPanel.Clicked.Add(() => PanelCollect.Visible = !PanelCollect.Visible);
        btnStartCollect.Clicked.Add(Start);
        btnSaveGesutre.Clicked.Add(Keep);
        btnSo.Clicked.Add(static () => Gestures.SaveGesturesToINI());
    }

    /// <summary>The key S keeps a stroke too, unless it is a letter of the name.</summary>
    protected override void OnFrame()
    {
        if (Input.WentDown(Key.S) && Input.TypedField == null)
            Keep();
    }

    private static void Keep() => Gestures.SaveNewRecognitionString(Gestures.LatelyRecognitionString);

    private void Start()
    {
        if (inputField.Text != "")
            Gestures.StartCollectionWithName(inputField.Text);
    }
}
