namespace Zorvane.Scripts.Screens;

/// <summary>A screen that shows a board. The next screen's board can start its animation from that position.</summary>
public interface IBoardScreen
{
    Rectangle Board { get; }
}
