namespace Corvantis.UI.DebugElements;

/// <summary>
/// Displays a <see cref="Label"/> model. A click copies the model's <see cref="Label.TextToCopy"/> to the clipboard.
/// </summary>
public sealed class LabelElementView : BaseElementView<Label>
{
    public Zorvane.Engine.Button button = null!;
    public TextLabel label = null!;

    protected override void OnCreated() => button.Clicked.Add(Copy);

    protected override void Init() => label.Text = string.Format(Model!.LabelTextFormat, Model.TextToCopy);

    void Copy()
    {
        if (Model is not { TextToCopy.Length: > 0 }) return;
        App.Clipboard = Model.TextToCopy;
        Model.OnCopied?.Invoke();
    }
}
