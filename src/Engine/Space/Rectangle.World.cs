using System.Numerics;

namespace Zorvane.Engine;

/// <content>The position in world space. The viewport is 10 world units high, with the origin at its centre.</content>
public sealed partial class Rectangle
{
    /// <summary>
    /// The state that an object keeps when it is moved to another parent without changing its position in the world.
    /// </summary>
    internal readonly record struct Placement(Vector3 Position, Quaternion Rotation, Vector3 Scale, Vector2 Size);

    /// <summary>The number of changes to any rectangle or to the size of the viewport.</summary>
    static long changeCount;
    /// <summary>
    /// The highest <see cref="Version"/> of all rectangles. No two of them have the same version, so that a rectangle
    /// also notices when it has moved to another parent.
    /// </summary>
    static int lastVersion;

    // The cached result of Refresh.
    Matrix4x4 localToWorld;
    Area localArea;
    int version;

    /// <summary>Whether the cached result must be updated even if the parent has not changed.</summary>
    bool isStale = true;
    /// <summary>The parent's <see cref="Version"/> when the result was last updated.</summary>
    int parentVersion;
    /// <summary>The value of <see cref="VersionOfAll"/> at the last call of <see cref="Refresh"/>.</summary>
    long checkedVersion = -1;

    // The cached result of ViewportCanvas, and the version of the hierarchy that it is based on.
    Canvas? viewportCanvas;
    int viewportCanvasVersion = -1;

    /// <summary>Changes whenever any rectangle, the size of the viewport or the hierarchy changes.</summary>
    internal static long VersionOfAll => changeCount + Scene.HierarchyVersion;

    /// <summary>
    /// Changes whenever the rectangle's position, shape or size in the world changes, whatever the cause.
    /// </summary>
    internal int Version
    {
        get
        {
            Refresh();
            return version;
        }
    }

