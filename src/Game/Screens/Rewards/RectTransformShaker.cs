using System.Numerics;

/// <summary>Shakes a rectangle for a moment. It rests in the middle of its parent.</summary>
public sealed class RectTransformShaker : Component
{
    /// <summary>How strong the shake is from its beginning, at 0, to its end, at 1.</summary>
    public Curve magnitudeCurve = new(new(0, 1), new(1, 0));
    public float shakeDuration = 1, maxShakeX = 10, maxShakeY = 10;
    public Rectangle target = null!;

    Vector2 startTransform;
    Tween? shakeTween;

    /// <summary>Goes on while the game's time stands still.</summary>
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
