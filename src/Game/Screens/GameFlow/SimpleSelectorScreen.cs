using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Lets the player select an item from a list, then closes.</summary>
public sealed class SimpleSelectorScreen : AbstractListScreen<SimpleListIntent>
{
    Action<SimpleItemData>? onSelectAction;

    public static SceneObject Build()
    {
        var root = Popup("SimpleSelectorScreen").Add(out SimpleSelectorScreen screen).With(
            CloseButton().OnClick(screen, static s => s.OnBackButton()), FittedScroll.Build().Get(out ScrollView rows));
        rows.Content!.Object.AsColumn(spacing: 0, stretch: true);
        (screen.list.content, screen.list.cellTemplate) = (rows.Content.Object, SimpleItemCell.Build());
        screen.Transparent = true;
        return root;
    }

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
