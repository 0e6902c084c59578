namespace Zorvane.Scripts.Installers;

/// <summary>Installs the views for collection events and for ads during a game.</summary>
public sealed class HudInstaller : ICustomGameplayInstaller
{
    public static void RegisterTemplates()
    {
        foreach (var type in Enum.GetValues<CollectionEventsViewConfigProvider.ViewType>())
        {
            Templates.Register<CollectionEventsProgressView>(NameOf(type), () => CollectionEventsProgressView.Build(type));
        }
        Templates.Register<MidGameAdWidgetView>("MidGameAdWidget", MidGameAdWidgetView.Build);
    }

    public void Install(Container container)
    {
        container.Bind<CollectionEventsProgressView>().FromMethod(static request =>
        {
            var type = CollectionEventsViewConfigProvider.ViewType.OnProgress;
            // Guarded so that the game opens even if the collection events fail.
            Log.Guard(() => type = request.Container.Resolve<ICollectionEventsViewConfigProvider>().GetViewType());
            return Make<CollectionEventsProgressView>(request, NameOf(type), static screen => screen.buttons);
        }).AsSingle();
        container.Bind<MidGameAdWidgetView>().FromMethod(
            static request => Make<MidGameAdWidgetView>(request, "MidGameAdWidget", static screen => screen.aboveBoard)).AsSingle();
    }

    static string NameOf(CollectionEventsViewConfigProvider.ViewType type) => $"EventProgress{type}";

    static T Make<T>(Request request, string template, Func<GameScreen, SceneObject> getPlace) where T : Component =>
        request.Container.Instantiate(Templates.Find(template)!.Get<T>()!, getPlace(request.Container.Resolve<GameScreen>()));
}
