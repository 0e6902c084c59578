namespace Zorvane.Scripts.Screens;

/// <summary>A screen that shows a board. Other screens can align their content with it.</summary>
public interface IBoardScreen
{
    Rectangle Board { get; }
}
