/*
 * Tests how groups, size fitters and aspect fitters size and place their children. A typical test
 * builds boxes under the canvas, lets Host.Frame run the layout, then compares sizes or areas;
 * later changes need another frame or a call to Layout.RebuildNow before they show. Areas are
 * measured downwards from the upper left corner of the parent. Words stands for wrapping text,
 * whose height depends on the width it was given, so it exposes mistakes in the order of the
 * passes.
 */
using System.Numerics;

namespace Zorvane.Engine.Tests;

public sealed class GroupTests : LayoutTest
{
    /// <summary>
    /// A value of -1 means that the element has no opinion, and the size comes from elsewhere, such
    /// as a text on the same object.
    /// </summary>
    static LayoutElement AddLayoutElement(Rectangle box, float min = -1, float preferred = -1, float flexible = -1)
    {
        var element = box.Object.Add<LayoutElement>();
        element.MinWidth = min;
        element.PreferredWidth = preferred;
        element.FlexibleWidth = flexible;
        return element;
    }

    /// <summary>
    /// Two gaps of 10 come off the width first. At 1020, 1000 remain; the preferred sizes need 500
    /// and the other 500 are split 125 to 375, giving 225 and 675. At 420, 400 lies halfway between
    /// the minimum total of 300 and the preferred total of 500. At 220 the minimum sizes exceed the
    /// width, and the children overflow.
    /// </summary>
    [Theory]
    [InlineData(1020, 225, 675, 100)]   // the remaining space is split by weight, 1 to 3
    [InlineData(520, 100, 300, 100)]    // exactly the preferred sizes
    [InlineData(420, 75, 225, 100)]     // halfway between minimum and preferred sizes
    [InlineData(220, 50, 150, 100)]     // never below the minimum sizes
    public void Space_goes_to_minimum_sizes_then_preferred_sizes_then_by_weight(
        float width, float first, float second, float third)
    {
        var group = AddBox<HorizontalGroup>(Canvas, width, 100);
        group.Spacing = 10;
        AddLayoutElement(Box(group.Rectangle, 1, 10), min: 50, preferred: 100, flexible: 1);
        AddLayoutElement(Box(group.Rectangle, 1, 10), min: 150, preferred: 300, flexible: 3);
        // With only a minimum, the preferred size counts as 100 too, and without a weight the box
        // gets none of the spare space.
        AddLayoutElement(Box(group.Rectangle, 1, 10), min: 100);

        Host.Frame();
        Assert.Equal([first, second, third], group.Children.Select(c => c.Size.X));
    }

    /// <summary>
    /// Arranges two boxes in a column. Its padding leaves the area from (10, 20) to (370, 460), measured from the upper
    /// left corner.
    /// </summary>
    (VerticalGroup Column, Rectangle First, Rectangle Second) ArrangeColumn()
    {
        var column = AddBox<VerticalGroup>(Canvas, 400, 500);
        // The order is left, right, top, bottom: 400 - 30 gives the right edge at 370, and 500 -
        // 40 the lower edge at 460.
        column.Padding = new(10, 30, 20, 40);
        column.Spacing = 5;
        var first = Box(column.Rectangle, 100, 50);
        var second = Box(column.Rectangle, 200, 60);
        // The column is laid out once before it is returned, so whatever a test changes afterwards
        // must trigger a new layout by itself.
        Host.Frame();
        return (column, first, second);
    }

    [Fact]
    public void Children_are_placed_in_order_with_padding_and_spacing()
    {
        var (column, first, second) = ArrangeColumn();
        column.Align = Align.TopLeft;
        Host.Frame();
        Assert.Equal(new Area(10, 20, 100, 50), AreaOf(first));
        Assert.Equal(new Area(10, 20 + 50 + 5, 200, 60), AreaOf(second));

        // The order of the objects in the tree decides the order in the column, so this swaps the
        // two boxes without touching the group.
        second.Object.MoveFirst();
        Host.Frame();
        Assert.Equal(new Area(10, 20, 200, 60), AreaOf(second));
        Assert.Equal(new Area(10, 20 + 60 + 5, 100, 50), AreaOf(first));
    }

    [Fact]
    public void Children_can_be_centred_at_the_bottom()
    {
        var (column, first, second) = ArrangeColumn();
        column.Align = Align.Bottom;
        Host.Frame();

        // The middle of the padded area is 190, not the 200 of the whole column, because the left
        // and right padding differ.
        const int middle = (10 + 370) / 2;
        // The boxes are packed against the lower edge as a block: the second starts at 400 and the
        // first, above the gap, at 345.
        Assert.Equal(new Area(middle - 50, 460 - 60 - 5 - 50, 100, 50), AreaOf(first));
        Assert.Equal(new Area(middle - 100, 460 - 60, 200, 60), AreaOf(second));
    }

