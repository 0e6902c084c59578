namespace Zorvane.Scripts.Screens;

/// <summary>A screen with its own name for analytics.</summary>
public interface IScreenData
{
    string ScreenName();
    UIScreenWithoutIntent Screen();
}
