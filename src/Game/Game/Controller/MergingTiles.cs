public sealed partial class GameControllerVexo
{
    /// <summary>The items collected from a single tile when cells are cleared.</summary>
    public sealed class MergingTiles
    {
        /// <summary>The number of items collected. A tile that contains no items counts as one.</summary>
        public int CollectiblesAmount { get; set; }
        /// <summary>The squared distance between the tile and the place where the clear started.</summary>
        public float DistanceSqr { get; set; }
    }
}
