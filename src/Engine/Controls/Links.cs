namespace Zorvane.Engine;

/// <summary>Whether the arrow keys follow the links of a control.</summary>
public enum LinkMode { None, Explicit }

/// <summary>Where the arrow keys lead from a control.</summary>
public record struct Links(LinkMode Mode, Selectable? Up, Selectable? Down, Selectable? Left, Selectable? Right);
