namespace Zorvane.Scripts.Screens;

/// <summary>A screen that shows a board. When one such screen replaces another, its board animates from the old one's position.</summary>
public interface IBoardScreen
{
    Rectangle Board { get; }
}
