public static partial class ZorvaneConfig
{
    /// <summary>
    /// Runs several named tasks in parallel. If a task fails, the error is logged and the task is treated as finished.
    /// </summary>
    public sealed class TaskWaitAllWrapper
    {
        readonly Dictionary<string, Task> tasks;

        public TaskWaitAllWrapper(IReadOnlyDictionary<string, Func<Task>> tasks)
        {
            this.tasks = tasks.ToDictionary(static task => task.Key, static task => RunGuarded(task.Value));
            Task = Task.WhenAll(this.tasks.Values);
        }

        public Task Task { get; }

        public IEnumerable<string> GetUnfinishedTasks() =>
            tasks.Where(static task => !task.Value.IsCompleted).Select(static task => task.Key);

        static async Task RunGuarded(Func<Task> start)
        {
            try { await start(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    static TaskWaitAllWrapper? customConfigs;

    public static void Initialize() => SDK.GameServer.RegisterInitCallHandler(OnGameServerInitCall);

    /// <summary>
    /// Starts the tasks that the title screen waits for. If they are already running, returns the current run.
    /// </summary>
    public static TaskWaitAllWrapper UpdateCustomConfigs()
    {
        if (customConfigs is { Task.IsCompleted: false }) return customConfigs;

        customConfigs = new(new Dictionary<string, Func<Task>>
        {
            ["EconomyPushTagsUpdate"] = static () =>
                DailyChallengePushTagsUpdateJobCreator.CreateJob(updateImmediately: false).Execute(),
            ["InitCall"] = static () => SDK.RemoteConfig.FetchingTask,
            ["ProgressionEvent"] = static () => SingleInstance<ProgressionEventManager>.Instance!.FetchingTask,
        });
        return customConfigs;
    }
}
