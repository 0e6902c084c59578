namespace Zorvane.Scripts.Helpers;

/// <summary>
/// Runs jobs one after the other while their screen is in front. A job that fails is logged and does not hold up the others.
/// </summary>
public sealed class JobsSequenceOnScreen(IScreenData sourceScreenData, IEnumerable<IJob> jobs) : IJob
{
    public bool IsExecuting { get; private set; }

    public bool CanExecute() => sourceScreenData.Screen().IsActive();

    public Task Execute() => Execute(delayOneFrame: true);

    /// <summary>Does nothing while the sequence runs already.</summary>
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
                // For the analytics, the next screen is opened from this one again, and not from the popup.
                if (CanExecute()) SDK.Analytics.SetScreenSource(sourceScreenData.ScreenName());
            }
        }
        finally { IsExecuting = false; }
    }
}
