using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>Lets a band of light sweep over a medallion, and a sparkle flash on it.</summary>
public sealed class ProgressionEventAwardShineAnimation : Component
{
    /// <summary>Every medallion has its picture under this name.</summary>
    const string Award = "Award";

    public SceneObject sparkleTemplate = null!, shineTemplate = null!;
    /// <summary>Holds both.</summary>
    public Rectangle effectRoot = null!;
    /// <summary>In seconds.</summary>
    public float sparkleDelay = 0.35f, sparkleDuration = 0.5f, shineDelay, shineDuration = 0.6f;
    public Ease sparkleEase = Ease.OutQuad, shineEase = Ease.InOutQuad;
    /// <summary>Gives the light its shape.</summary>
    public SceneObject maskTarget = null!;
    public Vector2 shineStartPos, shineEndPos;

    bool playing;

    /// <summary>There is a medallion in this place.</summary>
    public bool ContainsAward { get; private set; }

    public void Configure(SceneObject awardInstance)
    {
        maskTarget = awardInstance.FindChildRecursively(Award)
            ?? throw new ArgumentException($"The medallion '{awardInstance.Name}' has no child '{Award}'", nameof(awardInstance));
        effectRoot = maskTarget.Rectangle;
        ContainsAward = true;
    }

    /// <summary>False while it plays: then this call does nothing.</summary>
    /// <param name="onComplete">Light and sparkle have gone.</param>
    public bool Play(Action? onComplete = null)
    {
        if (playing) return false;
        playing = true;
        var left = 2;
        var (sparkle, shine) = (sparkleTemplate.Instantiate(effectRoot.Object), shineTemplate.Instantiate(effectRoot.Object));
        sparkle.SetActive(true);
        shine.SetActive(true);
        var mask = maskTarget.Get<ShapeMask>() is null ? maskTarget.Add<ShapeMask>() : null;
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
            if (--left > 0) return;
            if (mask.Alive()) mask.Destroy();
            playing = false;
            onComplete?.Invoke();
        }
    }
}

/// <summary>Lets all medallions of a cell shine together.</summary>
public sealed class ProgressionEventAwardShineAnimationSequence : Component
{
    /// <summary>In the order of their places.</summary>
    public ProgressionEventAwardShineAnimation[] awardAnimations = [];

    /// <param name="callback">The last place is done, or has nothing to show now.</param>
    public void Play(Action? callback)
    {
        var last = Array.FindLast(awardAnimations, static place => place.ContainsAward);
        var isAwaited = false;
        foreach (var place in awardAnimations)
            if (place.ContainsAward) isAwaited |= place.Play(place == last ? callback : null) && place == last;
        if (!isAwaited) callback?.Invoke();
    }

    public void DebugPlay()
    {
        foreach (var place in awardAnimations) place.Play();
    }
}
