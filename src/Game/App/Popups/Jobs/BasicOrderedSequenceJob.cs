namespace Zorvane.Scripts.Helpers;

/// <summary>
/// Runs named jobs in a configurable order. Does nothing if the current conditions equal
/// <see cref="LastJobExecutedConditions"/>.
/// </summary>
/// <param name="debugCanShowFunc">Whether a job would show something. Only used for logging.</param>
public sealed class BasicOrderedSequenceJob<TConditions>(
    Func<IReadOnlyList<string>> jobsNameOrderFunc,
    Func<TConditions> getConditionsFunc,
    Func<string, bool>? debugCanShowFunc = null) : IJob
    where TConditions : notnull
{
    readonly Dictionary<string, IJob> showScreenJobs = [];

    /// <summary>
    /// The conditions at the start of the most recent run, or the type's default value before the first one.
    /// </summary>
    public TConditions? LastJobExecutedConditions { get; private set; }

    /// <summary>Registers a job, replacing any previous job with the same name.</summary>
    public void BindJob(string screenType, IJob showScreenJob) => showScreenJobs[screenType] = showScreenJob;

    /// <summary>Runs the jobs. Stops early if another run starts under different conditions.</summary>
    public async Task Execute()
    {
        var current = getConditionsFunc();
        if (current.Equals(LastJobExecutedConditions)) return;

        var selected = jobsNameOrderFunc().Where(showScreenJobs.ContainsKey).Distinct().ToList();
        if (debugCanShowFunc is not null)
        {
            var shown = string.Join(", ", selected.Where(debugCanShowFunc));
            ZorvaneLogger.Log($"Executing sequence for [{current}] jobs: [{shown}]", ZorvaneLogger.Context.Game);
        }

        LastJobExecutedConditions = current;
        foreach (var name in selected)
        {
            await showScreenJobs[name].Execute();
            if (!current.Equals(LastJobExecutedConditions)) return;
        }
    }
}
