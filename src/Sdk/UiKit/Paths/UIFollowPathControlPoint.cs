using System.Numerics;

namespace Corvantis.TechArt;

/// <summary>A point on a curve, with handles that bend the curve before and after it.</summary>
public sealed class UIFollowPathControlPoint : Component
{
    /// <summary>The handle for the curve before the point, as an offset from it in world coordinates.</summary>
    public Vector3 inHandle = -Vector3.UnitX;
    /// <summary>The handle for the curve after the point, as an offset from it in world coordinates.</summary>
    public Vector3 outHandle = Vector3.UnitX;

    Vector3 cachedPosition;

    /// <summary>
    /// Raised when the point has moved, and by <see cref="SetInHandle"/> and <see cref="SetOutHandle"/>.
    /// </summary>
    public event Action? OnChanged;

    public Vector3 GlobalInHandlePosition => Rectangle.WorldPosition + inHandle;
    public Vector3 GloablOutHandlePosition => Rectangle.WorldPosition + outHandle;

    public void SetInHandle(Vector3 h) => SetHandles(h, -h);
    public void SetOutHandle(Vector3 h) => SetHandles(-h, h);

    protected override void OnLateFrame()
    {
        var position = Rectangle.WorldPosition;
        if (Maths.AreSamePosition(position, cachedPosition)) return;

        cachedPosition = position;
        OnChanged?.Invoke();
    }

    void SetHandles(Vector3 into, Vector3 outOf)
    {
        inHandle = into;
        outHandle = outOf;
        OnChanged?.Invoke();
    }
}
