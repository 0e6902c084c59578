namespace Zorvane.Engine.Tests;

public sealed class DiskQueueTests : HostTest
{
    [Fact]
    public void Whoever_waited_for_the_disk_may_wait_for_it_again()
    {
        var waits = 0;
        for (var i = 0; i < 20; i++)
        {
            WaitTwice();
            DiskQueue.Finish();
            Host.Frame();
        }
        Assert.Equal(20, waits);

        async void WaitTwice()
        {
            await DiskQueue.Settle();
            DiskQueue.Finish();
            waits++;
        }
    }

    [Fact]
    public void A_program_that_fails_does_not_wait_for_ever()
    {
        using ManualResetEventSlim answer = new();
        DiskQueue.Add(answer.Wait);
        DiskQueue.Finish(TimeSpan.Zero);
        answer.Set();
        DiskQueue.Finish();
    }
}
