using System.Numerics;

/// <summary>
/// Briefly shakes a rectangle. Its anchored position should be zero, because the shake is centred on that point.
/// </summary>
public sealed class RectTransformShaker : Component
{
    /// <summary>
    /// The strength of the shake at each point of its duration, where 0 is the start and 1 is the end.
    /// </summary>
    public Curve magnitudeCurve = new(new(0, 1), new(1, 0));
    public float shakeDuration = 1;
    public float maxShakeX = 10;
    public float maxShakeY = 10;
    public Rectangle target = null!;

    Vector2 startTransform;
    Tween? shakeTween;

    /// <summary>Starts the shake. Its speed does not depend on <see cref="Time.Scale"/>.</summary>
    public void ShakeRectTransform()
    {
        shakeTween?.Kill(complete: true);
        startTransform = target.AnchoredPosition;
        shakeTween = Tweens.After(this, shakeDuration, Completed).Unscaled().OnUpdate(AnimateShakeFrame);
    }

    void AnimateShakeFrame(Tween shake)
    {
        var offset = new Vector2(2 * GlobalRandom.Value - 1, 2 * GlobalRandom.Value - 1);
        target.AnchoredPosition = magnitudeCurve.At(shake.Fraction) * offset * new Vector2(maxShakeX, maxShakeY);
    }

    void Completed() => target.AnchoredPosition = startTransform;
}
