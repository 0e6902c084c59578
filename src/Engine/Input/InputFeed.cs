using System.Numerics;
using System.Runtime.InteropServices;

namespace Zorvane.Engine;

/// <summary>
/// The single entry point for pointer, keyboard and text input. Events are queued and then dispatched at the start of
/// the next frame.
/// </summary>
public static class InputFeed
{
    /// <summary>
    /// A queued event: the method that handles it, and its data. The method must be a static lambda, because queueing
    /// an event must not allocate memory.
    /// </summary>
    readonly record struct Entry(
        Action<Entry> Handle,
        Vector2 Vector = default,
        PointerButton Button = default,
        Key Key = default,
        string Text = "");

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

    public static void Move(Vector2 pixel) => waiting.Add(new(static e => PointerRouter.Move(e.Vector), Vector: pixel));

    /// <summary>Reports that the pointer has left the window.</summary>
    public static void Leave() => waiting.Add(new(static _ => PointerRouter.Leave()));

    public static void Press(PointerButton button = PointerButton.Left) =>
        waiting.Add(new(static e => PointerRouter.Press(e.Button, isTouch: false), Button: button));

    /// <summary>Reports a touch, which counts as a press of the left button.</summary>
    public static void Touch() => waiting.Add(new(static _ => PointerRouter.Press(PointerButton.Left, isTouch: true)));

    public static void Release(PointerButton button = PointerButton.Left) =>
        waiting.Add(new(static e => PointerRouter.Release(e.Button), Button: button));

    public static void Wheel(Vector2 delta) => waiting.Add(new(static e => PointerRouter.Wheel(e.Vector), Vector: delta));

    /// <summary>
    /// Reports a key press or release. Repeats of a held key may be reported as further presses. They act on text
    /// fields and dropdowns, but do not count as new presses. Repeats of Return and Escape are ignored.
    /// </summary>
    public static void Key(Key key, bool down) =>
        waiting.Add(new(down ? static e => Press(e.Key) : static e => Keys.Release(e.Key), Key: key));

    public static void Type(string text) => waiting.Add(new(static e => Focus.HandleText(e.Text), Text: text));

    /// <summary>
    /// Reports text that is still being composed in an input method. The final text is reported with
    /// <see cref="Type"/>.
    /// </summary>
    public static void Compose(string text) =>
        waiting.Add(new(static e => Focus.HandleComposition(e.Text), Text: text));

    public static void FocusLost() => waiting.Add(new(static _ =>
    {
        PointerRouter.Cancel();
        Keys.ReleaseAll();
    }));

    /// <summary>Dispatches all queued events. Events enqueued by their handlers wait for the next frame.</summary>
    public static void Dispatch()
    {
        (taken, waiting) = (waiting, taken);
        waiting.Clear();

        Pointer.BeginFrame();
        Keys.BeginFrame();
        foreach (var entry in CollectionsMarshal.AsSpan(taken)) entry.Handle(entry);

        PointerRouter.EndDispatch();
        Selectable.RefreshAfterHierarchyChange();
    }

    internal static void RaiseTextInputChanged(Area? caret) => Log.GuardEach(TextInputChanged, caret);

    static void Press(Key key)
    {
        var isRepeat = !Keys.Press(key);
        if (isRepeat && key is Engine.Key.Return or Engine.Key.Escape) return;
        if (Focus.HandleKey(key)) Keys.Hide(key);
    }
}
