namespace Zorvane.Engine;

/// <summary>What may be typed or pasted into a text field. Texts set by code are taken as they are.</summary>
public enum ContentKind
{
    Standard, Integer, Decimal, Password,
    /// <summary>Of any number, for a label that wraps them.</summary>
    Lines,
}
