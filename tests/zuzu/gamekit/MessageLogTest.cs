/*
 * Checks what surrounds the messenger: the log of its work, listeners that subscribe through an
 * attribute, and a GameManager template that sets variables and the log level. The first test uses
 * a messenger of its own, the others go through the game's and let frames pass so that queued
 * messages arrive. MessageLogHandler.MessageLog and KitLog.DebugLevel are static, so what a test
 * sets there reaches code that was never handed it.
 */
using Stage;
using Tests.Stage;
using Zuzu;

namespace Tests.Zuzu.GameKit;

public class MessageLogTest : KitTest
{
    [Fact]
    public void A_log_that_is_set_keeps_what_became_of_each_message()
    {
        var (messenger, log) = (new Messenger(), MessageLogHandler.MessageLog = MessageLog.Create());
        messenger.QueueMessage(new DummyMessage());
        messenger.AddListener<DummyMessage>(static _ => true);
        messenger.TriggerMessage(new DummyMessage());
        messenger.TriggerMessage(new DummyMessage { SendMode = SendModeType.SendToFirst });

        // One entry per call, in order; adding the listener is logged too, but without a text,
        // hence the null.
        Assert.Equal(["No listeners are setup. Discarding message!", null, "Sent to 1 listeners.", "Sent to first listener."],
            log.LogEntries.Select(entry => entry.Message));
        log.Clear();
        // Clear empties the entries and leaves the statistics. The count of 3 includes the message
        // that was discarded for want of a listener.
        Assert.Equal((3, 1), (log.Statistics["DummyMessage"].MessageCount, log.Statistics["DummyMessage"].HandlerCount));
    }

    [Fact]
    public void A_marked_listener_of_two_classes_hears_both_until_it_is_removed()
    {
        var game = Game;
        var ear = Engine.Current.Scenes.Make("Ear").Add<Eavesdropper>();
        // The listener subscribes from creation to destruction, so being hidden must not make it
        // deaf.
        ear.Object.Visible = false;
        game.Orientation = DeviceOrientation.LandscapeRight;
        GameManager.SafeQueueMessage(new DummyMessage());
        // The orientation was set before the dummy message was queued, yet it is heard after it,
        // so it gets 40 frames to arrive.
        Frames(40);
        ear.Object.RemoveNow();
        // Sent after the removal: a second "dummy" in Heard would mean that the subscription
        // outlived its object.
        GameManager.SafeTriggerMessage(new DummyMessage());
        Assert.Equal(["dummy", "DeviceOrientationChangedMessage Old: LandscapeLeft, New: LandscapeRight"], ear.Heard);
    }

    [Fact]
    public void The_managers_template_sets_variables_and_how_much_is_logged()
    {
        Engine.Current.Library.Add(new TextShelf(("templates/own.xml", """
            <GameManager debugLevel="Error">
              <Set field="variables.vector3Variables"><Item tag="start" defaultValue="1,2,3"/></Set>
              <With><GenericGameItemManager autoCreateItems="true" unlockMode="Coins"/></With>
            </GameManager>
            """)));
        var lines = new List<string>();
        Engine.Current.Logged.Add(entry => lines.Add(entry.Text));
        Engine.Current.Library.Template("own").Copy();
        // Must follow the copy, which sets the level to Error. At Warning the obsolete argument of
        // Load is logged, and it has to be the one such line.
        KitLog.DebugLevel = KitLog.DebugLevelType.Warning;
        Game.Characters.Load(1, 2, loadFromResources: true);
        Frames(1);

        Assert.Equal(new(1, 2, 3), Game.Variables.GetVector3("start")!.Value);
        Assert.Contains("loadFromResources parameter", Assert.Single(lines, line => line.Contains("Obsolete")));
    }

    [RunOnMessage(SubscribeTypeOptions.SubscribeFromCreationToDestruction)]
    private sealed class Eavesdropper : RunOnMessage<DummyMessage, DeviceOrientationChangedMessage>
    {
        public List<string> Heard { get; } = [];

        public override bool RunMethod(DummyMessage message) => Note("dummy");

        public override bool RunMethod(DeviceOrientationChangedMessage message) => Note($"{message}");

        private bool Note(string text)
        {
            Heard.Add(text);
            return true;
        }
    }
}
