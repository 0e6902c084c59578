namespace Zorvane.Engine;

/// <summary>Manages the keyboard focus.</summary>
public static class Focus
{
    static Selectable? current;

    static Focus() => Statics.OnReset(static () => current = null);

    public static Selectable? Current => current.Alive() ? current : null;

    /// <summary>Whether the player is editing a text field.</summary>
    public static bool Typing => Current is TextField { IsTyping: true };

    /// <summary>
    /// Moves the focus to a control. If it is a text field, the player can then type into it. Passing null or a
    /// disabled control clears the focus.
    /// </summary>
    public static void Set(Selectable? control)
    {
        var canTakeFocus = control is not null && control.IsActiveAndEnabled && control.IsInteractable();
        if (!canTakeFocus) control = null;

        var previous = current;
        current = control;
        if (previous != control) previous?.OnFocusLost();
        if (current == control) control?.OnFocusGained();   // the other control may have moved the focus again
    }

    internal static void ClearIfCurrent(Selectable control)
    {
        if (current == control) Set(null);
    }

    /// <summary>Handles a key. Returns true if the key has been consumed and nothing else may respond to it.</summary>
    internal static bool HandleKey(Key key)
    {
        if (Current is TextField { IsTyping: true } field) return field.HandleKey(key);
        return Dropdown.OpenDropdown is { } dropdown && dropdown.HandleKey(key);
    }

    internal static void HandleText(string text)
    {
        if (Current is TextField { IsTyping: true } field) field.Insert(text);
    }

    internal static void HandleComposition(string text)
    {
        if (Current is TextField { IsTyping: true } field) field.Compose(text);
    }
}
