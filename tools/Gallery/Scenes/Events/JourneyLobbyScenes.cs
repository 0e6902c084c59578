namespace Zorvane.Gallery.Scenes;

/// <summary>Tabs of the lobby, most of them during a journey.</summary>
static class JourneyLobbyScenes
{
    [Demo("journey/home", Script = "wait 2; picture")]
    static Task Home() => OpenLobby(levelsWon: 5);

    [Demo("journey/home-begin", Script = "wait 2; picture")]
    static Task HomeAtTheBeginning() => OpenLobby(levelsWon: 0);

    [Demo("journey/classic", Script = "wait 2; picture")]
    static async Task Classic()
    {
        await OpenLobby(levelsWon: 5);
        OpenClassicTab();
    }

    /// <summary>The tabs of a lobby that starts with the journey page. The other tabs lead back to that page.</summary>
    [Demo("journey/tabs", Script = """
        wait 2; picture classic; click DailyTab; wait 2; picture daily; click MissionsTab; wait 2; picture missions
        """)]
    static Task Tabs()
    {
        SDK.RemoteConfig.NewValuesFetched(new() { ["new_navigation_enabled"] = true });
        return Classic();
    }

    /// <summary>The classic tab after the first game, whose score is the all-time best.</summary>
    [Demo("journey/classic-first", Script = "wait 2; picture")]
    static void ClassicAfterFirstGame()
    {
        PreparedGame.SetBestScores(allTime: 960, 960, 960, 960, 960);
        OpenClassicTab();
    }

    static void OpenClassicTab()
    {
        var navigation = ZorvaneNavigation.Instance!;
        navigation.PushLobby(fade: false, LobbyScreen.Classic, animated: true, source: "", skipPopups: true);
    }

    static async Task OpenLobby(int levelsWon)
    {
        PreparedGame.SetBestScores(allTime: 18_420, 960, 4_210);

        var journey = SingleInstance<ProgressionEventManager>.Instance!;
        journey.TrySetNewActiveEvent();
        foreach (var bundle in journey.PendingEventAssets()) await SDK.AssetBundles.LoadAssetBundle(bundle);
        journey.SeeSurfacingPopupForActiveEvent();
        journey.GetActiveEventSaveData()!.LevelCompleted = levelsWon;

        ZorvaneNavigation.Instance!.Stack[0].OnResume();
    }
}
