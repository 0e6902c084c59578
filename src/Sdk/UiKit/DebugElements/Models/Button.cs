namespace Corvantis.UI.DebugElements;

/// <summary>The model of a row with a button, or of a tab.</summary>
public sealed class Button : BaseElementModelWithLabelText
{
    public event Action<bool>? OnInteractableChanged;

    public Action? OnClick { get; set; }

    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnInteractableChanged?.Invoke(value);
        }
    } = true;
}
