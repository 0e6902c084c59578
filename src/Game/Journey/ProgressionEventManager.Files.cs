namespace Zorvane.Scripts.Managers;

// Loads the event lists.
public sealed partial class ProgressionEventManager
{
    readonly ProgressionEventConfigLoader regularEvents = new(StorageKeyRegular), activationEvents = new(StorageKeyActivation);
    readonly TaskCompletionSource fetching = new();
    BakedInProgressionEventConfigLoader bakedInEvents = null!;

    /// <summary>Completes once the event lists have been fetched from the server, or fetching them has failed.</summary>
    public Task FetchingTask => fetching.Task;

    async Task Fetch(InitCallResponse response)
    {
        try
        {
            await Task.WhenAll(Fetch(activationEvents, "activation_events"), Fetch(regularEvents, "progression_events"));
            OfferBakedInEvents();
            FindPendingEvent();
            DownloadSocialValidationConfigs();
        }
        finally { fetching.TrySetResult(); }

        Task Fetch(ProgressionEventConfigLoader loader, string name) =>
            response.ConfigUrl(name) is { Length: > 0 } url ? loader.FetchData(url) : Task.CompletedTask;
    }

    /// <summary>Offers the built-in events to players who have never started a journey, until the server provides an event list.</summary>
    void OfferBakedInEvents()
    {
        if (saves.EventsSaves.Count == 0) saves.CanPlayBakedActivationJourney = activationEvents.LoadCachedData() is null;
    }

    /// <summary>
    /// Downloads the number of other players on each level, for all events that may become active before the next launch.
    /// </summary>
    void DownloadSocialValidationConfigs()
    {
        foreach (var journey in eventsList.Union(LoadRegularEvents()))
            (journey.SocialValidationDataProvider ??= new()).DownloadData(journey.Config.SocialValidation);
    }
}
