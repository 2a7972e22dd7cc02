namespace Zuzu;

/// <content>The study stages: preschool to primary, first and second grade.</content>
public static partial class ToolKit
{
    private static readonly StudyStage FirstGrade = new(PriceId.FirstGrade, "一年级", 0, "");
    private static readonly StudyStage[] Stages =
        [FirstGrade, new(PriceId.Preschool, "幼升小", 3, "_Ysx"), new(PriceId.SecondGrade, "二年级", 2, "_2aa")];

    /// <param name="Id">A <see cref="PriceId"/>.</param>
    /// <param name="Name">As people read it.</param>
    /// <param name="Player">Which player of the game kit carries its progress.</param>
    /// <param name="FolderEnding">Ends the names of its content folders and bundles.</param>
    private sealed record StudyStage(int Id, string Name, int Player, string FolderEnding);

    public static string GetStageByPId(int pid) => StageOf(pid).Name;

    public static int GetBookId(string stage) => StageOf(stage).Id;

    public static int GetPlayerId(string stage) => StageOf(stage).Player;

    public static string GetStage_Folder_Prefix(int priceid) => StageOf(priceid).FolderEnding;

    private static StudyStage StageOf(int priceId) => Array.Find(Stages, stage => stage.Id == priceId) ?? FirstGrade;

    private static StudyStage StageOf(string name) => Array.Find(Stages, stage => stage.Name == name) ?? FirstGrade;
}
