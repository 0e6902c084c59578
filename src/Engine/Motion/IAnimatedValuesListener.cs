namespace Zorvane.Engine;

/// <summary>A component that is notified when clips write values.</summary>
public interface IAnimatedValuesListener
{
    /// <summary>
    /// Called after an animator or clip player on this object or one of its ancestors has written values.
    /// </summary>
    void OnValuesAnimated();
}
