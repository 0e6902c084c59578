namespace Zorvane.Scripts.Screens;

/// <summary>The analytics names of interactive elements on the game screen.</summary>
public static class ScreenElements
{
    public const string HighScoreCounter = "high_score";
    public const string PowerUpRotate = "powerup_rotate";
}
