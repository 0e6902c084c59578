/*
 * Checks the debug list, whose rows are views bound to models. The constructor builds the list on
 * the canvas, and Show fills its first tab while the second stays empty. Tests then change a model
 * or its view and compare the two, or refresh the list with other models, which may reuse rows.
 * Handlers write into a shared list of changes, so that missing, repeated and misdirected events
 * all become visible.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests;

// Inside the namespace, so that short names such as Button mean the models of the rows instead of the engine's
// controls.
using Corvantis.UI.DebugElements;

public sealed class DebugListTests : PageTest
{
    readonly DebugListViewWithTabs list = new();
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so this starts out empty.
    /// </summary>
    readonly List<string> changes = [];

    public DebugListTests() => Canvas.With(list.Build());

    void Show(params IElementModel[] models) => list.BindModelsToTab(new() { ["A"] = [.. models], ["B"] = [] });

    T FindView<T>() where T : Component => Canvas.GetInChildren<T>()!;

    [Fact]
    public void The_selected_tab_shows_its_rows_and_cannot_be_selected_again()
    {
        Show(new Button { LabelText = "one" });

        var tabs = list.tabContent!.Object.GetAllInChildren<ButtonElementView>();
        // The button of the selected tab is disabled, here that of A, which is selected without a
        // click.
        Assert.Equal([false, true], tabs.Select(static t => t.button.Interactable));

        tabs[1].button.Clicked.Invoke();
        Assert.Equal("B", list.CurrentTab);
        Assert.Empty(list.listView.Cells);
        Assert.Equal([true, false], tabs.Select(static t => t.button.Interactable));
    }

    [Fact]
    public void A_cleared_list_stays_empty_until_it_gets_new_models()
    {
        Show(new Button { LabelText = "old" });

        list.Clear();
        // Refreshing without new models uses those that the list remembers, so this would bring
        // the old row back if Clear removed just the views.
        list.RefreshCurrentTabItems();
        Assert.Empty(list.listView.Cells);
        // The children are checked a frame later than the cells, when destroyed objects are gone.
        Host.Frame();
        Assert.Empty(list.tabContent!.Object.Children);

        Show(new Button { LabelText = "new" });
        Assert.Equal("new", Assert.Single(list.listView.Cells).buttonView!.label.Text);
    }

    [Fact]
    public void A_toggle_and_its_model_stay_in_sync()
    {
        var model = new Toggle { OnValueChangedHandler = on => changes.Add($"{on}") };
        Show(model);
        var shown = FindView<ToggleElementView>().toggle;

        shown.IsOn = true;
        Assert.True(model.IsOn);

        model.IsOn = false;
        Assert.False(shown.IsOn);

        // Updates the view like a normal assignment but adds no entry, so there are two changes
        // after three steps.
        model.SetIsOnWithoutNotify(true);
        Assert.True(shown.IsOn);

        Assert.Equal(["True", "False"], changes);
    }

    [Fact]
    public void A_reused_row_shows_and_changes_only_its_new_model()
    {
        // The ranges do not overlap, so the reused slider has to change both its limits and its
        // value. Neither model may take that for a change by the player.
        var first = new Slider { Min = 0, Max = 1, Value = 0.5f };
        var second = new Slider { Min = 10, Max = 20, Value = 15 };
        first.OnValueChangedHandler = value => changes.Add($"first {value}");
        second.OnValueChangedHandler = value => changes.Add($"second {value}");

        Show(first);
        var row = FindView<SliderElementView>();
        // The row was fetched before this call and is examined after it, which shows that the same
        // view now displays the second model.
        list.RefreshCurrentTabItems([second]);
        Assert.Equal(15, row.slider.Value);
        Assert.Equal("15", row.textValue.Text);

        row.slider.Value = 12;
        Assert.Equal(0.5f, first.Value);
        Assert.Equal(12, second.Value);
        Assert.Equal(["second 12"], changes);
    }

    [Fact]
    public void A_model_without_a_row_no_longer_raises_events()
    {
        var toggle = new Toggle { OnValueChangedHandler = on => changes.Add($"{on}") };
        Show(toggle);
        // A slider cannot use the row of a toggle, so the toggle is left without a view.
        list.RefreshCurrentTabItems([new Slider()]);

        toggle.IsOn = true;
        Assert.Empty(changes);
    }

    [Fact]
    public void Text_being_typed_survives_a_refresh_and_stays_with_its_model()
    {
        var first = new InputField { Text = "1", OnEndEditHandler = changes.Add };
        var second = new InputField { Text = "2" };
        Show(first);
        var field = FindView<InputFieldElementView>().inputField;
        Host.Frame();

        // The click starts typing with the old text selected: the 7 replaces the 1 instead of
        // following it.
        Click(Pixel.Of(field.Rectangle));
        InputFeed.Type("7");
        Host.Frame();
        list.RefreshCurrentTabItems();
        Assert.True(field.IsTyping);
        Assert.Equal("7", field.Text);
        Assert.Equal("1", first.Text);   // until typing ends

        // Binding the row to another model ends the typing. The typed 7 must go to the first model
        // before the field shows the 2 of the second.
        list.RefreshCurrentTabItems([second]);
        Assert.False(field.IsTyping);
        Assert.Equal("2", field.Text);
        Assert.Equal("7", first.Text);
        Assert.Equal("2", second.Text);
        Assert.Equal(["7"], changes);
    }

    [Fact]
    public void Only_selections_by_the_player_raise_an_event()
    {
        var model = new Dropdown
        {
            Options = ["a", "b", "c"],
            OnValueChanged = (index, option) => changes.Add($"{index} {option}"),
        };
        Show(model);
        var shown = FindView<DropdownElementView>().dropdown;

        // Unlike with the toggle above, assigning to the model moves the view but raises no event.
        model.CurrentIndex = 2;
        Assert.Equal(2, shown.Value);

        // Setting the value of the view stands for a selection by the player: it reaches the model
        // and is reported with index and option.
        shown.Value = 1;
        Assert.Equal(1, model.CurrentIndex);
        Assert.Equal(["1 b"], changes);
    }
}