    [Fact]
    public void Stretched_children_are_as_wide_as_the_group_without_its_padding()
    {
        var (column, first, second) = ArrangeColumn();
        column.Stretch = true;
        Host.Frame();
        // Stretching acts across the column only: the width becomes 400 - 10 - 30, while the
        // heights stay.
        Assert.Equal(new Area(10, 20, 360, 50), AreaOf(first));
        Assert.Equal(new Area(10, 20 + 50 + 5, 360, 60), AreaOf(second));

        column.Rectangle.SizeDelta = new(240, 500);
        Host.Frame();
        Assert.Equal(240 - 10 - 30, first.Size.X);
    }

    [Fact]
    public void Changing_the_padding_moves_the_children()
    {
        var (column, first, _) = ArrangeColumn();
        // The copy keeps the other three sides, and assigning it is what makes the group lay out
        // again.
        column.Padding = column.Padding with { Top = 0 };
        Host.Frame();
        Assert.Equal(0, AreaOf(first).Y);
    }

    [Fact]
    public void Resizing_the_window_arranges_the_content_anew()
    {
        var group = AddBox<VerticalGroup>(Canvas, 0, 0);
        // Anchors in opposite corners tie the group to the canvas, so with a size of 0 it is
        // exactly as large as the canvas.
        group.Rectangle.AnchorMin = Vector2.Zero;
        group.Rectangle.AnchorMax = Vector2.One;
        group.Align = Align.Bottom;
        var box = Box(group.Rectangle, 100, 100);
        Host.Frame();
        Assert.Equal(1820, AreaOf(box).Y);

        Host.Resize(900, 1200);
        Host.Frame();
        // The canvas stays 1080 units wide, so 900 pixels give a scale of 1.2 and a height of 1200
        // * 1.2 = 1440. The box of 100 units then starts at 1340.
        Assert.Equal(1340, AreaOf(box).Y);
    }

    [Fact]
    public void Inactive_ignored_destroyed_and_non_visual_children_take_no_space()
    {
        var group = AddBox<VerticalGroup>(Canvas, 400, 500);
        var inactive = Box(group.Rectangle, 10, 10);
        var ignored = Box(group.Rectangle, 10, 10);
        var destroyed = Box(group.Rectangle, 10, 10);
        var nonVisual = Box(group.Rectangle, 10, 10);
        var last = Box(group.Rectangle, 10, 10);
        Host.Frame();

        inactive.Object.SetActive(false);
        ignored.Object.Add<LayoutElement>().Ignored = true;
        destroyed.Object.Destroy();
        nonVisual.IsNonVisual = true;
        // The list of children is already up to date before the next frame runs.
        Assert.Equal([last], group.Children);
        Host.Frame();
        Assert.Equal(0, AreaOf(last).Y);

        inactive.Object.SetActive(true);
        // Disabling the layout element also cancels its Ignored flag, so the box takes part again.
        // The destroyed and the non-visual box still take no space, hence the offsets 0, 10 and
        // 20.
        ignored.Object.Get<LayoutElement>()!.Enabled = false;
        Host.Frame();
        Assert.Equal(0, AreaOf(inactive).Y);
        Assert.Equal(10, AreaOf(ignored).Y);
        Assert.Equal(20, AreaOf(last).Y);
    }

    [Fact]
    public void Hiding_the_last_child_moves_the_others_to_the_bottom()
    {
        var (column, first, second) = ArrangeColumn();
        column.Align = Align.Bottom;
        Host.Frame();

        second.Object.SetActive(false);
        Host.Frame();
        Assert.Equal(460 - 50, AreaOf(first).Y);
    }

    [Fact]
    public void A_grid_fills_rows_from_the_upper_left()
    {
        // Cells are 60 apart horizontally and 50 vertically, spacing included. Index 2 is the
        // third column of the first row; index 4 is the second column of the second row. The cell
        // size replaces the boxes' own size of 1, and the fitter replaces the height of 100 by 104
        // for two rows.
        var grid = AddBox<GridGroup>(Canvas, 400, 100);
        grid.Columns = 3;
        grid.CellSize = new(50, 40);
        grid.Spacing = 10;
        grid.Padding = new(5, 5, 7, 7);
        grid.Object.Add<SizeFitter>().Height = true;
        for (var i = 0; i < 5; i++) Box(grid.Rectangle, 1, 1);

        Host.Frame();
        var endOfFirstRow = grid.Children[2];
        var middleOfSecondRow = grid.Children[4];
        Assert.Equal(new Area(5 + 2 * 60, 7, 50, 40), AreaOf(endOfFirstRow));
        Assert.Equal(new Area(5 + 60, 7 + 50, 50, 40), AreaOf(middleOfSecondRow));
        Assert.Equal(new Vector2(400, 7 + 40 + 10 + 40 + 7), grid.Rectangle.Size);
    }

