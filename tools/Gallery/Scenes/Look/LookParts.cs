/*
 * Lays out the sprites of Icons and Tiles in grids, each with its name below. Drawings finds them
 * by reflection, so a new public static Sprite property turns up here without a change.
 */
using System.Reflection;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>The icons and tile images of the game, side by side.</summary>
static class LookParts
{
    [Demo("look/icons")]
    static SceneObject AllIcons()
    {
        var icons = Drawings(typeof(Icons)).Select(static icon => Named(icon.Name, Art(icon.Sprite).Size(96, 96)));
        return Card().AsGrid(6, 132, 166, spacing: 12, around: 48).With([.. icons]);
    }

    [Demo("look/tiles")]
    static SceneObject AllTiles()
    {
        // Gems come from a method that takes a number, which the search for properties can't find,
        // so the twelve are added by hand after the tiles.
        var tiles = Drawings(typeof(Tiles)).Select(static tile => Named(tile.Name, Art(tile.Sprite).Size(126, 126)));
        var gems = Enumerable.Range(1, 12).Select(static month =>
            Named($"{month}", Art(Tiles.GemBed).Size(126, 126).With(Art(Tiles.Gem(month)).Size(90, 90))));
        return Card().AsGrid(7, 126, 166, spacing: 12, around: 40).With([.. tiles, .. gems]);
    }

    /// <summary>
    /// The name has to fit below the art: a cell of 166 leaves 40 units under a tile of 126.
    /// </summary>
    static SceneObject Named(string name, SceneObject art) =>
        Box(name).With(art.Pin(Align.Top), Note(name, 20).Pin(Align.Bottom));

    /// <summary>Returns all sprites that a class offers as public properties, with their names.</summary>
    static IEnumerable<(string Name, Sprite Sprite)> Drawings(Type part) =>
        from property in part.GetProperties(BindingFlags.Static | BindingFlags.Public)
        where property.PropertyType == typeof(Sprite)
        select (property.Name, (Sprite)property.GetValue(null)!);
}
