namespace Zorvane.Scripts.Game;

/// <summary>Lets the moves of a game be heard.</summary>
static class GameSounds
{
    public static void AddTo(GameControllerVexo game)
    {
        game.onFigureSpawn.Wire(game, static _ => Sounds.Deal.Play());
        game.onFigurePickedUp.Wire(game, static _ => Sounds.PickUp.Play());
        game.onFigureReturnedToPool.Wire(game, static _ => Sounds.WrongDrop.Play());
        // Exactly one of these events comes with each move, by what matters most in it. The sound follows from all that the move did.
        var scoring = game.scoringController;
        WiredEvent[] moves = [game.onFigurePlacedSound, game.onFigureClearedSound, scoring.onCombo, scoring.onStreak, scoring.onHighScore];
        foreach (var move in moves) move.Wire(scoring, static s => Play(s.LastScoreChanging!, s));
    }

    /// <param name="game">What comes later is heard only while this is there.</param>
    static void Play(ScoreChanging move, Component game)
    {
        if (move.Placing > 0) Sounds.Drop(move.Placing).Play();
        if (move.IsMatching || move.IsPowerUpUsed) Sounds.Clear(move.Streak + move.Combos).Play();
        if (move.IsCombo) Sounds.Combo(move.Combos).Play();
        if (!move.IsHighScore) return;
        var record = move.BeatenScoreType == ScoreInfo.ScoreType.AllTime ? Sounds.Record : Sounds.Best;
        Tweens.After(game, Sounds.MoveSeconds, () => record.Play());
    }
}
