namespace Zorvane.Scripts.Managers;

// Loads the files that list the events.
public sealed partial class ProgressionEventManager
{
    readonly ProgressionEventConfigLoader regularEvents = new(StorageKeyRegular), activationEvents = new(StorageKeyActivation);
    readonly TaskCompletionSource fetching = new();
    BakedInProgressionEventConfigLoader bakedInEvents = null!;

    /// <summary>Completes when the event lists have been fetched from the server, or fetching them has failed.</summary>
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

    /// <summary>Offers the shipped events to players who have never been on a journey, until the server provides a list.</summary>
    void OfferBakedInEvents()
    {
        if (saves.EventsSaves.Count == 0) saves.CanPlayBakedActivationJourney = activationEvents.LoadCachedData() is null;
    }

    /// <summary>Downloads how many others play the levels, for all events that may become active before the next launch.</summary>
    void DownloadSocialValidationConfigs()
    {
        foreach (var journey in eventsList.Union(LoadRegularEvents()))
            (journey.SocialValidationDataProvider ??= new()).DownloadData(journey.Config.SocialValidation);
    }
}
