// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

public abstract class Graphic : Component
{
    /// <summary>
    /// Color, Material and MainTexture are virtual, so a subclass can supply its own, while
    /// MaterialForRendering is not and cannot be overridden.
    /// </summary>
    public virtual Color Color { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public virtual Material? Material { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public virtual Texture MainTexture => throw new NotImplementedException(); public Material MaterialForRendering => throw new NotImplementedException();
    /// <summary>
    /// TextMarks turns TakesHits off for its caret and selection, which lie over the label.
    /// </summary>
    public bool TakesHits { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool IsHit(Vector2 pixel) => throw new NotImplementedException();
    /// <summary>
    /// A subclass has two ways to define its look: fill the mesh in OnPopulateMesh, which the
    /// default Draw paints, or override Draw and paint on the canvas, which leaves the mesh undrawn
    /// unless the base is called.
    /// </summary>
    public void SetVerticesDirty() => throw new NotImplementedException(); public void SetMaterialDirty() => throw new NotImplementedException(); public void SetAllDirty() => throw new NotImplementedException(); protected virtual void OnPopulateMesh(MeshBuilder mesh) => throw new NotImplementedException();
    /// <summary>Draws the graphic. The canvas is in canvas units, (0, 0) is the upper left corner of the rectangle and y points down. The default draws the mesh.</summary>
    protected internal virtual void Draw(SKCanvas canvas, in DrawState state) => throw new NotImplementedException();
}
/// <summary>
/// Simple is the zero value, so it is what an unset variable of this type holds.
/// </summary>
public enum ImageKind { Simple, Sliced, Filled }
public enum FillKind { Horizontal, Vertical, Radial }
/// <summary>
/// Drawing treats images apart from other graphics: it prepares the pixels of visible ones before
/// painting starts, and queues changed ones with a group alpha of 0 to be prepared after the frame,
/// except on a resize.
/// </summary>
public class Image : Graphic
{
    public Sprite? Sprite { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Sprite? OverrideSprite { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public ImageKind Kind { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public FillKind Fill { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public float FillAmount { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public bool PreserveAspect { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public void SetNativeSize() => throw new NotImplementedException();
}
/// <summary>
/// Takes a whole Texture directly, where Image takes a Sprite.
/// </summary>
public class Picture : Graphic { public Texture? Texture { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } }
/// <summary>
/// TextMarks adds one to the label's parent when it has none, because the label is shifted sideways
/// inside that parent.
/// </summary>
public sealed class RectMask : Component;
public sealed class ShapeMask : Component;
public sealed class Sprite : Asset
{
    /// <summary>
    /// Source and pivot are nullable so that leaving them out can be told apart from passing a zero
    /// area or a zero point.
    /// </summary>
    public Sprite(Texture texture, Area? source = null, Vector2? pivot = null, Padding border = default) { throw new NotImplementedException(); }
    public Texture Texture => throw new NotImplementedException(); public Area Source => throw new NotImplementedException(); public Vector2 Size => throw new NotImplementedException(); public Vector2 Pivot => throw new NotImplementedException();
    public static Sprite Draw(float width, float height, Action<SKCanvas> draw, Padding border = default) => throw new NotImplementedException();
    public static Sprite Path(float width, float height, string svgPath, Color fill) => throw new NotImplementedException();
}
public sealed class Texture : Asset
{
    /// <summary>
    /// Decode can return null, so callers must check the result before using the texture.
    /// </summary>
    public int Width => throw new NotImplementedException(); public int Height => throw new NotImplementedException(); public static Texture White => throw new NotImplementedException(); public static Texture? Decode(ReadOnlySpan<byte> bytes) => throw new NotImplementedException();
    public Texture Crop(int x, int y, int width, int height) => throw new NotImplementedException(); public byte[] ToPng() => throw new NotImplementedException(); public byte[] ToJpeg(int quality) => throw new NotImplementedException();
}
public enum Effect { Tint, Additive, Grey, Threshold, Ripple, LineFill, Bend, PicturePart }
/// <summary>
/// The effect is fixed on construction, as Effect has no setter. Another effect takes another
/// material.
/// </summary>
public sealed class Material(Effect effect) : Asset
{
    public Effect Effect => effect; public static Material Default => throw new NotImplementedException(); public Material Copy() => throw new NotImplementedException();
    /// <summary>
    /// The type of the value selects the overload, so a whole number goes to the float one.
    /// Textures can be set but have no matching getter here.
    /// </summary>
    public void Set(string name, float v) => throw new NotImplementedException(); public void Set(string name, Vector4 v) => throw new NotImplementedException(); public void Set(string name, Color v) => throw new NotImplementedException(); public void Set(string name, Texture v) => throw new NotImplementedException();
    public float GetFloat(string name) => throw new NotImplementedException(); public Vector4 GetVector(string name) => throw new NotImplementedException(); public Color GetColor(string name) => throw new NotImplementedException();
}
/// <summary>
/// A value type: reading a vertex from a MeshBuilder gives a copy. To change one, assign it back,
/// as in mesh[i] = mesh[i] with { Color = c }.
/// </summary>
public record struct Vertex(Vector3 Position, Color Color, Vector4 Uv, Vector4 Uv2 = default);
public sealed class MeshBuilder
{
    public int VertexCount => throw new NotImplementedException(); public void Clear() => throw new NotImplementedException(); public void Add(in Vertex v) => throw new NotImplementedException(); public void AddTriangle(int a, int b, int c) => throw new NotImplementedException();
    public Vertex this[int i] { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public void GetTriangles(List<Vertex> into) => throw new NotImplementedException();
}
/// <summary>
/// Returns nothing, so a modifier passes on its result by changing the builder it is given.
/// </summary>
public interface IMeshModifier { void ModifyMesh(MeshBuilder mesh); }
public enum GradientMode { Blend, Fixed }
/// <summary>
/// Record equality compares the two arrays by reference, so gradients with equal keys in separate
/// arrays are unequal. A copy made using "with" shares its arrays with the source.
/// </summary>
public sealed record Gradient(GradientMode Mode, (float At, Color Color)[] Colors, (float At, float Alpha)[] Alphas) { public Color At(float t) => throw new NotImplementedException(); }
/// <summary>
/// A span cannot be stored in a field of a class, so points needed after SetPoints returns have to
/// be copied during the call.
/// </summary>
public sealed class GradientLine : Graphic { public float Width { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public Gradient? Gradient { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public void SetPoints(ReadOnlySpan<Vector3> points) => throw new NotImplementedException(); }
/// <summary>
/// Request does nothing, and Draw leaves the canvas untouched and returns false, which a caller
/// reads as nothing having been redrawn.
/// </summary>
public static class Drawing { public static void Request() { } public static bool Draw(SKCanvas target, bool always = false) => false; public static long Pictures => throw new NotImplementedException(); public static Texture Capture() => throw new NotImplementedException(); }
