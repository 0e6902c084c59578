/*
 * Creates single tile views on a bare canvas and checks what they show and what they send to a
 * goal. The constructor loads the scene with a TileCreator, and Show turns tile data into a view
 * of the expected class. In most tests Collect lowers the tile's count, then DoMergingAnimation
 * sends that many items to a Goal, which notes when each one lands. Host.Run gives the items time
 * to fly. The remaining tests compare tutorial cards, icons and the event overlay with the
 * configuration.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class TileViewTests : GameTest
{
    /// <summary>One and a half frames, in seconds.</summary>
    const float Tolerance = 1.5f / 60;

    readonly SceneObject canvas = new("Canvas");
    readonly TileCreator creator;

    public TileViewTests()
    {
        GameResources.Register();
        TilesConfig.Initialize();
        var scene = new SceneObject("Scene");
        scene.Add<Camera>();
        canvas.SetParent(scene);
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();
        creator = canvas.Add<TileCreator>();
        Scene.Load(scene);
        Host.Frame();
    }

    /// <summary>
    /// Fails if the creator picks another view class than T for the data. The frame that passes
    /// lets the new tile take part in the scene before a test uses it.
    /// </summary>
    T Show<T>(BaseTileData data) where T : BaseTile
    {
        var tile = creator.CreateTile(data);
        tile.Object.SetParent(canvas);
        Host.Frame();
        return Assert.IsType<T>(tile);
    }

    /// <summary>A goal that records when collected items arrive.</summary>
    sealed class Goal : GameProgressView
    {
        public readonly List<float> Landings = [];
        public override Vector2? TargetSize() => null;
        /// <summary>
        /// Keeps the time and not just a count, so that a test can also check the gaps between
        /// landings.
        /// </summary>
        public override void OnFlyFinished() => Landings.Add(Time.Now);
    }

    /// <summary>
    /// An item flies for 0.5 seconds, and items follow each other at 0.1 seconds. The times
    /// expected in the tests are derived from these two values.
    /// </summary>
    Goal AddGoal()
    {
        var goal = SceneObject.Create("Goal", canvas).Add<Goal>();
        goal.FlyAnimationTime = 0.5f;
        goal.FlyAnimationDelay = 0.1f;
        return goal;
    }

    [Fact]
    public void Tiles_of_the_same_kind_reach_the_goal_one_by_one_and_are_destroyed()
    {
        var goal = AddGoal();
        GemTile[] gems = [.. Enumerable.Range(1, 3).Select(month => Show<GemTile>(new GemTileData { Id = month }))];

        var start = Time.Now;
        // All gems start in the same frame, so any gap between their landings comes from the delay
        // of the goal.
        foreach (var gem in gems)
        {
            gem.Collect();
            gem.tileAnimator.DoMergingAnimation(1, goal);
        }
        Host.Run(1.5);

        Assert.Equal(3, goal.Landings.Count);
        // The lower bound is the delay of 0.1 plus the flight of 0.5 seconds. The rest up to 0.75
        // is slack for frames.
        Assert.InRange(goal.Landings[0] - start, 0.6f, 0.75f);
        Assert.Equal(0.1f, goal.Landings[1] - goal.Landings[0], Tolerance);
        Assert.Equal(0.1f, goal.Landings[2] - goal.Landings[1], Tolerance);
        Assert.DoesNotContain(gems, static gem => gem.Alive());
    }

    [Fact]
    public void A_bush_yields_one_apple_per_clear_and_disappears_with_the_last()
    {
        var goal = AddGoal();
        var bush = Show<AppleBushTile>(new AppleBushTileData { Id = 100, ClearsLeft = 3 });
        bush.SetVisibility(true);
        Host.Run(0.2);

        // Collect returns true only when it takes the last item. With three apples the results are
        // false, false and true.
        Assert.False(bush.Collect());
        bush.tileAnimator.DoMergingAnimation(1, goal);
        Host.Run(2);
        Assert.Single(goal.Landings);
        Assert.True(bush.Alive());

        // Cleared by a row and a column at once.
        Assert.False(bush.Collect());
        Assert.True(bush.Collect());
        // One animation covers both clears, so its count must be 2. Together with the first apple
        // that makes three landings.
        bush.tileAnimator.DoMergingAnimation(2, goal);
        Host.Run(2);
        Assert.Equal(3, goal.Landings.Count);
        Assert.False(bush.Alive());
    }

    [Fact]
    public void A_bush_yields_all_its_apples_even_if_it_cannot_show_them_at_once()
    {
        var goal = AddGoal();
        var bush = Show<AppleBushTile>(new AppleBushTileData { Id = 100, ClearsLeft = 5 });
        // Only three apples are shown although five are left, so the shown ones have to serve for
        // more than one clear.
        Assert.Equal(3, bush.tileAnimator.FlyItems.Count);

        for (var clears = 1; clears <= 5; clears++)
        {
            // Checked before each clear, so the bush must outlive the fourth clear and vanish only
            // after the fifth.
            Assert.True(bush.Alive());
            bush.Collect();
            bush.tileAnimator.DoMergingAnimation(1, goal);
            Host.Run(1);
            Assert.Equal(clears, goal.Landings.Count);
        }
        Assert.False(bush.Alive());
    }

    [Fact]
    public void A_big_tile_yields_all_its_items_but_shows_at_most_nine_at_once()
    {
        var goal = AddGoal();
        var big = Show<MultiCollect2X2Tile>(new MultiCollect2X2TileData { Id = 600, ClearsLeft = 24 });

        // 24 items less 4 leave 20, more than the nine that can be shown.
        Clear(times: 4);
        Assert.Equal(4, goal.Landings.Count);
        Assert.Equal(9, CountVisibleItems());   // of 20

        // 20 less 12 leave 8. This is below the limit, so all that are left are visible.
        Clear(times: 12);
        Assert.Equal(16, goal.Landings.Count);
        Assert.Equal(8, CountVisibleItems());

        Clear(times: 8);
        Assert.Equal(24, goal.Landings.Count);
        Assert.Equal(0, CountVisibleItems());

        Host.Run(3);
        Assert.False(big.Alive());

        // Collects as often as asked, but starts a single animation for all of it. Twelve items at
        // 0.1 seconds apart with a flight of 0.5 need about 1.7 seconds, so 2.5 are enough for the
        // largest call.
        void Clear(int times)
        {
            for (var i = 0; i < times; i++) big.Collect();
            big.tileAnimator.DoMergingAnimation(times, goal);
            Host.Run(2.5);
        }

        int CountVisibleItems() => big.tileAnimator.FlyItems.Count(static item => item.Object.ActiveInHierarchy);
    }

    [Fact]
    public void A_letter_box_yields_letters_until_its_goal_is_reached_and_then_closes()
    {
        var goal = AddGoal();
        var box = Show<LetterBoxTile>(new LetterBoxTileData { Id = 200, ClearsLeft = 99 });
        box.SetVisibility(true);
        Host.Run(0.2);
        var lid = box.Object.FindChildRecursively("Closed")!;
        Assert.False(lid.ActiveSelf);

        box.tileAnimator.DoMergingAnimation(2, goal);
        Host.Run(1);
        Assert.Equal(2, goal.Landings.Count);

        // From here on the box counts as finished. The lid is checked only after the closing
        // animation has had time to end.
        box.SetGoalReachedUIState(collectAnim: true);
        Host.Run(2.5);
        Assert.True(lid.ActiveSelf);

        // The same call as before the closing, but now nothing may fly, so the number of landings
        // stays at 2.
        box.tileAnimator.DoMergingAnimation(2, goal);
        Host.Run(1);
        Assert.Equal(2, goal.Landings.Count);
        Assert.True(lid.ActiveSelf);
        // Unlike a bush, a finished letter box stays on the board.
        Assert.True(box.Alive());
    }

    [Fact]
    public void Every_special_tile_has_a_tutorial_card()
    {
        var cards = Resources.Load<TutorialConfig>("TutorialConfig")!.Config.Select(static card => card.Key);
        Assert.All(TilesConfig.GetDebugTileIds(gemTypesCount: 0), id =>
        {
            var key = ZorvaneTutorialManager.GetTutorialKeyForTile(id);
            Assert.Contains(key, cards);
            Assert.NotEmpty(Localization.Translate($"Tutorial/{key}/Title"));
            Assert.NotEmpty(Localization.Translate($"Tutorial/{key}/Message"));
        });
    }

    [Fact]
    public void Every_tile_that_can_be_a_goal_has_an_icon_of_its_own()
    {
        const int plainTile = 0;   // its icon is also used for tiles without one
        var goals = TilesConfig.GetDebugTilesForGoals().Where(static id => !TilesConfig.IsGem(id));
        // The plain tile is put in front so that a goal which falls back to its icon shows up as a
        // duplicate.
        Assert.Distinct(goals.Prepend(plainTile).Select(IconOf));

        Sprite? IconOf(int id)
        {
            var view = creator.CreateCollectibleTileView(id, TileCreator.ViewType.Dark);
            return Assert.IsType<SimpleCollectibleTileView>(view).tile.Get<Image>()!.Sprite;
        }
    }

    [Theory]
    [InlineData(false, true, false)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void Plain_tiles_that_count_for_the_running_event_show_its_icon(
        bool isEventRunning, bool isCollectible, bool isShown)
    {
        StepConfig step = new(Target: 9, new(new(2), Probability: 1), default);
        var objective = new Objective([], new() { Steps = [step] });
        // Without an event the creator is never given the objective or the assets, so even a
        // collectible tile must stay plain.
        if (isEventRunning)
        {
            var assets = CollectionEventsAssets.Create();
            creator.Initialize(gemsConfig: null, objective, assets, collectionProgressView: null);
        }

        var tile = Show<SimpleTile>(new SimpleTileData { IsCollectible = isCollectible });

        // The overlay needs both a running event and a collectible tile. Either one alone leaves
        // it hidden.
        Assert.Equal(isShown, tile.overlay.Object.ActiveSelf);
    }
}
