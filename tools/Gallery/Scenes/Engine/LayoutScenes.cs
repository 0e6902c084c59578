/*
 * Builds three pages that try out the layout system: anchored and turned rectangles, rows and
 * columns with cards, and a grid kept square. The demo methods return the root of a tree made
 * mostly of Flat boxes, which are tinted images without a picture. They share one script, which
 * takes a picture, changes the screen size and repeats that, so a layout has to hold at three
 * aspect ratios.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Anchored rectangles and layout groups.</summary>
static class LayoutScenes
{
    const string ThreeShapes = """
        picture phone; size 720 960; wait 0.1; picture tablet; size 540 1200; wait 0.1; picture tall
        """;

    [Demo("layout/anchors", Script = ThreeShapes)]
    static SceneObject Anchors()
    {
        var turned = Flat(Gold).Size(260, 260).Pin(Align.Center).With(Flat(Coral).Fill(60));
        turned.Rectangle.RotationZ = 30;
        turned.Rectangle.LocalScale = new(1.2f, 0.8f, 1);

        var middle = Flat(Hollow).With(Flat(Leaf).Height(60).Pin(Align.Top, 0, 50).FillWidth(48), turned);
        // With these anchors the box follows its parent: in one of 1000 by 800 they span 800 by
        // 400, from 10% to 90% across and from 25% to 75% up.
        middle.Rectangle.AnchorMin = new(0.1f, 0.25f);
        middle.Rectangle.AnchorMax = new(0.9f, 0.75f);

        return Flat(Paper).Fill(48).With(
            Corner(Align.BottomLeft),
            Corner(Align.TopLeft),
            Corner(Align.TopRight),
            Corner(Align.BottomRight),
            middle);

        static SceneObject Corner(Align corner)
        {
            var name = Text($"{corner}", Small).Pin(Align.Center);
            return Flat(LeafTint).Size(240, 160).Pin(corner).With(Flat(Paper).Fill(24), name);
        }
    }

    [Demo("layout/lists", Script = ThreeShapes)]
    static SceneObject Lists()
    {
        // The cards differ only in their grow weight, which is also their text, so a picture shows
        // how the free width is shared out.
        var weighted = Enumerable.Range(1, 3).Select(static weight =>
            Flat(LeafTint).Height(120).Grow(weight).With(Text($"{weight}").Pin(Align.Center)));
        // The sides are 60, 100, 140 and 180, so the row has to align children of unequal height.
        var squares = Enumerable.Range(1, 4).Select(static size => Flat(Hollow).Size(20 + 40 * size, 20 + 40 * size));
        var paragraph = Paragraph(
            "A text that is too long for one line takes as many as it needs, "
            + "and the card around it becomes as high as the text.");

        return Box("Lists").Fill(48).AsColumn(stretch: true).With(
            Flat(Paper).AsRow(around: 24).With([.. weighted]),
            Flat(Paper).AsRow(around: 24).With([.. squares]),
            Flat(Paper).AsColumn(spacing: 12, around: 48, stretch: true).With(Title("A title"), paragraph),
            Flat(Hollow).GrowHeight().With(Text("the rest").Pin(Align.Center)));
    }

    [Demo("layout/grid", Script = ThreeShapes)]
    static SceneObject Grid()
    {
        // With five cells to a row, 18 leave three for the last one, which shows how an unfinished
        // row is placed.
        var cells = Enumerable.Range(1, 18).Select(static i =>
            Flat(i % 3 == 1 ? Gold : LeafTint).With(Text($"{i}").Pin(Align.Center)));
        var grid = Flat(Hollow).Fill(24).AsGrid(5, 150, 150, spacing: 12, around: 24).With([.. cells]);

        var square = Flat(Paper).Add(out AspectFitter shape).With(grid);
        shape.Ratio = 1;
        return Box("Grid").Fill(48).With(square);
    }

    static SceneObject Flat(Color color) => Box().Add(out Image _).Tinted(color);
}
