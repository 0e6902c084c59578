namespace Zorvane.Engine;

/// <summary>Whether the arrow keys follow a control's links while a dropdown is open.</summary>
public enum LinkMode { None, Explicit }

/// <summary>The controls that the arrow keys move the focus to in the open list of a dropdown.</summary>
public record struct Links(LinkMode Mode, Selectable? Up, Selectable? Down, Selectable? Left, Selectable? Right);
