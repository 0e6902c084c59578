namespace Zorvane.Scripts.Game;

/// <summary>Plays the sounds for the figures and moves of a game.</summary>
static class GameSounds
{
    public static void AddTo(GameControllerVexo game)
    {
        game.onFigureSpawn.Wire(game, static _ => Sounds.Deal.Play());
        game.onFigurePickedUp.Wire(game, static _ => Sounds.PickUp.Play());
        game.onFigureReturnedToPool.Wire(game, static _ => Sounds.WrongDrop.Play());

        // Each scored move raises exactly one of these events, for its most important result. The sounds depend on all
        // of its results.
        var scoring = game.scoringController;
        WiredEvent[] moveEvents =
        [
            game.onFigurePlacedSound,
            game.onFigureClearedSound,
            scoring.onCombo,
            scoring.onStreak,
            scoring.onHighScore,
        ];
        foreach (var moveScored in moveEvents) moveScored.Wire(scoring, static scoring => PlayLastMove(scoring));
    }

    static void PlayLastMove(GameScoringController scoring)
    {
        var move = scoring.LastScoreChanging!;
        if (move.Placing > 0) Sounds.Drop(move.Placing).Play();
        if (move.IsMatching || move.IsPowerUpUsed) Sounds.Clear(move.Streak + move.Combos).Play();
        if (move.IsCombo) Sounds.Combo(move.Combos).Play();
        if (!move.IsHighScore) return;

        var record = move.BeatenScoreType == ScoreInfo.ScoreType.AllTime ? Sounds.Record : Sounds.Best;
        Tweens.After(scoring, Sounds.RecordDelay, () => record.Play());   // cancelled if the game is closed first
    }
}
