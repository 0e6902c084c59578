/// <summary>A value that tells when it has changed, whatever its type.</summary>
public interface IValueObserved
{
    event Action? OnChangeObserved;
}
