namespace Zorvane.Engine;

/// <summary>Applies a translation to an object in another way than as the text of its label.</summary>
public interface ILocalizedTarget
{
    void Apply(SceneObject on, string translation);
}

/// <summary>Keeps the label on the same object in the current language. Without a translation, the label keeps its text.</summary>
public sealed class Localized : Component
{
    string? term, secondaryTerm;
    ILocalizedTarget? target;
    int version = -1;

    /// <summary>Raised each time the translation has been applied.</summary>
    public readonly WiredEvent Applied = new();

    public string? Term { get => term; set => Write(ref term, value); }
    /// <summary>The term whose translation is the name of the font.</summary>
    public string? SecondaryTerm { get => secondaryTerm; set => Write(ref secondaryTerm, value); }
    /// <summary>Receives the translation instead of the label.</summary>
    public ILocalizedTarget? Target { get => target; set => Write(ref target, value); }

    /// <summary>Shows the translation of a term, or the given text if there is none. Without either, the label keeps its text.</summary>
    public void SetTermOrText(string? newTerm, string? fallbackText)
    {
        if (fallbackText is not null) Get<TextLabel>()!.Text = fallbackText;
        term = newTerm;
        Refresh();
    }

    /// <summary>Applies the translation again, with the current parameters.</summary>
    public void Refresh()
    {
        if (IsActiveAndEnabled) version = Localization.Version;
        var label = Get<TextLabel>();
        if (label is not null && Localization.Translate(SecondaryTerm) is { Length: > 0 } name && Resources.Load<Font>(name) is { } font)
            label.Font = font;
        if (Localization.Translate(Term, Get<TextParameters>()) is { Length: > 0 } translation)
        {
            if (target is not null) target.Apply(Object, translation);
            else if (label is not null) label.Text = translation;
        }
        Applied.Invoke();
    }

    protected internal override void OnEnabled()
    {
        if (version != Localization.Version) Refresh();
    }

    protected internal override void CopyFrom(Component source)
    {
        var other = (Localized)source;
        (term, secondaryTerm, target, version) = (other.term, other.secondaryTerm, other.target, other.version);
    }

    void Write<T>(ref T field, T value)
    {
        if (Replace(ref field, value)) Refresh();
    }
}
