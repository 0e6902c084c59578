using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Animates a band of light and a sparkle on a medallion.</summary>
public sealed class ProgressionEventAwardShineAnimation : Component
{
    /// <summary>The name of the child with the medallion's image.</summary>
    const string Award = "Award";

    public SceneObject sparkleTemplate = null!;
    public SceneObject shineTemplate = null!;
    /// <summary>The parent of both effects.</summary>
    public Rectangle effectRoot = null!;

    // The delay and duration of each effect, in seconds.
    public float sparkleDelay = 0.35f;
    public float sparkleDuration = 0.5f;
    public float shineDelay;
    public float shineDuration = 0.6f;

    public Ease sparkleEase = Ease.OutQuad;
    public Ease shineEase = Ease.InOutQuad;

    /// <summary>The object whose shape clips the effects.</summary>
    public SceneObject maskTarget = null!;
    public Vector2 shineStartPos;
    public Vector2 shineEndPos;

    bool playing;

    /// <summary>Whether <see cref="Configure"/> has assigned a medallion.</summary>
    public bool ContainsAward { get; private set; }

    public void Configure(SceneObject awardInstance)
    {
        maskTarget = awardInstance.FindChildRecursively(Award) ?? throw new ArgumentException(
            $"The medallion '{awardInstance.Name}' has no child '{Award}'", nameof(awardInstance));
        effectRoot = maskTarget.Rectangle;
        ContainsAward = true;
    }

    /// <summary>Starts the animation. Returns false and does nothing if it is already playing.</summary>
    /// <param name="onComplete">Called when both effects have finished.</param>
    public bool Play(Action? onComplete = null)
    {
        if (playing) return false;

        playing = true;
        var remainingEffects = 2;
        var sparkle = sparkleTemplate.Instantiate(effectRoot.Object);
        var shine = shineTemplate.Instantiate(effectRoot.Object);
        sparkle.SetActive(true);
        shine.SetActive(true);
        var addedMask = maskTarget.Get<ShapeMask>() is null ? maskTarget.Add<ShapeMask>() : null;

        sparkle.Rectangle.LocalScale = default;
        shine.Rectangle.AnchoredPosition = shineStartPos;
        var light = shine.Get<Image>()!;
        light.Enabled = false;

        Tweens.Sequence(this).Pause(shineDelay).Call(() => light.Enabled = true)
            .Append(Tweens.MoveLocal(shine.Rectangle, new(shineEndPos, 0), shineDuration).Ease(shineEase))
            .OnComplete(() => End(shine));
        Tweens.Sequence(this).Pause(sparkleDelay)
            .Append(Tweens.Scale(sparkle.Rectangle, 1, sparkleDuration / 2).Ease(sparkleEase))
            .Append(Tweens.Scale(sparkle.Rectangle, 0, sparkleDuration / 2).Ease(sparkleEase))
            .OnComplete(() => End(sparkle));
        return true;

        void End(SceneObject effect)
        {
            effect.Destroy();
            remainingEffects--;
            if (remainingEffects > 0) return;

            if (addedMask.Alive()) addedMask.Destroy();
            playing = false;
            onComplete?.Invoke();
        }
    }
}

/// <summary>Plays the shine animations of the medallions on a journey's card.</summary>
public sealed class ProgressionEventAwardShineAnimationSequence : Component
{
    /// <summary>One animation for each place that can hold a medallion, in order.</summary>
    public ProgressionEventAwardShineAnimation[] awardAnimations = [];

    /// <param name="callback">
    /// Called when the last medallion's animation has finished, or immediately if it does not start.
    /// </param>
    public void Play(Action? callback)
    {
        var last = Array.FindLast(awardAnimations, static place => place.ContainsAward);
        var isAwaited = false;
        foreach (var place in awardAnimations)
        {
            if (!place.ContainsAward) continue;

            var isLast = place == last;
            var hasStarted = place.Play(isLast ? callback : null);
            if (isLast && hasStarted) isAwaited = true;
        }
        if (!isAwaited) callback?.Invoke();
    }

    public void DebugPlay()
    {
        foreach (var place in awardAnimations) place.Play();
    }
}
