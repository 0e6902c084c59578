namespace Corvantis.UI.DebugElements;

/// <summary>The part of a row that shows one kind of model.</summary>
interface IElementView
{
    LayoutElement? LayoutElement { get; }

    /// <summary>False when the model is of another kind.</summary>
    bool TryShow(IElementModel? model);

    /// <summary>Hides the view and lets go of the model.</summary>
    void Clear();
}

/// <summary>Shows a model and follows it until it gets another one.</summary>
public abstract class BaseElementView<TModel> : Component, IElementView where TModel : class, IElementModel
{
    public LayoutElement? layoutElement;

    public LayoutElement? LayoutElement => layoutElement;
    public TModel? Model { get; private set; }

    /// <summary>Another model begins anew; the same one is shown again without taking the control out of the player's hand.</summary>
    public void SetModel(TModel model)
    {
        if (model == Model) Release();
        else Clear();
        Model = model;
        Object.SetActive(true);
        Init();
    }

    /// <summary>Shows the model and subscribes to it.</summary>
    protected abstract void Init();

    /// <summary>Takes back what <see cref="Init"/> subscribed.</summary>
    protected virtual void Detach(TModel model) { }

    protected override void OnDestroyed() => Release();

    bool IElementView.TryShow(IElementModel? model)
    {
        if (model is not TModel own) return false;
        SetModel(own);
        return true;
    }

    /// <summary>Hides the view before it lets go of the model: that ends the typing, and the typed text belongs to this model.</summary>
    public void Clear()
    {
        Object.SetActive(false);
        Release();
    }

    void Release()
    {
        if (Model is not null) Detach(Model);
        Model = null;
    }
}

/// <summary>A view with the model's name on it.</summary>
public abstract class BaseElementViewWithLabelText<TModel> : BaseElementView<TModel> where TModel : BaseElementModelWithLabelText
{
    public TextLabel label = null!;

    public TextLabel Label => label;

    protected override void Init()
    {
        Model!.OnLabelTextChanged += ShowLabelText;
        ShowLabelText(Model.LabelText);
    }

    protected override void Detach(TModel model) => model.OnLabelTextChanged -= ShowLabelText;

    void ShowLabelText(string text) => label.Text = text;
}
