namespace Zorvane.Engine;

/// <summary>A component that is notified when clips write values.</summary>
public interface IAnimatedValuesListener
{
    /// <summary>Called once in each frame in which an animator or clip player on this object or above it has written values.</summary>
    void OnValuesAnimated();
}
