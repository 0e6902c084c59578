using System.Collections;
using Zorvane.Engine;

/// <summary>Plays the rocket that clears part of the board for a bought continue.</summary>
public sealed class RocketAnimationHelper : Component
{
    public float tileHighlightDelay = 4.5f, firstExplosionDelay = 1, tileDestroyDelay = 1.5f;

    /// <summary>Lights the cells up before they are cleared.</summary>
    public IEnumerator PlayRocketAnimation(Action<bool> highlightTiles)
    {
        yield return Wait.Seconds(tileHighlightDelay);
        highlightTiles(true);
        yield return Wait.Seconds(firstExplosionDelay + tileDestroyDelay);
    }
}
