using Zorvane.Scripts.Game;

/// <summary>Plays one game on a game screen.</summary>
public sealed partial class GameControllerVexo : BaseGameController
{
    /// <summary>What a move takes of one tile.</summary>
    public sealed class MergingTiles
    {
        /// <summary>How many collectibles the tile gives.</summary>
        public int CollectiblesAmount { get; set; }
        /// <summary>How far its cell lies from where the figure landed, squared.</summary>
        public float DistanceSqr { get; set; }
    }

    public GameStateVexo? GetState() => throw new NotImplementedException();
    public int Score => throw new NotImplementedException();
    public ScoreInfo.ScoreType LastBeatenScoreType => throw new NotImplementedException();
    public bool IsHighScoresRecorded() => throw new NotImplementedException();
    public bool AreBadgesEnabled(Zorvane.Scripts.Game.ScoreChanges.ScoreChanging scoreChanging) => throw new NotImplementedException();
    public Dictionary<int, int> GemsCollected() => throw new NotImplementedException();
    public bool IsCanStartDragging() => throw new NotImplementedException();
    public GameInitDataMap GameInitDataMap => throw new NotImplementedException();
    public bool Initialized => throw new NotImplementedException();
    public BoolObserved EnabledState { get; } = new(true);
    public void SetupGameField(GameStateVexo? state, bool hardNewGame) => throw new NotImplementedException();
    public void StateSave() => throw new NotImplementedException();
    public FigureController[] GetFigureControllers() => throw new NotImplementedException();
}
