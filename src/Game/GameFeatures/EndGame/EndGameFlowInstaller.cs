namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Puts the steps together that follow a game of this mode. They run in the order in which they stand here.</summary>
public sealed class EndGameFlowInstaller(GameLogic.GameMode gameMode) : Installer
{
    /// <summary>For all games that players play.</summary>
    public sealed class Provider : IEndGameFlowInstallerProvider
    {
        public Type GetInstallerType() => typeof(EndGameFlowInstaller);
    }

    public override void InstallBindings()
    {
        Container.Bind<EndGameController>().AsSingle();
        Container.BindFactory<EndGameActionsHandler.Factory>();
        Step<UpdateConsecutiveLossesHistory>();
        Step<SetGameAbandoned>();
        if (gameMode == GameLogic.GameMode.Journey) Step<UnlockBonusLevels>();
        if (gameMode == GameLogic.GameMode.BonusLevel) Step<SetBonusLevelWon>();
        if (gameMode == GameLogic.GameMode.Minigame) Step<DelayWithNoAnimation>();
        else
        {
            if (gameMode != GameLogic.GameMode.BonusLevel) Step<WaitForCollectAnimation>();
            Step<PlayWinAnimation>();
            Step<HideBanner>();
            Step<ShowEndAnimationFull>();
            Step<DelayWithNoAnimation>();
            Step<ShowEndGameInterstitial>();
            if (gameMode != GameLogic.GameMode.BonusLevel) Step<ShowCollectEventsPopup>();
            Step<ShowMissionsScreen>();
        }
        if (gameMode == GameLogic.GameMode.Journey) Step<ShowBonusLevelsUnlockedPopup>();
        Step<ShowEndGameScreen>();
        if (gameMode == GameLogic.GameMode.Minigame) return;
        Container.Bind<IEndGameScreenConfigurator>().To<PlayOnButtonConfigurator>().AsSingle();
        Container.Bind<IEndGameScreenConfigurator>().To<ShareButtonConfigurator>().AsSingle();
    }

    void Step<T>() where T : IEndGameStep => Container.Bind<IEndGameStep>().To<T>().AsSingle();
}
