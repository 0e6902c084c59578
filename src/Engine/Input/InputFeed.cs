using System.Numerics;
using System.Runtime.InteropServices;

namespace Zorvane.Engine;

/// <summary>
/// The single entry point for pointer, keyboard and text input. Events are queued and then dispatched at the start of
/// the next frame.
/// </summary>
public static class InputFeed
{
    enum Kind { Move, Leave, Press, Touch, Release, Wheel, KeyDown, KeyUp, Type, Compose, FocusLost }

    readonly record struct Entry(Kind Kind, Vector2 At = default, int Code = 0, string Text = "");

    static List<Entry> waiting = [];
    static List<Entry> taken = [];

    static InputFeed() => Statics.OnReset(static () =>
    {
        waiting.Clear();
        TextInputChanged = null;
    });

    /// <summary>
    /// Raised with the caret's area in viewport pixels when typing starts or the caret moves, and with null when typing
    /// ends.
    /// </summary>
    public static event Action<Area?>? TextInputChanged;

    public static void Move(Vector2 pixel) => waiting.Add(new(Kind.Move, pixel));
    /// <summary>Reports that the pointer has left the window.</summary>
    public static void Leave() => waiting.Add(new(Kind.Leave));
    public static void Press(PointerButton b = 0) => waiting.Add(new(Kind.Press, Code: (int)b));
    /// <summary>Reports a touch, which counts as a press of the left button.</summary>
    public static void Touch() => waiting.Add(new(Kind.Touch));
    public static void Release(PointerButton b = 0) => waiting.Add(new(Kind.Release, Code: (int)b));
    public static void Wheel(Vector2 delta) => waiting.Add(new(Kind.Wheel, delta));

    /// <summary>
    /// Reports a key press or release. Repeats of a held key may be reported as further presses. They act on text
    /// fields and dropdowns, but do not count as new presses. Repeats of Return and Escape are ignored.
    /// </summary>
    public static void Key(Key key, bool down) => waiting.Add(new(down ? Kind.KeyDown : Kind.KeyUp, Code: (int)key));

    public static void Type(string text) => waiting.Add(new(Kind.Type, Text: text));

    /// <summary>
    /// Reports text that is still being composed in an input method. The final text is reported with
    /// <see cref="Type"/>.
    /// </summary>
    public static void Compose(string text) => waiting.Add(new(Kind.Compose, Text: text));

    public static void FocusLost() => waiting.Add(new(Kind.FocusLost));

    /// <summary>Dispatches all queued events. Events enqueued by their handlers wait for the next frame.</summary>
    public static void Dispatch()
    {
        (taken, waiting) = (waiting, taken);
        waiting.Clear();

        Pointer.BeginFrame();
        Keys.BeginFrame();
        foreach (var entry in CollectionsMarshal.AsSpan(taken)) Take(entry);

        PointerRouter.EndDispatch();
        Selectable.RefreshAfterHierarchyChange();
    }

    internal static void RaiseTextInputChanged(Area? caret) => Log.GuardEach(TextInputChanged, caret);

    static void Take(in Entry entry)
    {
        switch (entry.Kind)
        {
            case Kind.Move: PointerRouter.Move(entry.At); break;
            case Kind.Leave: PointerRouter.Leave(); break;
            case Kind.Press: PointerRouter.Press((PointerButton)entry.Code, isTouch: false); break;
            case Kind.Touch: PointerRouter.Press(PointerButton.Left, isTouch: true); break;
            case Kind.Release: PointerRouter.Release((PointerButton)entry.Code); break;
            case Kind.Wheel: PointerRouter.Wheel(entry.At); break;
            case Kind.KeyDown: Press((Key)entry.Code); break;
            case Kind.KeyUp: Keys.Release((Key)entry.Code); break;
            case Kind.Type: Focus.HandleText(entry.Text); break;
            case Kind.Compose: Focus.HandleComposition(entry.Text); break;
            case Kind.FocusLost:
                PointerRouter.Cancel();
                Keys.ReleaseAll();
                break;
        }
    }

    static void Press(Key key)
    {
        var isRepeat = !Keys.Press(key);
        if (isRepeat && key is Engine.Key.Return or Engine.Key.Escape) return;
        if (Focus.HandleKey(key)) Keys.Hide(key);
    }
}
