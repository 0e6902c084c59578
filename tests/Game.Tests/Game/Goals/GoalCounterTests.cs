/*
 * Tests the displays that show how close a level is to being won: counters for collected tiles and
 * the slider for a target score. Show builds a panel of counters on the canvas, injects its
 * services, initialises it with goals and saved progress, and runs one frame. The tests then
 * change a value or report a landed tile and read the text and the icon. Animations advance only
 * through Host.Run, so the seconds passed there decide which stage is checked.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests;

public sealed class GoalCounterTests : PageTest
{
    const int JanuaryGem = 1;
    const int MayGem = 5;
    const int BigTile = 600;

    readonly Container services = new();

    public GoalCounterTests()
    {
        // The services are bound before a panel is shown, because Show injects them from this
        // container.
        services.Bind<IHapticFeedbackManager>().To<StubHapticFeedbackManager>().AsSingle();
        services.Bind<ITileCounterFactory>().To<TileCounterFactory>().AsSingle();
        GameResources.Register();
        Scripts.Configs.TilesConfig.Initialize();
    }

    TilesCollectCounterPanel Show(
        Dictionary<int, int> goals, Dictionary<int, int> collected, bool showStartAnimation = false)
    {
        Canvas.With(TilesCollectCounterPanel.Build().Get(out TilesCollectCounterPanel panel));
        // Injected before Initialize, so that the services are in place when the panel sets up its
        // counters.
        services.Inject(panel.Object);
        panel.Initialize(panel.Object.Add<TileCreator>(), goals, collected, showStartAnimation);
        Host.Frame();
        return panel;
    }

    /// <summary>
    /// The collected number is capped at the goal of 10: 12 tiles read 10/10. With the remainder
    /// shown, the second number is what is still missing, so 3 tiles give 3/7 and 12 give 10/0. The
    /// icon fades to half once the goal is reached.
    /// </summary>
    [Theory]
    [InlineData(false, 3, "3/10", 1)]
    [InlineData(false, 10, "10/10", 0.5)]
    [InlineData(false, 12, "10/10", 0.5)]
    [InlineData(true, 3, "3/7", 1)]
    [InlineData(true, 12, "10/0", 0.5)]
    public void A_counter_shows_the_progress_towards_its_goal(
        bool showsRemainder, int collected, string text, float iconAlpha)
    {
        var counter = Show(new() { [JanuaryGem] = 10 }, []).GetTileCounter(JanuaryGem)!;
        counter.invertedCounter = showsRemainder;

        counter.SetValue(collected);

        Assert.Equal(text, counter.CounterText);
        Assert.Equal(iconAlpha, counter.GetInChildren<Gem>()!.canvasGroup.Alpha);
    }

    [Fact]
    public void Counters_start_at_the_saved_progress_and_count_each_arriving_tile()
    {
        var panel = Show(
            goals: new() { [JanuaryGem] = 8, [MayGem] = 2 },
            collected: new() { [JanuaryGem] = 3 });

        // The May gem has no saved entry and therefore starts at 0; one arrival makes it 1. The
        // January gem must not move.
        panel.GetTileCounter(MayGem)!.OnFlyFinished();

        Assert.Equal("3/8", panel.GetTileCounter(JanuaryGem)!.CounterText);
        Assert.Equal("1/2", panel.GetTileCounter(MayGem)!.CounterText);
    }

    [Fact]
    public void Counters_on_tutorial_cards_ignore_arriving_tiles_except_on_the_big_tile_card()
    {
        Assert.Equal(0, CountAfterOneLanding<TileCounterTutorial>());
        Assert.Equal(3, CountAfterOneLanding<TileCounterTutorialMulticollect2X2>());

        int CountAfterOneLanding<T>() where T : TileCounter, new()
        {
            Canvas.With(Box("Tile").Get(out SceneObject tile).Add(out T counter));
            // Set before CreateTile, which needs a parent for the tile it creates.
            counter.tileParent = tile;
            counter.CreateTile(Canvas.Add<TileCreator>(), BigTile, TileCreator.ViewType.Light);
            counter.OnFlyFinished();
            return counter.Value;
        }
    }

    [Fact]
    public void Goal_icons_fly_from_one_panel_to_the_counters_of_another()
    {
        Dictionary<int, int> goals = new() { [JanuaryGem] = 8, [MayGem] = 2 };
        var from = Show(goals, []);
        // With the start animation, the counters keep their icons hidden and their texts empty
        // until the flying icons arrive.
        var to = Show(goals, [], showStartAnimation: true);
        AssertShows(JanuaryGem, hasIcon: false, "");
        AssertShows(MayGem, hasIcon: false, "");

        // The icons leave one after the other: after 0.75 seconds the first has landed and the
        // second is still on its way, and 0.1 seconds later both are there.
        from.FlyItemsTowards(to, 0.5f, overrideSorting: true);
        Host.Run(0.75);
        AssertShows(JanuaryGem, hasIcon: true, "0/8");
        AssertShows(MayGem, hasIcon: false, "");

        Host.Run(0.1);
        AssertShows(JanuaryGem, hasIcon: true, "0/8");
        AssertShows(MayGem, hasIcon: true, "0/2");

        void AssertShows(int gem, bool hasIcon, string text)
        {
            var counter = to.GetTileCounter(gem)!;
            // Looks at the state in the hierarchy, so an icon hidden through one of its parents
            // counts as hidden too.
            Assert.Equal(hasIcon, counter.GetInChildren<Gem>()!.baseLayer.Object.ActiveInHierarchy);
            Assert.Equal(text, counter.CounterText);
        }
    }

    [Fact]
    public void The_score_counts_up_from_its_initial_value_and_stops_at_the_target()
    {
        Canvas.With(TargetScoreSlider.Build(0).Get(out TargetScoreSlider slider));
        slider.Initialize(startScore: 330, targetScore: 400, showStartAnimation: false);
        Assert.Equal("330", slider.currentScoreText.Text);
        Assert.Equal(330 / 400f, slider.scoreSlider.Normalized);

        // 435 lies beyond the target. The text is still between 330 and 400 after 0.1 seconds, and
        // after 0.3 it rests at 400, not at 435.
        slider.SetValue(435);
        Host.Run(0.1);
        Assert.InRange(int.Parse(slider.currentScoreText.Text), 331, 399);

        Host.Run(0.2);
        Assert.Equal("400", slider.currentScoreText.Text);
    }
}
