namespace Zorvane.Scripts.Game;

/// <summary>Processes every tile view that is placed on the board.</summary>
public interface ITilePlacementProcessor
{
    void Process(FieldController fieldController, BaseTile tile, Coord placementCoordinates);
}
