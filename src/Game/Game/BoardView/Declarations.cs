// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822, CS0414, IDE0161
using System.Numerics;
using Zorvane.Engine;
using Zorvane.Scripts.Configs.BundleObject;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Game.BoardModule.Models;
using Zorvane.Scripts.Game.ScoreChanges;
using Zorvane.Scripts.Helpers;
using Zorvane.Scripts.Installers;
using Zorvane.Scripts.Managers.CollectionEvents;
using Zorvane.Scripts.Screens;

namespace Zorvane.Scripts.Game
{
    /// <summary>Maps places on the screen to cells.</summary>
    public sealed class TilesGrid : Component
    {
        public Coord TilesCount => throw new NotImplementedException();
        public Vector2 GetTileSizeGlobal() => throw new NotImplementedException();
        /// <summary>
        /// The result is a Vector2 and can hold fractions, so a caller that needs a cell has to
        /// convert it to a Coord.
        /// </summary>
        public Vector2 GetCoordsByGlobal(Vector3 world) => throw new NotImplementedException();
        [Inject] public void Construct(IBoardModel boardModel) => throw new NotImplementedException();
    }

    /// <summary>
    /// A processor receives the board itself along with the tile, so it can act on cells other than
    /// the one at the given coordinates.
    /// </summary>
    public interface ITilePlacementProcessor { void Process(FieldController fieldController, BaseTile tile, Coord placementCoordinates); }

    /// <summary>One cell of the board or of a figure.</summary>
    public sealed class Socket : Component
    {
        /// <summary>
        /// Two nullable fields, matching the two layers of SocketData: a cell can have a base tile,
        /// an overlay, both or neither.
        /// </summary>
        public BaseTile? Tile, OverlayTile;
        public SocketData Data => throw new NotImplementedException();
        public Coord Coordinate => throw new NotImplementedException();
        public bool IsHighlighted { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
        public bool IsOccupied => throw new NotImplementedException();
    }

    /// <summary>The board of the game screen.</summary>
    public class FieldController : Component, IFieldAdapter, IFieldDataProvider, IFigurePlacementValidator
    {
        public Coord Size => throw new NotImplementedException();
        public BoardBounds BoardBounds => throw new NotImplementedException();
        /// <summary>
        /// BoardBackgroundView multiplies matrix indices by this to position its surfaces, so it
        /// has to be the full step from one cell to the next, gap included.
        /// </summary>
        public Vector2 TileSize => throw new NotImplementedException();
        public Rectangle FieldTransform => throw new NotImplementedException();
        public IEnumerable<Socket> Sockets => throw new NotImplementedException();
        public void Initialize(Coord size, TileCreator tileCreator, IRegionCreator regionCreator, IEnumerable<ITilePlacementProcessor> processors) => throw new NotImplementedException();
        /// <summary>
        /// A FieldData read from JSON has passed the check of its array against its own size, which
        /// says nothing about the Size of this board. Placement locks are not serialised, so such
        /// data arrives with all cells unlocked.
        /// </summary>
        public void LoadSavedState(FieldData saved) => throw new NotImplementedException();
        public void Clear() => throw new NotImplementedException();
        public void ClearSocket(Coord position) => throw new NotImplementedException();
        /// <summary>
        /// FieldData is mutable. Code that tries out placements can work on the result of CopyCells
        /// to keep its changes away from this object.
        /// </summary>
        public FieldData GetFieldData() => throw new NotImplementedException();
        /// <summary>
        /// The result can be null, so callers have to check it before they use the socket.
        /// </summary>
        public Socket? GetSocket(Coord position) => throw new NotImplementedException();
        /// <summary>
        /// The ends are exclusive: on a 9x9 board BoundsForMiddleOnly is (4, 0, 5, 9) and covers
        /// column 4 alone. BoundsForCenterRegion holds sizes, so (3, 3, 3, 3) has to become (3, 3,
        /// 6, 6) before it is passed here.
        /// </summary>
        public List<Coord> GetAllEmptyCellsPositions(CellRange area) => throw new NotImplementedException();
        public void SpawnTile(Coord position, BaseTileData tile) => throw new NotImplementedException();
        /// <summary>
        /// A lock is independent of tiles: FieldData.CanPlaceTile refuses a locked cell even when
        /// it is empty, and SocketData.Clear leaves the lock on.
        /// </summary>
        public void SetSocketPlacementLock(Coord position, bool locked) => throw new NotImplementedException();
        public void SetSocketTile(Coord position, BaseTile tile, bool setTileDataToSocket) => throw new NotImplementedException();
        public bool CanPlaceFigure(FigureItem figure) => throw new NotImplementedException();
        /// <summary>
        /// FieldData.TryFillFigurePlace, which has the same inputs, appends to its list only on
        /// success and never clears it, so a list that is used again has to be emptied first.
        /// </summary>
        public bool TryFillPlaceFigure(List<Coord> cells, FigureItem figure, Coord offset) => throw new NotImplementedException();
        /// <summary>
        /// The only virtual member here: a derived board can replace how a figure is placed, and
        /// calls through a FieldController reference then reach that override.
        /// </summary>
        public virtual Vector3 PlaceFigureToField(FigureController figureController, Coord offset) => throw new NotImplementedException();
        /// <summary>
        /// The buffer is required, while the coordinates, the socket data and the result may each
        /// be null.
        /// </summary>
        public void CheckFieldMatches(List<Coord> buffer, List<Coord>? tileCoords, List<SocketData>? socketDataSorted, ScoreChanging? result) => throw new NotImplementedException();
        public bool MergeTilesInSocket(Coord position, Dictionary<BaseTile, GameControllerVexo.MergingTiles> mergingTiles, float tileDistanceSqr) => throw new NotImplementedException();
        /// <summary>
        /// Accepts a lazy sequence such as the one from LayoutConfigProvider.GetCollectCoords,
        /// which repeats its offset and bounds work each time it is enumerated.
        /// </summary>
        public void CollectSockets(IEnumerable<Coord> positions) => throw new NotImplementedException();
        public void SortTiles(List<Rectangle> extraElements) => throw new NotImplementedException();
        public void SetSingleSocketHighlight(Coord position, bool on) => throw new NotImplementedException();
        /// <summary>
        /// These are board coordinates. The cells from FieldData.TryFillFigurePlace fit as they
        /// are, because the offset of the figure is already added.
        /// </summary>
        public void SetMultipleSocketHighlights(List<Coord> positions, bool on) => throw new NotImplementedException();
        public void DisableSocketsHighLights() => throw new NotImplementedException();
        public void SetSocketHint(Coord position, bool on) => throw new NotImplementedException();
        public void DisableSocketsHints() => throw new NotImplementedException();
        public void ResetSocketMaterials() => throw new NotImplementedException();
        public void SetTilesGoalReachedUIState(IReadOnlyCollection<int> idsToCollect, bool collectAnim) => throw new NotImplementedException();
        public void PlayStartAnimation() => throw new NotImplementedException();
    }
}
