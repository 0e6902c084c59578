namespace Zorvane.Engine.Tests;

public sealed class SignalBusTests : HostTest
{
    readonly record struct Completed(int Mission);
    readonly record struct Unknown;

    readonly Container container = new();
    readonly List<string> calls = [];

    [Fact]
    public void Signals_must_be_declared_before_they_are_fired_but_need_no_subscriber()
    {
        container.DeclareSignal<Completed>();
        container.Signals.Fire(new Completed(1));
        container.Signals.Unsubscribe<Unknown>(_ => { });

        container.Signals.Subscribe<Unknown>(_ => { });
        Assert.Throws<InvalidOperationException>(() => container.Signals.Fire(new Unknown()));
    }

    [Fact]
    public void A_signal_fired_from_its_own_handler_reaches_all_remaining_subscribers()
    {
        var bus = container.Signals;
        container.DeclareSignal<Completed>();
        bus.Subscribe<Completed>(s =>
        {
            calls.Add($"first {s.Mission}");
            if (s.Mission > 1) return;
            bus.Unsubscribe<Completed>(Leaving);
            bus.Fire(new Completed(s.Mission + 1));
        });
        bus.Subscribe<Completed>(Leaving);
        bus.Subscribe<Completed>(_ => throw new InvalidOperationException("broken"));
        bus.Subscribe<Completed>(s => calls.Add($"last {s.Mission}"));

        bus.Fire(new Completed(1));
        Assert.Equal(["first 1", "first 2", "last 2", "last 1"], calls);
        Assert.Equal(2, Logged.Count);

        void Leaving(Completed s) => calls.Add($"leaving {s.Mission}");
    }

    sealed class Handler
    {
        public static int InstanceCount;
        public Handler() => InstanceCount++;
        public List<int> Missions { get; } = [];
    }

    [Fact]
    public void A_bound_signal_creates_its_service_on_first_use_and_unsubscribes_with_its_container()
    {
        Handler.InstanceCount = 0;
        container.DeclareSignal<Completed>();
        var scope = new Container(container);
        scope.Bind<Handler>().AsSingle();
        scope.BindSignal<Completed, Handler>((h, s) => h.Missions.Add(s.Mission));

        Assert.Equal(0, Handler.InstanceCount);

        container.Signals.Fire(new Completed(1));
        container.Signals.Fire(new Completed(2));

        scope.Dispose();
        container.Signals.Fire(new Completed(3));
        Assert.Equal([1, 2], scope.Resolve<Handler>().Missions);
    }
}
