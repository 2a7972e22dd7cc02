using Stage;

namespace Zuzu;

/// <summary>The spoken title of a lesson.</summary>
internal static class LessonTitle
{
    /// <summary>Gets the sound; null when it cannot be had.</summary>
    /// <param name="recording">Its path on the picture host; without one the title is looked for in the bundles of the stage.</param>
    /// <param name="lesson">The lesson's id.</param>
    /// <param name="then">Takes the sound.</param>
    public static void Load(string recording, int lesson, Action<Clip?> then)
    {
        if (recording != "")
            ABManager.Instance.LoadHttpAudioClip(Http.PicPrefix, recording, then);
        else
            ABManager.Instance.LoadAudioClip(
                $"Audio{ToolKit.GetStage_Folder_Prefix_ById(lesson)}/WorldTitleTip/{ToolKit.GetWorldRealNumber(lesson)}.mp3", then);
    }
}
