namespace Zorvane.Engine;

/// <summary>What can be typed or pasted into a text field. Text set from code is not restricted.</summary>
public enum ContentKind
{
    Standard, Integer, Decimal, Password,
    /// <summary>Multi-line text. Intended for labels that wrap.</summary>
    Lines,
}
