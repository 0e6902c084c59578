/*
 * Builds simple screens directly from engine objects, without the styled elements of Look. Build
 * creates the background, and the two extension methods place objects and centered text on it.
 */
using System.Numerics;
using Zorvane.Engine;

namespace Zorvane.Scripts.Screens;

/// <summary>A sheet of paper that fills the window, and what can be written on it.</summary>
static class PlainScreen
{
    public static readonly Color Ink = new(0.137f, 0.267f, 0.235f);
    static readonly Color paper = new(0.973f, 0.949f, 0.898f);

    public static SceneObject Build(string name)
    {
        var screen = new SceneObject(name);
        // Anchors at opposite corners with no extra size make the sheet follow its parent's size.
        screen.Rectangle.AnchorMin = Vector2.Zero;
        screen.Rectangle.AnchorMax = Vector2.One;
        screen.Rectangle.SizeDelta = Vector2.Zero;
        screen.Add<Image>().Color = paper;
        return screen;
    }

    public static SceneObject AddChild(this SceneObject parent, string name, Vector2 at, Vector2 size)
    {
        var child = new SceneObject(name, parent);
        child.Rectangle.AnchoredPosition = at;
        child.Rectangle.SizeDelta = size;
        return child;
    }

    public static void AddText(this SceneObject parent, string name, string text, float size, Vector2 at, Color color)
    {
        // The box is 1000 wide and 1.4 times as high as the font size, so text of size 50 gets a
        // box 70 high.
        var label = parent.AddChild(name, at, new(1000, size * 1.4f)).Add<TextLabel>();
        label.Text = text;
        label.Font = Resources.Load<Font>("OpenSans-ExtraBold");
        label.Size = size;
        label.Align = Align.Center;
        label.FaceColor = color;
    }
}
