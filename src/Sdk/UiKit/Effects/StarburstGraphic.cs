using System.Numerics;

/// <summary>Draws alternating wide and narrow rays around the pivot.</summary>
public sealed class StarburstGraphic : Graphic
{
    /// <summary>
    /// The texture of each ray. Its top edge maps to the ray's outer edge, and its bottom right corner to the centre.
    /// </summary>
    public Texture? gradientTexture;
    public int segments = 16;
    /// <summary>
    /// The width of the even rays. Neighbouring rays touch if this and <see cref="oddSpacing"/> add up to 0.5.
    /// </summary>
    public float spacing = 0.2f;
    /// <summary>The width of the odd rays.</summary>
    public float oddSpacing = 0.1f;

    public override Texture MainTexture => gradientTexture.Alive() ? gradientTexture : base.MainTexture;

    protected override void OnPopulateMesh(MeshBuilder mesh)
    {
        mesh.Clear();

        var radius = -Rectangle.Pivot.X * Rectangle.Size.X;
        var step = MathF.Tau / segments;
        for (var i = 0; i < segments; i++)
        {
            var direction = (i + 1) * step;
            var halfWidth = 2 * step * (i % 2 == 0 ? spacing : oddSpacing);
            mesh.Add(new(Tip(direction - halfWidth), Color, new(0, 1, 0, 0)));
            mesh.Add(new(Tip(direction + halfWidth), Color, new(1, 1, 0, 0)));
            mesh.Add(new(Vector3.Zero, Color, new(1, 0, 0, 0)));
            mesh.AddTriangle(3 * i, 3 * i + 2, 3 * i + 1);
        }

        Vector3 Tip(float angle) => radius * new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0);
    }
}
