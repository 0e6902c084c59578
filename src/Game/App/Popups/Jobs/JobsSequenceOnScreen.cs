namespace Zorvane.Scripts.Helpers;

/// <summary>
/// Runs jobs in sequence for as long as their screen is on top. Failures are logged and do not stop the remaining jobs.
/// </summary>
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
