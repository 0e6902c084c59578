namespace Zorvane.Scripts.Screens;

/// <summary>The analytics names of elements that the player can press on a screen.</summary>
public static class ScreenElements
{
    public const string HighScoreCounter = "high_score", PowerUpRotate = "powerup_rotate";
}
