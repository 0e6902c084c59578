/*
 * Checks how a dropdown opens, closes and selects, by pointer, by keyboard and through a search
 * field. The constructor builds an inactive list template with one item, and opening the dropdown
 * clones both, so a test has to look at the clone through List and not at the template.
 * RecordingDropdown notes the order in which the parts are created and destroyed, and changes
 * collects the reported values. Positions are in pixels with y growing upwards, while sizes of
 * rectangles are in units, two per pixel.
 */
namespace Zorvane.Engine.Tests;

public sealed class DropdownTests : PointerTest
{
    /// <summary>
    /// Overrides the methods that create and destroy the parts, notes each call and leaves the work
    /// to the base class.
    /// </summary>
    sealed class RecordingDropdown : Dropdown
    {
        public readonly List<string> Steps = [];

        protected override SceneObject CreateList(SceneObject template)
        {
            Steps.Add("list");
            return base.CreateList(template);
        }

        protected override DropdownItem CreateItem(DropdownItem template)
        {
            Steps.Add("item");
            return base.CreateItem(template);
        }

        protected override SceneObject CreateBlocker(Canvas root)
        {
            Steps.Add("blocker");
            return base.CreateBlocker(root);
        }

        protected override void DestroyList(SceneObject list)
        {
            Steps.Add("destroyed");
            base.DestroyList(list);
        }
    }

    readonly RecordingDropdown dropdown;
    readonly List<int> changes = [];

    public DropdownTests()
    {
        dropdown = Box(Root, 100, 400, 200, 40, "dropdown").Add<RecordingDropdown>();
        dropdown.Changed.Add(changes.Add);
        dropdown.AddOptions(["one", "two", "three"]);

        // Placed at minus its own height, so its top edge touches the bottom of the dropdown. The
        // three options of 40 pixels each fill the 120 pixels exactly.
        var list = Box(dropdown.Object, 0, -120, 200, 120, "list");
        list.Add<VerticalGroup>().Stretch = true;
        var item = Box(list, 0, 0, 200, 40, "item");
        var line = item.Add<DropdownItem>();
        line.Toggle = item.Add<Toggle>();
        line.Text = new SceneObject("text", item).Add<TextLabel>();
        // Templates stay inactive, so they are neither seen nor clicked themselves.
        item.SetActive(false);
        list.SetActive(false);
        dropdown.ListTemplate = list;
        dropdown.ItemTemplate = line;
    }

    /// <summary>
    /// The template is called "list" without the suffix, and Alive leaves out a destroyed clone.
    /// Single throws unless exactly one open list is found, so this works only while the dropdown
    /// is open.
    /// </summary>
    SceneObject List => dropdown.Object.Children.Single(c => c.Name == "list(Clone)" && c.Alive());

    void ClickDropdown() => Click(200, 420);

    /// <summary>Clicks an option of the open list, which hangs below the dropdown.</summary>
    void ClickOption(int index) => Click(200, 380 - 40 * index);

    [Fact]
    public void A_click_opens_a_list_of_all_options()
    {
        ClickDropdown();
        Assert.Equal(["one", "two", "three"], List.GetAllInChildren<DropdownItem>().Select(i => i.Text!.Text));
        Assert.Equal(["list", "item", "item", "item", "blocker"], dropdown.Steps);
    }

    [Fact]
    public void The_list_opens_below_the_dropdown_and_in_front_of_everything()
    {
        ClickDropdown();
        // Added after the list was opened and as large as the screen, so it would catch the click
        // if the list were not in front of it.
        Box(Root, 0, 0, 540, 960, "cover");

        ClickOption(1);

        Assert.Equal("two", dropdown.SelectedText);
        Assert.Equal([1], changes);
        Assert.False(dropdown.IsOpen);
        Assert.Equal("destroyed", dropdown.Steps[^1]);
    }

    [Theory]
    [InlineData("click beside the list")]
    [InlineData("click on the selected option")]
    [InlineData("dropdown hidden")]
    public void The_list_can_be_closed_without_changing_the_value(string way)
    {
        dropdown.Open();
        Host.Frame();

        switch (way)
        {
            // Lies outside both the dropdown and its list.
            case "click beside the list": Click(20, 20); break;
            case "click on the selected option": ClickOption(0); break;
            case "dropdown hidden": dropdown.Object.SetActive(false); break;
        }
        Assert.False(dropdown.IsOpen);

        // Gives the blocker a frame to disappear before the children of Root are searched.
        Host.Frame();
        Assert.Empty(changes);
        Assert.DoesNotContain(Root.Children, c => c.Name == "Blocker");
    }

    [Fact]
    public void Arrows_and_return_select_an_option()
    {
        dropdown.Open();
        // The inherited method Key hides the type of the same name, so the type has to be written
        // as Engine.Key. The focus starts on the selected option 0 and moves to 1, 2, 2 and back
        // to 1, which Return selects.
        Key(Engine.Key.Down);
        Key(Engine.Key.Down);
        Key(Engine.Key.Down);   // there is no fourth option
        Key(Engine.Key.Up);
        Key(Engine.Key.Return);

        Assert.Equal([1], changes);
        Assert.Same(dropdown, Focus.Current);
    }

