namespace Corvantis.UI.DebugElements;

/// <summary>The part of a row that displays one kind of model.</summary>
interface IElementView
{
    LayoutElement? LayoutElement { get; }

    /// <summary>Displays the model if this view supports its type; otherwise returns false.</summary>
    bool TryShow(IElementModel? model);

    /// <summary>Hides the view and releases the model.</summary>
    void Clear();
}

/// <summary>Base class for views that display one kind of model.</summary>
public abstract class BaseElementView<TModel> : Component, IElementView where TModel : class, IElementModel
{
    public LayoutElement? layoutElement;

    public LayoutElement? LayoutElement => layoutElement;
    public TModel? Model { get; private set; }

    /// <summary>
    /// Displays the model. If it is already displayed, the view is refreshed without interrupting text input.
    /// </summary>
    public void SetModel(TModel model)
    {
        if (model == Model) Release();
        else Clear();

        Model = model;
        Object.SetActive(true);
        Init();
    }

    /// <summary>Displays the model and subscribes to its events.</summary>
    protected abstract void Init();

    /// <summary>Unsubscribes from the events that <see cref="Init"/> subscribed to.</summary>
    protected virtual void Detach(TModel model) { }

    protected override void OnDestroyed() => Release();

    bool IElementView.TryShow(IElementModel? model)
    {
        if (model is not TModel supportedModel) return false;

        SetModel(supportedModel);
        return true;
    }

    /// <summary>
    /// Hides the view, then releases the model. The order matters: hiding the view ends any text input, and the entered
    /// text must still be passed to the model.
    /// </summary>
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

/// <summary>Base class for views whose model has a label.</summary>
public abstract class BaseElementViewWithLabelText<TModel> : BaseElementView<TModel>
    where TModel : BaseElementModelWithLabelText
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
