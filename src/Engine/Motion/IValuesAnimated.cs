namespace Zorvane.Engine;

/// <summary>A component that follows values which clips write.</summary>
public interface IValuesAnimated
{
    /// <summary>Once in each frame in which an animator or clip player on this object or above it wrote values.</summary>
    void OnValuesAnimated();
}
