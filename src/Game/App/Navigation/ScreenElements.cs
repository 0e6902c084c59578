namespace Zorvane.Scripts.Screens;

/// <summary>The analytics names of interactive screen elements.</summary>
public static class ScreenElements
{
    public const string HighScoreCounter = "high_score", PowerUpRotate = "powerup_rotate";
}
