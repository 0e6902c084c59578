/*
 * Registers the popups, saved values and services of the bonus levels. RegisterResources loads the
 * texts, registers the popup templates and makes the popups reachable from the debug navigation.
 * InstallBindings binds the saved values and services that classes such as BonusLevelsManager and
 * BonusLevelsJobsProvider take through their constructors, and routes the lobby signal to its
 * listener.
 */
using Zorvane.Scripts.Managers.BonusLevels;

namespace Zorvane.Scripts.Installers;

/// <summary>Installs the bonus levels, which are played separately from the journey's map.</summary>
public sealed class BonusLevelsInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Bonus");
        Templates.Register<BonusLevelsPopup>("BonusLevelsPopup", BonusLevelsPopup.Build);
        Templates.Register<BonusLevelsUnlockedPopup>("BonusLevelsUnlockedPopup", BonusLevelsUnlockedPopup.Build);
        Templates.Register<BonusLevelsFtuePopup>("BonusLevelsFtuePopup", BonusLevelsFtuePopup.Build);

        DebugNavigationOpenScreen.BindScreen<BonusLevelsPopup>(animated: true);
        DebugNavigationOpenScreen.BindScreen<BonusLevelsUnlockedPopup>(animated: true);
        // This popup needs an intent with a target to point at, so PrepareIntroduction creates one
        // on demand.
        DebugNavigationOpenScreen.BindScreen<BonusLevelsFtuePopup, OnboardingTutorialScreenIntent>(
            PrepareIntroduction, animated: true);
    }

    public override void InstallBindings()
    {
        // The string is the storage key, so renaming it would cut players off from their progress.
        // The default is an empty object, which lets consumers read the value without a null
        // check.
        Container.Bind<ISavedValue<BonusLevelsSavedData>>()
            .FromMethod(static _ => new SimpleStorageSavedValue<BonusLevelsSavedData>("bonus_levels_data", new()))
            .AsSingle();
        // Unlike the progress above, this value and the availability config default to null, so
        // their readers have to expect null until something has been stored.
        Container.Bind<ISavedValue<BonusLevelsResponse>>()
            .FromMethod(static _ => new SimpleStorageSavedValue<BonusLevelsResponse>("bonus_levels", null!))
            .AsSingle();
        Container.Bind<ISavedValue<BonusLevelsAvailabilityConfig>>()
            .FromMethod(static _ =>
                new SimpleStorageSavedValue<BonusLevelsAvailabilityConfig>("bonus_levels_availability", null!))
            .AsSingle();
        // Limited to BonusLevelsManager, so no other class gets its GemsConfig from this binding.
        Container.Bind<GemsConfig>()
            .FromMethod(static _ => ZorvaneDailyChallengeGemsHolder.GetGemsConfig())
            .WhenInjectedInto(typeof(BonusLevelsManager));

        Container.BindInterfaces<BonusLevelsConfigLoader>().AtStart();
        Container.Bind<IBonusLevelsManager>().To<BonusLevelsManager>().AtStart();
        Container.Bind<IBonusLevelsJobsProvider>().To<BonusLevelsJobsProvider>().AsSingle();
        Container.Bind<IBonusLevelsNodeConfigProvider>().To<BonusLevelsNodeConfigProvider>().AsSingle();
        Container.Bind<IBonusLevelsPopupController>().To<BonusLevelsPopupController>();

        Container.Bind<BonusButtonLobbyListener>().AsSingle();
        Container.BindSignal<LobbyScreenShownSignal, BonusButtonLobbyListener>(
            static (listener, shown) => listener.HandleLobbyShown(shown));
    }

    /// <summary>Creates the intent for the introduction popup, with a dummy button for it to point at.</summary>
    static OnboardingTutorialScreenIntent PrepareIntroduction()
    {
        var button = Look.RoundButton(Look.Icons.Star);
        // The button goes onto the topmost screen, so the navigation stack must not be empty. The
        // intent uses the same key and arrow position as the real one in BonusLevelsJobsProvider.
        ZorvaneNavigation.Instance!.Stack[^1].Object.With(button.Pin(Align.TopLeft, Look.Edge, 200));
        return new(button.Rectangle, BonusLevelsJobsProvider.FtueKey, BottomArrow: false);
    }
}
