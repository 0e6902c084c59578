namespace Zorvane.Scripts;

public static partial class Look
{
    // The standard font sizes. Use others only if necessary.
    public const float Huge = 128;
    public const float Large = 56;
    public const float Medium = 44;
    /// <summary>For whole sentences.</summary>
    public const float Body = 40;
    public const float Normal = 34;
    public const float Small = 28;

    static readonly Lazy<Font> bold = new(static () =>
    {
        using var file = typeof(Look).Assembly.GetManifestResourceStream("Resources/Fonts/OpenSans-ExtraBold.ttf")!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return Font.FromBytes(bytes);
    });

    /// <summary>The font for numbers, titles and buttons. Most other text uses the default font.</summary>
    public static Font Bold => bold.Value;

    /// <summary>
    /// A line of bold text, such as a name or a number. All digits have the same width, so that a changing number does
    /// not jump.
    /// </summary>
    public static SceneObject Title(string text, float size = Large) => Label("Title", text, size, Ink, Bold);

    /// <summary>A line of text.</summary>
    public static SceneObject Text(string text, float size = Normal) => Label("Text", text, size, Ink);

    /// <summary>A less important line, such as a caption or an explanation.</summary>
    public static SceneObject Note(string text, float size = Small) => Label("Note", text, size, QuietInk);

    /// <summary>Text that wraps. It needs a fixed width, either its own or that of its column.</summary>
    public static SceneObject Paragraph(string text, float size = Body) =>
        Label("Text", text, size, QuietInk).Wrapped();

    /// <summary>Makes a title or a line wrap like a paragraph.</summary>
    public static SceneObject Wrapped(this SceneObject o)
    {
        DisableSizeFitter(o, Axis.Horizontal);
        o.Get<TextLabel>()!.Wrap = true;
        return o.Aligned(Align.Top);
    }

    /// <summary>
    /// Makes a line of text shrink to fit the available width. It wraps if it would become too small.
    /// </summary>
    public static SceneObject Fitted(this SceneObject o)
    {
        o.Add(out FittedText fitted);
        fitted.Size = o.Get<TextLabel>()!.Size;
        return o;
    }

    /// <summary>
    /// Translates the first text on the object or its descendants. Without a translation, the original text remains.
    /// </summary>
    public static SceneObject Term(this SceneObject o, string term)
    {
        Part<TextLabel>(o).Object.Add<Localized>().Term = term;
        return o;
    }

    /// <summary>Sets the colour of a text or an image.</summary>
    public static SceneObject Tinted(this SceneObject o, Color color)
    {
        if (o.Get<TextLabel>() is { } label) label.FaceColor = color;
        else if (o.Get<Graphic>() is { } graphic) graphic.Color = color;
        return o;
    }

    /// <summary>Sets the alignment of a text in its rectangle.</summary>
    public static SceneObject Aligned(this SceneObject o, Align align)
    {
        o.Get<TextLabel>()!.Align = align;
        return o;
    }

    static SceneObject Label(string name, string text, float size, Color color, Font? font = null)
    {
        var o = new SceneObject(name);
        var label = o.Add<TextLabel>();
        label.Text = text;
        label.Size = size;
        label.FaceColor = color;
        label.Font = font;
        label.Align = Align.Left;

        var fitter = o.Add<SizeFitter>();
        fitter.Height = true;
        fitter.Width = true;
        return o;
    }
}
