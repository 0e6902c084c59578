using System.Numerics;

/// <summary>Rotates a rectangle at a constant or decreasing speed.</summary>
public sealed class TransformRotator : Component
{
    /// <summary>In degrees per second.</summary>
    public float rotateSpeed = -15;
    /// <summary>How long the rotation takes to slow to a stop, in seconds. Infinity keeps the speed constant.</summary>
    public float slowdownDuration = float.PositiveInfinity;
    public Rectangle? target;
    /// <summary>The fraction of the rotation speed that is applied to each axis.</summary>
    public Vector3 direction = Vector3.UnitZ;

    float elapsed;

    protected override void OnEnabled() => elapsed = 0;

    protected override void OnFrame()
    {
        if (elapsed >= slowdownDuration) return;

        var currentSpeed = rotateSpeed * (1 - elapsed / slowdownDuration);
        var angles = direction * float.DegreesToRadians(currentSpeed * Time.Delta);
        var turn = Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
        target!.LocalRotation = Quaternion.Normalize(target.LocalRotation * turn);
        elapsed += Time.Delta;
    }
}
