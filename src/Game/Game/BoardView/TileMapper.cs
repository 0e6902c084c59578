using System.Numerics;

/// <summary>
/// Sets the second texture coordinates of this object's graphic to its part of an image that covers a grid of tiles.
/// </summary>
public class TileMapper : Component, IMeshModifier
{
    /// <summary>The tile's column and row.</summary>
    public Vector2 tilePosition;
    /// <summary>The number of tiles along each side of the image.</summary>
    public int tiles = 9;

    public virtual void SetPos(int column, int row)
    {
        tilePosition = new(column, row);
        Get<Graphic>()?.SetVerticesDirty();
    }

    /// <summary>Sets the grid position of all mappers in a view.</summary>
    public static void SetPosInChildren(Component? view, Coord at)
    {
        if (!view.Alive()) return;
        foreach (var mapper in view.GetAllInChildren<TileMapper>(withInactive: true)) mapper.SetPos(at.X, at.Y);
    }

    public void ModifyMesh(MeshBuilder mesh)
    {
        for (var i = 0; i < mesh.VertexCount; i++)
        {
            var vertex = mesh[i];
            var positionInGrid = vertex.Uv + new Vector4(tilePosition, 0, 0);
            mesh[i] = vertex with { Uv2 = positionInGrid / tiles };
        }
    }
}
