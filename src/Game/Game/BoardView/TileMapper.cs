using System.Numerics;

/// <summary>Lets the graphic beside it show its own part of a picture that is spread over a grid of tiles.</summary>
public class TileMapper : Component, IMeshModifier
{
    /// <summary>Column and row.</summary>
    public Vector2 tilePosition;
    /// <summary>How many tiles a side of the picture has.</summary>
    public int tiles = 9;

    public virtual void SetPos(int column, int row)
    {
        tilePosition = new(column, row);
        Get<Graphic>()?.SetVerticesDirty();
    }

    /// <summary>Gives every graphic of a tile its place in the picture.</summary>
    public static void SetPosBelow(Component? view, Coord at)
    {
        if (!view.Alive()) return;
        foreach (var mapper in view.GetAllInChildren<TileMapper>(inactive: true)) mapper.SetPos(at.X, at.Y);
    }

    public void ModifyMesh(MeshBuilder mesh)
    {
        for (var i = 0; i < mesh.VertexCount; i++)
            mesh[i] = mesh[i] with { Uv2 = (mesh[i].Uv + new Vector4(tilePosition, 0, 0)) / tiles };
    }
}
