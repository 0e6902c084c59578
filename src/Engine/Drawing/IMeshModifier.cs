namespace Zorvane.Engine;

/// <summary>
/// A component that modifies the mesh of the graphic on the same object whenever that mesh is rebuilt.
/// </summary>
public interface IMeshModifier
{
    void ModifyMesh(MeshBuilder mesh);
}
