using Zorvane.Balance;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>
/// Plays levels in the game and in the balance tool, which has its own implementation of the board, and compares both.
/// </summary>
public sealed class BalanceTests : GameTest
{
    const string Gems = """
        Gems: gem 9, other 4
          *..#.#..*
          .f.....f.
          ..+.x.+..
          #...F...#
          .........
          #..x.x..#
          ..+...+..
          .f.....f.
          *..#.#..*
        """;

    const string Things = """
        Things: apples 5, letters 4, bubbles 12, blossoms 9, toys 5
          BB..a..BB
          BB.ooo.BB
          ...#t#...
          .o.....o.
          l.#.x.#.l
          .o.....o.
          ...#t#...
          BB.ooo.BB
          BB..a..BB
        """;

    const string Score = """
        Score: score 400, gem 5
          ##.....##
          #.......#
          ...*.*...
          .........
          ....x....
          .........
          ...*.*...
          #.......#
          ##.....##
        """;

    /// <summary>Lasts long enough for the large figures to be dealt.</summary>
    const string Hard = "Hard: score 400 ^ = ..#.. ..... ..... ..... .....";

    static GameControllerVexo Game => Playing.Player.Game;
    static IEnumerable<FigureController> Slots => Game.figureControllers.Where(static slot => !slot.IsEmpty);

    [Theory]
    [InlineData(Gems, GameLogic.GameMode.Journey, 0)]
    [InlineData(Things, GameLogic.GameMode.BonusLevel, 1)]
    [InlineData(Score, GameLogic.GameMode.DailyChallenge, 2)]
    [InlineData(Hard, GameLogic.GameMode.Journey, 0)]
    public void The_balance_tool_plays_levels_by_the_same_rules_as_the_game(
        string design, GameLogic.GameMode mode, int lost)
    {
        Program.Start();
        WaitFor(static () => ZorvaneConfig.GetFigureSetById("0") is not null);
        RestrictEventToClassicGames();
        LostLevels.RecordLosses();

        var json = LevelBank.Read(new StringReader(design))[0];
        var rules = Rules.Create(json, mode, lost);
        var level = json.ToObject<Level<IGameLogicComponentsProvider>>()!;
        var figures = (NewGameLogicProvider)level.Config!;
        figures.EventDynamicLevelConfig = LostLevels.Sequences[figures.DynamicLevelConfig!.Id!];

        for (var i = 0; i < lost; i++) GameLevelStatsManager.Instance.SetGameFinished($"sample_{level.Number}");
        RunningGame.OpenLevel(level, mode);
        Host.Run(5);

        var round = new Round(rules, seed: 1);
        var player = new AveragePlayer(new(1));
        while (!round.IsWon && player.Choose(round.Board, round.Bank) is { } move)
        {
            AssertSame(rules, round);
            var slot = Slots.ElementAt(round.Bank.IndexOf(move.Piece));
            var corner = move.Place.Corner;
            Player.Drag(slot, new(corner % Grid.Side, corner / Grid.Side));
            round.Make(move);
        }

        AssertSame(rules, round);
        Assert.Equal(round.IsWon, Game.FinalResult!.Success);
        AssertNothingFailed();
    }

    /// <summary>
    /// Limits the collection event to classic games, because the balance tool does not simulate the event.
    /// </summary>
    void RestrictEventToClassicGames()
    {
        var events = Scene.Container.Resolve<ICollectionEventsManager>();
        WaitFor(() => events.GetFirstAvailableEvent() is not null);
        var plant = events.GetFirstAvailableEvent()!;
        plant.Config = plant.Config with { AvailableModes = AvailableModeFlags.Classic };
    }

    static void AssertSame(Rules rules, Round round)
    {
        Assert.Equal(round.Score, Game.Score);

        var collected = rules.Goals.Select((goal, i) => goal.Amount - round.Board.GetRemaining(i + 1));
        var collectedInGame = rules.Goals.Select(
            static goal => Math.Min(goal.Amount, Game.GetState()!.GetCollectedTilesAmount(goal.Tile)));
        Assert.Equal(collected, collectedInGame);

        Assert.Equal(round.Board.FilledCells, Cells(static cell => cell.IsOccupied));
        Assert.Equal(round.Board.OverlaidCells, Cells(static cell => cell.OverlayTile is not null));

        var piecesInGame = Slots.Select(slot => new Piece(slot.FigureItem!, rules.GetGoalNumber));
        Assert.Equal(round.Bank.Select(Describe), piecesInGame.Select(Describe));
    }

    static string Describe(Piece piece)
    {
        var specialTiles = piece.SpecialTiles.Select(static treasure => $"{treasure.Tile.Id} at {treasure.Cell}");
        return string.Join(" ", specialTiles.Prepend($"{piece.Places[0].Cells:x}"));
    }

    static UInt128 Cells(Func<Socket, bool> isIn) =>
        Game.FieldController.Sockets
            .Where(isIn)
            .Aggregate(UInt128.Zero, static (all, cell) => all | UInt128.One << Grid.IndexOf(cell.Coordinate));
}
