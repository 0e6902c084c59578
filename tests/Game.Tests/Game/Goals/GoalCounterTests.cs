using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests;

public sealed class GoalCounterTests : PageTest
{
    readonly Container services = new();

    public GoalCounterTests()
    {
        services.Bind<IHapticFeedbackManager>().To<StubHapticFeedbackManager>().AsSingle();
        services.Bind<ITileCounterFactory>().To<TileCounterFactory>().AsSingle();
        GameResources.Register();
        Scripts.Configs.TilesConfig.Initialize();
    }

    TilesCollectCounterPanel Show(Dictionary<int, int> goals, Dictionary<int, int> collected, bool showStartAnimation = false)
    {
        Canvas.With(TilesCollectCounterPanel.Build().Get(out TilesCollectCounterPanel panel));
        services.Inject(panel.Object);
        panel.Initialize(panel.Object.Add<TileCreator>(), goals, collected, showStartAnimation);
        Host.Frame();
        return panel;
    }

    [Theory]
    [InlineData(false, 3, "3/10", 1)]
    [InlineData(false, 12, "10/10", 0.5)]
    [InlineData(true, 3, "3/7", 1)]
    [InlineData(true, 12, "10/0", 0.5)]
    public void A_counter_shows_how_far_its_goal_is(bool inverted, int value, string text, float alpha)
    {
        var counter = Show(new() { [1] = 10 }, []).GetTileCounter(1)!;
        counter.invertedCounter = inverted;
        counter.SetValue(value);
        Assert.Equal((text, alpha), (counter.CounterText, counter.GetInChildren<Gem>()!.canvasGroup.Alpha));
    }

    [Fact]
    public void A_resumed_game_shows_what_was_collected_and_each_landing_adds_one()
    {
        var panel = Show(new() { [1] = 8, [5] = 2 }, new() { [1] = 3 });
        panel.GetTileCounter(5)!.OnFlyFinished();
        Assert.Equal(("3/8", "1/2"), (panel.GetTileCounter(1)!.CounterText, panel.GetTileCounter(5)!.CounterText));
    }

    [Fact]
    public void On_the_cards_of_tutorials_a_landing_counts_nothing_or_as_much_as_the_card_shows()
    {
        Assert.Equal((0, 3), (Land<TileCounterTutorial>(), Land<TileCounterTutorialMulticollect2X2>()));

        int Land<T>() where T : TileCounter, new()
        {
            Canvas.With(Box("Tile").Get(out SceneObject tile).Add(out T counter));
            counter.tileParent = tile;
            counter.CreateTile(Canvas.Add<TileCreator>(), 600, TileCreator.ViewType.Light);
            counter.OnFlyFinished();
            return counter.Value;
        }
    }

    [Fact]
    public void Pictures_fly_from_one_panel_to_their_counters_on_another()
    {
        Dictionary<int, int> goals = new() { [1] = 8, [5] = 2 };
        var (from, to) = (Show(goals, []), Show(goals, [], showStartAnimation: true));
        Assert.Equal(["", ""], goals.Keys.Select(id => to.GetTileCounter(id)!.CounterText));
        from.FlyItemsTowards(to, 0.5f, overrideSorting: true);
        Host.Run(0.75);
        Assert.Equal(["0/8", ""], goals.Keys.Select(id => to.GetTileCounter(id)!.CounterText));
        Host.Run(0.1);
        Assert.Equal(["0/8", "0/2"], goals.Keys.Select(id => to.GetTileCounter(id)!.CounterText));
    }

    [Fact]
    public void A_score_on_the_way_to_its_target_is_there_at_once_and_counts_on_without_passing_it()
    {
        Canvas.With(TargetScoreSlider.Build(0).Get(out TargetScoreSlider slider));
        slider.Initialize(startScore: 330, targetScore: 400, showStartAnimation: false);
        Assert.Equal(("330", 0.825f), (slider.currentScoreText.Text, slider.scoreSlider.Normalized));
        slider.SetValue(435);
        Host.Run(0.1);
        Assert.InRange(int.Parse(slider.currentScoreText.Text), 331, 399);
        Host.Run(0.2);
        Assert.Equal("400", slider.currentScoreText.Text);
    }
}
