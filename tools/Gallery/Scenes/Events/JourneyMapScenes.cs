/*
 * Opens the journey map in prepared states. Each demo first changes what it needs, then passes
 * PreparedJourney.Open two level counts, won and seen. Most demos pass equal counts, while Walk
 * passes 16 and 14, and Arrival int.MaxValue and 79, so that there is progress left to animate.
 */
namespace Zorvane.Gallery.Scenes;

/// <summary>The map of a journey and its animations.</summary>
static class JourneyMapScenes
{
    [Demo("journey/begin", Script = "wait 2; picture")]
    static Task Begin() => PreparedJourney.Open(won: 0, seen: 0);

    /// <summary>The map, with a plant that has begun to grow.</summary>
    [Demo("journey/plant", Script = "wait 2; picture")]
    static async Task Plant()
    {
        var events = Scene.Container.Resolve<CollectionEventsManager>();
        var grows = events.GetFirstAvailableEvent()!;
        // The event gets a copy of its config that allows only the Journey mode. This and the
        // collecting below come before Open, so that the map already finds the changed event.
        grows.Config = grows.Config with { AvailableModes = AvailableModeFlags.Journey };
        events.GetFirstAvailableObjective()!.Collect(60, Objective.CollectionSource.Tile);
        await PreparedJourney.Open(won: 4, seen: 4);
    }

    [Demo("journey/logo", Script = "wait 2; picture")]
    static async Task Logo()
    {
        // The flag is passed in like freshly fetched values, and before the map opens.
        SDK.RemoteConfig.NewValuesFetched(new() { ["show_logo_in_journey"] = true });
        await PreparedJourney.Open(won: 4, seen: 4);
    }

    /// <summary>The player advances past a chest and a medallion.</summary>
    [Demo("journey/walk", Script = """
        film 3.4; picture chest; click Collect; wait 3; picture medallion; click Collect; film 3; picture
        """)]
    static Task Walk() => PreparedJourney.Open(won: 16, seen: 14);

    [Demo("journey/arrival", Script = """
        wait 4; click Collect; wait 3; click Collect; film 4; picture; film 3; picture awards
        """)]
    static Task Arrival() => PreparedJourney.Open(won: int.MaxValue, seen: 79);

    [Demo("journey/scrolling", Script = "wait 2; drag 540,500 540,1500 0.12; film 2.5; picture")]
    static Task Scrolling() => PreparedJourney.Open(won: 3, seen: 3);
}
