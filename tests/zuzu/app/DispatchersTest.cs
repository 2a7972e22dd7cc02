/*
 * Exercises three ways of delivering a call to its listeners: a dispatcher keyed by message code,
 * an event manager keyed by event code, and pointer triggers on scene objects. The nested receiver
 * serves the first two and writes what reaches it into one shared list, to which the trigger
 * handlers add their names. Each test ends by comparing that list, so number and order of
 * deliveries both count.
 */
using Stage;
using Tests.Stage;
using Zuzu;

namespace Tests.Zuzu.App;

/// <summary>The ways beside the bus on which something reaches those who have asked for it.</summary>
public sealed class DispatchersTest : StageTest
{
    private readonly List<string> heard = [];

    [Fact]
    public void EachReceiverOfACodeHearsOnce()
    {
        var (first, second) = (Place("first"), Place("second"));
        // The first receiver registers twice, yet the expected list has it once.
        foreach (var receiver in new[] { first, second, first })
            receiver.RegisterToDisparcher();

        // The receivers give Test as their code, so the 1 sent under None must not show up in the
        // list.
        MessageDispatcher.Instance._SendMessageBag(MessageCode.None, 1);
        MessageDispatcher.Instance._SendMessageBag(MessageCode.Test, 2, 3);

        Assert.Equal(["first 2 3", "second 2 3"], heard);
    }

    [Fact]
    public void EventsReachThoseWhoWereThereAtTheBeginning()
    {
        Place("early");
        // The first use of Instance has to stand between the two placements: only the receiver
        // placed before it is expected to hear Event2.
        var events = ED_EventManager.Instance;
        Place("late");

        events.TriggerEvent(ED_EventCode.Event1, 1);
        events.TriggerEvent(ED_EventCode.Event2, 2);

        Assert.Equal(["early 2"], heard);
    }

    [Fact]
    public void ATriggerRunsItsHandlersInOrderAndLeavesOtherKindsToThoseAbove()
    {
        var hand = Show("""<Object name="List"><Picture name="Card" size="200,200"/></Object>""");
        C_EventTrigger.Add_PointEvent(Find("List"), C_TriggerType_Point.PointerClick, _ => heard.Add("list"));
        foreach (var name in new[] { "a", "b" })
            C_EventTrigger.Add_PointEvent(Find("List/Card"), C_TriggerType_Point.PointerDown, _ => heard.Add(name));
        C_EventTrigger.Add_BaseEvent(Find("List/Card"), C_TriggerType_Base.Submit, _ => heard.Add("submit"));
        C_EventTrigger.Add_AxisEvent(Find("List/Card"), C_TriggerType_Axis.Move, _ => heard.Add("move"));

        // The card has handlers for the press but none for the click, so the press gives "a", "b"
        // and the click climbs to the parent, giving "list".
        hand.Tap("List/Card");
        Find("List/Card").Send(PointerKind.Submit);
        Find("List/Card").Send(PointerKind.Move);
        // The four additions to the card share one trigger component. Its point handlers are
        // separate entries in order of addition, so removing entry 0 silences "a" and keeps "b".
        Assert.Single(Find("List/Card").All<C_EventTrigger>()).triggers_PointEvent.RemoveAt(0);
        hand.Tap("List/Card");

        Assert.Equal(["a", "b", "list", "submit", "move", "b", "list"], heard);
    }

    private Receiver Place(string name) => Engine.Scenes.Make(name).Add<Receiver>(receiver => receiver.Hear = heard.Add);

    private sealed class Receiver : Component, IMessageBaseReceive, ED_IEventTrigger
    {
        public Action<string> Hear { get; set; } = null!;

        public ED_EventCode ed_EventCodeEnum => ED_EventCode.Event2;

        public MessageCode GetMessageCode() => MessageCode.Test;

        public void RegisterToDisparcher() => MessageDispatcher.Instance._RegisterMessageBagReceiver(this);

        public void MessageBagReceive(params object[] Infos) => Hear($"{Object} {string.Join(' ', Infos)}");

        public void ResponseEvent(params object[] data) => MessageBagReceive(data);
    }
}
