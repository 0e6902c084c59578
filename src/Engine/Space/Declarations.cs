// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// A value type: assigning it copies the four numbers, and two areas are equal if all four are
/// equal.
/// </summary>
public record struct Area(float X, float Y, float Width, float Height) { public bool Overlaps(Area other) => throw new NotImplementedException(); }
/// <summary>
/// The default alpha of 1 applies only when the constructor is called with three components, so new
/// Color(1, 0, 0) is opaque. default(Color) skips the constructor and has an alpha of 0.
/// </summary>
public record struct Color(float R, float G, float B, float A = 1) { public SKColor ToBytes() => throw new NotImplementedException(); }
/// <summary>
/// Horizontal is 0 and Vertical is 1, the same order as X and Y in a vector. Reordering them would
/// swap the axes wherever the value is used as an index.
/// </summary>
public enum Axis { Horizontal, Vertical }
/// <summary>
/// The order matters, because Alignment.Anchor calculates with the values: they run row by row from
/// the top, three to a row, so value % 3 is the column and value / 3 is the row. Right is 5, which
/// means column 2 and row 1, and gives the anchor (1, 0.5). BottomLeft is 6 and gives (0, 0). A new
/// value in between would shift all that follow it.
/// </summary>
public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }
public static class Maths
{
    public static bool Near(float a, float b) => throw new NotImplementedException(); public static bool Same(Vector3 p, Vector3 q) => throw new NotImplementedException(); public static Vector3 Unit(Vector3 v) => throw new NotImplementedException(); public static float Clamp(float v, float min, float max) => throw new NotImplementedException();
}
public sealed class Rectangle
{
    /// <summary>
    /// The owner is set only here, because Object has no setter. A rectangle therefore belongs to
    /// the same object for its whole life.
    /// </summary>
    internal Rectangle(SceneObject owner) { Object = owner; }
    internal void CopyFrom(Rectangle source) { }
    internal void ParentChanged() { }
    internal int CaptureWorld() => 0;
    internal void RestoreWorld(int state) { }
    /// <summary>
    /// IsPlain is stored state that starts as false and changes only through its setter.
    /// </summary>
    public SceneObject Object { get; } public Rectangle? Parent => throw new NotImplementedException(); public Vector2 Size => throw new NotImplementedException(); public Area Local => throw new NotImplementedException(); public bool IsPlain { get; set; }
    public Vector2 AnchorMin { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Vector2 AnchorMax { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Vector2 Pivot { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Vector2 AnchoredPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector2 SizeDelta { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Vector2 OffsetMin { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Vector2 OffsetMax { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 LocalPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Vector3 LocalScale { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Vector3 WorldPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Quaternion LocalRotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Quaternion WorldRotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float RotationZ { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public void SetSize(Axis axis, float value) => throw new NotImplementedException(); public void WorldCorners(Span<Vector3> four) => throw new NotImplementedException(); public Area WorldArea() => throw new NotImplementedException();
    public Vector3 ToWorld(Vector3 local) => throw new NotImplementedException(); public Vector3 ToLocal(Vector3 world) => throw new NotImplementedException();
    public bool ScreenToLocal(Vector2 pixel, Camera? camera, out Vector2 local) => throw new NotImplementedException();
    public bool ScreenToWorld(Vector2 pixel, Camera? camera, out Vector3 world) => throw new NotImplementedException();
}
public sealed class Camera : Component
{
    public static Camera? Main => throw new NotImplementedException(); public Vector3 ToScreen(Vector3 world) => throw new NotImplementedException(); public Vector3 FromScreen(Vector3 pixel) => throw new NotImplementedException();
    public Vector3 ToViewport(Vector3 world) => throw new NotImplementedException(); public Vector3 FromViewport(Vector3 point) => throw new NotImplementedException();
}
public sealed class Canvas : Component
{
    public static IReadOnlyList<Graphic> DrawingOrder => throw new NotImplementedException(); public static Canvas? Of(Component c) => throw new NotImplementedException(); public Canvas Root => throw new NotImplementedException(); public Vector2 Size => throw new NotImplementedException(); public Area PixelArea => throw new NotImplementedException();
    public bool OverrideSorting { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public int SortingOrder { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}
/// <summary>
/// Both limits are width divided by height: 9 / 20 is 0.45 and 3 / 4 is 0.75. The default reference
/// size has a ratio of 1080 / 1920 = 0.5625, which lies between them. The f suffix is needed,
/// because dividing the integers would give 0 for both.
/// </summary>
public sealed class CanvasScaler : Component { public Vector2 Reference { get; set; } = new(1080, 1920); public float Narrowest { get; set; } = 9f / 20; public float Widest { get; set; } = 3f / 4; }
/// <summary>
/// Each named orientation has a bit of its own, so they can be combined: Portrait | LandscapeLeft
/// is 5. Undetermined is 0, so test for it with ==, because HasFlag returns true for 0 whatever the
/// value is. Automatic is a separate bit, not the union of the four directions, which would be 15.
/// A new value must be the next power of two to stay distinct.
/// </summary>
[Flags] public enum Orientation { Undetermined, Portrait = 1, PortraitUpsideDown = 2, LandscapeLeft = 4, LandscapeRight = 8, Automatic = 16 }
public static class Screen
{
    public static int Width => throw new NotImplementedException(); public static int Height => throw new NotImplementedException(); public static float Dpi => throw new NotImplementedException(); public static Area SafeArea => throw new NotImplementedException();
    /// <summary>
    /// One property has the same name as its type. C# allows this, and inside this class an
    /// expression such as Orientation.Portrait still refers to the enum.
    /// </summary>
    public static void Resize(int width, int height, float dpi) { } public static Orientation Orientation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public static Orientation AllowedRotations { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}
