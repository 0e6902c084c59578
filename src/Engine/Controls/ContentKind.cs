namespace Zorvane.Engine;

/// <summary>What can be typed or pasted into a text field. Text that is set by code is not restricted.</summary>
public enum ContentKind
{
    Standard, Integer, Decimal, Password,
    /// <summary>Any number of lines, for a label that wraps its text.</summary>
    Lines,
}
