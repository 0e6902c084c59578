namespace Zorvane.Scripts.Managers;

// Downloads the event lists, and the number of other players on each level.
public sealed partial class ProgressionEventManager
{
    readonly ProgressionEventConfigLoader regularEvents = new(StorageKeyRegular);
    readonly ProgressionEventConfigLoader activationEvents = new(StorageKeyActivation);
    readonly TaskCompletionSource fetching = new();
    BakedInProgressionEventConfigLoader bakedInEvents = null!;

    /// <summary>
    /// Completes after the first successful init call, once the event lists have been fetched or that has failed.
    /// </summary>
    public Task FetchingTask => fetching.Task;

    async Task Fetch(InitCallResponse response)
    {
        try
        {
            await Task.WhenAll(
                Fetch(activationEvents, "activation_events"),
                Fetch(regularEvents, "progression_events"));
            OfferBakedInEvents();
            FindPendingEvent();
            DownloadSocialValidationConfigs();
        }
        finally { fetching.TrySetResult(); }

        Task Fetch(ProgressionEventConfigLoader loader, string name) =>
            response.ConfigUrl(name) is { Length: > 0 } url ? loader.FetchData(url) : Task.CompletedTask;
    }

    /// <summary>
    /// Offers the built-in events as long as no activation events have been downloaded. Once a journey has become
    /// active, the offer no longer changes.
    /// </summary>
    void OfferBakedInEvents()
    {
        if (saves.EventsSaves.Count > 0) return;

        saves.CanPlayBakedActivationJourney = activationEvents.LoadCachedData() is null;
    }

    /// <summary>
    /// Downloads the number of other players on each level, for the regular events and any activation event on offer.
    /// </summary>
    void DownloadSocialValidationConfigs()
    {
        foreach (var journey in eventsList.Union(LoadRegularEvents()))
        {
            journey.SocialValidationDataProvider ??= new();
            journey.SocialValidationDataProvider.DownloadData(journey.Config.SocialValidation);
        }
    }
}
