/*
 * Tests list views, their rows, the selection event and tab bars. The first tests fill a list that
 * was copied from a template and read its children back as strings, which show the index, the
 * model and whether a row was new at its last update. The later ones use SimpleList and
 * SimpleItemCell directly, and the tab test opens small screens that are named after their intent.
 */
namespace Zorvane.Game.Tests;

public sealed class ListTests : GameTest
{
    sealed class Word : ListViewCell<string>
    {
        public string Text = "";
        /// <summary>
        /// InitialModelUpdate goes into the text because it tells a new row from a reused one. A
        /// row that is not updated keeps its old text.
        /// </summary>
        public override void ModelUpdated() => Text = $"{Index}: {Model}{(InitialModelUpdate ? " (new row)" : "")}";
    }

    /// <summary>A component whose list is set up in a template.</summary>
    sealed class Words : Component
    {
        public ListViewWithDivider<Word, string> List = new();
    }

    readonly ListViewWithDivider<Word, string> list;

    public ListTests()
    {
        var template = new SceneObject("Words");
        template.Add<Words>().List = new()
        {
            content = new("Content", template),
            cellTemplate = new SceneObject("Word").Add<Word>(),
            dividerTemplate = new("Divider"),
        };
        // The list is taken from the instantiated copy, not from the template, so these tests also
        // rely on its content and templates being carried over.
        list = template.Get<Words>()!.Instantiate().List;
    }

    /// <summary>The rows and the dividers between them, from top to bottom.</summary>
    string[] Content()
    {
        Host.Frame();   // removes the old ones
        // A child without a Word is a divider and becomes a dash.
        return [.. list.Content.Children.Select(static child => child.Get<Word>()?.Text ?? "-")];
    }

    [Fact]
    public void Refreshing_reuses_the_rows_if_there_are_enough()
    {
        list.SetItems(["a", "b", "c"]);
        Assert.Equal(["0: a (new row)", "-", "1: b (new row)", "-", "2: c (new row)"], Content());

        list.RefreshItems(["d", "e"]);
        // Two items need two of the three rows. The third row and the divider above it are left as
        // they were, so c remains.
        Assert.Equal(["0: d", "-", "1: e", "-", "2: c (new row)"], Content());
    }

    [Fact]
    public void Refreshing_recreates_all_rows_and_dividers_if_there_are_too_few()
    {
        list.SetItems(["a", "b", "c"]);
        // Four items do not fit three rows, so even the first three rows are made anew instead of
        // being refreshed.
        list.RefreshItems(["d", "e", "f", "g"]);
        string[] expected = ["0: d (new row)", "-", "1: e (new row)", "-", "2: f (new row)", "-", "3: g (new row)"];
        Assert.Equal(expected, Content());
    }

    [Fact]
    public void Items_that_are_set_again_have_new_rows_but_no_dividers()
    {
        list.SetItems(["a", "b", "c"]);
        list.SetItems(["d", "e"]);
        Assert.Equal(["0: d (new row)", "1: e (new row)"], Content());

        list.SetItems([]);
        Assert.Empty(Content());
    }

    [Fact]
    public void A_new_list_can_be_scrolled_immediately_and_has_higher_rows_for_long_texts()
    {
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.With(Look.Scroll().Size(600, 500).Get(out ScrollView scroll));

        var rows = new SimpleList { content = scroll.Content!.Object, cellTemplate = SimpleItemCell.Build() };
        // Thirty words make 209 characters, too many for one line in a view that is 600 units
        // wide.
        var longText = string.Join(' ', Enumerable.Repeat("meadow", 30));
        var shortTexts = Enumerable.Range(1, 30).Select(static i => $"{i}");
        rows.SetItems([.. shortTexts.Prepend(longText).Select(SimpleItemData.From)]);

        // No frame has run since the rows were added, so the scroll view must already take their
        // heights into account here. Position 0 is the lower end.
        scroll.VerticalPosition = 0;
        Host.Frame();

        var last = rows.Cells[^1].Rectangle.WorldArea();
        var seen = scroll.Rectangle.WorldArea();
        Assert.Equal(seen.Y, last.Y, 0.01f);
        Assert.True(rows.Cells[0].Rectangle.Size.Y > 2 * rows.Cells[1].Rectangle.Size.Y);
    }

    [Fact]
    public void A_row_without_an_icon_leaves_no_gap_for_it()
    {
        var row = SimpleItemCell.Build();

        row.SetModel(0, new("Rose", Look.Icons.Plants, false));
        Assert.True(row.iconImage!.Object.ActiveSelf);

        // The same row is filled twice, because the icon shown for the first model has to be
        // hidden again by the second.
        row.SetModel(0, SimpleItemData.From("Rose"));
        Assert.False(row.iconImage.Object.ActiveSelf);
    }

    [Fact]
    public void A_reused_row_loses_its_check_mark()
    {
        var row = SimpleItemCell.Build();
        row.SetModel(0, new("Rose", icon: null, selected: true));
        Assert.True(Check().ActiveSelf);

        row.SetModel(0, new("Tulip", icon: null, selected: false));
        Assert.False(Check().ActiveSelf);

        SceneObject Check() => row.Object.Children.Single(static child => child.Name == "Check");
    }

    [Fact]
    public void Selecting_any_row_raises_the_same_event_even_if_it_is_already_selected()
    {
        var intent = new SimpleListIntent([SimpleItemData.From("a"), new("b", icon: null, selected: true)]);
        SimpleItemData? chosen = null;
        intent.OnSelectChanged += item => chosen = item;

        var rows = new SimpleList { content = SceneObject.Create("Content"), cellTemplate = SimpleItemCell.Build() };
        // The rows get their items from the intent and nothing else links the two, so the click
        // has to reach OnSelectChanged through these items.
        rows.SetItems(intent.Values);

        rows.Cells[1].Get<Button>()!.Clicked.Invoke();
        Assert.Equal("b", chosen!.Label);
    }

    sealed class Tab : UIScreen<string>
    {
        public override void OnScreenLoading() => Name = Intent!;
    }

    sealed class Tabs : TabBarScreen<EmptyIntent>
    {
        protected override void SetupTabs()
        {
            PushTab<Tab, string>("first");
            PushTab<Tab, string>("second");
        }
    }

    [Fact]
    public void Only_the_selected_tab_is_visible()
    {
        Templates.Register<Tab>("Tab", static () => new SceneObject("Tab").Add<Tab>().Object);
        SceneObject.Create("Factory").Add<UIScreenFactory>();

        var bar = SceneObject.Create("Tabs").Add<Tabs>();
        bar.content = bar.Object;
        bar.Navigation = SceneObject.Create("Screens").Add<NavigationScreen>();
        // Template, factory, content and navigation are in place before the intent is set;
        // afterwards the first tab is already selected.
        bar.SetIntent(null);
        Assert.Equal(["first"], VisibleTabs());
        Assert.Same(bar.Navigation, bar.GetInChildren<Tab>()!.Navigation);

        bar.SelectTab(1);
        Assert.Equal(["second"], VisibleTabs());

        bar.SelectTab(2);   // there is no third one
        // An index past the end hides the current tab instead of throwing.
        Assert.Empty(VisibleTabs());

        IEnumerable<string> VisibleTabs() =>
            bar.Object.Children.Where(static tab => tab.ActiveSelf).Select(static tab => tab.Name);
    }
}
