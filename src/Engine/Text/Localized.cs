namespace Zorvane.Engine;

/// <summary>Applies a translation to an object in some way other than setting its label's text.</summary>
public interface ILocalizedTarget
{
    void Apply(SceneObject on, string translation);
}

/// <summary>
/// Keeps the label on the same object translated into the current language. If there is no translation, the label's
/// text is left unchanged.
/// </summary>
public sealed class Localized : Component
{
    string? term;
    string? secondaryTerm;
    ILocalizedTarget? target;
    /// <summary>The value of <see cref="Localization.Version"/> at the last refresh.</summary>
    int refreshedVersion = -1;

    /// <summary>Raised after every refresh, even if there was no translation to apply.</summary>
    public readonly WiredEvent Applied = new();

    public string? Term { get => term; set => Write(ref term, value); }
    /// <summary>The term whose translation is the name of the font to use.</summary>
    public string? SecondaryTerm { get => secondaryTerm; set => Write(ref secondaryTerm, value); }
    /// <summary>If set, receives the translation instead of the label.</summary>
    public ILocalizedTarget? Target { get => target; set => Write(ref target, value); }

    /// <summary>
    /// Shows the translation of a term, or the fallback text if there is none, which requires a label. If both are
    /// missing, the label's text is left unchanged.
    /// </summary>
    public void SetTermOrText(string? newTerm, string? fallbackText)
    {
        if (fallbackText is not null) Get<TextLabel>()!.Text = fallbackText;
        term = newTerm;
        Refresh();
    }

    /// <summary>Applies the translation again, with the current parameters.</summary>
    public void Refresh()
    {
        refreshedVersion = Localization.Version;
        var label = Get<TextLabel>();
        if (label is not null) ApplyFont(label);

        if (Localization.Translate(Term, Get<TextParameters>()) is { Length: > 0 } translation)
        {
            if (target is not null) target.Apply(Object, translation);
            else if (label is not null) label.Text = translation;
        }

        Applied.Invoke();
    }

    protected internal override void OnEnabled()
    {
        if (refreshedVersion != Localization.Version) Refresh();
    }

    protected internal override void CopyFrom(Component source)
    {
        var other = (Localized)source;
        term = other.term;
        secondaryTerm = other.secondaryTerm;
        target = other.target;
        refreshedVersion = other.refreshedVersion;   // the copied label shows the same translation
    }

    /// <summary>Applies the font that the secondary term specifies, if there is one.</summary>
    void ApplyFont(TextLabel label)
    {
        if (Localization.Translate(SecondaryTerm) is not { Length: > 0 } fontName) return;
        if (Resources.Load<Font>(fontName) is { } font) label.Font = font;
    }

    void Write<T>(ref T field, T value)
    {
        if (Replace(ref field, value)) Refresh();
    }
}
