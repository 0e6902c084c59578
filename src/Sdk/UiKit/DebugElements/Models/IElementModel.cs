namespace Corvantis.UI.DebugElements;

/// <summary>What one row of a debug list is made from.</summary>
public interface IElementModel;

/// <summary>A row with a name.</summary>
public abstract class BaseElementModelWithLabelText : IElementModel
{
    public event Action<string>? OnLabelTextChanged;

    public string LabelText
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnLabelTextChanged?.Invoke(value);
        }
    } = "";
}