    [Fact]
    public void RebuildNow_lays_out_replaced_rows_immediately()
    {
        var list = AddBox<VerticalGroup>(Canvas, 400, 0);
        list.Object.Add<SizeFitter>().Height = true;
        for (var i = 0; i < 5; i++) Box(list.Rectangle, 400, 30);
        Host.Frame();
        Assert.Equal(150, list.Rectangle.Size.Y);

        // No frame runs between destroying the old rows and the rebuild, so the rebuild itself
        // must leave them out: two rows give 60, where all seven would give 210.
        foreach (var row in list.Object.Children) row.Destroy();
        Box(list.Rectangle, 400, 30);
        var last = Box(list.Rectangle, 400, 30);
        Layout.RebuildNow(list.Rectangle);
        Assert.Equal(60, list.Rectangle.Size.Y);
        Assert.Equal(30, AreaOf(last).Y);
    }

    [Fact]
    public void A_tree_without_a_scene_can_be_laid_out()
    {
        // The root is never added to a scene, so no frame would reach it and only RebuildNow can
        // lay it out. The inactive box of 40 adds nothing to the height.
        var root = new SceneObject("template");
        var list = AddBox<VerticalGroup>(root.Rectangle, 400, 0);
        list.Object.Add<SizeFitter>().Height = true;
        Box(list.Rectangle, 10, 30);
        Box(list.Rectangle, 10, 40).Object.SetActive(false);

        Layout.RebuildNow(root.Rectangle);
        Assert.Equal(30, list.Rectangle.Size.Y);
    }

    [Fact]
    public void Wrapping_text_resizes_all_enclosing_groups_in_one_pass()
    {
        // Widths have to be settled from the outside in before heights are added up from the
        // inside out. A single frame must achieve both, since the height of the text depends on
        // its final width.
        var outer = AddBox<VerticalGroup>(Canvas, 400, 0);
        outer.Object.Add<SizeFitter>().Height = true;
        outer.Stretch = true;

        var inner = AddBox<VerticalGroup>(outer.Rectangle, 0, 0);
        inner.Padding = new(0, 0, 5, 5);
        var text = AddBox<Words>(inner.Rectangle, 1, 1);

        text.Length = 700;   // two lines
        Host.Frame();
        Assert.Equal(new Vector2(400, 2 * 50), text.Rectangle.Size);
        Assert.Equal(5 + 2 * 50 + 5, outer.Rectangle.Size.Y);

        // The inner group does not stretch its children, so the text shrinks to its preferred 300
        // instead of filling 400.
        text.Length = 300;   // one line
        Host.Frame();
        Assert.Equal(300, text.Rectangle.Size.X);
        Assert.Equal(5 + 50 + 5, outer.Rectangle.Size.Y);

        text.Length = 700;
        // 700 / 200 is 3.5, which rounds up to four lines.
        outer.Rectangle.SizeDelta = new(200, 0);   // four lines
        Host.Frame();
        Assert.Equal(5 + 4 * 50 + 5, outer.Rectangle.Size.Y);
    }

    [Fact]
    public void A_panel_whose_children_are_stretched_shrinks_with_its_text()
    {
        var panel = AddBox<VerticalGroup>(Canvas, 0, 100);
        panel.Stretch = true;
        panel.Object.Add<SizeFitter>().Width = true;
        Box(panel.Rectangle, 1, 10);
        var text = AddBox<Words>(panel.Rectangle, 1, 1);

        // Going from 300 down to 200 is the critical step: the stretched children are then 300
        // wide, so the panel must be measured by preferred widths, not by current ones.
        foreach (var length in (float[])[300, 200])
        {
            text.Length = length;
            Host.Frame();
            Assert.Equal(length, panel.Rectangle.Size.X);
        }
    }

