namespace Zorvane.Engine;

/// <summary>A component that is notified when clips write values.</summary>
public interface IAnimatedValuesListener
{
    /// <summary>Called after an animator or clip player on this object or above it has written values.</summary>
    void OnValuesAnimated();
}
