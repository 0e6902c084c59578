/*
 * Shows tiles flying to a counter pill in two demos. Both build their page around a Basket, which
 * is the flight's target: it supplies the object, parent, position and size to fly to, and adds
 * one for each finished flight. One button starts five FlyItems through Collect, the other asks a
 * DirectorFlyItem on a card to launch its tile. The scene methods fill Basket's fields while they
 * build the tree, because its first frame and the clicks rely on them.
 */
using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Tiles that fly to their counter.</summary>
static class WidgetFlight
{
    [Demo("widget/flight", Script = """
        picture; click Collect; wait 0.2; picture start; wait 0.25; picture flying
        wait 0.35; picture landing; wait 1; picture counted
        """)]
    static SceneObject Flight()
    {
        var page = Page("Flight").Add(out Basket basket).Get(out basket.Ground).With(
            Box("Traces").Get(out basket.Traces),
            Pill(Tiles.Coin, "0/5").Pin(Align.TopRight, 60, 200).Get(out basket.counterText).Get(out SceneObject pill),
            MainButton("Collect").Pin(Align.Bottom, 0, 240).OnClick(basket, static b => b.Collect()));
        // The flight ends at the pill's first child, not at the pill as a whole, so reordering the
        // pill's children moves the target.
        basket.Place = pill.Children[0].Rectangle;

        for (var i = 0; i < 5; i++)
        {
            var tile = Art(Tiles.Gold).Named("Tile").Size(100, 100)
                .Pin(Align.Center, -400 + 200 * i, -300)
                .Add(out FlyItem item);
            item.animationDuration = 0.5f;
            basket.Items.Add(item);
            page.With(tile.With(Art(Tiles.Gem(i + 1)).Fill(15)));
        }
        return page;
    }

    /// <summary>The Send button makes a copy of the card's tile fly to the counter.</summary>
    [Demo("widget/card", Script = """
        picture; click Send; wait 0.3; picture flying; wait 0.5; picture landed; click Send; wait 0.3; picture again
        """)]
    static SceneObject CardFlight()
    {
        var page = Page("Flight").Add(out Basket basket).Get(out basket.Ground);
        var pill = Pill(Tiles.Coin, "0/5").Pin(Align.Top, 0, 200).Get(out basket.counterText);
        basket.Place = pill.Children[0].Rectangle;

        var card = Card("Card").Size(600, 600).Add(out basket.Card);
        // The line above has just assigned basket.Card; before that there is no object whose
        // flyItem could receive the new component.
        var tile = Art(Tiles.Gold).Named("Tile").Size(200, 200).Add(out basket.Card.flyItem);
        basket.Card.flyItem.animationDuration = 0.5f;

        return page.With(
            Box("Traces").Get(out basket.Traces),
            pill,
            card.With(tile.With(Art(Tiles.Gem(1)).Fill(30))),
            MainButton("Send").Pin(Align.Center, 0, -480).OnClick(basket, static b => b.Card!.DoFlyTarget()));
    }

    sealed class Basket : GameProgressView
    {
        public List<FlyItem> Items = [];
        public DirectorFlyItem? Card;
        public SceneObject? Ground;
        public SceneObject? Traces;
        public Rectangle? Place;

        protected override void OnFirstFrame()
        {
            SetValue(0, 5);
            // Card is null in the demo with five tiles, which start through Collect instead.
            Card?.Initialize(this);
        }

        public void Collect()
        {
            // Tile i waits i delays, so the first leaves at once and the fifth after four delays.
            for (var i = 0; i < Items.Count; i++) Items[i].StartFlyAnimation(this, null, i * FlyAnimationDelay);
        }

        public override SceneObject GetFlyTargetTransform() => Place!.Object;
        public override SceneObject? GetFlyTargetParentScreenTransform() => Ground;
        public override Vector3 Position() => Place!.WorldCenter;
        public override Vector2? TargetSize() => Place!.Size;
        public override void OnFlyFinished() => Increase(1);

        protected override void OnLateFrame()
        {
            foreach (var item in Items)
            {
                // Tiles are built 100 wide, so dots appear only while a tile is narrower than
                // that, and a resting tile leaves none. The card demo adds nothing to Items and
                // therefore draws no trace.
                if (item.Alive() && item.Rectangle.Size.X < 100) Mark(item.Rectangle.WorldPosition);
            }
        }

        void Mark(Vector3 place)
        {
            Traces!.With(Box("Trace").Size(8, 8).Add(out Image dot));
            dot.Color = Coral;
            dot.Rectangle.WorldPosition = place;
        }
    }
}
