namespace Zorvane.Scripts.Screens;

/// <summary>A screen on which the player sees a board. The board of the next such screen sets out from there.</summary>
public interface IBoardScreen
{
    Rectangle Board { get; }
}
