using System.Numerics;
using CorvantisUILine = Zorvane.Scripts.UI.BundleObject.CorvantisUILine;

namespace Zorvane.Scripts.UI;

/// <summary>Keeps a token on its line. The line is only visible while the token is.</summary>
public sealed class TokenUIFollow : Component
{
    const float MoveToleranceSquared = 1e-10f;

    public CorvantisUILine UILine = null!;
    public Rectangle TargetRectTransform = null!;
    /// <summary>The position on the line: 0 at the figure, 1 at the button.</summary>
    public float factor = 1;

    float? lastFactor;
    Vector3? lastPosition;

    protected override void OnEnabled() => UILine.Enabled = true;

    protected override void OnDisabled()
    {
        if (UILine.Alive()) UILine.Enabled = false;
    }

    protected override void OnLateFrame()
    {
        var isInPlace = lastPosition is { } last
            && Vector3.DistanceSquared(last, TargetRectTransform.WorldPosition) < MoveToleranceSquared;
        if (isInPlace && factor == lastFactor && !UILine.ControlPointsChangedThisFrame) return;

        TargetRectTransform.WorldPosition = UILine.Rectangle.ToWorld(UILine.Interpolate(factor).AsVector3());
        lastFactor = factor;
        lastPosition = TargetRectTransform.WorldPosition;
    }
}
