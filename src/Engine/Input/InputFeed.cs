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

    static List<Entry> queued = [];
    static List<Entry> dispatched = [];

    static InputFeed() => Statics.OnReset(static () =>
    {
        queued.Clear();
        TextInputChanged = null;
    });

    /// <summary>
    /// Raised with the caret's area in viewport pixels when typing starts or the caret moves, and with null when typing
    /// ends.
    /// </summary>
    public static event Action<Area?>? TextInputChanged;

    /// <summary>Reports the pointer's position in viewport pixels, measured from the lower left corner.</summary>
    public static void Move(Vector2 pixel) => queued.Add(new(static e => PointerRouter.Move(e.Vector), Vector: pixel));

    /// <summary>Reports that the pointer has left the window.</summary>
    public static void Leave() => queued.Add(new(static _ => PointerRouter.Leave()));

    public static void Press(PointerButton button = PointerButton.Left) =>
        queued.Add(new(static e => PointerRouter.Press(e.Button, isTouch: false), Button: button));

    /// <summary>Reports a touch, which counts as a press of the left button.</summary>
    public static void Touch() => queued.Add(new(static _ => PointerRouter.Press(PointerButton.Left, isTouch: true)));

    public static void Release(PointerButton button = PointerButton.Left) =>
        queued.Add(new(static e => PointerRouter.Release(e.Button), Button: button));

    /// <summary>Reports how many notches the mouse wheel has turned. Positive values mean right and up.</summary>
    public static void Wheel(Vector2 delta) =>
        queued.Add(new(static e => PointerRouter.Wheel(e.Vector), Vector: delta));

    /// <summary>
    /// Reports a key press or release. Repeats of a held key may be reported as further presses. They act on text
    /// fields and dropdowns, but do not count as new presses. Repeats of Return and Escape are ignored.
    /// </summary>
    public static void Key(Key key, bool down) =>
        queued.Add(new(down ? static e => PressKey(e.Key) : static e => Keys.Release(e.Key), Key: key));

    /// <summary>Reports typed text, which is inserted into the text field that has the focus.</summary>
    public static void Type(string text) => queued.Add(new(static e => Focus.HandleText(e.Text), Text: text));

    /// <summary>
    /// Reports text that is still being composed in an input method. The final text is reported with
    /// <see cref="Type"/>.
    /// </summary>
    public static void Compose(string text) =>
        queued.Add(new(static e => Focus.HandleComposition(e.Text), Text: text));

    /// <summary>
    /// Reports that the window has lost the focus. This cancels the current press and releases all keys.
    /// </summary>
    public static void FocusLost() => queued.Add(new(static _ =>
    {
        PointerRouter.Cancel();
        Keys.ReleaseAll();
    }));

    /// <summary>Dispatches all queued events. Events enqueued by their handlers wait for the next frame.</summary>
    public static void Dispatch()
    {
        (dispatched, queued) = (queued, dispatched);
        queued.Clear();

        Pointer.BeginFrame();
        Keys.BeginFrame();
        foreach (var entry in CollectionsMarshal.AsSpan(dispatched)) entry.Handle(entry);

        PointerRouter.EndDispatch();
        Selectable.RefreshAfterHierarchyChange();
    }

    internal static void RaiseTextInputChanged(Area? caret) => Log.GuardEach(TextInputChanged, caret);

    static void PressKey(Key key)
    {
        // A press of Return or Escape ends the input in one text field or dropdown, however long the key is held.
        var isRepeat = !Keys.Press(key);
        var endsInput = key is Engine.Key.Return or Engine.Key.Escape;
        if (isRepeat && endsInput) return;

        var isHandled = Focus.HandleKey(key);
        if (isHandled) Keys.Hide(key);
    }
}
