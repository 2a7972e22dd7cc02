using School;
using Zuzu;

namespace Tests.App;

/// <summary>The banks come as an archive that the start fetches; without it they are worked out on the spot.</summary>
public sealed class QuestionArchiveTest : StartingTest
{
    private static QuestionBank Banks => QuestionBank.Instance;
    private static string[] Archives => Directory.GetFiles(ZuzuApp.Settings.DataFolder, "questionbankversions*");
    private static string Address => new Uri(ABManager.Instance.GetFileUpLoadPath + "questionbank").AbsolutePath;

    [Fact]
    public void TheArchiveHoldsWhatTheBanksGiveAndIsFetchedOnce()
    {
        Arrive();
        Assert.True(Banks.IsAsyncOver);
        foreach (var id in ParkourCsv_QuestionBankInfo.Instance.configDics.Keys)
            Assert.Equal(JsonData.Write(Banks.GetQIdsBankItem(id).list_questionInfo),
                JsonData.Write(Banks.GetLocalQuestionByQID(id)));

        File.Delete(Banks.QuestionBankPath + "QuestionBankData1003");
        School.Faults[Address] = new() { Status = 500 };
        Arrive(again: true);
        Assert.True(Banks.IsAsyncOver);
        Assert.Equal(10, Banks.GetAllQuestionByQID(1003).Count);
    }

    [Fact]
    public void AFileThatWasDamagedOnTheDiskIsUnpackedAgain()
    {
        Arrive();
        var file = Banks.QuestionBankPath + "QuestionBankData1003";
        var whole = File.ReadAllBytes(file);
        File.WriteAllBytes(file, whole[..^30]);
        Assert.Equal(JsonData.Write(Banks.GetQIdsBankItem(1003).list_questionInfo), JsonData.Write(Banks.GetAllQuestionByQID(1003)));
        Assert.Equal(whole, File.ReadAllBytes(file));
    }

    [Theory]
    [InlineData(404, null, null)]
    [InlineData(null, 2000, null)]
    [InlineData(null, null, "no archive")]
    public void OneThatIsMissingCutOffOrBrokenIsFetchedAtTheNextStart(int? status, int? cutAfter, string? body)
    {
        Open();
        School.Faults[new Uri(Http.downloadUrl).AbsolutePath + "/Android/questionbank"] =
            new Fault { Status = status, CutAfter = cutAfter, Body = body };
        GoHome();
        Assert.False(Banks.IsAsyncOver);
        Assert.Empty(Archives);
        Assert.Equal(10, Banks.GetAllQuestionByQID(1003).Count);

        School.Faults.Clear();
        Arrive(again: true);
        Assert.True(Banks.IsAsyncOver);
        Assert.Equal(10, Banks.GetLocalQuestionByQID(1003).Count);
    }

    [Fact]
    public void ANewEditionReplacesTheFilesOfTheOld()
    {
        Arrive();
        var current = Assert.Single(Archives);
        File.Move(current, Md5Manager.Instance.GetAbFullPath("questionbank", 1));
        File.WriteAllText(Banks.QuestionBankPath + "QuestionBankData1003", "#id1003");

        Arrive(again: true);
        Assert.Equal([current], Archives);
        Assert.Equal(10, Banks.GetAllQuestionByQID(1003).Count);
    }

    private void Arrive(bool again = false)
    {
        if (again)
            StartAgain();
        else
            Open();
        GoHome();
    }

    private void GoHome()
    {
        Agree();
        WaitFor(HomePage);
        Wait(0.2);
    }
}
