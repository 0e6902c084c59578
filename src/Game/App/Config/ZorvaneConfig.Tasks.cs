public static partial class ZorvaneConfig
{
    /// <summary>Several named tasks, waited for together.</summary>
    public sealed class TaskWaitAllWrapper(IReadOnlyDictionary<string, Task> tasks)
    {
        public Task Task { get; } = Task.WhenAll(tasks.Values);
        public IEnumerable<string> GetUnfinishedTasks() => tasks.Where(static t => !t.Value.IsCompleted).Select(static t => t.Key);
    }

    static TaskWaitAllWrapper? customConfigs;

    public static void Initialize() { }

    /// <summary>What must end before the first screen: the tasks that run, or new ones when all are over.</summary>
    public static TaskWaitAllWrapper UpdateCustomConfigs()
    {
        if (customConfigs is { Task.IsCompleted: false }) return customConfigs;
        return customConfigs = new(new Dictionary<string, Task>
        {
            ["EconomyOnesignalTagsUpdate"] = DailyChallengePushTagsUpdateJobCreator.CreateJob(updateImmediately: false).Execute(),
            ["InitCall"] = SDK.RemoteConfig.FetchingTask,
            ["ProgressionEvent"] = SingleInstance<ProgressionEventManager>.Instance!.FetchingTask,
        });
    }
}
