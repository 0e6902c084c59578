namespace Zorvane.BundleObject;

/// <summary>
/// A piece of a screen or widget as a bundle describes it. It looks as the game's own pieces do; what it does, its role says, whose meaning
/// the area of the template gives.
/// </summary>
public sealed class TemplatePart
{
    public enum PartKind { Column, Row, Card, Tray, Picture, Title, Text, Note, Badge, MainButton, QuietButton, CloseButton, Progress }
    public enum TypeSize { Normal, Small, Medium, Large, Huge }

    public PartKind Kind { get; init; }
    public string Name { get; init; } = "";
    public string Role { get; init; } = "";
    public string Text { get; init; } = "";
    /// <summary>Shows one of the game's own texts, in the player's language.</summary>
    public string Term { get; init; } = "";
    public TypeSize Size { get; init; }
    /// <summary>Of a text or picture; without one it has its own.</summary>
    public Color Color { get; init; }
    public Sprite? Picture { get; init; }
    /// <summary>A line goes through the text.</summary>
    public bool Crossed { get; init; }
    public float Width { get; init; }
    public float Height { get; init; }
    /// <summary>Takes the width that is left.</summary>
    public bool Grow { get; init; }
    /// <summary>Between the parts inside, and around all of them.</summary>
    public float Spacing { get; init; } = 24;
    /// <inheritdoc cref="Spacing"/>
    public int Around { get; init; }
    public TemplatePart[] Parts { get; init; } = [];

    /// <param name="giveRole">Makes an object do what its role says, after everything inside it is there.</param>
    public SceneObject Build(Action<string, SceneObject> giveRole)
    {
        var o = Make();
        if (Name.Length > 0) o.Name = Name;
        if (Width > 0) o.Width(Width);
        if (Height > 0) o.Height(Height);
        if (Grow) o.Grow();
        if (Term.Length > 0) o.Term(Term);
        if (Color.A > 0) o.Tinted(Color);
        if (Crossed) o.With(Line());
        foreach (var part in Parts) o.With(part.Build(giveRole));
        if (Role.Length > 0) giveRole(Role, o);
        return o;
    }

    SceneObject Make() => Kind switch
    {
        PartKind.Column => Look.Column().AsColumn(Spacing, Around),
        PartKind.Row => Look.Row().AsRow(Spacing, Around),
        PartKind.Card => Look.Card().AsColumn(Spacing, Around),
        PartKind.Tray => Look.Tray().AsColumn(Spacing, Around),
        PartKind.Picture => Look.Art(Picture ?? throw new InvalidDataException($"The picture '{Name}' names no file")),
        PartKind.Title => Look.Title(Text, Points),
        PartKind.Text => Look.Text(Text, Points),
        PartKind.Note => Look.Note(Text, Points),
        PartKind.Badge => Look.Badge(Text),
        PartKind.MainButton => WithParts(Look.MainButton(Text)),
        PartKind.QuietButton => WithParts(Look.QuietButton(Text)),
        PartKind.CloseButton => Look.CloseButton(),
        _ => Look.Progress(Text),
    };

    /// <summary>A button without words of its own leaves its middle to its parts.</summary>
    SceneObject WithParts(SceneObject button)
    {
        if (Parts.Length > 0) button.GetInChildren<TextLabel>()!.Object.SetActive(Text.Length + Term.Length > 0);
        return button;
    }

    static SceneObject Line()
    {
        var line = Look.Box("Line").Height(5).Pin(Align.Center).FillWidth(-6).Add(out Image image);
        (image.Color, image.TakesHits) = (Look.Coral, false);
        return line;
    }

    float Points => Size switch
    {
        TypeSize.Small => Look.Small,
        TypeSize.Medium => Look.Medium,
        TypeSize.Large => Look.Large,
        TypeSize.Huge => Look.Huge,
        _ => Look.Normal,
    };
}
