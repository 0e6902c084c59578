namespace Zorvane.Engine;

/// <summary>The one control that the keyboard belongs to, if any.</summary>
public static class Focus
{
    static Selectable? current;

    static Focus() => Statics.OnReset(static () => current = null);

    public static Selectable? Current => current.Alive() ? current : null;

    /// <summary>Somebody types into a field.</summary>
    public static bool Typing => Current is TextField { IsTyping: true };

    /// <summary>
    /// Gives the focus to a control; a text field starts typing. Null, or a control that cannot be used, leaves nobody with it.
    /// </summary>
    public static void Set(Selectable? control)
    {
        if (control is not null && !(control.IsActiveAndEnabled && control.IsInteractable())) control = null;
        var was = current;
        current = control;
        if (was != control) was?.OnFocusLost();
        if (current == control) control?.OnFocusGained();
    }

    internal static void Leave(Selectable control)
    {
        if (current == control) Set(null);
    }

    /// <summary>True when the key did something that nobody else may answer too.</summary>
    internal static bool TakeKey(Key key)
    {
        if (Current is TextField { IsTyping: true } field) return field.TakeKey(key);
        return Dropdown.Shown is { } dropdown && dropdown.TakeKey(key);
    }

    internal static void TakeText(string text)
    {
        if (Current is TextField { IsTyping: true } field) field.Insert(text);
    }

    internal static void TakeComposition(string text)
    {
        if (Current is TextField { IsTyping: true } field) field.Compose(text);
    }
}
