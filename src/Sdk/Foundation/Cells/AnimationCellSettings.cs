namespace Zorvane.Scripts.Helpers;

/// <summary>An effect that an <see cref="AnimationCell"/> plays on its object.</summary>
public abstract class AnimationCellSettings : Asset
{
    /// <summary>
    /// Seconds from the start of the effect until the cell raises its event, if <see cref="timedEvent"/> is set.
    /// </summary>
    public float eventTime;
    public bool timedEvent;

    /// <summary>
    /// Plays the effect. Raises <paramref name="nextEvent"/> at the end of the effect or, if <see cref="timedEvent"/>
    /// is set, after <see cref="eventTime"/> seconds.
    /// </summary>
    public void Play(SceneObject go, WiredEvent nextEvent) => TaskExtensions.RunTask(async () =>
    {
        var effect = PlayInternal(go);
        await (timedEvent ? Time.DelaySeconds(eventTime) : effect);
        if (go.Alive()) nextEvent.Invoke();
    });

    protected virtual Task PlayInternal(SceneObject go) => Time.NextFrame();
}

/// <summary>Sets an integer parameter of an animator.</summary>
public sealed class AnimationCellSettingsAnimatorInt : AnimationCellSettings
{
    const string Speed = "Speed";
    const float SkippingSpeed = 999;

    public string fieldName = "";
    /// <summary>Whether to skip the resulting animations by playing them at a very high speed.</summary>
    public bool skip = true;
    public int value = 3;

    protected override Task PlayInternal(SceneObject go)
    {
        if (go.Get<Animator>() is { } animator)
        {
            animator.Set(Speed, skip ? SkippingSpeed : 1);
            animator.Set(fieldName, value);
        }
        return Task.CompletedTask;
    }
}

/// <summary>Rotates an object back and forth around its current angle.</summary>
public sealed class AnimationCellSettingsRotate : AnimationCellSettings
{
    public float length;
    public float minRotation = -10;
    public float maxRotation = 15;
    public Ease easeType = Ease.InOutQuad;

    protected override Task PlayInternal(SceneObject go)
    {
        var rectangle = go.Rectangle;
        var initialAngle = rectangle.RotationZ;

        rectangle.RotationZ = initialAngle + minRotation;
        Tweens.Sequence(rectangle)
            .Append(Tweens.Rotate(rectangle, initialAngle + maxRotation, length / 2).Ease(easeType))
            .Append(Tweens.Rotate(rectangle, initialAngle, length / 2).Ease(easeType));
        return Time.DelaySeconds(length);
    }
}

/// <summary>Scales an object from a smaller size to beyond its normal one, and back to normal.</summary>
public sealed class AnimationCellSettingsScale : AnimationCellSettings
{
    public float length;
    public float minScale;
    public float maxScale = 1.2f;
    public Ease easeType = Ease.InOutQuad;

    protected override Task PlayInternal(SceneObject go)
    {
        var rectangle = go.Rectangle;
        var naturalScale = rectangle.LocalScale;

        rectangle.LocalScale = naturalScale * minScale;
        Tweens.Sequence(rectangle)
            .Append(Tweens.Scale(rectangle, naturalScale * maxScale, length / 2).Ease(easeType))
            .Append(Tweens.Scale(rectangle, naturalScale, length / 2).Ease(easeType));
        return Time.DelaySeconds(length);
    }
}
