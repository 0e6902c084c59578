using System.Numerics;

namespace Zorvane.Scripts;

// Layout helpers. Most spacings and paddings are multiples of 6.
public static partial class Look
{
    /// <summary>The standard distance between the edge of the screen and its content.</summary>
    public const int Edge = 48;

    /// <summary>Sets the size of the object, which is also its preferred size in a row or column.</summary>
    public static SceneObject Size(this SceneObject o, float width, float height) => o.Width(width).Height(height);

    public static SceneObject Width(this SceneObject o, float width)
    {
        DisableSizeFitter(o, Axis.Horizontal);
        o.Rectangle.SetSize(Axis.Horizontal, width);
        LayoutOf(o).PreferredWidth = width;
        return o;
    }

    public static SceneObject Height(this SceneObject o, float height)
    {
        DisableSizeFitter(o, Axis.Vertical);
        o.Rectangle.SetSize(Axis.Vertical, height);
        LayoutOf(o).PreferredHeight = height;
        return o;
    }

    /// <summary>
    /// Places the object at a corner, an edge or the centre of its parent, moved inwards by x and y. Along a centred
    /// axis, positive values move it to the right or upwards. Text is aligned to the same place in its own rectangle.
    /// </summary>
    public static SceneObject Pin(this SceneObject o, Align place, float x = 0, float y = 0)
    {
        var anchor = place.Anchor();
        var r = o.Rectangle;
        r.Pivot = anchor;
        r.AnchorMax = anchor;
        r.AnchorMin = anchor;
        r.AnchoredPosition = new(anchor.X == 1 ? -x : x, anchor.Y == 1 ? -y : y);
        if (o.Get<TextLabel>() is { } label) label.Align = place;
        return o;
    }

    /// <summary>Fills the parent except for these margins.</summary>
    public static SceneObject Fill(this SceneObject o, float left, float right, float top, float bottom)
    {
        DisableSizeFitter(o, Axis.Horizontal);
        DisableSizeFitter(o, Axis.Vertical);
        var r = o.Rectangle;
        r.AnchorMin = Vector2.Zero;
        r.AnchorMax = Vector2.One;
        r.OffsetMin = new(left, bottom);
        r.OffsetMax = new(-right, -top);
        return o;
    }

    public static SceneObject Fill(this SceneObject o, float margin = 0) => o.Fill(margin, margin, margin, margin);

    /// <summary>Fills the width of the parent except for a margin on both sides. The height is unchanged.</summary>
    public static SceneObject FillWidth(this SceneObject o, float margin = 0)
    {
        DisableSizeFitter(o, Axis.Horizontal);
        var r = o.Rectangle;
        r.AnchorMin = new(0, r.AnchorMin.Y);
        r.AnchorMax = new(1, r.AnchorMax.Y);
        r.OffsetMin = r.OffsetMin with { X = margin };
        r.OffsetMax = r.OffsetMax with { X = -margin };
        return o;
    }

    /// <summary>Makes the object take up the remaining width of a row, or the full width of a column.</summary>
    public static SceneObject Grow(this SceneObject o, float weight = 1)
    {
        LayoutOf(o).FlexibleWidth = weight;
        return o;
    }

    /// <summary>Makes the object take up the remaining width of a row, regardless of its preferred width.</summary>
    public static SceneObject FillRest(this SceneObject o) => o.Width(0).Grow();

    /// <summary>Makes an object in a column as high as its content, but at least this high.</summary>
    public static SceneObject MinHeight(this SceneObject o, float height)
    {
        LayoutOf(o).MinHeight = height;
        LayoutOf(o).PreferredHeight = -1;
        return o;
    }

    /// <summary>Makes the object take up the remaining height of a column, or the full height of a row.</summary>
    public static SceneObject GrowHeight(this SceneObject o, float weight = 1)
    {
        LayoutOf(o).FlexibleHeight = weight;
        return o;
    }

    /// <summary>Scales down a full-screen object if the screen is lower than this height.</summary>
    public static SceneObject ScaledDownBelow(this SceneObject o, float height)
    {
        o.Add<PopupScaler>().minPopupHeight = height;
        return o;
    }

    /// <summary>
    /// Excludes the object from the row or column of its parent, so that it stays where it is pinned.
    /// </summary>
    public static SceneObject Floating(this SceneObject o)
    {
        LayoutOf(o).Ignored = true;
        return o;
    }

    /// <summary>A row of children. It is as large as its content unless a size is set.</summary>
    public static SceneObject Row(params ReadOnlySpan<SceneObject> children) => Box("Row").AsRow().With(children);

    /// <summary>A column of children. It is as large as its content unless a size is set.</summary>
    public static SceneObject Column(params ReadOnlySpan<SceneObject> children) =>
        Box("Column").AsColumn().With(children);

    /// <summary>Lays out the children side by side. <paramref name="around"/> is the padding on all sides.</summary>
    public static SceneObject AsRow(
        this SceneObject o, float spacing = 24, int around = 0, Align align = Align.Center, bool stretch = false)
    {
        var group = SetUpGroup<HorizontalGroup>(o, spacing, around, align);
        group.Stretch = stretch;
        return o;
    }

    /// <summary>Lays out the children below each other.</summary>
    public static SceneObject AsColumn(
        this SceneObject o, float spacing = 24, int around = 0, Align align = Align.Center, bool stretch = false)
    {
        var group = SetUpGroup<VerticalGroup>(o, spacing, around, align);
        group.Stretch = stretch;
        return o;
    }

    /// <summary>Lays out the children in cells of equal size, starting at the upper left.</summary>
    public static SceneObject AsGrid(
        this SceneObject o, int columns, float cellWidth, float cellHeight, float spacing = 24, int around = 0)
    {
        var group = SetUpGroup<GridGroup>(o, spacing, around, Align.TopLeft);
        group.Columns = columns;
        group.CellSize = new(cellWidth, cellHeight);
        return o;
    }

    static T SetUpGroup<T>(SceneObject o, float spacing, int around, Align align) where T : LayoutGroup, new()
    {
        var inside = ContentOf(o);
        var group = inside.Get<T>() ?? inside.Add<T>();
        group.Spacing = spacing;
        group.Padding = new(around, around, around, around);
        group.Align = align;
        if (inside.Get<SizeFitter>() is null) AddSizeFitter(inside);
        return group;
    }

    /// <summary>Makes the object as large as its content in each direction in which it has no size yet.</summary>
    static void AddSizeFitter(SceneObject o)
    {
        var r = o.Rectangle;
        var hasNoWidth = r.AnchorMin.X == r.AnchorMax.X && r.SizeDelta.X == 0;
        var hasNoHeight = r.AnchorMin.Y == r.AnchorMax.Y && r.SizeDelta.Y == 0;

        var fitter = o.Add<SizeFitter>();
        fitter.Width = hasNoWidth;
        fitter.Height = hasNoHeight;
    }

    static LayoutElement LayoutOf(SceneObject o) => o.Get<LayoutElement>() ?? o.Add<LayoutElement>();

    static void DisableSizeFitter(SceneObject o, Axis axis)
    {
        if (o.Get<SizeFitter>() is not { } fitter) return;
        if (axis == Axis.Horizontal) fitter.Width = false;
        else fitter.Height = false;
    }
}
