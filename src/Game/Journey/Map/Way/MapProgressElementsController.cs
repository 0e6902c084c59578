using System.Numerics;

namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>The way through the garden, on which a line shows how far the player has come. He is at its head.</summary>
public sealed partial class MapProgressElementsController : Component
{
    public CorvantisUILine progressLine = null!;
    /// <summary>What lies below the line, along the whole way.</summary>
    public CorvantisUILine[] ground = [];
    /// <summary>Who flies at the head of the line. He belongs above all that stands along the way.</summary>
    public SceneObject head = null!;
    /// <summary>Shines at the head of the line while it moves.</summary>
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

    /// <summary>How much of the way lies before a place, from 0 to 1.</summary>
    public float GetTargetOffset(Vector2 targetPosition) => progressLine.Path.GetClosestOffset(targetPosition);

    /// <summary>Leads the line on to a place, or back. What led it before comes to its end at once.</summary>
    public Tween AnimateProgressTowardsRectTransform(Vector2 target, float duration)
    {
        tween?.Kill(complete: true);
        return tween = Tweens.Value(
                progressLine, () => progressLine.HeadOffset, offset => progressLine.HeadOffset = float.IsNaN(offset) ? 0 : offset,
                GetTargetOffset(target), duration)
            .OnStart(() => SetVFXState(true)).OnComplete(() => SetVFXState(false));
    }

    /// <summary>Takes the colours of the journey.</summary>
    public void Customize(ProgressionEventMapConfig mapConfig)
    {
        progressLine.MaterialController?.ChangeColor(mapConfig);
        vfxImage?.Color = mapConfig.ProgressLineParticleEffectColor;
    }

    public void SetVFXState(bool on) => vfxImage?.Enabled = on;
}
