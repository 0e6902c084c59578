using System.Numerics;

/// <summary>Shakes a rectangle briefly. Its anchored position should be zero, because the shake is centred there.</summary>
public sealed class RectTransformShaker : Component
{
    /// <summary>The strength of the shake over its duration, from 0 (start) to 1 (end).</summary>
    public Curve magnitudeCurve = new(new(0, 1), new(1, 0));
    public float shakeDuration = 1, maxShakeX = 10, maxShakeY = 10;
    public Rectangle target = null!;

    Vector2 startTransform;
    Tween? shakeTween;

    /// <summary>Uses unscaled time, so that it also works while the game is paused.</summary>
    public void ShakeRectTransform()
    {
        shakeTween?.Kill(complete: true);
        startTransform = target.AnchoredPosition;
        shakeTween = Tweens.After(this, shakeDuration, Completed).Unscaled().OnUpdate(AnimateShakeFrame);
    }

    void AnimateShakeFrame(Tween shake)
    {
        var aside = new Vector2(2 * GlobalRandom.Value - 1, 2 * GlobalRandom.Value - 1);
        target.AnchoredPosition = magnitudeCurve.At(shake.Fraction) * aside * new Vector2(maxShakeX, maxShakeY);
    }

    void Completed() => target.AnchoredPosition = startTransform;
}
