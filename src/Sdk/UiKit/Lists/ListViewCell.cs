namespace Corvantis.UI;

/// <summary>A cell of a list, which displays one model.</summary>
public abstract class ListViewCellBase : Component
{
    public int Index { get; private set; }
    public object? Model { get; private set; }
    /// <summary>
    /// Whether no model has been displayed yet. There is then no previous model to animate the change from.
    /// </summary>
    public bool InitialModelUpdate { get; private set; } = true;

    /// <summary>Called to display the model.</summary>
    public virtual void ModelUpdated() { }

    protected void SetModel(int index, object? model)
    {
        Index = index;
        Model = model;
        ModelUpdated();
        InitialModelUpdate = false;
    }
}

public abstract class ListViewCell<T> : ListViewCellBase
{
    public new T? Model => (T?)base.Model;

    public void SetModel(int index, T model) => base.SetModel(index, model);
}
