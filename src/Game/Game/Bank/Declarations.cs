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
    /// <summary>One slot of the bank: shows its figure and lets the player drag it.</summary>
    public sealed class FigureController : Component
    {
        /// <summary>
        /// A release raises PointerUp, or PointerClicked if it was a tap, and only then
        /// DraggingChange with false.
        /// </summary>
        public event Action<FigureController>? PointerUp, Dragging, PointerClicked;
        public event Action<FigureController, bool>? DraggingChange;
        public FigureItem? FigureItem => throw new NotImplementedException();
        public int Index => throw new NotImplementedException();
        public List<BaseTile> Tiles => throw new NotImplementedException();
        /// <summary>
        /// Depends on the tile views and not on FigureItem, which stays set after the tiles are
        /// cleared or have moved to the board.
        /// </summary>
        public bool IsEmpty => throw new NotImplementedException();
        public bool IsDragging => throw new NotImplementedException();
        public bool Inactive { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
        public bool IsSingleTilePowerUp;
        public bool wasOverFieldOnDrag;
        /// <summary>
        /// X comes from the leftmost tile and Y from the lowest one. These can be different tiles,
        /// so the corner itself may hold no tile.
        /// </summary>
        public Vector3 GetMinimumCoordinate() => throw new NotImplementedException();
        public void ClearTiles(bool destroyObjects) => throw new NotImplementedException();
        public void ReturnFigureToFigureBank() => throw new NotImplementedException();
        public void ResetPosition(bool recalculate) => throw new NotImplementedException();
        public void PlayPlaceAnimation() => throw new NotImplementedException();
        /// <summary>
        /// Subtracting figureOffset turns a board cell into an index in the rotated figure: cell
        /// (5, 3) with offset (4, 3) gives (1, 0). Each cell must lie within the figure's bounding
        /// box, because the index is not checked.
        /// </summary>
        public void HighlightSockets(List<Coord> cells, Coord figureOffset) => throw new NotImplementedException();
        public void DisableHighlight() => throw new NotImplementedException();
        public Rectangle CreateRotateIconClone(SceneObject parent) => throw new NotImplementedException();
        /// <summary>
        /// The figure is back in its slot before PointerUp is raised, so listeners judge the
        /// release from there.
        /// </summary>
        public bool DropDragging() => throw new NotImplementedException();
    }

    /// <summary>The figures of all slots and the number of banks dealt.</summary>
    public sealed class FigureBank(FigureController[] figureControllers, TileCreator tileCreator, IFigurePlacementValidator figurePlacementValidator, int bankNumber, Vector2 tileSize, IRemoteConfig remoteConfig)
    {
        public int BankNumber { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
        public event Action<int>? OnBankNumberChanged;
        public FigureItem[] FigureItems() => throw new NotImplementedException();
        public FigureItem[] GetSaveData() => throw new NotImplementedException();
        /// <summary>
        /// Two figures for three slots replace slots 0 and 1 and leave slot 2 as it is, but the
        /// bank number still rises by one.
        /// </summary>
        public void SpawnNextFigureBank(IReadOnlyList<FigureItem> figuresToSpawn, IReadOnlyCollection<int> uncollectedTilesIds) => throw new NotImplementedException();
        public void LoadFigures(FigureItem[] newFigureItems, IReadOnlyCollection<int> uncollectedTilesIds) => throw new NotImplementedException();
        public void RefreshFigureStates() => throw new NotImplementedException();
        public bool IsAllFiguresEmpty() => throw new NotImplementedException();
        /// <summary>
        /// An empty slot does not count as placeable, so a used-up bank gives false just like a
        /// stuck one. IsAllFiguresEmpty tells the two apart.
        /// </summary>
        public bool IsAnyFigurePlaceable() => throw new NotImplementedException();
    }

    /// <summary>The area under the board: the slots, and later the power-ups.</summary>
    public sealed class GameScreenBottomContainer : Component
    {
        /// <summary>
        /// Starts empty instead of null, so a loop over the slots does nothing until they are
        /// assigned.
        /// </summary>
        public FigureController[] figureControllers = [];
        public void InitLayout(GameControllerVexo controller) => throw new NotImplementedException();
        public void RestoreFiguresView() => throw new NotImplementedException();
        public void ShowFigureContainers(bool immediate) => throw new NotImplementedException();
    }
}
