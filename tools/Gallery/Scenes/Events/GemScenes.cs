/*
 * Compares the gems of twelve months in one grid. Grid asks for the cells of each month in turn
 * and lays them out in that order, while Cell makes a box and lets its caller fill it with a
 * trophy, a socket or a gem from the board.
 */
using static Zorvane.Scripts.Look;
using GemType = Zorvane.Scripts.Managers.ZorvaneDailyChallengeGemsHolder.GemType;

namespace Zorvane.Gallery.Scenes;

/// <summary>The gems of all months: as trophies, as empty sockets, and on the board.</summary>
static class GemScenes
{
    static readonly DateTime[] months =
        [.. Enumerable.Range(1, 12).Select(static month => new DateTime(2026, month, 1))];

    [Demo("gems/trophies")]
    static SceneObject Trophies() => Grid(date => Enum.GetValues<GemType>().Select(type =>
        Cell(cell => ZorvaneDailyChallengeGemsHolder.CreateGemTemplate(date, type, cell))));

    [Demo("gems/sockets")]
    static SceneObject Sockets() => Grid(date => Enum.GetValues<GemType>().Select((type, i) =>
        Cell(cell => ZorvaneDailyChallengeGemsHolder.CreateGemSocket(date, type, 5 + 7 * i, cell))));

    /// <summary>Each gem at rest, floating, celebrating and hidden.</summary>
    [Demo("gems/board", Script = "wait 0.25; picture")]
    static SceneObject Board() => Grid(static date =>
    [
        Board(date, static _ => { }),
        Board(date, static gem => gem.ActivateDropShadow(true)),
        Board(date, static gem => Tweens.After(gem, 0.1f, () => gem.AwardGem())),
        Board(date, static gem => gem.SetItemVisibility(false)),
    ]);

    /// <summary>
    /// The callback puts the new gem into the state to be shown. It runs while the cell is still
    /// being built, before the cell has a parent.
    /// </summary>
    static SceneObject Board(DateTime date, Action<Gem> show) => Cell(cell =>
    {
        var gem = ZorvaneDailyChallengeGemsHolder.GetGemsConfig().CreateInGameGem(date.Month, cell, addSocket: true);
        show(gem);
    });

    /// <summary>
    /// The lists of the months are joined into one. With four cells per month, as on the board
    /// page, a row of eight holds two months.
    /// </summary>
    static SceneObject Grid(Func<DateTime, IEnumerable<SceneObject>> rowOf) =>
        Card().AsGrid(8, 100, 130, spacing: 20, around: 40).With([.. months.SelectMany(rowOf)]);

    static SceneObject Cell(Action<SceneObject> fill)
    {
        // The grid sets the size of its direct children, here 100 by 130. The outer box takes that
        // size, so the cell inside stays square at the top and leaves 30 units free below it.
        var cell = Box("Cell").Size(100, 100);
        fill(cell);
        return Box("Place").With(cell.Pin(Align.Top));
    }
}
