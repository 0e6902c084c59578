namespace Zorvane.Engine;

/// <summary>A component that changes the mesh of the graphic beside it each time the mesh was made.</summary>
public interface IMeshModifier
{
    void ModifyMesh(MeshBuilder mesh);
}
