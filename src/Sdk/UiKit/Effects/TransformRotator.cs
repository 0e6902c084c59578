using System.Numerics;

/// <summary>Rotates a rectangle continuously.</summary>
public sealed class TransformRotator : Component
{
    /// <summary>In degrees per second.</summary>
    public float rotateSpeed = -15;
    /// <summary>How long the rotation takes to slow to a stop, in seconds. Infinity keeps the speed constant.</summary>
    public float restsAfter = float.PositiveInfinity;
    public Rectangle? target;
    /// <summary>The fraction of the rotation speed that is applied to each axis.</summary>
    public Vector3 direction = Vector3.UnitZ;

    float turning;

    protected override void OnEnabled() => turning = 0;

    protected override void OnFrame()
    {
        if (turning >= restsAfter) return;
        var by = direction * float.DegreesToRadians(rotateSpeed * (1 - turning / restsAfter) * Time.Delta);
        target!.LocalRotation = Quaternion.Normalize(target.LocalRotation * Quaternion.CreateFromYawPitchRoll(by.Y, by.X, by.Z));
        turning += Time.Delta;
    }
}
