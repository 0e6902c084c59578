namespace Zorvane.Scripts.Screens;

/// <summary>A screen that shows a board. On a change to another such screen, the new board animates from the old one's position.</summary>
public interface IBoardScreen
{
    Rectangle Board { get; }
}
