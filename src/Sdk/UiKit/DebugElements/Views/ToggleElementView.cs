/*
 * A player's change goes to the model's handler and then into its IsOn, while a change made in
 * code reaches the same handler by way of the engine toggle.
 */
namespace Corvantis.UI.DebugElements;

/// <summary>Displays a <see cref="Toggle"/> model and forwards the player's changes to it.</summary>
public sealed class ToggleElementView : BaseElementViewWithLabelText<Toggle>
{
    public Zorvane.Engine.Toggle toggle = null!;

    protected override void OnCreated() => toggle.Changed.Add(OnToggleChanged);

    protected override void Init()
    {
        base.Init();
        toggle.SetSilently(Model!.IsOn);
        Model.OnValueSetWithoutNotify += toggle.SetSilently;
        Model.OnValueChanged += Show;
    }

    protected override void Detach(Toggle model)
    {
        base.Detach(model);
        model.OnValueSetWithoutNotify -= toggle.SetSilently;
        model.OnValueChanged -= Show;
    }

    void Show(bool on) => toggle.IsOn = on;

    void OnToggleChanged(bool on)
    {
        if (Model is not { } model) return;
        model.OnValueChangedHandler?.Invoke(on);
        // After a change made in code, IsOn already equals this value, so the setter returns and
        // the round trip ends.
        model.IsOn = on;
    }
}
