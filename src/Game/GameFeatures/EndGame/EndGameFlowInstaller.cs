/*
 * Sets up what happens after a game, depending on the mode given to the constructor.
 * InstallBindings binds the controller, the action handler factory and two steps shared by all
 * modes, then calls one of three methods for the rest. The Step and Configurator helpers bind each
 * class under a common interface, so that consumers can receive them as a list.
 */
namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>
/// Binds the end-of-game steps of a game mode, and the configurators for its result screen. Steps and configurators run
/// in the order in which they are bound.
/// </summary>
public sealed class EndGameFlowInstaller(GameLogic.GameMode gameMode) : Installer
{
    /// <summary>Provides the end-of-game flow of all games except for test games in the level editor.</summary>
    public sealed class Provider : IEndGameFlowInstallerProvider
    {
        public Type GetInstallerType() => typeof(EndGameFlowInstaller);
    }

    bool IsJourneyMode => gameMode == GameLogic.GameMode.Journey;

    public override void InstallBindings()
    {
        Container.Bind<EndGameController>().AsSingle();
        Container.Bind<EndGameActionsHandler.Factory>().AsSingle();

        // These two come first so that the loss history and the ad flag are already updated if a
        // later step breaks off the flow or the player quits during an animation.
        Step<UpdateConsecutiveLossesHistory>();
        Step<SetGameAbandoned>();
        switch (gameMode)
        {
            case GameLogic.GameMode.BonusLevel: ConfigureFlowBonusLevel(); break;
            case GameLogic.GameMode.Minigame: ConfigureFlowMinigame(); break;
            default: ConfigureFlowDefault(); break;
        }
    }

    void ConfigureFlowDefault()
    {
        if (IsJourneyMode) Step<UnlockBonusLevels>();
        Step<WaitForCollectAnimation>();
        Step<PlayWinAnimation>();
        Step<HideBanner>();
        Step<ShowEndAnimationFull>();
        // Complements the step above: both test the same setting, so a game gets either the
        // animation or this short delay.
        Step<DelayWithNoAnimation>();
        Step<ShowEndGameInterstitial>();
        Step<ShowCollectEventsPopup>();
        Step<ShowMissionsScreen>();
        // Has to stay before the result screen, because it returns Break to replace that screen.
        if (IsJourneyMode) Step<ShowBonusLevelsUnlockedPopup>();
        Step<ShowEndGameScreen>();

        Configurator<PlayOnButtonConfigurator>();
        Configurator<SocialValidationConfigurator>();
        Configurator<ShareButtonConfigurator>();
    }

    void ConfigureFlowBonusLevel()
    {
        Step<SetBonusLevelWon>();
        Step<PlayWinAnimation>();
        Step<HideBanner>();
        Step<ShowEndAnimationFull>();
        Step<DelayWithNoAnimation>();
        Step<ShowEndGameInterstitial>();
        Step<ShowMissionsScreen>();
        Step<ShowEndGameScreen>();
    }

    /// <summary>
    /// Minigames go almost straight to the result screen, without a win animation, ad or missions.
    /// </summary>
    void ConfigureFlowMinigame()
    {
        Step<DelayWithNoAnimation>();
        Step<ShowEndGameScreen>();
    }

    void Step<T>() where T : IEndGameStep => Container.Bind<IEndGameStep>().To<T>().AsSingle();

    void Configurator<T>() where T : IEndGameScreenConfigurator =>
        Container.Bind<IEndGameScreenConfigurator>().To<T>().AsSingle();
}
