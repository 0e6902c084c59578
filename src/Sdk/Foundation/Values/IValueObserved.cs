/// <summary>A value of any type that notifies its listeners when it may have changed.</summary>
public interface IValueObserved
{
    event Action? OnChangeObserved;
}
