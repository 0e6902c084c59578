using System.Collections;

/// <summary>Plays the rocket that clears part of the board for a bought continue.</summary>
public sealed partial class RocketAnimationHelper : Component
{
    const string Start = "Start";

    public Animator rocketTemplate = null!;
    public SceneObject rocketContainer = null!;
    public RectTransformShaker shaker = null!;
    public float tileHighlightDelay = 4.5f, firstExplosionDelay = 1, tileDestroyDelay = 1.5f, rocketDestroyDelay = 2;
    /// <summary>How many times as fast it flies from a press on.</summary>
    public float hurry = 4;

    /// <summary>
    /// Lights the cells up before they are cleared. Whoever knows it presses, and it hurries. A flight that is cut short leaves nothing
    /// behind.
    /// </summary>
    public IEnumerator PlayRocketAnimation(Action<bool> highlightTiles)
    {
        var rocket = rocketTemplate.Instantiate(rocketContainer);
        var hasBurst = false;
        try
        {
            rocket.Trigger(Start);
            yield return Fly(rocket, tileHighlightDelay);
            highlightTiles(true);
            yield return Fly(rocket, firstExplosionDelay);
            shaker.ShakeRectTransform();
            yield return Fly(rocket, tileDestroyDelay);
            shaker.ShakeRectTransform();
            hasBurst = true;
        }
        finally
        {
            highlightTiles(false);
            rocket.Object.Destroy(hasBurst ? rocketDestroyDelay : 0);
        }
    }

    /// <summary>Waits until the rocket has flown for so long at its own speed.</summary>
    IEnumerator Fly(Animator rocket, float seconds)
    {
        for (var flown = 0f; flown < seconds; flown += Time.Delta * rocket.Speed)
        {
            yield return null;
            if (Pointer.Down) rocket.Speed = hurry;
        }
    }
}
