namespace Zorvane.Game.Tests;

/// <summary>The bonus levels that accompany a journey.</summary>
public sealed class BonusLevelsTests : ActiveJourneyTest
{
    static IBonusLevelsManager BonusLevels => Scene.Container.Resolve<IBonusLevelsManager>();
    static BonusLevelsSavedData Saved => Scene.Container.Resolve<ISavedValue<BonusLevelsSavedData>>().Value!;

    /// <summary>Starts a regular journey whose first level unlocks the bonus levels.</summary>
    void StartWithBonusLevels()
    {
        DebugOptions.DisableActivationEvents.Value = true;
        StartJourney();
        Journey.SeeSurfacingPopupForActiveEvent();
        Scene.Container.Resolve<IBonusLevelsConfigLoader>().GetAvailabilityConfig()!.UnlockCriterias!.JourneyLevel = 1;
        MakeEasy(Journey.ActiveProgressionEventData!.EventData.Levels[0]);
        MakeEasy(BonusLevels.CurrentBonusLevelsData!.Data.Levels[0]);
    }

    /// <summary>Skips the tutorials of the level, and lets any move win it.</summary>
    static void MakeEasy(Level<IGameLogicComponentsProvider> level)
    {
        var rules = (NewGameLogicProvider)level.Config!;
        foreach (var key in rules.GetAvailableForTutorialMechanics()) ZorvaneTutorialManager.SeeTutorial(key);
        rules.WinConditions = new() { ScoreToWin = 1, Collect = null };
    }

    void Win()
    {
        Host.Run(3);
        Player.Move();
        Assert.True(Player.Game.FinalResult?.Success);
        Host.Run(8);
    }

    [Fact]
    public void A_won_journey_level_unlocks_the_bonus_levels_which_are_played_in_order()
    {
        StartWithBonusLevels();
        Assert.False(BonusLevels.AreBonusLevelsUnlocked());
        Journey.OpenNextGame(ScreenNames.LobbyScreen, cancelIfBlockingOfflineMatch: false, placement: "");
        Win();

        Assert.IsType<BonusLevelsUnlockedPopup>(RunningGame.CurrentScreen);
        var onDisk = SimpleStorage.Instance.Load<BonusLevelsSavedData>("bonus_levels_data", null)!;
        Assert.Equal((true, true), (onDisk.WasButtonEverUnlocked, onDisk.WasUnlockedPopupShown));
        Player.Click("OpenBonusLevels");
        Host.Run(8);
        Assert.IsType<BonusLevelsPopup>(RunningGame.CurrentScreen);
        Player.Click("PlayBonusLevel");
        Win();

        Assert.Equal((GameLogic.GameMode.BonusLevel, 1), (Player.Game.CurrentGameMode, Saved.HighestLevelWon));
        Assert.True(BonusLevels.TryGetNextBonusLevelNumber(out var next));
        Assert.Equal(2, next);
        AssertNothingFailed();
    }

    [Fact]
    public void Bonus_levels_end_after_the_last_one_or_when_the_server_removes_them()
    {
        StartWithBonusLevels();
        var last = BonusLevels.CurrentBonusLevelsData!.Data.Levels[^1].Number;

        Saved.HighestLevelWon = last - 1;
        Assert.False(BonusLevels.AreBonusLevelsCompleted());
        Saved.HighestLevelWon = last;
        Assert.True(BonusLevels.AreBonusLevelsCompleted());

        var shown = RunningGame.CurrentScreen;
        BonusLevels.OpenNextGame(ScreenNames.LobbyScreen, placement: "");
        Host.Run(1);
        Assert.Same(shown, RunningGame.CurrentScreen);

        Assert.True(BonusLevels.AreBonusLevelsConfigured());
        var loader = (IGameServerInitCallHandler)Scene.Container.Resolve<IBonusLevelsConfigLoader>();
        loader.InitCallCompleted(new());
        Assert.False(BonusLevels.AreBonusLevelsConfigured());
        AssertNothingFailed();
    }
}
