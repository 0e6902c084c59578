using System.Numerics;

/// <summary>Turns a thing without end.</summary>
public sealed class TransformRotator : Component
{
    /// <summary>In degrees a second.</summary>
    public float rotateSpeed = -15;
    public Rectangle? target;
    /// <summary>How much of it goes to each axis.</summary>
    public Vector3 direction = Vector3.UnitZ;

    protected override void OnFrame()
    {
        var by = direction * float.DegreesToRadians(rotateSpeed * Time.Delta);
        target!.LocalRotation = Quaternion.Normalize(target.LocalRotation * Quaternion.CreateFromYawPitchRoll(by.Y, by.X, by.Z));
    }
}
