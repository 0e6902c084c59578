namespace Zorvane.Scripts.Helpers;

/// <summary>Lets the player choose one of several actions from a list.</summary>
public sealed class SimpleScreenActionsShowJob(
    INavigation navigation, IReadOnlyDictionary<SimpleItemData, Action> actions) : IJob
{
    public Task Execute()
    {
        var selector = navigation.Push<SimpleSelectorScreen, SimpleListIntent>(new(actions.Keys), animated: true);
        return selector.SetOnSelect(chosen => actions[chosen]()).AwaitScreen();
    }
}
