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

    TilesCollectCounterPanel Show(
        Dictionary<int, int> goals, Dictionary<int, int> collected, bool showStartAnimation = false)
    {
        Canvas.With(TilesCollectCounterPanel.Build().Get(out TilesCollectCounterPanel panel));
        services.Inject(panel.Object);
        panel.Initialize(panel.Object.Add<TileCreator>(), goals, collected, showStartAnimation);
        Host.Frame();
        return panel;
    }

    [Theory]
    [InlineData(false, 3, "3/10", 1)]
    [InlineData(false, 10, "10/10", 0.5)]
    [InlineData(false, 12, "10/10", 0.5)]
    [InlineData(true, 3, "3/7", 1)]
    [InlineData(true, 12, "10/0", 0.5)]
    public void A_counter_shows_the_progress_towards_its_goal(bool inverted, int value, string text, float alpha)
    {
        var counter = Show(new() { [1] = 10 }, []).GetTileCounter(1)!;
        counter.invertedCounter = inverted;

        counter.SetValue(value);

        Assert.Equal(text, counter.CounterText);
        Assert.Equal(alpha, counter.GetInChildren<Gem>()!.canvasGroup.Alpha);
    }

    [Fact]
    public void Counters_start_at_the_saved_progress_and_count_each_arriving_tile()
    {
        var panel = Show(new() { [1] = 8, [5] = 2 }, new() { [1] = 3 });
        panel.GetTileCounter(5)!.OnFlyFinished();
        Assert.Equal("3/8", panel.GetTileCounter(1)!.CounterText);
        Assert.Equal("1/2", panel.GetTileCounter(5)!.CounterText);
    }

    [Fact]
    public void Counters_on_tutorial_cards_ignore_arriving_tiles_except_on_the_big_tile_card()
    {
        Assert.Equal(0, Land<TileCounterTutorial>());
        Assert.Equal(3, Land<TileCounterTutorialMulticollect2X2>());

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
    public void Goal_icons_fly_from_one_panel_to_the_counters_of_another()
    {
        Dictionary<int, int> goals = new() { [1] = 8, [5] = 2 };
        var from = Show(goals, []);
        var to = Show(goals, [], showStartAnimation: true);
        Assert.Equal([(false, ""), (false, "")], Shown());

        from.FlyItemsTowards(to, 0.5f, overrideSorting: true);
        Host.Run(0.75);
        Assert.Equal([(true, "0/8"), (false, "")], Shown());

        Host.Run(0.1);
        Assert.Equal([(true, "0/8"), (true, "0/2")], Shown());

        IEnumerable<(bool HasIcon, string Text)> Shown() =>
            from id in goals.Keys
            let counter = to.GetTileCounter(id)
            select (counter.GetInChildren<Gem>()!.baseLayer.Object.ActiveInHierarchy, counter.CounterText);
    }

    [Fact]
    public void The_score_counts_up_from_its_initial_value_and_stops_at_the_target()
    {
        Canvas.With(TargetScoreSlider.Build(0).Get(out TargetScoreSlider slider));
        slider.Initialize(startScore: 330, targetScore: 400, showStartAnimation: false);
        Assert.Equal("330", slider.currentScoreText.Text);
        Assert.Equal(0.825f, slider.scoreSlider.Normalized);

        slider.SetValue(435);
        Host.Run(0.1);
        Assert.InRange(int.Parse(slider.currentScoreText.Text), 331, 399);

        Host.Run(0.2);
        Assert.Equal("400", slider.currentScoreText.Text);
    }
}
