namespace Zorvane.Scripts.Screens;

/// <summary>A screen with a name for analytics. The name may be empty.</summary>
public interface IScreenData
{
    string ScreenName();
    UIScreenWithoutIntent Screen();
}
