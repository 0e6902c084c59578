namespace Zorvane.Scripts.Managers;

// The files that say which events there are.
public sealed partial class ProgressionEventManager
{
    readonly ProgressionEventConfigLoader regularEvents = new(StorageKeyRegular), activationEvents = new(StorageKeyActivation);
    readonly TaskCompletionSource fetching = new();
    BakedInProgressionEventConfigLoader bakedInEvents = null!;

    /// <summary>Ends when the events that the server names are here, or cannot be had.</summary>
    public Task FetchingTask => fetching.Task;

    async Task Fetch(InitCallResponse response)
    {
        try
        {
            await Task.WhenAll(Fetch(activationEvents, "activation_events"), Fetch(regularEvents, "progression_events"));
            FindPendingEvent();
            DownloadSocialValidationConfigs();
        }
        finally { fetching.TrySetResult(); }

        Task Fetch(ProgressionEventConfigLoader loader, string name) =>
            response.ConfigUrl(name) is { Length: > 0 } url ? loader.FetchData(url) : Task.CompletedTask;
    }

    /// <summary>Has the events find out how many others play their levels.</summary>
    void DownloadSocialValidationConfigs()
    {
        foreach (var journey in eventsList.Where(static journey => journey.SocialValidationDataProvider is null))
        {
            journey.SocialValidationDataProvider = new();
            journey.SocialValidationDataProvider.DownloadData(journey.Config.SocialValidation);
        }
    }
}
