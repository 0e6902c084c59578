namespace Zorvane.Scripts.Installers;

/// <summary>What a player sees of the journey around its map.</summary>
public sealed class JourneyScreensInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("JourneyScreens");
        LoadTexts("JourneyAwards");
        Templates.Register<ProgressionEventNavigationScreen>("ProgressionEventNavigationScreen", ProgressionEventNavigationScreen.Build);
        Templates.Register<ProgressionEventNavigationScreenAwards>(
            "ProgressionEventNavigationScreenAwards", ProgressionEventNavigationScreenAwards.Build);
        Templates.Register<ProgressionEventsMapScreen>("ProgressionEventsMapScreen", ProgressionEventsMapScreen.Build);
        Templates.Register<ProgressionEventsAwardsScreen>("ProgressionEventsAwardsScreen", ProgressionEventsAwardsScreen.Build);
        DebugNavigationOpenScreen.BindScreen<ProgressionEventNavigationScreen, ProgressionEventMapIntent>(static () => new(), animated: true);
        DebugNavigationOpenScreen.BindScreen<ProgressionEventNavigationScreen, ProgressionEventMapIntent>(
            static () => new() { ScreenTab = ProgressionEventMapIntent.ScreenTabs.Awards }, animated: true);
        Templates.Register<PopupProgressionEventsSurfacing>("PopupProgressionEventsSurfacing", PopupProgressionEventsSurfacing.Build);
        Templates.Register<PopupProgressionEventsNotLongLeft>("PopupProgressionEventsNotLongLeft", PopupProgressionEventsNotLongLeft.Build);
        Templates.Register<PopupProgressionEventsEnd>("PopupProgressionEventsEnd", PopupProgressionEventsEnd.Build);
        Templates.Register<PopupProgressionEventsEndAwards>("PopupProgressionEventsEndAwards", PopupProgressionEventsEndAwards.Build);
        Templates.Register<ProgressionEventAwardPopup>("ProgressionEventAwardPopup", ProgressionEventAwardPopup.Build);
        DebugNavigationOpenScreen.BindScreen<ProgressionEventAwardPopup, ProgressionEventAwardPopup.ProgressionEventAwardPopupData>(
            DebugJourneyPopups.PrepareAward, animated: true);
        BindPopup<PopupProgressionEventsSurfacing>();
        BindPopup<PopupProgressionEventsNotLongLeft>();
        BindPopup<PopupProgressionEventsEnd>();
        BindPopup<PopupProgressionEventsEnd>(hasAwards: true);
        BindPopup<PopupProgressionEventsEndAwards>(hasAwards: true);
    }

    public override void InstallBindings()
    {
        Container.Bind<IJourneyAnalytics>().To<JourneyAnalytics>().AsSingle();
        Container.Bind<IMapScreenJobSequenceProvider>().To<MapScreenJobSequenceProvider>().AsSingle();
    }

    static void BindPopup<TPopup>(bool hasAwards = false) where TPopup : PopupProgressionEventsBase =>
        DebugNavigationOpenScreen.BindScreen<TPopup, PopupProgressionEventsBase.PopupProgressionEventIntent>(
            () => DebugJourneyPopups.Prepare(hasAwards), animated: true);
}
