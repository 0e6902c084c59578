using System.Numerics;

namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>The path through the garden, with a line that shows the player's progress.</summary>
public sealed partial class MapProgressElementsController : Component
{
    public CorvantisUILine progressLine = null!;
    /// <summary>The lines beneath the progress line, which cover the whole path.</summary>
    public CorvantisUILine[] ground = [];
    /// <summary>
    /// The object at the head of the progress line. It must be in front of everything along the path.
    /// </summary>
    public SceneObject head = null!;
    /// <summary>The glow at the head of the line while it moves.</summary>
    public Image? vfxImage;

    Tween? tween;

    protected override void OnCreated()
    {
        progressLine.HeadOffset = 0;
        SetVFXState(false);
    }

    public void SetControlPoints(IReadOnlyList<Vector2> points)
    {
        progressLine.SetControlPoints(points);
        foreach (var line in ground) line.SetControlPoints(points);
    }

    /// <summary>Returns the offset along the path, from 0 to 1, of the point closest to a position.</summary>
    public float GetTargetOffset(Vector2 targetPosition) => progressLine.Path.GetClosestOffset(targetPosition);

    /// <summary>
    /// Moves the head of the progress line to a position. Any movement in progress is completed immediately.
    /// </summary>
    public Tween AnimateProgressTowardsRectTransform(Vector2 target, float duration)
    {
        tween?.Kill(complete: true);
        tween = Tweens
            .Value(progressLine, () => progressLine.HeadOffset, SetHeadOffset, GetTargetOffset(target), duration)
            .OnStart(() => SetVFXState(true))
            .OnComplete(() => SetVFXState(false));
        return tween;
    }

    /// <summary>Applies the journey's colours.</summary>
    public void Customize(ProgressionEventMapConfig mapConfig)
    {
        progressLine.MaterialController?.ChangeColor(mapConfig);
        vfxImage?.Color = mapConfig.ProgressLineParticleEffectColor;
    }

    public void SetVFXState(bool on) => vfxImage?.Enabled = on;

    void SetHeadOffset(float offset) => progressLine.HeadOffset = float.IsNaN(offset) ? 0 : offset;
}
