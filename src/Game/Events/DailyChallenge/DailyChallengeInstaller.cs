/*
 * Connects the daily challenge's screens and manager to the rest of the game. RegisterResources
 * loads the texts, then registers a builder for each screen and binds the screen to debug
 * navigation with an intent to open it with. InstallBindings exposes the manager to other areas
 * through its interface.
 */
using static Zorvane.Scripts.Screens.PopupCollectionsScreen;

namespace Zorvane.Scripts.Installers;

/// <summary>Installs the daily challenge.</summary>
public sealed class DailyChallengeInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Daily");

        // Goes into the lobby's own template registry, keyed by tab; without this entry the lobby
        // does not offer the daily tab.
        LobbyTabTemplates.Register<DailyScreen>(LobbyScreen.Daily, DailyScreen.Build);
        DebugNavigationOpenScreen.BindScreen<DailyScreen, EmptyLobbyScreenIntent>(static () => new(), animated: true);

        Templates.Register<DailyCalendarScreen>("DailyCalendarScreen", DailyCalendarScreen.Build);
        DebugNavigationOpenScreen.BindScreen<DailyCalendarScreen, CalendarIntent>(static () => new(), animated: true);

        Templates.Register<DebugDailyCalendarScreen>("DebugDailyCalendarScreen", DebugDailyCalendarScreen.Build);
        // Shares its intent type with the normal calendar, so isDebug is what tells the two apart.
        DebugNavigationOpenScreen.BindScreen<DebugDailyCalendarScreen, CalendarIntent>(
            static () => new(isDebug: true), animated: true);

        Templates.Register<PopupCollectionsScreen>("PopupCollectionsScreen", PopupCollectionsScreen.Build);
        DebugNavigationOpenScreen.BindScreen<PopupCollectionsScreen, PopupCollectionIntent>(
            static () => new([]), animated: true);
        // Second entry for the same screen: the one above opens it with an empty collection, this
        // one with debug data.
        DebugNavigationOpenScreen.BindScreen<PopupCollectionsScreen, PopupCollectionIntent>(
            DebugDailyChallenge.CollectionIntent, animated: true);

        Templates.Register<PopupCollectionCurrentMonthScreen>(
            "PopupCollectionCurrentMonthScreen", PopupCollectionCurrentMonthScreen.Build);
        DebugNavigationOpenScreen.BindScreen<PopupCollectionCurrentMonthScreen, PopupCollectionIntent>(
            DebugDailyChallenge.CollectionIntent, animated: true);

        Templates.Register<PopupCollectionFirstGemScreen>(
            "PopupCollectionFirstGemScreen", PopupCollectionFirstGemScreen.Build);
        // The list holds just the current month with one gem, the state after a first gem.
        DebugNavigationOpenScreen.BindScreen<PopupCollectionFirstGemScreen, PopupCollectionIntent>(
            static () => new([new(CalendarModel.Today, awardsCount: 1)]), animated: true);

        Templates.Register<DailyChallengeAwardPopup>("DailyChallengeAwardPopup", DailyChallengeAwardPopup.Build);
        DebugNavigationOpenScreen.BindScreen(DebugDailyChallenge.Award);
    }

    /// <summary>
    /// Hands out the existing static instance instead of constructing one, so injected users share
    /// state with code that calls Instance directly, such as DailyChallengeWinProcessor.
    /// </summary>
    public override void InstallBindings() =>
        Container.Bind<IDailyChallengeManager>()
            .FromMethod(static _ => ZorvaneDailyChallengeManager.Instance)
            .AsSingle();
}
