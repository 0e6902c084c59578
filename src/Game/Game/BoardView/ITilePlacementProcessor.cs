namespace Zorvane.Scripts.Game;

/// <summary>Sees every tile view that is put on the board.</summary>
public interface ITilePlacementProcessor
{
    void Process(FieldController fieldController, BaseTile tile, Coord placementCoordinates);
}
