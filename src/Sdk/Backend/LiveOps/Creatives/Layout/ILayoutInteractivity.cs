namespace Corvantis.LiveOps;

/// <summary>What follows when the player uses an element of a popup.</summary>
public interface ILayoutInteractivity
{
    void Interact(string layoutComponentInternalName, ElementTypeManifest elementTypeManifest);
}
