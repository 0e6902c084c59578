using System.Numerics;

/// <summary>Turns a rectangle at a steady speed.</summary>
public sealed class TransformRotator : Component
{
    /// <summary>In degrees a second.</summary>
    public float rotateSpeed = -15;
    /// <summary>In seconds: it turns ever slower until then. Without an end it turns for good.</summary>
    public float restsAfter = float.PositiveInfinity;
    public Rectangle? target;
    /// <summary>How much of it goes to each axis.</summary>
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
