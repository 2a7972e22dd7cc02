/*
 * Checks that queued actions run on the engine's frames and that background work keeps to its
 * thread limit. Frames drives the queue, and the text built up by the actions shows when each one
 * ran.
 */
using Tests.Stage;
using Zuzu;

namespace Tests.Zuzu.App;

public sealed class LoomTest : StageTest
{
    [Fact]
    public void WhatIsHandedBackRunsInItsFrameUntilTheLoomIsDisabled()
    {
        var ran = "";
        BankLoom.QueueOnMainThread(() => ran += "c", 0.5f);
        BankLoom.QueueOnMainThread(() =>
        {
            ran += "a";
            // Queued from within a running action, "b" has to wait for a later frame, so one frame
            // yields only "a".
            BankLoom.QueueOnMainThread(() => ran += "b");
        });
        Frames(1);
        Assert.Equal("a", ran);
        Frames(25);
        Assert.Equal("ab", ran);
        Frames(10);
        Assert.Equal("abc", ran);

        // Disabling drops "d" and clears Current, while the other loom goes on and runs "e".
        BankLoom.Current!.Enabled = false;
        BankLoom.QueueOnMainThread(() => ran += "d");
        MyLoom.Instance.QueueOnMainThread(() => ran += "e");
        Frames(2);
        Assert.Equal("abce", ran);
        Assert.Null(BankLoom.Current);
    }

    [Fact]
    public void WorkWaitsForRoomAndAFailureIsReportedAndGivesItsRoomBack()
    {
        BankLoom.maxThreads = 1;
        var hasEnded = false;
        BankLoom.RunAsync(() =>
        {
            Thread.Sleep(50);
            Volatile.Write(ref hasEnded, true);
        });
        // With one thread allowed, this call returns only after the first work has ended, which
        // the next line reads without waiting.
        BankLoom.RunAsync(static () => throw new IOException("full"));
        Assert.True(Volatile.Read(ref hasEnded));

        while (Engine.Busy)
            Frames(1);
        Assert.Equal("full", Assert.Single(Errors).Message);
        Assert.Equal(0, BankLoom.numThreads);
        Errors.Clear();
    }
}
