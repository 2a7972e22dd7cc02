/*
 * Checks the order, the timing and the failures of Messenger without any game around it. Listeners
 * write their names into heard, and the tests compare that list after TriggerMessage, which
 * delivers at once, or ProcessQueue, which delivers what QueueMessage put aside. xUnit makes a new
 * instance for each case, so messenger and heard start empty.
 */
using Zuzu;

namespace Tests.Zuzu.GameKit;

public class MessengerTest
{
    private readonly Messenger messenger = new();
    private readonly List<string> heard = [];

    private sealed class Knock : BaseMessage;

    private sealed class Echo : BaseMessage;

    /// <summary>
    /// The handler a returns false, so SendToFirst goes on to b, which takes the message, and c is
    /// not reached.
    /// </summary>
    [Theory]
    [InlineData(SendModeType.SendToAll, "a b c")]
    [InlineData(SendModeType.SendToFirst, "a b")]
    public void Handlers_hear_it_in_their_order_up_to_the_one_that_takes_it(SendModeType mode, string expected)
    {
        Listen("a", takes: false);
        Listen("b");
        Listen("c");

        Assert.True(messenger.TriggerMessage(new Knock { SendMode = mode }));

        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void Who_leaves_while_a_message_is_delivered_makes_nobody_miss_it()
    {
        // Assigned in two steps because the lambda has to name itself to be removed.
        MessageListenerDelegate leaving = null!;
        leaving = _ =>
        {
            heard.Add("leaving");
            messenger.RemoveListener<Knock>(leaving);
            Listen("late");
            return true;
        };
        messenger.AddListener<Knock>(leaving);
        Listen("next");

        messenger.TriggerMessage(new Knock());
        // Removing the current listener must not make the delivery skip "next", and "late", added
        // meanwhile, still hears the same message.
        Assert.Equal(["leaving", "next", "late"], heard);

        messenger.TriggerMessage(new Knock());
        Assert.Equal(["leaving", "next", "late", "next", "late"], heard);
    }

    [Fact]
    public void The_queue_waits_and_takes_along_what_its_handlers_queue()
    {
        // Nobody listens yet, so the message is refused rather than kept for later.
        Assert.False(messenger.QueueMessage(new Knock()));
        messenger.AddListener<Knock>(_ => messenger.QueueMessage(new Echo()));
        messenger.AddListener<Echo>(_ =>
        {
            heard.Add("echo");
            return true;
        });

        Assert.True(messenger.QueueMessage(new Knock()));
        Assert.Empty(heard);
        // One call must suffice: the Echo queued while Knock is handled is delivered in the same
        // run.
        messenger.ProcessQueue();

        Assert.Equal(["echo"], heard);
    }

    [Fact]
    public void An_error_ends_one_message_only()
    {
        messenger.AddListener<Knock>(_ => throw new InvalidOperationException());
        Listen("echo", type: typeof(Echo));
        messenger.QueueMessage(new Knock());
        messenger.QueueMessage(new Echo());

        // The exception reaches the caller, and Knock is gone from the queue by then. Echo is
        // still waiting, so the second call delivers it instead of throwing again.
        Assert.Throws<InvalidOperationException>(messenger.ProcessQueue);
        messenger.ProcessQueue();

        Assert.Equal(["echo"], heard);
    }

    private void Listen(string name, bool takes = true, Type? type = null) => messenger.AddListener(type ?? typeof(Knock), _ =>
    {
        heard.Add(name);
        return takes;
    });
}