    [Fact]
    public void A_layout_element_overrides_the_size_of_the_text()
    {
        var row = AddBox<HorizontalGroup>(Canvas, 800, 100);
        var text = AddBox<Words>(row.Rectangle, 1, 1);
        text.Length = 300;
        Host.Frame();
        Assert.Equal(300, text.Rectangle.Size.X);

        var element = AddLayoutElement(text.Rectangle, preferred: 120);
        Host.Frame();
        Assert.Equal(120, text.Rectangle.Size.X);

        // Setting -1 hands the decision back to the text, whose preferred width is still 300.
        element.PreferredWidth = -1;
        Host.Frame();
        Assert.Equal(300, text.Rectangle.Size.X);
    }

    [Fact]
    public void Images_take_the_size_of_their_sprite_unless_they_are_sliced()
    {
        var row = AddBox<HorizontalGroup>(Canvas, 800, 100);
        var image = AddBox<Image>(row.Rectangle, 70, 60);
        Host.Frame();
        // Without a sprite there is no natural size, so the box keeps its own.
        Assert.Equal(new Vector2(70, 60), image.Rectangle.Size);

        image.Kind = ImageKind.Sliced;
        image.Sprite = Sprite.Draw(30, 20, static _ => { }, border: new(4, 4, 4, 4));
        Host.Frame();
        Assert.Equal(new Vector2(70, 60), image.Rectangle.Size);

        // Changing the kind alone must trigger a layout, as the sprite was set a frame earlier.
        image.Kind = ImageKind.Simple;
        Host.Frame();
        Assert.Equal(new Vector2(30, 20), image.Rectangle.Size);
    }

    [Fact]
    public void A_disabled_size_fitter_leaves_the_size_unchanged()
    {
        var text = AddBox<Words>(Canvas, 10, 50);
        var fitter = text.Object.Add<SizeFitter>();
        fitter.Width = true;
        text.Length = 300;
        Host.Frame();

        fitter.Enabled = false;
        text.Length = 500;
        Host.Frame();
        Assert.Equal(300, text.Rectangle.Size.X);

        // The text changed while the fitter was off, so enabling it has to start a new layout.
        fitter.Enabled = true;
        Host.Frame();
        Assert.Equal(500, text.Rectangle.Size.X);
    }

    /// <summary>
    /// While the row controls the width, the fitter has no say and the text gets the 80 of its
    /// layout element. Each case ends that control in a different way.
    /// </summary>
    [Theory]
    [InlineData("moved out")]
    [InlineData("group off")]
    [InlineData("ignored")]
    public void A_size_fitter_applies_once_no_group_controls_the_size(string change)
    {
        var row = AddBox<HorizontalGroup>(Canvas, 100, 100);
        var text = AddBox<Words>(row.Rectangle, 10, 10);
        text.Object.Add<SizeFitter>().Width = true;
        text.Length = 300;
        text.Object.Add<LayoutElement>().PreferredWidth = 80;

        Host.Frame();
        Assert.Equal(80, text.Rectangle.Size.X);

        // From here on the text asks for 300. The row is only 100 wide and would squeeze it to
        // that, so a width of 300 can come only from the fitter.
        text.Get<LayoutElement>()!.PreferredWidth = -1;
        switch (change)
        {
            case "moved out": text.Object.SetParent(Canvas.Object); break;
            case "group off": row.Enabled = false; break;
            case "ignored": text.Get<LayoutElement>()!.Ignored = true; break;
        }
        Host.Frame();
        Assert.Equal(300, text.Rectangle.Size.X);
    }

    [Fact]
    public void Enabling_or_changing_a_text_updates_its_layout()
    {
        var row = AddBox<HorizontalGroup>(Canvas, 1000, 100);
        var label = AddBox<TextLabel>(row.Rectangle, 10, 10);
        label.Enabled = false;
        label.Text = "Hidden for now";
        Host.Frame();
        // A disabled label reports no size, so the box keeps the 10 it started with.
        Assert.Equal(10, label.Rectangle.Size.X);

        label.Enabled = true;
        Host.Frame();
        Assert.Equal(label.Preferred(Axis.Horizontal), label.Rectangle.Size.X);

        label.Text = "Visible";
        Host.Frame();
        Assert.Equal(label.Preferred(Axis.Horizontal), label.Rectangle.Size.X);
    }

