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
    /// <summary>The position of the label when it is not scrolled.</summary>
    readonly Vector2 home;

    float shownSince;
    Area? reportedArea;

    public CaretAndSelection(TextLabel label)
    {
        this.label = label;
        home = label.Rectangle.AnchoredPosition;

        if (label.Object.Parent is { } frame && frame.Get<RectMask>() is null) frame.Add<RectMask>();
        caret = Add("Caret", alpha: 1);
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

        var minX = label.Rectangle.Local.X - ScrollOffset.X;
        var maxX = minX + label.Rectangle.Size.X - CaretWidth;
        place.X = Maths.Clamp(place.X - CaretWidth / 2, minX, maxX);
        Put(caret, place, CaretWidth);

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
        var indexes = Enumerable.Range(0, label.CharacterCount + 1);
        var line = indexes.Where(i => GetCaretPosition(i).Y == y).ToArray();
        return (line[0], line[^1]);
    }

    /// <summary>How far the label is scrolled.</summary>
    Vector2 ScrollOffset => label.Rectangle.AnchoredPosition - home;

    /// <summary>Returns the centre of the caret at an index of the text, in the label's own units.</summary>
    Vector2 GetCaretPosition(int index)
    {
        var area = label.Rectangle.Local;
        var anchor = label.Align.Anchor();
        var emptyLineX = area.X + area.Width * anchor.X;

        var count = label.CharacterCount;
        if (count == 0)
        {
            var height = label.Size * LineHeight;
            return new(emptyLineX, area.Y + height / 2 + (area.Height - height) * anchor.Y);
        }

        var isEnd = index >= count;
        var character = isEnd ? count - 1 : index;
        var corners = label.Characters[character].Corners;
        var y = (corners.BottomLeft.Y + corners.TopLeft.Y) / 2;
        if (isEnd && label.Text[^1] == '\n')
        {
            var height = corners.TopLeft.Y - corners.BottomLeft.Y;
            return new(emptyLineX, y - height);
        }

        // The caret stands in front of its character, but at the end of the text behind the last one.
        var isOnLeft = isEnd == label.ReadsLeftwards(character);
        return new(isOnLeft ? corners.BottomLeft.X : corners.BottomRight.X, y);
    }

    void Select(int start, int end)
    {
        var boxes = Enumerable.Range(start, end - start).Select(i => label.Characters[i].Corners);
        var lines = boxes.GroupBy(static box => box.BottomLeft.Y).ToArray();
        while (selection.Count < lines.Length) selection.Add(Add("Selection", alpha: 0.25f));

        for (var i = 0; i < selection.Count; i++)
        {
            var isNeeded = i < lines.Length;
            selection[i].Enabled = isNeeded;
            if (!isNeeded) continue;

            var line = lines[i];
            var left = line.Min(static box => box.BottomLeft.X);
            var right = line.Max(static box => box.BottomRight.X);
            var y = (line.Key + line.First().TopLeft.Y) / 2;
            Put(selection[i], new(left, y), right - left);
        }
    }

    Image Add(string name, float alpha)
    {
        var mark = new SceneObject(name, label.Object);
        mark.Rectangle.AnchorMin = label.Rectangle.Pivot;
        mark.Rectangle.AnchorMax = label.Rectangle.Pivot;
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

    /// <summary>Scrolls the label so that a caret at this place is visible.</summary>
    void Scroll(Vector2 place)
    {
        var area = label.Rectangle.Local;
        var textSize = label.TextSize;
        var offset = Vector2.Zero;
        if (textSize.X > area.Width)
        {
            var left = area.X - place.X;
            var right = area.X + area.Width - place.X;
            offset.X = Maths.Clamp(ScrollOffset.X, left, right);
        }
        if (textSize.Y > area.Height)
        {
            var halfLine = label.Size * LineHeight / 2;
            var bottom = area.Y + halfLine - place.Y;
            var top = area.Y + area.Height - halfLine - place.Y;
            offset.Y = Maths.Clamp(ScrollOffset.Y, bottom, top);
        }
        label.Rectangle.AnchoredPosition = home + offset;
    }

    void ReportCaretArea()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        caret.Rectangle.WorldCorners(corners);
        var bottomLeft = Screen.ToPixel(corners[0]);
        var topRight = Screen.ToPixel(corners[2]);
        var area = new Area(bottomLeft.X, bottomLeft.Y, topRight.X - bottomLeft.X, topRight.Y - bottomLeft.Y);
        if (area == reportedArea) return;

        reportedArea = area;
        InputFeed.RaiseTextInputChanged(area);
    }
}
