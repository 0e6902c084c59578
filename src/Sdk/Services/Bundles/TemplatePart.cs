namespace Zorvane.BundleObject;

/// <summary>
/// A part of a screen or widget that is described in a bundle and drawn in the game's own style. The role determines
/// its behaviour; the meaning of each role is defined by the feature that uses the template.
/// </summary>
public sealed class TemplatePart
{
    public enum PartKind
    {
        Column,
        Row,
        Card,
        Tray,
        Picture,
        Title,
        Text,
        Note,
        Badge,
        MainButton,
        QuietButton,
        CloseButton,
        Progress,
    }

    public enum TypeSize { Normal, Small, Medium, Large, Huge }

    public PartKind Kind { get; init; }
    public string Name { get; init; } = "";
    public string Role { get; init; } = "";
    public string Text { get; init; } = "";
    /// <summary>The key of one of the game's own texts, shown in the player's language.</summary>
    public string Term { get; init; } = "";
    public TypeSize Size { get; init; }
    /// <summary>The colour of the text or image. Transparent stands for the default colour.</summary>
    public Color Color { get; init; }
    public Sprite? Picture { get; init; }
    /// <summary>Whether the text is crossed out.</summary>
    public bool Crossed { get; init; }
    public float Width { get; init; }
    public float Height { get; init; }
    /// <summary>Whether the part takes up the remaining width of a row, or the full width of a column.</summary>
    public bool Grow { get; init; }
    /// <summary>The spacing between the child parts.</summary>
    public float Spacing { get; init; } = 24;
    /// <summary>The padding around the child parts.</summary>
    public int Around { get; init; }
    public TemplatePart[] Parts { get; init; } = [];

    float Points => Size switch
    {
        TypeSize.Small => Look.Small,
        TypeSize.Medium => Look.Medium,
        TypeSize.Large => Look.Large,
        TypeSize.Huge => Look.Huge,
        _ => Look.Normal,
    };

    /// <param name="applyRole">
    /// Adds a role's behaviour to an object, once all of the object's child parts have been built.
    /// </param>
    public SceneObject Build(Action<string, SceneObject> applyRole)
    {
        var root = Make();
        if (Name.Length > 0) root.Name = Name;
        if (Width > 0) root.Width(Width);
        if (Height > 0) root.Height(Height);
        if (Grow) root.Grow();
        if (Term.Length > 0) root.Term(Term);
        if (Color.A > 0) root.Tinted(Color);

        if (Crossed) root.With(Line());
        foreach (var part in Parts) root.With(part.Build(applyRole));
        if (Role.Length > 0) applyRole(Role, root);
        return root;
    }

    SceneObject Make() => Kind switch
    {
        PartKind.Column => Look.Column().AsColumn(Spacing, Around),
        PartKind.Row => Look.Row().AsRow(Spacing, Around),
        PartKind.Card => Look.Card().AsColumn(Spacing, Around),
        PartKind.Tray => Look.Tray().AsColumn(Spacing, Around),
        PartKind.Picture => Look.Art(
            Picture ?? throw new InvalidDataException($"The picture '{Name}' has no file name")),
        PartKind.Title => Look.Title(Text, Points),
        PartKind.Text => Look.Text(Text, Points),
        PartKind.Note => Look.Note(Text, Points),
        PartKind.Badge => Look.Badge(Text),
        PartKind.MainButton => HideEmptyLabel(Look.MainButton(Text)),
        PartKind.QuietButton => HideEmptyLabel(Look.QuietButton(Text)),
        PartKind.CloseButton => Look.CloseButton(),
        _ => Look.Progress(Text),
    };

    /// <summary>Hides the label of a button that has parts but no text, so that the parts can use its space.</summary>
    SceneObject HideEmptyLabel(SceneObject button)
    {
        if (Parts.Length > 0)
        {
            var hasText = Text.Length > 0 || Term.Length > 0;
            button.GetInChildren<TextLabel>()!.Object.SetActive(hasText);
        }
        return button;
    }

    static SceneObject Line()
    {
        var line = Look.Box("Line").Height(5).Pin(Align.Center).FillWidth(-6).Add(out Image image);
        image.Color = Look.Coral;
        image.TakesHits = false;
        return line;
    }
}
