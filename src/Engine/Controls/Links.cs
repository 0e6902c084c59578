namespace Zorvane.Engine;

/// <summary>Whether the arrow keys follow a control's links.</summary>
public enum LinkMode { None, Explicit }

/// <summary>The controls that the arrow keys move the focus to.</summary>
public record struct Links(LinkMode Mode, Selectable? Up, Selectable? Down, Selectable? Left, Selectable? Right);
