/*
 * Gives games a collection event with chosen targets and a chosen view type. Begin binds an
 * instance as an installer in the scene's container, so it needs a loaded scene. Install then sets
 * up a game's own container, where the intent receives the same Objective that the property
 * exposes.
 */
using static Zorvane.Scripts.Managers.CollectionEvents.CollectionEventsViewConfigProvider;

namespace Zorvane.Playing;

/// <summary>A collection event that is active in the games opened after <see cref="Begin"/>.</summary>
/// <param name="targets">The number of items to collect for each step.</param>
public sealed class PreparedEvent(ViewType viewType, params int[] targets) :
    ICustomGameplayInstaller, ICollectionEventsViewConfigProvider
{
    public Objective Objective { get; } = Create(targets);

    public static PreparedEvent Begin(ViewType viewType, params int[] targets)
    {
        PreparedEvent prepared = new(viewType, targets);
        Scene.Container.Bind<ICustomGameplayInstaller>().FromInstance(prepared);
        return prepared;
    }

    ViewType ICollectionEventsViewConfigProvider.GetViewType() => viewType;

    void ICustomGameplayInstaller.Install(Container container)
    {
        container.Bind<ICollectionEventsViewConfigProvider>().FromInstance(this);
        container.Replace<CollectEventsGameIntent>()
            .FromInstance(new(new(default), Objective, CollectionEventsAssets.Create()));
    }

    static Objective Create(int[] targets)
    {
        // Targets 5 and 10 give two steps in that order, which differ only in their target.
        var steps = targets.Select(static target => new StepConfig(target, new(new(2), Probability: 4), new(1)));
        var config = new ObjectiveConfig { Steps = [.. steps] };
        // Builds the steps from the config's own entries, so both lists agree in number and order.
        return new(config.Steps.Select(static step => new Step(step)), config);
    }
}
