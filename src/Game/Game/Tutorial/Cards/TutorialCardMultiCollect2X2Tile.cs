using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Animates the 2x2 tile on its tutorial card. Each clear takes two items. The animation repeats when the tile is
/// empty.
/// </summary>
public sealed class TutorialCardMultiCollect2X2Tile : Component
{
    const int TileId = 600;
    const int ItemCount = 6;
    const int ItemsPerClear = 2;
    const float Side = 380;
    const float ItemSize = 0.27f * Side;

    public TutorialCard card = null!;
    public SceneObject tilePlace = null!;

    MultiCollect2X2Tile? tile;
    int collectables;

    /// <summary>Builds the place for the tile and, next to it, the goal to which its items fly.</summary>
    public static SceneObject Build()
    {
        var picture = Box("BigTile")
            .Fill()
            .Add(out TutorialCardMultiCollect2X2Tile view)
            .Add(out ClipPlayer player);
        var collecting = new Clip("Collect", 6, loop: true)
            .Call<TutorialCardMultiCollect2X2Tile>(0, static v => v.GenerateCollectables())
            .Call<TutorialCardMultiCollect2X2Tile>(1.8f, static v => v.Collect())
            .Call<TutorialCardMultiCollect2X2Tile>(3.1f, static v => v.Collect())
            .Call<TutorialCardMultiCollect2X2Tile>(4.4f, static v => v.Collect());
        player.PlayOnEnable = collecting;

        var place = Box("Place").Size(Side, Side).Pin(Align.Center, -110, 0).Get(out view.tilePlace);
        var goal = Card("Goal").Size(160, 160).Pin(Align.Center, 240, 0).Add(out TileCounterTutorial counter);
        goal.With(Art(Tiles.Blossom).Size(112, 112).Pin(Align.Center).Get(out counter.tileParent));
        return picture.With(place, goal);
    }

    /// <summary>
    /// Adds the flying items to the picture, and connects the card to them, the animation and the counter.
    /// </summary>
    public static void Connect(TutorialCard card)
    {
        var view = card.GetInChildren<TutorialCardMultiCollect2X2Tile>(withInactive: true)!;
        view.card = card;
        card.director = view.Get<ClipPlayer>();
        card.tileCounter = view.GetInChildren<TileCounterTutorial>(withInactive: true);

        for (var i = 0; i < ItemCount; i++)
        {
            var holder = Box($"Flying{i}").Add(out DirectorFlyItem flight);
            holder.With(Art(Tiles.Blossom, "Thing").Size(ItemSize, ItemSize).Hidden().Add(out flight.flyItem));
            flight.flyItem!.animationDuration = 0.5f;

            view.Object.With(holder);
            card.flyItems.Add(flight);
        }
    }

    public void GenerateCollectables()
    {
        if (tile.Alive()) tile.Object.Destroy();

        tile = (MultiCollect2X2Tile)TileTemplates.Find(TileId)!.Instantiate(tilePlace);
        tile.Rectangle.SizeDelta = new(Side);
        tile.SetVisibility(true);
        collectables = ItemCount;
        tile.SetData(new MultiCollect2X2TileData { Id = TileId, ClearsLeft = collectables });
    }

    /// <summary>
    /// Removes the next items from the tile and makes them fly to the goal. Called by the card's animation.
    /// </summary>
    public void Collect()
    {
        var animator = tile!.tileAnimator;
        collectables -= ItemsPerClear;
        for (var i = 0; i < ItemsPerClear; i++)
        {
            var flight = card.flyItems[collectables + i];
            flight.flyItem!.Rectangle.WorldPosition = animator.FlyItems[i].Rectangle.WorldCenter;
            flight.DoFlyTarget();
        }

        animator.SetCollectibleCountParameter(collectables, cleanup: true);
        if (collectables == 0) animator.DoSimpleMergeAnimation();
    }
}
