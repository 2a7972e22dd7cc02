using System.Diagnostics;
using Zuzu;

namespace Bench;

/// <summary>How long the runner's questions take without their archive.</summary>
internal static class Banks
{
    public static IEnumerable<Figure> Measure()
    {
        using var app = new AppInWindow("gallery/Keypad");
        var banks = ParkourCsv_QuestionBankInfo.Instance.configDics.Keys;
        var watch = Stopwatch.StartNew();
        var questions = banks.Sum(id => QuestionBank.Instance.GetQIdsBankItem(id).list_questionInfo.Count);
        yield return new($"all {banks.Count} banks are worked out: {questions} questions",
            watch.Elapsed.TotalMilliseconds, "ms", 1000);
    }
}
