namespace Corvantis.UI.DebugElements;

/// <summary>The model of a row with a dropdown list.</summary>
public sealed class Dropdown : BaseElementModelWithLabelText
{
    int currentIndex;

    /// <summary>Raised when code sets the index, but not when the player selects an option.</summary>
    public event Action? CurrentIndexChanged;

    public List<string> Options { get; set; } = [];
    /// <summary>Called when the player selects another option.</summary>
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
