/*
 * The player's choice goes to the model's Choose, and CurrentIndexChanged brings the model's index
 * back to the engine dropdown.
 */
namespace Corvantis.UI.DebugElements;

/// <summary>Displays a <see cref="Dropdown"/> model and forwards the player's selection to it.</summary>
public sealed class DropdownElementView : BaseElementViewWithLabelText<Dropdown>
{
    public Zorvane.Engine.Dropdown dropdown = null!;

    protected override void OnCreated() => dropdown.Changed.Add(index => Model?.Choose(index));

    protected override void Init()
    {
        base.Init();
        dropdown.ClearOptions();
        dropdown.AddOptions(Model!.Options);
        Model.CurrentIndexChanged += ShowIndex;
        ShowIndex();
    }

    protected override void Detach(Dropdown model)
    {
        base.Detach(model);
        model.CurrentIndexChanged -= ShowIndex;
    }

    /// <summary>
    /// Model is non-null here because Release calls Detach, which unsubscribes this method, before
    /// it clears Model.
    /// </summary>
    void ShowIndex() => dropdown.SetSilently(Model!.CurrentIndex);
}
