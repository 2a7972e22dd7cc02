using Stage;
using Start;

namespace Tests.Zuzu.Ox;

/// <summary>Opens what a run of the quiz has brought to the festival's page.</summary>
public sealed class RedEnvelopes(Visit visit)
{
    private bool AllAreOpen => Find("btn_close") is { Showing: true };

    /// <summary>Taps until all are open, and tells the counter after each tap.</summary>
    public List<string> Open()
    {
        var left = new List<string>();
        while (!AllAreOpen)
        {
            visit.Hand.Tap($"{FairTest.Envelopes}/btn_redPacket");
            visit.Hand.Wait(0.65);
            left.Add(Find("Counter/Text")!.Get<Label>()!.Text);
            visit.Hand.WaitFor(() => AllAreOpen || Find("btn_redPacket")!.Get<Picture>()!.TakesHits);
        }
        return left;
    }

    /// <summary>Opens all and puts them away, which pays them.</summary>
    public void Take()
    {
        Open();
        visit.Hand.Tap($"{FairTest.Envelopes}/btn_close");
        visit.Hand.Wait(1);
    }

    private SceneObject? Find(string path) => visit.App.Engine.Scenes.FindPath($"{FairTest.Envelopes}/{path}");
}
