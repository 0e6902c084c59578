namespace Zorvane.Engine;

/// <summary>
/// The kind of content of a text field, which determines what can be typed or pasted. Text set from code is not
/// restricted.
/// </summary>
public enum ContentKind
{
    Standard,
    Integer,
    Decimal,
    Password,
    /// <summary>Multi-line text.</summary>
    Lines,
}
