namespace Zorvane.Engine.Tests;

public sealed class DiskQueueTests : HostTest
{
    [Fact]
    public void Finish_can_be_called_right_after_awaiting_FlushAsync()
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
            await DiskQueue.FlushAsync();
            DiskQueue.Finish();
            waits++;
        }
    }

    [Fact]
    public void Finish_respects_its_timeout()
    {
        using ManualResetEventSlim answer = new();
        DiskQueue.Add(answer.Wait);
        DiskQueue.Finish(TimeSpan.Zero);
        answer.Set();
        DiskQueue.Finish();
    }
}
