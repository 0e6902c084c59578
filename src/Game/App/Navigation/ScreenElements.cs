namespace Zorvane.Scripts.Screens;

/// <summary>The names of what the player presses on a screen, in the analytics.</summary>
public static class ScreenElements
{
    public const string HighScoreCounter = "high_score", PowerUpRotate = "powerup_rotate";
}
