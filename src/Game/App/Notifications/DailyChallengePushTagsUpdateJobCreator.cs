using Zorvane.Scripts.Helpers;

namespace Zorvane.Scripts.Managers;

/// <summary>Makes the job that tells the push service about the daily challenge.</summary>
public static class DailyChallengePushTagsUpdateJobCreator
{
    sealed class NoTags : IJob
    {
        public Task Execute() => Task.CompletedTask;
    }

    public static IJob CreateJob(bool updateImmediately) => new NoTags();
}
