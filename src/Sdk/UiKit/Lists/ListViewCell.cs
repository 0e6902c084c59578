namespace Corvantis.UI;

/// <summary>A row of a list, bound to one of its models.</summary>
public abstract class ListViewCellBase : Component
{
    public int Index { get; private set; }
    public object? Model { get; private set; }
    /// <summary>True until the cell has shown its first model: nothing has changed yet that could be animated.</summary>
    public bool InitialModelUpdate { get; private set; } = true;

    /// <summary>Shows the model.</summary>
    public virtual void ModelUpdated() { }

    protected void SetModel(int index, object? model)
    {
        (Index, Model) = (index, model);
        ModelUpdated();
        InitialModelUpdate = false;
    }
}

public abstract class ListViewCell<T> : ListViewCellBase
{
    public new T? Model => (T?)base.Model;

    public void SetModel(int index, T model) => base.SetModel(index, model);
}