    [Fact]
    public void The_first_escape_only_closes_the_list()
    {
        dropdown.Open();
        InputFeed.Key(Engine.Key.Escape, true);
        Host.Frame();
        Assert.False(dropdown.IsOpen);
        // The list has used up this key press, so the game does not see it. The next press, made
        // after a release, gets through.
        Assert.False(Keys.Down(Engine.Key.Escape));

        InputFeed.Key(Engine.Key.Escape, false);
        InputFeed.Key(Engine.Key.Escape, true);
        Host.Frame();
        Assert.True(Keys.Down(Engine.Key.Escape));
    }

    [Fact]
    public void Arrow_keys_skip_hidden_items()
    {
        dropdown.Open();
        var items = List.GetAllInChildren<DropdownItem>();
        // With the middle item hidden, Down goes from the first item straight to the third, and Up
        // goes back the same way.
        items[1].Object.SetActive(false);

        Key(Engine.Key.Down);
        Assert.Same(items[2].Toggle, Focus.Current);
        Key(Engine.Key.Up);
        Assert.Same(items[0].Toggle, Focus.Current);
    }

    /// <summary>Opens a list with a search field, which passes the focus to the option "three" for "thr".</summary>
    TextField OpenWithSearch()
    {
        // The field must be part of the template before Open clones it. The handler below is added
        // to the clone, because the player types into that one.
        var template = Box(dropdown.ListTemplate!, 0, 0, 200, 40, "search").Add<TextField>();
        template.Label = new SceneObject("text", template.Object).Add<TextLabel>();
        dropdown.Open();

        var search = List.GetInChildren<TextField>()!;
        search.Submitted.Add(text =>
        {
            if (text == "thr") Focus.Set(List.GetAllInChildren<DropdownItem>()[2].Toggle);
        });
        Focus.Set(search);
        return search;
    }

    [Fact]
    public void Return_in_a_search_field_without_a_result_keeps_the_list_open()
    {
        OpenWithSearch();
        // The handler finds no match for the empty text and leaves the focus alone, so neither
        // Return reaches an item that would close the list.
        Key(Engine.Key.Return);
        Key(Engine.Key.Return);
        Assert.True(dropdown.IsOpen);
    }

    [Fact]
    public void A_search_field_in_the_list_can_pass_the_focus_to_an_item()
    {
        var search = OpenWithSearch();
        InputFeed.Type("thr");
        Key(Engine.Key.Down);   // stays in the field
        Key(Engine.Key.Return);
        // The Return that moved the focus must not select the item as well. It takes a second one
        // to do that.
        Assert.True(dropdown.IsOpen);
        Assert.Equal("thr", search.Text);

        Key(Engine.Key.Return);
        Assert.False(dropdown.IsOpen);
        Assert.Equal("three", dropdown.SelectedText);
    }

    [Fact]
    public void The_value_always_refers_to_an_existing_option()
    {
        dropdown.Value = 2;
        // Is limited to the last index, 2, which is already the value, so no change is reported.
        dropdown.Value = 3;
        Assert.Equal(2, dropdown.Value);
        Assert.Equal("three", dropdown.SelectedText);

        dropdown.Value = -1;
        Assert.Equal(0, dropdown.Value);
        Assert.Equal([2, 0], changes);
    }

    [Fact]
    public void Replacing_the_options_selects_the_first_one()
    {
        dropdown.Value = 1;
        dropdown.ClearOptions();
        dropdown.AddOptions(["four"]);
        Assert.Equal("four", dropdown.SelectedText);
        // Going from 1 back to 0 by replacing the options is not reported, unlike setting the
        // value.
        Assert.Equal([1], changes);
    }

    [Fact]
    public void Nothing_can_be_selected_without_options()
    {
        dropdown.ClearOptions();
        dropdown.Value = 5;
        Assert.Equal(0, dropdown.Value);
        Assert.Equal("", dropdown.SelectedText);
        Assert.Empty(changes);
    }

    [Fact]
    public void A_list_that_can_scroll_does_not_grow_with_its_options()
    {
        var scroll = Box(dropdown.ListTemplate!, 0, 0, 200, 120).Add<ScrollView>();
        scroll.Viewport = scroll.Rectangle;
        // The content is 400 pixels high, far more than the template, and must not stretch the
        // list.
        scroll.Content = Box(scroll.Object, 0, 0, 200, 400).Rectangle;
        dropdown.Open();

        Assert.Equal(240, List.Rectangle.Size.Y);   // the 120 pixels of the template at two units per pixel
    }

    [Theory]
    [InlineData(240, true)]
    [InlineData(2000, false)]   // fits on neither side
    public void The_list_opens_upwards_if_it_only_fits_there(float height, bool opensUpwards)
    {
        dropdown.Rectangle.AnchoredPosition = new(200, 100);
        dropdown.ListTemplate!.Rectangle.SizeDelta = new(400, height);
        // Keeps the template directly below the dropdown whatever its height is. At two units per
        // pixel 240 units are 120 pixels, too many for the room below, and 2000 units are 1000
        // pixels, more than the whole screen has.
        dropdown.ListTemplate.Rectangle.AnchoredPosition = new(0, -height);
        dropdown.Open();
        Host.Frame();

        var list = List.Rectangle.WorldArea();
        var own = dropdown.Rectangle.WorldArea();
        // Opened upwards, the lower edge of the list meets the upper edge of the dropdown.
        // Otherwise its upper edge meets the lower edge of the dropdown, which is also the choice
        // when neither side has room.
        if (opensUpwards) Assert.Equal(own.Y + own.Height, list.Y, 0.001f);
        else Assert.Equal(own.Y, list.Y + list.Height, 0.001f);
    }
}
