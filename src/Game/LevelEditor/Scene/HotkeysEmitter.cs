namespace Zorvane.Scripts.LevelEditor;

/// <summary>Raises events for the editor's keyboard shortcuts.</summary>
public interface IHotkeysEmitter
{
    event Action? SavePressed;
    event Action? OpenPressed;
    event Action? PlayPressed;
    /// <summary>Raised with the index of the tile.</summary>
    event Action<int>? TileSelectPressed;
    /// <summary>Raised with the index of the gem.</summary>
    event Action<int>? GemTileSelectPressed;
}

/// <inheritdoc cref="IHotkeysEmitter"/>
public sealed class HotkeysEmitter : IHotkeysEmitter, ITickable
{
    const int Digits = 10;

    public event Action? SavePressed;
    public event Action? OpenPressed;
    public event Action? PlayPressed;
    public event Action<int>? TileSelectPressed;
    public event Action<int>? GemTileSelectPressed;

    /// <summary>The label of the modifier key for commands.</summary>
    public static string CommandKeyLabel => Device.IsMac ? "⌘" : "Ctrl+";

    static readonly Key[] commandKeys =
        Device.IsMac ? [Key.LeftCommand, Key.RightCommand] : [Key.LeftControl, Key.RightControl];

    bool wasCommandHeld;

    public void Tick()
    {
        // The modifier may have been pressed and released since the last frame, so it is not enough to check whether it
        // is held now.
        var isHeld = commandKeys.Any(Keys.Held);
        var isCommand = isHeld || wasCommandHeld || commandKeys.Any(Keys.Down);
        wasCommandHeld = isHeld;

        if (FindDigit() is { } digit)
        {
            // Key 1 selects the first tile, and key 0 the tenth.
            var index = (digit + Digits - 1) % Digits;
            if (isCommand) GemTileSelectPressed?.Invoke(index);
            else if (!Focus.Typing) TileSelectPressed?.Invoke(index);
        }

        if (!isCommand) return;

        if (Keys.Down(Key.S)) SavePressed?.Invoke();
        else if (Keys.Down(Key.O)) OpenPressed?.Invoke();
        else if (Keys.Down(Key.Return)) PlayPressed?.Invoke();
    }

    static int? FindDigit()
    {
        for (var digit = 0; digit < Digits; digit++)
        {
            if (Keys.Down(Key.D0 + digit)) return digit;
        }
        return null;
    }
}
