/*
 * Builds a popup whose rows are made from one cell template, and passes the chosen item to a
 * callback before leaving through OnBackButton, as the close button does.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Lets the player select an item from a list, then closes.</summary>
public sealed class SimpleSelectorScreen : AbstractListScreen<SimpleListIntent>
{
    Action<SimpleItemData>? onSelectAction;

    public static SceneObject Build()
    {
        var root = Popup("SimpleSelectorScreen").Add(out SimpleSelectorScreen screen);
        screen.Transparent = true;

        var closeButton = CloseButton().OnClick(screen, static s => s.OnBackButton());
        var rows = FittedScroll.Build().Get(out ScrollView scroll);
        screen.list.content = scroll.Content!.Object.AsColumn(spacing: 0, stretch: true);
        screen.list.cellTemplate = SimpleItemCell.Build();
        return root.With(closeButton, rows);
    }

    public override string ScreenName() => "SelectorScreen";

    /// <summary>
    /// Replaces any earlier callback; null means that a choice only closes the screen. Returns the
    /// screen so that calls can be chained.
    /// </summary>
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
