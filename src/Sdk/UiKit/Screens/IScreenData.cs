namespace Zorvane.Scripts.Screens;

/// <summary>A screen that has a name of its own in the analytics.</summary>
public interface IScreenData
{
    string ScreenName();
    UIScreenWithoutIntent Screen();
}
