/// <summary>All that a dependant of some value sees of it: that it changed.</summary>
public interface IValueObserved
{
    event Action? OnChangeObserved;
}
