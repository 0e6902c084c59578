/*
 * Checks the rules for declaring, firing and subscribing to signals on the bus of a container. The
 * constructor declares Completed for the tests, while Unknown stays undeclared. Handlers append to
 * the calls list, whose order shows that Fire runs them synchronously and in the order of
 * subscription.
 */
namespace Zorvane.Engine.Tests;

public sealed class SignalBusTests : HostTest
{
    readonly record struct Completed(int Mission);
    readonly record struct Unknown;

    readonly Container container = new();
    readonly SignalBus bus;
    readonly List<string> calls = [];

    public SignalBusTests()
    {
        bus = container.Signals;
        container.DeclareSignal<Completed>();
    }

    [Fact]
    public void Signals_must_be_declared_before_they_are_fired_but_need_no_subscriber()
    {
        bus.Fire(new Completed(1));
        bus.Unsubscribe<Unknown>(_ => { });

        // A subscription is accepted without a declaration but does not replace it, so Fire still
        // throws.
        bus.Subscribe<Unknown>(_ => { });
        Assert.Throws<InvalidOperationException>(() => bus.Fire(new Unknown()));
    }

    [Fact]
    public void A_signal_fired_from_its_own_handler_reaches_all_subscribers_at_once()
    {
        bus.Subscribe<Completed>(s =>
        {
            calls.Add($"first {s.Mission}");
            // The inner Fire finishes before the outer one goes on, hence "last 2" comes before
            // "last 1". The condition ends the recursion.
            if (s.Mission == 1) bus.Fire(new Completed(2));
        });
        bus.Subscribe<Completed>(s => calls.Add($"last {s.Mission}"));

        bus.Fire(new Completed(1));

        Assert.Equal(["first 1", "first 2", "last 2", "last 1"], calls);
    }

    [Fact]
    public void A_subscriber_that_an_earlier_one_removes_is_not_called_any_more()
    {
        // Both uses of Leaving become delegates with the same target and method, which compare
        // equal, so this removes the subscription made on the next line.
        bus.Subscribe<Completed>(_ => bus.Unsubscribe<Completed>(Leaving));
        bus.Subscribe<Completed>(Leaving);
        bus.Subscribe<Completed>(_ => calls.Add("last"));

        bus.Fire(new Completed(1));

        Assert.Equal(["last"], calls);

        void Leaving(Completed s) => calls.Add("leaving");
    }

    [Fact]
    public void A_failing_subscriber_is_logged_and_does_not_stop_the_others()
    {
        bus.Subscribe<Completed>(_ => throw new InvalidOperationException("broken"));
        bus.Subscribe<Completed>(_ => calls.Add("last"));

        bus.Fire(new Completed(1));

        Assert.Equal(["last"], calls);
        Assert.Contains("broken", Assert.Single(Logged).Text);
    }

    sealed class Handler
    {
        /// <summary>
        /// Static, so the count outlives a test and has to be reset before it is used.
        /// </summary>
        public static int InstanceCount;
        public Handler() => InstanceCount++;
        public List<int> Missions { get; } = [];
    }

    [Fact]
    public void A_bound_signal_creates_its_service_on_first_use_and_unsubscribes_with_its_container()
    {
        Handler.InstanceCount = 0;
        var scope = new Container(container);
        scope.Bind<Handler>().AsSingle();
        scope.BindSignal<Completed, Handler>((h, s) => h.Missions.Add(s.Mission));

        Assert.Equal(0, Handler.InstanceCount);

        bus.Fire(new Completed(1));
        bus.Fire(new Completed(2));

        // Ends the subscription made through the scope, although the bus belongs to the parent.
        // Mission 3 is therefore missing below, while the single Handler can still be resolved.
        scope.Dispose();
        bus.Fire(new Completed(3));
        Assert.Equal([1, 2], scope.Resolve<Handler>().Missions);
    }
}
