using static Zorvane.Scripts.Managers.CollectionEvents.CollectionEventsViewConfigProvider;

namespace Zorvane.Gallery.Scenes;

/// <summary>The collection event's progress and the notice about ads, which are displayed during a game.</summary>
static class HudScenes
{
    const string Collecting = """
        wait 4; picture; play well 6; play well 1; picture a
        wait 0.2; picture b; wait 0.2; picture c; wait 0.3; picture d; wait 0.5; picture e; wait 2; picture f
        """;

    [Demo("hud/event-always", Script = Collecting)]
    static void AlwaysOn() => Open(ViewType.AlwaysOn);

    [Demo("hud/event-progress", Script = Collecting)]
    static void OnProgress() => Open(ViewType.OnProgress);

    static void Open(ViewType viewType)
    {
        PreparedEvent.Begin(viewType, 4, 8, 12);
        RunningGame.OpenClassic();
    }

    /// <summary>The notice that an ad will be shown once the bank is empty.</summary>
    [Demo("hud/advert", Script = """
        wait 4; picture; wait 0.1; picture a; wait 0.2; picture b; play 1; wait 0.3; picture less
        """)]
    static async Task Advert()
    {
        RunningGame.OpenClassic();
        await Time.Delay(4000);
        Scene.FindAll<MidGameAdWidgetView>().First().Show();
    }
}
