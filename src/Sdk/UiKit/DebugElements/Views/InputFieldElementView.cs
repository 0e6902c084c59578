/*
 * Text reaches the model only when editing ends, while text set on the model in code goes to the
 * field at once.
 */
namespace Corvantis.UI.DebugElements;

/// <summary>Displays an <see cref="InputField"/> model and forwards the entered text to it.</summary>
public sealed class InputFieldElementView : BaseElementViewWithLabelText<InputField>
{
    public TextField inputField = null!;

    protected override void OnCreated() => inputField.EndEdit.Add(EndEdit);

    protected override void Init()
    {
        base.Init();
        inputField.Kind = Model!.ContentType;
        // SetModel runs Init again for a model already displayed, and overwriting the field then
        // would lose half-typed text.
        if (!inputField.IsTyping) inputField.SetSilently(Model.Text);
        Model.OnValueChanged += inputField.SetSilently;
    }

    protected override void Detach(InputField model)
    {
        base.Detach(model);
        model.OnValueChanged -= inputField.SetSilently;
    }

    void EndEdit(string text)
    {
        if (Model is not { } model) return;
        model.Text = text;
        model.OnEndEditHandler?.Invoke(text);
    }
}
