namespace Zorvane.Engine;

/// <summary>
/// The state of the keyboard, including keys that the player types into a text field. Escape and Return do not count as
/// pressed if a text field or dropdown has consumed them.
/// </summary>
public static class Keys
{
    // Each key is one bit.
    static ulong down;
    static ulong held;
    static ulong hidden;

    static Keys() => Statics.OnReset(static () =>
    {
        down = 0;
        ReleaseAll();
    });

    /// <summary>Returns whether the key was pressed in this frame. Repeats of a held key do not count.</summary>
    public static bool Down(Key key) => (down & Bit(key)) != 0;

    public static bool Held(Key key) => (held & ~hidden & Bit(key)) != 0;

    internal static void BeginFrame() => down = 0;

    /// <summary>Records a key press. Returns false if it is only a repeat of a held key.</summary>
    internal static bool Press(Key key)
    {
        if ((held & Bit(key)) != 0) return false;

        down |= Bit(key);
        held |= Bit(key);
        return true;
    }

    internal static void Release(Key key)
    {
        held &= ~Bit(key);
        hidden &= ~Bit(key);
    }

    internal static void ReleaseAll()
    {
        held = 0;
        hidden = 0;
    }

    /// <summary>Marks a key as handled, which hides it from everything else until it is released.</summary>
    internal static void Hide(Key key)
    {
        down &= ~Bit(key);
        hidden |= Bit(key);
    }

    static ulong Bit(Key key) => key is Key.None ? 0 : 1UL << (int)key;
}
