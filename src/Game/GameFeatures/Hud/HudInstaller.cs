/*
 * Registers a template for each collection event view type and one for the mid-game ad, then binds
 * both views to factory methods that instantiate those templates under the resolved GameScreen.
 * RegisterTemplates must run before either view is resolved, because Make looks its template up by
 * name. Which progress view is used is decided when the view is resolved, not when it is bound.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Installs the views for collection events and for ads during a game.</summary>
public sealed class HudInstaller : ICustomGameplayInstaller
{
    public static void RegisterTemplates()
    {
        foreach (var type in Enum.GetValues<CollectionEventsViewConfigProvider.ViewType>())
        {
            Templates.Register<CollectionEventsProgressView>(
                NameOf(type), () => CollectionEventsProgressView.Build(type));
        }
        Templates.Register<MidGameAdWidgetView>("MidGameAdWidget", MidGameAdWidgetView.Build);
    }

    public void Install(Container container)
    {
        container.Bind<CollectionEventsProgressView>().FromMethod(MakeProgressView).AsSingle();
        container.Bind<MidGameAdWidgetView>().FromMethod(MakeAdWidget).AsSingle();
    }

    static CollectionEventsProgressView MakeProgressView(Request request)
    {
        // Stays OnProgress if resolving the provider or reading its view type throws, since the
        // assignment comes last.
        var type = CollectionEventsViewConfigProvider.ViewType.OnProgress;
        // Guarded so that the game opens even if the collection events fail.
        Log.Guard(() => type = request.Container.Resolve<ICollectionEventsViewConfigProvider>().GetViewType());
        return Make<CollectionEventsProgressView>(request, NameOf(type), static screen => screen.buttons);
    }

    static MidGameAdWidgetView MakeAdWidget(Request request) =>
        Make<MidGameAdWidgetView>(request, "MidGameAdWidget", static screen => screen.aboveBoard);

    /// <summary>
    /// Shared by registration and lookup so that both use the same key: OnProgress gives
    /// "EventProgressOnProgress".
    /// </summary>
    static string NameOf(CollectionEventsViewConfigProvider.ViewType type) => $"EventProgress{type}";

    static T Make<T>(Request request, string templateName, Func<GameScreen, SceneObject> getParent) where T : Component
    {
        var template = Templates.Find(templateName)!.Get<T>()!;
        var parent = getParent(request.Container.Resolve<GameScreen>());
        return request.Container.Instantiate(template, parent);
    }
}
