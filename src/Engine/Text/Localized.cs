namespace Zorvane.Engine;

/// <summary>Keeps the label on the same object in the current language. Where there is no translation, the label stays as it is.</summary>
public sealed class Localized : Component
{
    string? term;
    int version = -1;

    /// <summary>Raised each time the translation has been applied.</summary>
    public readonly WiredEvent Applied = new();

    public string? Term
    {
        get => term;
        set
        {
            if (Replace(ref term, value)) Refresh();
        }
    }

    /// <summary>Says what a term says, or other words where there is no translation. Without either the label stays as it is.</summary>
    public void Say(string? newTerm, string? otherwise)
    {
        if (otherwise is not null) Get<TextLabel>()!.Text = otherwise;
        term = newTerm;
        Refresh();
    }

    /// <summary>Applies the translation again, with the parameters as they are now.</summary>
    public void Refresh()
    {
        if (IsActiveAndEnabled) version = Localization.Version;
        if (Get<TextLabel>() is { } label && Localization.Translate(Term, Get<TextParameters>()) is { Length: > 0 } translation)
            label.Text = translation;
        Applied.Invoke();
    }

    protected internal override void OnEnabled()
    {
        if (version != Localization.Version) Refresh();
    }

    protected internal override void CopyFrom(Component source)
    {
        var other = (Localized)source;
        (term, version) = (other.term, other.version);
    }
}
