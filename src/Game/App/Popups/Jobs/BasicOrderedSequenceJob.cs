namespace Zorvane.Scripts.Helpers;

/// <summary>Runs named jobs in an order that comes from outside, once for each state of the conditions.</summary>
/// <param name="debugCanShowFunc">Whether a job would show something, for the log.</param>
public sealed class BasicOrderedSequenceJob<TConditions>(
    Func<IReadOnlyList<string>> jobsNameOrderFunc, Func<TConditions> getConditionsFunc, Func<string, bool>? debugCanShowFunc = null) : IJob
    where TConditions : notnull
{
    readonly Dictionary<string, IJob> showScreenJobs = [];

    /// <summary>Of the last run that began.</summary>
    public TConditions? LastJobExecutedConditions { get; private set; }

    /// <summary>Takes the place of an earlier job of this name.</summary>
    public void BindJob(string screenType, IJob showScreenJob) => showScreenJobs[screenType] = showScreenJob;

    /// <summary>A run ends early when another one begins under new conditions.</summary>
    public async Task Execute()
    {
        var current = getConditionsFunc();
        if (current.Equals(LastJobExecutedConditions)) return;
        var selected = jobsNameOrderFunc().Where(showScreenJobs.ContainsKey).Distinct().ToList();
        if (debugCanShowFunc is not null)
            ZorvaneLogger.Log(
                $"Executing sequence for [{current}] jobs: [{string.Join(", ", selected.Where(debugCanShowFunc))}]",
                ZorvaneLogger.Context.Game);
        LastJobExecutedConditions = current;
        foreach (var name in selected)
        {
            await showScreenJobs[name].Execute();
            if (!current.Equals(LastJobExecutedConditions)) return;
        }
    }
}
