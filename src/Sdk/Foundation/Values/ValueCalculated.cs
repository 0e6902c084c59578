/// <summary>
/// A value that is calculated from others. It is recalculated when a value passed to <see cref="Depend"/> changes.
/// </summary>
public class ValueCalculated<T>(T value, Func<T>? function = null) : ValueObserved<T>(value)
{
    readonly List<IValueObserved> dependOnList = [];

    public Func<T>? Function { get; private set; } = function;

    /// <summary>
    /// The result, recalculated on every read so that changes to undeclared dependencies are included.
    /// </summary>
    public new T Value
    {
        get
        {
            OnCalculate();
            return base.Value;
        }
        set => base.Value = value;
    }

    public void OnCalculate()
    {
        if (Function is not null) base.Value = Function();
    }

    public ValueCalculated<T> Func(Func<T> function)
    {
        Function = function;
        OnCalculate();
        return this;
    }

    public ValueCalculated<T> Depend(params IValueObserved[] dependencies)
    {
        foreach (var dependency in dependencies)
        {
            dependOnList.Add(dependency);
            dependency.OnChangeObserved += OnCalculate;
        }
        return this;
    }

    /// <summary>Unsubscribes from all dependencies. Required if they outlive the owner of this value.</summary>
    public void ClearDepends()
    {
        foreach (var dependency in dependOnList) dependency.OnChangeObserved -= OnCalculate;
        dependOnList.Clear();
    }
}
