namespace Zorvane.Engine;

/// <summary>The keyboard, to be asked at any time, also while somebody types into a field.</summary>
public static class Keys
{
    static ulong down, held, hidden;

    static Keys() => Statics.OnReset(static () => down = held = hidden = 0);

    /// <summary>The key went down in this frame; repeats of a held key do not count.</summary>
    public static bool Down(Key key) => (down & Bit(key)) != 0;

    public static bool Held(Key key) => (held & ~hidden & Bit(key)) != 0;

    internal static void BeginFrame() => down = 0;

    /// <summary>False for a repeat of a held key.</summary>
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

    internal static void ReleaseAll() => held = hidden = 0;

    /// <summary>Keeps a key that did its work already from everyone else until it is released.</summary>
    internal static void Hide(Key key)
    {
        down &= ~Bit(key);
        hidden |= Bit(key);
    }

    static ulong Bit(Key key) => key is Key.None ? 0 : 1UL << (int)key;
}
