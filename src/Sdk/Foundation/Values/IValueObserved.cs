/// <summary>A value of any type that notifies its listeners when it changes.</summary>
public interface IValueObserved
{
    event Action? OnChangeObserved;
}
