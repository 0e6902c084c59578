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
            OfferBakedInEvents();
            FindPendingEvent();
            DownloadSocialValidationConfigs();
        }
        finally { fetching.TrySetResult(); }

        Task Fetch(ProgressionEventConfigLoader loader, string name) =>
            response.ConfigUrl(name) is { Length: > 0 } url ? loader.FetchData(url) : Task.CompletedTask;
    }

    /// <summary>A player who never was on a journey can begin those that came with the program, until a server has others.</summary>
    void OfferBakedInEvents()
    {
        if (saves.EventsSaves.Count == 0) saves.CanPlayBakedActivationJourney = activationEvents.LoadCachedData() is null;
    }

    /// <summary>Has the events find out how many others play their levels, also those that follow in this run.</summary>
    void DownloadSocialValidationConfigs()
    {
        foreach (var journey in eventsList.Union(LoadRegularEvents()))
            (journey.SocialValidationDataProvider ??= new()).DownloadData(journey.Config.SocialValidation);
    }
}
