using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Shows the caret and the selection while a text field is being edited, and scrolls the field's label to keep the
/// caret visible.
/// </summary>
sealed class CaretAndSelection
{
    const float CaretWidth = 4;
    const float LineHeight = 1.2f;
    const float BlinkSeconds = 0.5f;

    readonly TextLabel label;
    readonly Image caret;
    /// <summary>The images that mark the selected text, one for each line. Those not needed are disabled.</summary>
    readonly List<Image> selection = [];
    readonly Vector2 home;
    float shownSince;
    Area? reportedArea;

    public CaretAndSelection(TextLabel label)
    {
        this.label = label;
        home = label.Rectangle.AnchoredPosition;
        if (label.Object.Parent is { } frame && frame.Get<RectMask>() is null) frame.Add<RectMask>();
        caret = Add("Caret", 1);
    }

    public void Remove()
    {
        caret.Object.Destroy();
        foreach (var line in selection) line.Object.Destroy();
        if (label.Alive()) label.Rectangle.AnchoredPosition = home;
        InputFeed.RaiseTextInputChanged(null);
    }

    public void Show(int start, int end, int at)
    {
        shownSince = Time.Real;
        caret.Enabled = true;
        var place = GetCaretPosition(at);
        Scroll(place);
        var left = label.Rectangle.Local.X - ScrollOffset.X;
        Put(caret, place with { X = Maths.Clamp(place.X - CaretWidth / 2, left, left + label.Rectangle.Size.X - CaretWidth) }, CaretWidth);
        Select(start, end);
        ReportCaretArea();
    }

    public void Blink() => caret.Enabled = (Time.Real - shownSince) % (2 * BlinkSeconds) < BlinkSeconds;

    /// <summary>
    /// Finds the line nearest to a point in the label's own units, and returns the nearest caret position on it.
    /// </summary>
    public int CaretIndexAt(Vector2 at) => Enumerable.Range(0, label.CharacterCount + 1).MinBy(i =>
    {
        var distance = Vector2.Abs(GetCaretPosition(i) - at);
        return (distance.Y, distance.X);
    });

    /// <summary>
    /// Returns the nearest caret position a number of lines further down, or further up if the number is negative.
    /// </summary>
    public int CaretIndexBelow(int from, int lines) =>
        CaretIndexAt(GetCaretPosition(from) - new Vector2(0, lines * label.Size * LineHeight));

    /// <summary>Returns the first and last caret positions on the line that contains the given one.</summary>
    public (int Start, int End) LineAround(int at)
    {
        var y = GetCaretPosition(at).Y;
        var line = Enumerable.Range(0, label.CharacterCount + 1).Where(i => GetCaretPosition(i).Y == y).ToArray();
        return (line[0], line[^1]);
    }

    /// <summary>How far the label is scrolled.</summary>
    Vector2 ScrollOffset => label.Rectangle.AnchoredPosition - home;

    /// <summary>Returns the centre of the caret at an index of the text, in the label's own units.</summary>
    Vector2 GetCaretPosition(int index)
    {
        var count = label.CharacterCount;
        var local = label.Rectangle.Local;
        var anchor = label.Align.Anchor();
        var lineStart = local.X + local.Width * anchor.X;
        if (count == 0)
        {
            var height = label.Size * LineHeight;
            return new(lineStart, local.Y + height / 2 + (local.Height - height) * anchor.Y);
        }
        var isEnd = index >= count;
        var corners = label.Characters[isEnd ? count - 1 : index].Corners;
        var y = (corners.BottomLeft.Y + corners.TopLeft.Y) / 2;
        if (isEnd && label.Text[^1] == '\n') return new(lineStart, y - (corners.TopLeft.Y - corners.BottomLeft.Y));
        return new(isEnd == label.ReadsLeftwards(isEnd ? count - 1 : index) ? corners.BottomLeft.X : corners.BottomRight.X, y);
    }

    void Select(int start, int end)
    {
        var boxes = Enumerable.Range(start, end - start).Select(i => label.Characters[i].Corners);
        var lines = boxes.GroupBy(static box => box.BottomLeft.Y).ToArray();
        while (selection.Count < lines.Length) selection.Add(Add("Selection", 0.25f));
        for (var i = 0; i < selection.Count; i++)
        {
            selection[i].Enabled = i < lines.Length;
            if (i >= lines.Length) continue;
            var from = lines[i].Min(static box => box.BottomLeft.X);
            var to = lines[i].Max(static box => box.BottomRight.X);
            Put(selection[i], new(from, (lines[i].Key + lines[i].First().TopLeft.Y) / 2), to - from);
        }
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

    void Put(Image mark, Vector2 at, float width)
    {
        mark.Rectangle.AnchoredPosition = at;
        mark.Rectangle.SizeDelta = new(width, label.Size * LineHeight);
    }

    void Scroll(Vector2 caret)
    {
        var local = label.Rectangle.Local;
        var text = label.TextSize;
        var half = label.Size * LineHeight / 2;
        label.Rectangle.AnchoredPosition = home + new Vector2(
            text.X <= local.Width ? 0 : Maths.Clamp(ScrollOffset.X, local.X - caret.X, local.X + local.Width - caret.X),
            text.Y <= local.Height ? 0 : Maths.Clamp(ScrollOffset.Y, local.Y + half - caret.Y, local.Y + local.Height - half - caret.Y));
    }

    void ReportCaretArea()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        caret.Rectangle.WorldCorners(corners);
        var low = ToPixel(corners[0]);
        var high = ToPixel(corners[2]);
        var place = new Area(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        if (place == reportedArea) return;
        reportedArea = place;
        InputFeed.RaiseTextInputChanged(place);
    }

    static Vector3 ToPixel(Vector3 world) => Camera.Main is { } camera ? camera.ToScreen(world) : world;
}
