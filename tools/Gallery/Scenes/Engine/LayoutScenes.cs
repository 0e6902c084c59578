using System.Numerics;

namespace Zorvane.Gallery.Scenes;

/// <summary>Rectangles that follow their parents, and groups that place their children.</summary>
static class LayoutScenes
{
    const string ThreeShapes = "picture phone; size 720 960; wait 0.1; picture tablet; size 540 1200; wait 0.1; picture tall";

    static readonly Color card = Hex(0xFFFEFA), ink = Hex(0x23443C), sand = Hex(0xE6DCC5);
    static readonly Color teal = Hex(0x45BFA5), amber = Hex(0xF2A933), coral = Hex(0xEA6348);

    [Demo("layout/anchors", Script = ThreeShapes)]
    static SceneObject Anchors()
    {
        var root = Fill(new SceneObject("Anchors").Rectangle, 48);
        Paint(root, card);
        foreach (var (at, color) in new[] { (new Vector2(0, 0), teal), (new(0, 1), amber), (new(1, 1), coral), (new(1, 0), ink) })
        {
            var corner = Box(root, 240, 160, color, "Corner");
            corner.AnchorMin = corner.AnchorMax = corner.Pivot = at;
            var inner = Fill(Box(corner, 0, 0, card), 24);
            Label(inner, $"{at.X}, {at.Y}");
        }
        var middle = Box(root, 0, 0, sand, "Middle");
        (middle.AnchorMin, middle.AnchorMax) = (new(0.1f, 0.25f), new(0.9f, 0.75f));
        var bar = Box(middle, -96, 60, teal, "Bar");
        (bar.AnchorMin, bar.AnchorMax, bar.AnchoredPosition) = (new(0, 1), new(1, 1), new(0, -80));
        var turned = Box(middle, 260, 260, amber, "Turned");
        turned.RotationZ = 30;
        turned.LocalScale = new(1.2f, 0.8f, 1);
        Fill(Box(turned, 0, 0, coral), 60);
        return root.Object;
    }

    [Demo("layout/lists", Script = ThreeShapes)]
    static SceneObject Lists()
    {
        var root = Fill(new SceneObject("Lists").Rectangle, 48);
        var column = root.Object.Add<VerticalGroup>();
        (column.Spacing, column.Stretch) = (24, true);

        var row = Row(root, "Weights");
        foreach (var (weight, color) in new[] { (1, teal), (2, amber), (3, coral) })
        {
            var part = Box(row.Rectangle, 0, 120, color);
            part.Object.Add<LayoutElement>().FlexibleWidth = weight;
            Label(part, weight.ToString());
        }

        row = Row(root, "Sizes");
        row.Align = Align.Center;
        for (var size = 60; size <= 180; size += 40) Element(Box(row.Rectangle, size, size, sand), size, size);

        var text = Box(root, 0, 0, card, "Text").Object.Add<VerticalGroup>();
        (text.Padding, text.Spacing) = (new(48, 48, 36, 36), 12);
        Label(text.Rectangle, "A title", 56);
        const string longText =
            "A text that is too long for one line takes as many as it needs, and the card around it becomes as high as the text.";
        Label(text.Rectangle, longText, 34, wrap: true);

        var rest = Box(root, 0, 0, sand, "Rest");
        rest.Object.Add<LayoutElement>().FlexibleHeight = 1;
        Label(rest, "the rest");
        return root.Object;
    }

    [Demo("layout/grid", Script = ThreeShapes)]
    static SceneObject Grid()
    {
        var root = Fill(new SceneObject("Grid").Rectangle, 48);
        var square = Box(root, 0, 0, card, "Square");
        square.Object.Add<AspectFitter>().Ratio = 1;
        var grid = Fill(Box(square, 0, 0, sand), 24).Object.Add<GridGroup>();
        (grid.Columns, grid.CellSize, grid.Spacing, grid.Padding) = (5, new(150, 150), 12, new(24, 24, 24, 24));
        for (var i = 0; i < 18; i++) Label(Box(grid.Rectangle, 0, 0, i % 3 == 0 ? amber : teal), (i + 1).ToString());
        return root.Object;
    }

    [Demo("layout/scroll", Script = "picture top; drag 540,1200 540,500 0.2; picture gliding; wait 2; wheel 0 -200; wait 0.1; picture end")]
    static SceneObject Scroll()
    {
        var root = Fill(new SceneObject("Scroll").Rectangle, 96);
        Paint(root, sand);
        root.Object.Add<RectMask>();
        var view = root.Object.Add<ScrollView>();

        var content = Box(root, 0, 0, null, "Content");
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        var list = content.Object.Add<VerticalGroup>();
        (list.Padding, list.Spacing, list.Stretch) = (new(24, 24, 24, 24), 12, true);
        content.Object.Add<SizeFitter>().Height = true;
        for (var i = 1; i <= 40; i++)
        {
            var row = Box(content, 0, 0, card, $"Row {i}");
            Element(row, -1, 120);
            Label(row, $"Row {i}");
        }
        view.Content = content;
        return root.Object;
    }

    static HorizontalGroup Row(Rectangle parent, string name)
    {
        var row = Box(parent, 0, 0, card, name).Object.Add<HorizontalGroup>();
        (row.Padding, row.Spacing) = (new(24, 24, 24, 24), 24);
        return row;
    }

    static Rectangle Box(Rectangle parent, float width, float height, Color? color, string name = "Box")
    {
        var box = new SceneObject(name, parent.Object).Rectangle;
        box.SizeDelta = new(width, height);
        if (color is { } known) Paint(box, known);
        return box;
    }

    static Rectangle Fill(Rectangle rectangle, float inset)
    {
        (rectangle.AnchorMin, rectangle.AnchorMax) = (Vector2.Zero, Vector2.One);
        (rectangle.OffsetMin, rectangle.OffsetMax) = (new(inset), new(-inset));
        return rectangle;
    }

    static void Paint(Rectangle rectangle, Color color) => rectangle.Object.Add<Image>().Color = color;

    static void Element(Rectangle rectangle, float width, float height)
    {
        var element = rectangle.Object.Add<LayoutElement>();
        (element.PreferredWidth, element.PreferredHeight) = (width, height);
    }

    static void Label(Rectangle parent, string text, float size = 44, bool wrap = false)
    {
        var label = Fill(Box(parent, 0, 0, null, "Label"), 0).Object.Add<TextLabel>();
        (label.Text, label.Size, label.Wrap, label.FaceColor) = (text, size, wrap, ink);
        if (wrap) label.Align = Align.TopLeft;
    }

    static Color Hex(int rgb) => new((rgb >> 16) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);
}
