namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the job that tells the push service about the daily challenge: it ends well and tells nothing.</summary>
public static class DailyChallengePushTagsUpdateJobCreator
{
    sealed class NoTags : IJob
    {
        public Task Execute() => Task.CompletedTask;
    }

    public static IJob CreateJob(bool updateImmediately) => new NoTags();
}
