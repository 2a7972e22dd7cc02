using Stage;
using Zuzu;

namespace Start;

/// <summary>What a parent does at the adult gate.</summary>
public static class Gate
{
    public const string Panel = "VerifyPager_New/VerifyPage/Panel/Image";

    /// <summary>Reads the numerals and holds their number.</summary>
    public static void Pass(Visit visit, string panel = Panel) => visit.Hand.Hold(Button(visit, right: true, panel), 3.1);

    /// <summary>The path of the button that is asked for, or of another.</summary>
    public static string Button(Visit visit, bool right, string panel = Panel)
    {
        visit.Hand.WaitFor(panel);
        visit.Hand.Wait(0.4);
        string Read(string path) => visit.App.Engine.Scenes.FindPath(path)!.Get<Label>()!.Text;
        return Enumerable.Range(0, 4).Select(place => $"{panel}/ImageGroup/{place}")
            .First(button => Read($"{panel}/Text_Num").Contains(NumeralLock.GetCHNCharacters(Read($"{button}/Number"))) == right);
    }
}
