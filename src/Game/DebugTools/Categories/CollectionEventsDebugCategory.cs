/*
 * Moves the first available objective of the collection events forward by a chosen amount. Each
 * progress action gives Collect a function that works out the amount, so the objective is looked
 * up when the action runs, not when the page is built.
 */
namespace Zorvane.Scripts.DebugTools;

public sealed class CollectionEventsDebugCategory(
    IZorvaneNavigation navigation, LazyInject<ICollectionEventsManager> events)
    : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Collection Events";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Action("Complete one milestone of current objective", () => Collect(GetRestOfCurrentStep)),
        DebugItem.Action("Complete current objective", () => Collect(static objective => objective.Target)),
        DebugItem.Action("Add 1 to progress of current objective", () => Collect(static _ => 1)),
        DebugItem.Action("Add 50 to progress of current objective", () => Collect(static _ => 50)),
        .. events.Value!.HasAnyEvents ? [DebugItem.Action("Open Plant Room", OpenPlantRoom)] : (DebugItem[])[],
    ];

    static int GetRestOfCurrentStep(Objective objective)
    {
        // The first uncompleted step in list order counts as the current one. If all are
        // completed, the amount is 0.
        var currentStep = objective.Steps.Find(static step => !step.IsCompleted);
        return currentStep?.ToCollect ?? 0;
    }

    void Collect(Func<Objective, int> getAmount)
    {
        var objective = events.Value!.GetFirstAvailableObjective();
        // Without an objective, the null-conditional call skips its arguments too, so getAmount is
        // not called with null.
        objective?.Collect(getAmount(objective), Objective.CollectionSource.Other);
    }

    void OpenPlantRoom() => TaskExtensions.RunTask(() => Navigation.NavigateTo<PlantRoomScreen, PlantRoomScreenIntent>(
        new(LobbyScreen.Classic), pushWithOpenAnimation: true, popWithCloseAnimation: true));
}
