using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// A field for entering text. Editing starts when the field is pressed or gets the focus. It ends when the field loses
/// the focus, or when the player presses Escape or, in a single-line field, Return.
/// </summary>
public class TextField : Selectable, IDrag
{
    const char PasswordDot = '•';

    readonly EditedText edited = new();

    string composition = "";
    CaretAndSelection? marks;
    bool isWholeSelected;

    /// <summary>Raised when the text has changed, except by <see cref="SetSilently"/>.</summary>
    public readonly WiredEvent<string> Changed = new();
    /// <summary>Raised when Return is pressed in a single-line field, before <see cref="EndEdit"/>.</summary>
    public readonly WiredEvent<string> Submitted = new();
    /// <summary>Raised when editing ends.</summary>
    public readonly WiredEvent<string> EndEdit = new();

    /// <summary>The label that shows the text. Once editing has started, it is clipped to its parent.</summary>
    public TextLabel? Label;

    /// <summary>The placeholder, shown while the field is empty.</summary>
    public TextLabel? Hint;

    public ContentKind Kind
    {
        get;
        set
        {
            if (Replace(ref field, value)) Show();
        }
    }

    public string Text
    {
        get => edited.Text;
        set
        {
            if (edited.Text == value) return;

            SetSilently(value);
            Changed.Invoke(value);
        }
    }

    public bool IsTyping => marks is not null;

    public void SetSilently(string text)
    {
        edited.Set(text);
        Show();
    }

    /// <summary>
    /// Moves the caret to the pointer. If this press starts editing a single-line field, the whole text is selected
    /// instead, so that typing replaces it.
    /// </summary>
    public override void OnPointerDown(PointerEvent e)
    {
        isWholeSelected = !IsTyping && Kind is not ContentKind.Lines;
        base.OnPointerDown(e);
        if (!isWholeSelected && IsTyping && Accepts(e)) PutCaret(e.Position, e, selecting: false);
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!IsTyping || !Accepts(e)) return;

        if (isWholeSelected) PutCaret(e.PressPosition, e, selecting: false);
        isWholeSelected = false;
        PutCaret(e.Position, e, selecting: true);
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Show();
    }

    protected internal override void OnFrame() => marks?.Blink();

    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        var from = (TextField)source;
        edited.Set(from.Text);
        Kind = from.Kind;
    }

    internal override void OnFocusGained()
    {
        base.OnFocusGained();
        if (IsTyping || !Label.Alive()) return;

        marks = new(Label);
        edited.SelectAll();
        Show();
    }

    internal override void OnFocusLost()
    {
        EndTyping();
        base.OnFocusLost();
    }

    /// <summary>Handles a key. Returns true if the key has been consumed and nothing else may respond to it.</summary>
    internal bool HandleKey(Key key)
    {
        var isShiftHeld = Keys.Held(Key.LeftShift) || Keys.Held(Key.RightShift);
        var isCommandHeld = Device.IsMac
            ? Keys.Held(Key.LeftCommand) || Keys.Held(Key.RightCommand)
            : Keys.Held(Key.LeftControl) || Keys.Held(Key.RightControl);
        switch (key)
        {
            case Key.Escape:
                EndTyping();
                return true;
            case Key.Return when Kind is ContentKind.Lines:
                Insert("\n");
                return true;
            case Key.Return:
                Submitted.Invoke(Text);
                EndTyping();
                break;
            case Key.Backspace:
                Delete(-1, byWord: isCommandHeld);
                break;
            case Key.Delete:
                Delete(1, byWord: isCommandHeld);
                break;
            case Key.A or Key.C or Key.X or Key.V:
                if (isCommandHeld) HandleShortcut(key);
                break;
            default:
                MoveCaret(key, byWord: isCommandHeld, selecting: isShiftHeld);
                break;
        }
        return false;
    }

    internal void Insert(string typed)
    {
        composition = "";
        var isChanged = edited.Insert(typed, Kind);
        Finish(isChanged);
    }

    /// <summary>
    /// Shows text that is still being composed in an input method. It is not part of the field's text yet.
    /// </summary>
    internal void Compose(string text)
    {
        composition = text;
        Show();
    }

    void HandleShortcut(Key key)
    {
        switch (key)
        {
            case Key.A:
                edited.SelectAll();
                Show();
                break;
            case Key.C:
                Copy();
                break;
            case Key.X:
                var isCopied = Copy();
                if (isCopied) Delete(-1, byWord: false);
                break;
            case Key.V:
                if (App.Clipboard is { Length: > 0 } copied) Insert(copied);
                break;
        }
    }

    /// <summary>Moves the caret if the key is Home, End or an arrow key that the field supports.</summary>
    void MoveCaret(Key key, bool byWord, bool selecting)
    {
        switch (key)
        {
            case Key.Left:
                Move(-1, byWord, selecting);
                break;
            case Key.Right:
                Move(1, byWord, selecting);
                break;
            case Key.Up when Kind is ContentKind.Lines:
                PutCaret(marks!.CaretIndexBelow(edited.Caret, lines: -1), selecting);
                break;
            case Key.Down when Kind is ContentKind.Lines:
                PutCaret(marks!.CaretIndexBelow(edited.Caret, lines: 1), selecting);
                break;
            case Key.Home:
                PutCaret(marks!.LineAround(edited.Caret).Start, selecting);
                break;
            case Key.End:
                PutCaret(marks!.LineAround(edited.Caret).End, selecting);
                break;
        }
    }

    void Move(int direction, bool byWord, bool selecting)
    {
        edited.Move(direction, byWord, selecting);
        Show();
    }

    void PutCaret(int at, bool selecting)
    {
        edited.Put(at, selecting);
        Show();
    }

    void PutCaret(Vector2 pixel, PointerEvent e, bool selecting)
    {
        if (Label.Alive() && Label.Rectangle.ScreenToLocal(pixel, out var at))
        {
            PutCaret(marks!.CaretIndexAt(at), selecting);
        }
    }

    /// <summary>Copies the selected text. Returns false if there is none, or if it is a password.</summary>
    bool Copy()
    {
        if (Kind is ContentKind.Password || edited.Selected.Length == 0) return false;

        App.Clipboard = edited.Selected;
        return true;
    }

    void Delete(int direction, bool byWord)
    {
        var isChanged = edited.Delete(direction, byWord);
        Finish(isChanged);
    }

    void Finish(bool isChanged)
    {
        Show();
        if (isChanged) Changed.Invoke(Text);
    }

    void EndTyping()
    {
        if (!IsTyping) return;

        marks!.Remove();
        marks = null;
        composition = "";
        Show();
        EndEdit.Invoke(Text);
    }

    void Show()
    {
        if (!Label.Alive()) return;

        var isComposing = composition.Length > 0;
        var text = isComposing ? Text[..edited.Start] + composition + Text[edited.End..] : Text;

        Label.ReadsTags = false;
        // Labels omit carriage returns, but the caret and the selection need one displayed character for each character
        // of the text.
        Label.Text = Kind is ContentKind.Password ? new(PasswordDot, text.Length) : text.Replace('\r', ' ');
        if (Hint.Alive()) Hint.Enabled = text.Length == 0;

        if (isComposing)
        {
            var end = edited.Start + composition.Length;
            marks?.Show(edited.Start, end, at: end);
        }
        else
        {
            marks?.Show(edited.Start, edited.End, edited.Caret);
        }
    }
}
