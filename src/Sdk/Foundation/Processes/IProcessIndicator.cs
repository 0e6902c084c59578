/// <summary>Says whether something is under way, and when that changes.</summary>
public interface IProcessIndicator : IValueObserved
{
    bool Active { get; }
}
