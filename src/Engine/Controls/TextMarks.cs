/*
 * Marks the place of typing in a text label by laying two plain images over it, one for the caret
 * and one for the selection, both children of the label so that they move with it. Show is the
 * main path: it turns character indexes into edges, scrolls the label until the caret is in view,
 * places both images and reports the caret's area to InputFeed. Blink has to be called repeatedly
 * after that, and Remove ends the object's use.
 */
using System.Numerics;

namespace Zorvane.Engine;

/// <summary>The caret and the selection over the label of a text field that is being typed into. Keeps the caret in view.</summary>
sealed class TextMarks
{
    const float CaretWidth = 4, LineHeight = 1.2f, BlinkSeconds = 0.5f;

    readonly TextLabel label;
    readonly Image caret, selection;
    /// <summary>
    /// The label's unscrolled position. Shift is measured from it and Remove restores it.
    /// </summary>
    readonly Vector2 home;
    float shownSince;
    Area? told;

    public TextMarks(TextLabel label)
    {
        this.label = label;
        home = label.Rectangle.AnchoredPosition;
        if (label.Object.Parent is { } frame && frame.Get<RectMask>() is null) frame.Add<RectMask>();
        selection = Add("Selection", 0.25f);
        caret = Add("Caret", 1);
    }

    public void Remove()
    {
        caret.Object.Destroy();
        selection.Object.Destroy();
        if (label.Alive()) label.Rectangle.AnchoredPosition = home;
        InputFeed.TellTextInput(null);
    }

    public void Show(int start, int end, int at)
    {
        shownSince = Time.Real;
        caret.Enabled = true;
        var (x, from, to) = (EdgeOf(at), EdgeOf(start), EdgeOf(end));
        // Must come before the next line, which reads the new Shift to find the visible left edge.
        Scroll(x);
        var left = label.Rectangle.Local.X - Shift;
        Put(caret.Rectangle, Maths.Clamp(x - CaretWidth / 2, left, left + label.Rectangle.Size.X - CaretWidth), CaretWidth);
        Put(selection.Rectangle, Math.Min(from, to), Math.Abs(to - from));
        TellPlace();
    }

    /// <summary>
    /// Visible for the first half of each second since Show: on after 1.2 s, off after 0.7 s.
    /// </summary>
    public void Blink() => caret.Enabled = (Time.Real - shownSince) % (2 * BlinkSeconds) < BlinkSeconds;

    /// <summary>The character before which a caret comes nearest to this place.</summary>
    public int CharacterAt(float x)
    {
        var nearest = 0;
        // Runs up to the count itself, the place after the last character. On a tie the lower
        // index stays.
        for (var i = 1; i <= label.CharacterCount; i++)
            if (Math.Abs(EdgeOf(i) - x) < Math.Abs(EdgeOf(nearest) - x)) nearest = i;
        return nearest;
    }

    /// <summary>How far the label is scrolled, to the right.</summary>
    float Shift => label.Rectangle.AnchoredPosition.X - home.X;

    /// <summary>Where a caret before this character stands, in the label's own units.</summary>
    float EdgeOf(int index)
    {
        var count = label.CharacterCount;
        if (count == 0)
        {
            var local = label.Rectangle.Local;
            return local.X + local.Width * label.Align.Anchor().X;
        }
        var isEnd = index >= count;
        var corners = label.Characters[isEnd ? count - 1 : index].Corners;
        // The end borrows the last character's far edge, so reading direction and isEnd together
        // pick the side: left for a start read rightwards or an end read leftwards.
        return isEnd == label.ReadsLeftwards(isEnd ? count - 1 : index) ? corners.BottomLeft.X : corners.BottomRight.X;
    }

    Image Add(string name, float alpha)
    {
        var mark = new SceneObject(name, label.Object);
        mark.Rectangle.AnchorMin = mark.Rectangle.AnchorMax = label.Rectangle.Pivot;
        mark.Rectangle.Pivot = new(0, 0.5f);
        var image = mark.Add<Image>();
        image.TakesHits = false;
        image.Color = label.FaceColor with { A = alpha };
        return image;
    }

    void Put(Rectangle mark, float x, float width)
    {
        var (local, height) = (label.Rectangle.Local, label.Size * LineHeight);
        mark.AnchoredPosition = new(x, local.Y + height / 2 + (local.Height - height) * label.Align.Anchor().Y);
        mark.SizeDelta = new(width, height);
    }

    void Scroll(float x)
    {
        var local = label.Rectangle.Local;
        // Text that fits is not scrolled. Otherwise the shift changes as little as possible: with
        // Local.X 0, width 200, x 250 and no shift yet, the range is -250 to -50, giving -50.
        var shift = label.TextSize.X <= local.Width ? 0 : Maths.Clamp(Shift, local.X - x, local.X + local.Width - x);
        label.Rectangle.AnchoredPosition = home with { X = home.X + shift };
    }

    void TellPlace()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        caret.Rectangle.WorldCorners(corners);
        var (low, high) = (ToPixel(corners[0]), ToPixel(corners[2]));
        var place = new Area(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        // Skips repeated reports; the first always goes out, because told starts as null.
        if (place == told) return;
        told = place;
        InputFeed.TellTextInput(place);
    }

    static Vector3 ToPixel(Vector3 world) => Camera.Main is { } camera ? camera.ToScreen(world) : world;
}
