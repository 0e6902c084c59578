using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>An effect and its named parameters. Several graphics can share a material.</summary>
public sealed class Material(Effect effect) : Asset
{
    // How much each colour channel contributes to the brightness.
    const float Red = 0.2126f;
    const float Green = 0.7152f;
    const float Blue = 0.0722f;

    static Material? defaultMaterial;

    readonly Dictionary<string, Vector4> values = [];
    SKColorFilter? filter;
    int filterVersion = -1;

    static Material() => Statics.OnReset(static () => defaultMaterial = null);

    /// <summary>The default material, which only tints images with the graphic's colour.</summary>
    public static Material Default => defaultMaterial ??= new(Effect.Tint) { Name = "Default" };

    public Effect Effect => effect;

    /// <summary>Incremented whenever a parameter changes.</summary>
    internal int Version { get; private set; }

    /// <summary>The colour filter that implements the effect, or null if the effect does not use one.</summary>
    internal SKColorFilter? Filter
    {
        get
        {
            if (effect != Effect.Grey || filterVersion == Version) return filter;

            filterVersion = Version;
            var white = GetVector("_Color");
            var black = GetVector("_Shade");
            var range = white - black;
            filter = SKColorFilter.CreateColorMatrix(
            [
                Red * range.X, Green * range.X, Blue * range.X, 0, black.X,
                Red * range.Y, Green * range.Y, Blue * range.Y, 0, black.Y,
                Red * range.Z, Green * range.Z, Blue * range.Z, 0, black.Z,
                0, 0, 0, 1, 0,
            ]);
            return filter;
        }
    }

    public Material Copy()
    {
        var copy = new Material(effect) { Name = Name };
        foreach (var (name, value) in values) copy.values.Add(name, value);
        return copy;
    }

    public void Set(string name, float v) => Set(name, new Vector4(v, 0, 0, 0));
    public void Set(string name, Color v) => Set(name, new Vector4(v.R, v.G, v.B, v.A));

    public void Set(string name, Vector4 v)
    {
        if (GetVector(name) == v) return;

        values[name] = v;
        Version++;
        Drawing.RequestComparison();
    }

    public float GetFloat(string name) => GetVector(name).X;

    public Color GetColor(string name)
    {
        var v = GetVector(name);
        return new(v.X, v.Y, v.Z, v.W);
    }

    /// <summary>Returns the value that was set, or the parameter's default.</summary>
    public Vector4 GetVector(string name) =>
        values.TryGetValue(name, out var value) ? value : MaterialShader.GetDefault(name);
}
