namespace Corvantis.UI.DebugElements;

/// <summary>A row with a list of texts to choose one from.</summary>
public sealed class Dropdown : BaseElementModelWithLabelText
{
    int currentIndex;

    /// <summary>Code set the index; a player's choice does not raise it.</summary>
    public event Action? CurrentIndexChanged;

    public List<string> Options { get; set; } = [];
    /// <summary>The owner's; hears what the player chose.</summary>
    public Action<int, string>? OnValueChanged { get; set; }

    public int CurrentIndex
    {
        get => currentIndex;
        set
        {
            currentIndex = value;
            CurrentIndexChanged?.Invoke();
        }
    }

    internal void Choose(int index)
    {
        OnValueChanged?.Invoke(index, Options[index]);
        currentIndex = index;
    }
}