    /// <summary>
    /// The matrix that transforms the rectangle's own units, with the pivot at the origin, to world space.
    /// </summary>
    internal ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            Refresh();
            return ref localToWorld;
        }
    }

    /// <summary>The position of the pivot.</summary>
    public Vector3 WorldPosition
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    /// <summary>The centre of the rectangle, regardless of its pivot.</summary>
    public Vector3 WorldCenter
    {
        get
        {
            var local = Local;
            return ToWorld(new(local.X + local.Width / 2, local.Y + local.Height / 2, 0));
        }
    }

    public Quaternion WorldRotation
    {
        get => Parent is { } parent ? parent.WorldRotation * rotation : rotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.WorldRotation) * value : value;
    }

    internal Vector3 WorldScale => Parent is { } parent ? parent.WorldScale * LocalScale : LocalScale;

    /// <summary>
    /// The canvas on this object if it fills the viewport and therefore determines the rectangle's position and size;
    /// otherwise null.
    /// </summary>
    Canvas? ViewportCanvas
    {
        get
        {
            if (viewportCanvasVersion == Scene.HierarchyVersion) return viewportCanvas;

            viewportCanvasVersion = Scene.HierarchyVersion;
            viewportCanvas = Object.Get<Canvas>() is { FillsViewport: true } canvas ? canvas : null;
            return viewportCanvas;
        }
    }

    /// <summary>
    /// Gets the corners in world space, in the order lower left, upper left, upper right, lower right.
    /// </summary>
    public void WorldCorners(Span<Vector3> corners)
    {
        Refresh();
        var left = localArea.X;
        var bottom = localArea.Y;
        var right = localArea.X + localArea.Width;
        var top = localArea.Y + localArea.Height;

        corners[0] = ToWorld(new(left, bottom, 0));
        corners[1] = ToWorld(new(left, top, 0));
        corners[2] = ToWorld(new(right, top, 0));
        corners[3] = ToWorld(new(right, bottom, 0));
    }

    /// <summary>Returns the area in world space between the lower left and the upper right corner.</summary>
    public Area WorldArea()
    {
        Refresh();
        var from = ToWorld(new(localArea.X, localArea.Y, 0));
        var to = ToWorld(new(localArea.X + localArea.Width, localArea.Y + localArea.Height, 0));
        return new(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    /// <summary>
    /// Converts a world position to the rectangle's own units. Returns zero if the rectangle is scaled to zero.
    /// </summary>
    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(LocalToWorld, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    /// <summary>Converts a viewport pixel to the rectangle's own units.</summary>
    /// <returns>False if the rectangle is scaled to zero or seen edge-on.</returns>
    public bool ScreenToLocal(Vector2 pixel, out Vector2 local)
    {
        var worldPosition = Screen.ToWorld(pixel);
        ref readonly var m = ref LocalToWorld;
        var x = worldPosition.X - m.M41;
        var y = worldPosition.Y - m.M42;

        // Invert only the part of the matrix that affects x and y, because the rectangle itself has no depth.
        var determinant = m.M11 * m.M22 - m.M12 * m.M21;
        local = new((x * m.M22 - y * m.M21) / determinant, (y * m.M11 - x * m.M12) / determinant);
        if (float.IsFinite(local.X) && float.IsFinite(local.Y)) return true;

        local = Vector2.Zero;
        return false;
    }

    /// <summary>Like <see cref="ScreenToLocal"/>, but returns a world position.</summary>
    public bool ScreenToWorld(Vector2 pixel, out Vector3 world)
    {
        var found = ScreenToLocal(pixel, out var local);
        world = found ? ToWorld(new(local, 0)) : Vector3.Zero;
        return found;
    }

    /// <summary>Returns the state that <see cref="RestoreWorld"/> needs after the parent has changed.</summary>
    internal Placement CaptureWorld() => new(WorldPosition, WorldRotation, WorldScale, Size);

    internal void RestoreWorld(in Placement placement)
    {
        SetSize(Axis.Horizontal, placement.Size.X);
        SetSize(Axis.Vertical, placement.Size.Y);
        WorldRotation = placement.Rotation;

        // Below a parent that is scaled to zero, no scale has an effect, so keep the current one.
        var parentScale = Parent?.WorldScale ?? Vector3.One;
        LocalScale = new(
            parentScale.X == 0 ? scale.X : placement.Scale.X / parentScale.X,
            parentScale.Y == 0 ? scale.Y : placement.Scale.Y / parentScale.Y,
            parentScale.Z == 0 ? scale.Z : placement.Scale.Z / parentScale.Z);

        WorldPosition = placement.Position;
    }

    /// <summary>Called when the size of the viewport or of its canvases may have changed.</summary>
    internal static void OnViewportChanged() => changeCount++;

    void MarkChanged()
    {
        isStale = true;
        changeCount++;
    }

    /// <summary>Updates the matrix, the area and the version if anything that affects them has changed.</summary>
    void Refresh()
    {
        var versionOfAll = VersionOfAll;
        if (checkedVersion == versionOfAll) return;
        checkedVersion = versionOfAll;

        var parent = Parent;
        var newParentVersion = parent?.Version ?? 0;
        var fillsViewport = ViewportCanvas is not null;
        if (!fillsViewport && !isStale && newParentVersion == parentVersion) return;

        isStale = fillsViewport;   // if the canvas is removed, the rectangle must be recalculated once more
        parentVersion = newParentVersion;

        var newMatrix = LocalMatrix();
        if (parent is not null) newMatrix *= parent.LocalToWorld;
        var newArea = Local;
        var isFirstResult = version == 0;
        if (!isFirstResult && newMatrix == localToWorld && newArea == localArea) return;

        localToWorld = newMatrix;
        localArea = newArea;
        lastVersion++;
        version = lastVersion;
    }

    /// <summary>Returns the matrix that transforms the rectangle's own units to those of its parent.</summary>
    Matrix4x4 LocalMatrix()
    {
        var localScale = LocalScale;
        // Scaling the depth to zero is not visible, but it would make the matrix impossible to invert.
        if (localScale.Z == 0) localScale.Z = 1;

        var matrix = Matrix4x4.CreateScale(localScale);
        if (!rotation.IsIdentity) matrix *= Matrix4x4.CreateFromQuaternion(rotation);
        matrix.Translation = LocalPosition;
        return matrix;
    }
}
