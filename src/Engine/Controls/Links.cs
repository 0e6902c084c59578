namespace Zorvane.Engine;

/// <summary>Whether the arrow keys follow the links of a control.</summary>
public enum LinkMode { None, Explicit }

/// <summary>The controls to which the arrow keys move the focus.</summary>
public record struct Links(LinkMode Mode, Selectable? Up, Selectable? Down, Selectable? Left, Selectable? Right);
