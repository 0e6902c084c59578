namespace Corvantis.UI.DebugElements;

/// <summary>The model of an element in a debug list.</summary>
public interface IElementModel;

/// <summary>Base class for models of controls with a label.</summary>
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
