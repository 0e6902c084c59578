/// <summary>Moves an object along a horizontal figure of eight, while its children spin like coins.</summary>
public sealed class Joggle : Component
{
    public Rectangle? mover;
    public float xMoveAmount = 100;
    public float yMoveAmount = 20;
    public float yMoveOffset = 0.25f;
    /// <summary>The maximum tilt in degrees.</summary>
    public float rotateAmount = 20;
    public float rotateOffset = 0.25f;
    public float speed = 10;
    public Rectangle[] children = [];
    public float scaleOffsetChildren = 0.25f;

    protected override void OnFrame()
    {
        var t = Time.Now * speed;
        var x = MathF.Sin(t) * xMoveAmount;
        var y = MathF.Sin(2 * t + yMoveOffset) * yMoveAmount;
        mover!.LocalPosition = new(x, y, 0);
        mover.RotationZ = rotateAmount * MathF.Sin(t + rotateOffset);
        foreach (var child in children) child.LocalScale = new(MathF.Sin(t + scaleOffsetChildren), 1, 1);
    }
}
