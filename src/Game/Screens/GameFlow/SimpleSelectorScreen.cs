namespace Zorvane.Scripts.Screens;

/// <summary>Lets the player pick a line of a list, and closes.</summary>
public sealed class SimpleSelectorScreen : AbstractListScreen<SimpleListIntent>
{
    Action<SimpleItemData>? onSelectAction;

    public override string ScreenName() => "SelectorScreen";

    public SimpleSelectorScreen SetOnSelect(Action<SimpleItemData>? action)
    {
        onSelectAction = action;
        return this;
    }

    protected override void OnChangeSelection(SimpleItemData chosen)
    {
        onSelectAction?.Invoke(chosen);
        OnBackButton();
    }
}
