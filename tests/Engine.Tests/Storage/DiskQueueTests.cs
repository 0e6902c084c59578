/*
 * Checks that the static disk queue can be drained from a continuation, keeps failed work for the
 * next flush and stops waiting after a timeout.
 */
namespace Zorvane.Engine.Tests;

public sealed class DiskQueueTests : HostTest
{
    [Fact]
    public void Finish_can_be_called_right_after_awaiting_FlushAsync()
    {
        var waits = 0;
        for (var i = 0; i < 20; i++)   // a deadlock might not happen every time
        {
            WaitTwice();
            DiskQueue.Finish();
            Host.Frame();
        }
        // Counts only the calls that got past their own Finish, so a continuation that never
        // resumed would show here.
        Assert.Equal(20, waits);

        async void WaitTwice()
        {
            await DiskQueue.FlushAsync();
            DiskQueue.Finish();
            waits++;
        }
    }

    [Fact]
    public void All_failed_work_is_retried_until_it_succeeds()
    {
        var isDiskFull = true;
        List<int> written = [];
        DiskQueue.Add(() => Write(1));
        DiskQueue.Add(() => Write(2));
        // False reports the failure, but both writes stay queued and run in their old order below.
        Assert.False(DiskQueue.FlushAsync().Result);

        isDiskFull = false;
        Assert.True(DiskQueue.FlushAsync().Result);
        Assert.Equal([1, 2], written);

        void Write(int document)
        {
            if (isDiskFull) throw new IOException("No space left");
            written.Add(document);
        }
    }

    [Fact]
    public void Finish_respects_its_timeout()
    {
        using ManualResetEventSlim answer = new();
        DiskQueue.Add(answer.Wait);
        // The queued work blocks until Set, so only the timeout lets this return. The last Finish
        // lets the work end before the event is disposed.
        DiskQueue.Finish(TimeSpan.Zero);
        answer.Set();
        DiskQueue.Finish();
    }
}
