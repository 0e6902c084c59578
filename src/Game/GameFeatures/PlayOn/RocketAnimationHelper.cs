using System.Collections;

/// <summary>Plays the animation of the rocket that clears part of the board when a lost game is continued.</summary>
public sealed partial class RocketAnimationHelper : Component
{
    const string Start = "Start";

    public Animator rocketTemplate = null!;
    public SceneObject rocketContainer = null!;
    public RectTransformShaker shaker = null!;
    public float tileHighlightDelay = Highlight;
    public float firstExplosionDelay = FirstExplosion - Highlight;
    public float tileDestroyDelay = SecondExplosion - FirstExplosion;
    public float rocketDestroyDelay = 2;

    /// <summary>
    /// Plays the animation and highlights the cells that will be cleared. Cleans up even if the routine is stopped
    /// early.
    /// </summary>
    public IEnumerator PlayRocketAnimation(Action<bool> highlightTiles)
    {
        var rocket = rocketTemplate.Instantiate(rocketContainer);
        var hasExploded = false;
        try
        {
            rocket.Trigger(Start);
            yield return Wait.Seconds(tileHighlightDelay);
            highlightTiles(true);
            yield return Wait.Seconds(firstExplosionDelay);
            shaker.ShakeRectTransform();
            yield return Wait.Seconds(tileDestroyDelay);
            shaker.ShakeRectTransform();
            hasExploded = true;
        }
        finally
        {
            highlightTiles(false);
            rocket.Object.Destroy(hasExploded ? rocketDestroyDelay : 0);
        }
    }
}
