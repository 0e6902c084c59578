namespace Zorvane.Game.Tests;

/// <summary>The levels beside the journey, played with the pointer.</summary>
public sealed class BonusLevelsTests : JourneyOnItsWay
{
    static IBonusLevelsManager BonusLevels => Scene.Container.Resolve<IBonusLevelsManager>();
    static BonusLevelsSavedData Saved => Scene.Container.Resolve<ISavedValue<BonusLevelsSavedData>>().Value!;

    /// <summary>On the journey that runs for everybody, with bonus levels that open after its first level.</summary>
    void SetOutForBonusLevels()
    {
        DebugOptions.DisableActivationEvents.Value = true;
        SetOut();
        Journey.SeeSurfacingPopupForActiveEvent();
        Scene.Container.Resolve<IBonusLevelsConfigLoader>().GetAvailabilityConfig()!.UnlockCriterias!.JourneyLevel = 1;
        MakeEasy(Journey.ActiveProgressionEventData!.EventData.Levels[0]);
        MakeEasy(BonusLevels.CurrentBonusLevelsData!.Data.Levels[0]);
    }

    /// <summary>The player knows the tiles of the level, and any figure wins it.</summary>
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
    public void A_won_level_of_the_journey_opens_bonus_levels_and_each_of_them_leads_to_the_next()
    {
        SetOutForBonusLevels();
        Assert.False(BonusLevels.AreBonusLevelsUnlocked());
        Journey.OpenNextGame(ScreenNames.LobbyScreen, cancelIfBlockingOfflineMatch: false, placement: "");
        Win();

        Assert.IsType<BonusLevelsUnlockedPopup>(RunningGame.Shown);
        Player.Click("OpenBonusLevels");
        Host.Run(8);
        Assert.IsType<BonusLevelsPopup>(RunningGame.Shown);
        Player.Click("PlayBonusLevel");
        Win();

        Assert.Equal((GameLogic.GameMode.BonusLevel, 1), (Player.Game.CurrentGameMode, Saved.HighestLevelWon));
        Assert.True(BonusLevels.TryGetNextBonusLevelNumber(out var next));
        Assert.Equal(2, next);
        AssertNothingFailed();
    }

    [Fact]
    public void No_bonus_level_follows_the_last_one_and_none_is_left_when_the_server_has_them_no_more()
    {
        SetOutForBonusLevels();
        var last = BonusLevels.CurrentBonusLevelsData!.Data.Levels[^1].Number;
        Saved.HighestLevelWon = last - 1;
        Assert.False(BonusLevels.AreBonusLevelsCompleted());
        Saved.HighestLevelWon = last;
        Assert.True(BonusLevels.AreBonusLevelsCompleted());
        var shown = RunningGame.Shown;
        BonusLevels.OpenNextGame(ScreenNames.LobbyScreen, placement: "");
        Host.Run(1);
        Assert.Same(shown, RunningGame.Shown);

        Assert.True(BonusLevels.AreBonusLevelsConfigured());
        ((IGameServerInitCallHandler)Scene.Container.Resolve<IBonusLevelsConfigLoader>()).InitCallCompleted(new());
        Assert.False(BonusLevels.AreBonusLevelsConfigured());
        AssertNothingFailed();
    }
}
