namespace Zorvane.Gallery.Scenes;

/// <summary>Mission rewards, and how they raise the player's level.</summary>
static class MissionScenes
{
    const string Collect = """
        wait 1.5; picture; click Collect; wait 0.25; picture stars; wait 0.6; picture bar
        wait 1.2; picture later; wait 1.5; picture end
        """;

    /// <summary>The first mission's reward does not fill the bar.</summary>
    [Demo("missions/collect", Script = Collect)]
    static Task CollectMission() => Open(xp: 5);

    /// <summary>The first mission's reward takes the player to the next level.</summary>
    [Demo("missions/level-up", Script = Collect)]
    static Task RaiseLevel() => Open(xp: 55);

    /// <summary>A whole day's rewards raise the player by two levels.</summary>
    [Demo("missions/collect-all", Script = "wait 3; click CollectAll; film 6; picture")]
    static async Task CollectAll()
    {
        var day = await DebugMissions.EndGameIntent(completed: 5);
        Scene.Container.Resolve<IMissionsManager>().DebugSetupXp(55);
        ZorvaneNavigation.Instance!.Push<NewMissionsEndGameScreen, MissionsEndGameScreenIntent>(day, animated: true);
    }

    /// <summary>The daily goal's progress bar, with marks that are set one by one.</summary>
    [Demo("missions/way", Script = "wait 0.5; picture; click Tick; click Shine; wait 0.5; picture set")]
    static SceneObject ProgressBar()
    {
        var bar = DailyGoalsProgressAnimation.Build(860).Pin(Align.Center)
            .Get(out DailyGoalsProgressAnimation progress);
        var tickButton = Look.QuietButton("Tick").Named("Tick").OnClick(progress, static p => p.SetNextNodePipState());
        var shineButton = Look.QuietButton("Shine").Named("Shine")
            .OnClick(progress, static p => p.SetNextNodeGlowState());

        var page = Look.Page("Way").With(bar, Look.Row(tickButton, shineButton).Pin(Align.Center, 0, -240));
        progress.SetNumberOfActiveDailyGoalNodes(6);
        progress.SetupState(2);
        return page;
    }

    static async Task Open(int xp)
    {
        await DebugMissions.TabIntent();
        Scene.Container.Resolve<IMissionsManager>().DebugSetupXp(xp);

        var navigation = ZorvaneNavigation.Instance!;
        navigation.PushLobby(fade: false, LobbyScreen.Missions, animated: true, source: "", skipPopups: true);
    }
}