    /// <summary>
    /// The ratio is width divided by height. At 2, the full width of 300 needs a height of 150,
    /// which fits into 200. At 0.5 it would need 600, so the height of 200 is the limit and the
    /// width becomes 100.
    /// </summary>
    [Theory]
    [InlineData(2, 300, 150)]      // as wide as the parent
    [InlineData(0.5f, 100, 200)]   // as high as the parent
    public void An_aspect_fitter_fills_its_parent_keeping_its_ratio_and_its_children_follow(
        float ratio, float width, float height)
    {
        var parent = Box(Canvas, 300, 200);
        var icon = AddBox<AspectFitter>(parent, 1, 1);
        icon.Ratio = ratio;
        var row = icon.Object.Add<HorizontalGroup>();
        AddLayoutElement(Box(row.Rectangle, 1, 1), flexible: 1);

        Host.Frame();
        Assert.Equal(new Vector2(width, height), icon.Rectangle.Size);
        Assert.Equal(Vector3.Zero, icon.Rectangle.LocalPosition);
        // The group sits on the same object as the fitter, so it must hand out the width after the
        // fitter has set it.
        Assert.Equal(width, row.Children[0].Size.X);
    }

    /// <summary>
    /// Counts size notifications and can run an action inside one, which lets a test change the
    /// layout while a layout pass is under way.
    /// </summary>
    sealed class Watcher : Component
    {
        public int Notifications;
        public Action? WhenResized;

        protected internal override void OnRectangleChanged()
        {
            Notifications++;
            WhenResized?.Invoke();
        }
    }

    [Fact]
    public void Resizing_notifies_once_per_layout_pass_and_moving_does_not()
    {
        var unchanged = Box(Canvas, 10, 10).Object.Add<Watcher>();
        var outer = Box(Canvas, 400, 400);
        var inner = Box(outer, 0, 0);
        inner.AnchorMin = Vector2.Zero;
        inner.AnchorMax = Vector2.One;
        var watcher = inner.Object.Add<Watcher>();
        Host.Frame();
        // The first layout may already have notified both watchers, so counting starts afresh.
        unchanged.Notifications = 0;
        watcher.Notifications = 0;

        // Both changes fall into one frame and must merge into one notification. The inner box is
        // resized only through its anchors.
        outer.SizeDelta = new(300, 400);
        outer.SizeDelta = new(200, 400);
        Host.Frame();
        Assert.Equal(0, unchanged.Notifications);
        Assert.Equal(1, watcher.Notifications);

        outer.AnchoredPosition = new(5, 5);
        Host.Frames(3);
        Assert.Equal(1, watcher.Notifications);
    }

    [Fact]
    public void Layout_changes_in_response_to_a_resize_take_effect_in_the_same_frame()
    {
        var row = AddBox<HorizontalGroup>(Canvas, 500, 10);
        Box(row.Rectangle, 10, 10);
        var second = Box(row.Rectangle, 10, 10);
        var box = Box(Canvas, 100, 100);
        // The spacing follows the width of the box, so the row changes after the pass has started
        // and must be arranged again before the frame ends: 10 + 200 = 210.
        box.Object.Add<Watcher>().WhenResized = () => row.Spacing = box.Size.X;
        Host.Frame();

        box.SizeDelta = new(200, 100);
        Host.Frame();
        Assert.Equal(210, AreaOf(second).X);
    }

    [Fact]
    public void Children_can_be_moved_manually_until_the_next_layout_change()
    {
        var row = AddBox<HorizontalGroup>(Canvas, 800, 100);
        var box = Box(row.Rectangle, 100, 100);
        Host.Frame();

        // Moving a child does not invalidate the group, so the offset survives the next frame.
        box.AnchoredPosition += new Vector2(30, 0);
        Host.Frame();
        Assert.Equal(30, AreaOf(box).X);

        // With one child the spacing has no visible effect of its own; the change only forces a
        // new arrangement.
        row.Spacing = 1;
        Host.Frame();
        Assert.Equal(0, AreaOf(box).X);
    }

    [Fact]
    public void Copies_keep_their_layout()
    {
        var row = AddBox<HorizontalGroup>(Canvas, 800, 100);
        row.Spacing = 7;
        row.Stretch = true;
        row.Align = Align.Right;
        row.Padding = new(1, 2, 3, 4);
        AddLayoutElement(Box(row.Rectangle, 1, 1), preferred: 90).Ignored = false;
        Box(row.Rectangle, 30, 1);

        var copy = row.Instantiate(Canvas.Object);
        Host.Frame();
        // Counted from the right edge: padding 2, the second box 30, spacing 7, then the copied
        // preferred width of 90. The height is 100 less the padding of 3 and 4. A setting lost in
        // copying would shift or resize this area.
        Assert.Equal(new Area(800 - 2 - 30 - 7 - 90, 3, 90, 100 - 3 - 4), AreaOf(copy.Children[0]));
    }
}
