/*
 * The click handler reads Model at click time, so it serves successive models and does nothing
 * once the model is released; interactability flows the other way, from the model's event to the
 * engine button.
 */
namespace Corvantis.UI.DebugElements;

/// <summary>Displays a <see cref="Button"/> model and forwards clicks to it.</summary>
public sealed class ButtonElementView : BaseElementViewWithLabelText<Button>
{
    public Zorvane.Engine.Button button = null!;

    protected override void OnCreated() => button.Clicked.Add(() => Model?.OnClick?.Invoke());

    protected override void Init()
    {
        base.Init();
        Model!.OnInteractableChanged += ShowInteractable;
        ShowInteractable(Model.Interactable);
    }

    protected override void Detach(Button model)
    {
        base.Detach(model);
        model.OnInteractableChanged -= ShowInteractable;
    }

    void ShowInteractable(bool interactable) => button.Interactable = interactable;
}
