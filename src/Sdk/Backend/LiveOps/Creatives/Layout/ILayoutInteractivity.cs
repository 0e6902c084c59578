namespace Corvantis.LiveOps;

/// <summary>Handles the player's interaction with the elements of a popup.</summary>
public interface ILayoutInteractivity
{
    void Interact(string layoutComponentInternalName, ElementTypeManifest elementTypeManifest);
}
