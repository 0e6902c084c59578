namespace Zorvane.Scripts.Helpers;

/// <summary>Runs jobs one after the other while their screen is in front. A failed job is logged and does not stop the others.</summary>
public sealed class JobsSequenceOnScreen(IScreenData sourceScreenData, IEnumerable<IJob> jobs) : IJob
{
    public bool IsExecuting { get; private set; }

    public bool CanExecute() => sourceScreenData.Screen().IsActive();

    public Task Execute() => Execute(delayOneFrame: true);

    /// <summary>Does nothing if the sequence is already running.</summary>
    public async Task Execute(bool delayOneFrame)
    {
        if (IsExecuting) return;
        IsExecuting = true;
        try
        {
            if (delayOneFrame) await Time.NextFrame();
            foreach (var job in jobs)
            {
                if (!CanExecute()) return;
                try { await job.Execute(); }
                catch (Exception e) { Log.Exception(e); }
                // Analytics should record this screen, not the closed popup, as the source of the next one.
                if (CanExecute()) SDK.Analytics.SetScreenSource(sourceScreenData.ScreenName());
            }
        }
        finally { IsExecuting = false; }
    }
}
