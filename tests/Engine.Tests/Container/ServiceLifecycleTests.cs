/*
 * Checks when a container creates, initialises, ticks and disposes the services bound to it. The
 * nested services write their constructor and lifecycle calls to CallLog, and a test compares what
 * was noted since the previous CallLog.Take, so each Take also clears the way for the next check.
 * Container.Start creates what is bound with AtStart, the first Host frame can create further
 * services before it initialises and ticks them, and Container.Dispose ends their life.
 */
namespace Zorvane.Engine.Tests;

public sealed class ServiceLifecycleTests : HostTest
{
    abstract class RecordedService : IInitializable, ITickable, IDisposable
    {
        /// <summary>
        /// GetType returns the concrete class even while the base constructor runs, so creating an
        /// A is noted as "A.new".
        /// </summary>
        protected void Note(string method) => CallLog.Note($"{GetType().Name}.{method}");
        protected RecordedService() => Note("new");
        public void Initialize() => Note(nameof(Initialize));
        public void Tick() => Note(nameof(Tick));
        public void Dispose() => Note(nameof(Dispose));
    }

    interface IPlainService;
    sealed class A : RecordedService;
    sealed class B : RecordedService;
    /// <summary>
    /// Has the lifecycle methods through its base class, so they stay uncalled only if the
    /// container goes by the bound types and not by the object.
    /// </summary>
    sealed class PlainService : RecordedService, IPlainService;

    /// <summary>
    /// Has neither Initialize nor Tick, so no frame needs an instance and disposal would be the
    /// only reason to create one.
    /// </summary>
    sealed class CleanUp : IDisposable
    {
        public CleanUp() => CallLog.Note("CleanUp.new");
        public void Dispose() => CallLog.Note("CleanUp.Dispose");
    }

    readonly Container container = new();

    /// <summary>
    /// B exists first because of AtStart, but A was bound first and is therefore initialised and
    /// ticked before B. As the younger of the two, A is also disposed first. A second Dispose does
    /// nothing, and a later frame ticks nobody.
    /// </summary>
    [Fact]
    public void Services_are_initialised_in_binding_order_and_disposed_in_reverse_order_of_creation()
    {
        container.BindInterfaces<A>().AsSingle();
        container.BindInterfacesAndSelf<B>().AtStart();
        container.Start();
        Assert.Equal("B.new", CallLog.Take());

        Host.Frames(2);
        Assert.Equal("A.new, A.Initialize, B.Initialize, A.Tick, B.Tick, A.Tick, B.Tick", CallLog.Take());

        container.Dispose();
        Assert.Equal("A.Dispose, B.Dispose", CallLog.Take());

        container.Dispose();
        Host.Frame();
        Assert.Equal("", CallLog.Take());
    }

    [Fact]
    public void A_service_bound_to_no_lifecycle_interface_is_only_created()
    {
        container.Bind<IPlainService>().To<PlainService>().AtStart();
        container.Start();
        Host.Frame();
        container.Dispose();
        Assert.Equal("PlainService.new", CallLog.Take());
    }

    [Fact]
    public void A_service_is_not_created_just_to_be_disposed()
    {
        container.BindInterfaces<CleanUp>().AsSingle();
        container.Start();
        Host.Frame();
        container.Dispose();
        Assert.Equal("", CallLog.Take());
    }

    [Fact]
    public void A_lifecycle_interface_can_be_bound_on_its_own()
    {
        // Both services are created before the first Initialize call. The second frame adds
        // nothing, because ITickable is not bound.
        container.Bind<IInitializable>().To<A>();
        container.Bind<IInitializable>().To<B>();
        container.Start();

        Host.Frames(2);
        Assert.Equal("A.new, B.new, A.Initialize, B.Initialize", CallLog.Take());
    }

    sealed class PartInstaller : Installer
    {
        public override void InstallBindings()
        {
            Container.BindInterfacesAndSelf<A>().AsSingle();
            Container.BindInterfaces<B>().AtStart();
        }
    }

    [Fact]
    public void The_services_of_a_sub_container_are_called_together_with_those_of_its_parent()
    {
        // Start builds the sub container, which creates its own AtStart service B before A is
        // resolved from it. Initialize still follows the order in the installer, A before B.
        container.Bind<A>().FromSubContainer<PartInstaller>().AsSingle().AtStart();
        container.Start();
        Assert.Equal("B.new, A.new", CallLog.Take());

        Host.Frame();
        Assert.Equal("A.Initialize, B.Initialize, A.Tick, B.Tick", CallLog.Take());

        // Returns the A that exists already, so nothing is created or initialised again.
        container.Resolve<A>();
        Host.Frame();
        Assert.Equal("A.Tick, B.Tick", CallLog.Take());

        container.Dispose();
        Assert.Equal("A.Dispose, B.Dispose", CallLog.Take());
    }

    [Fact]
    public void A_sub_container_that_is_created_late_is_still_initialised_and_disposed()
    {
        // Without AtStart here even B has to wait, because its container is not built before the
        // first Resolve.
        container.Bind<A>().FromSubContainer<PartInstaller>().AsSingle();
        container.Start();
        Host.Frame();
        Assert.Equal("", CallLog.Take());

        container.Resolve<A>();
        Host.Frame();
        Assert.Equal("B.new, A.new, A.Initialize, B.Initialize, A.Tick, B.Tick", CallLog.Take());

        container.Dispose();
        Assert.Equal("A.Dispose, B.Dispose", CallLog.Take());
    }

    sealed class Failing : IInitializable, IDisposable
    {
        public void Initialize() => throw new InvalidOperationException("no start");
        public void Dispose() => throw new InvalidOperationException("no end");
    }

    [Fact]
    public void A_service_that_fails_is_logged_and_does_not_stop_the_others()
    {
        container.BindInterfaces<A>().AsSingle();
        // Sits between A and B, so a service follows the failing one in both directions: B when
        // initialising, A when disposing.
        container.BindInterfaces<Failing>().AsSingle();
        container.BindInterfaces<B>().AsSingle();

        container.Start();
        Host.Frame();
        Assert.Equal("A.new, B.new, A.Initialize, B.Initialize, A.Tick, B.Tick", CallLog.Take());

        container.Dispose();
        Assert.Equal("B.Dispose, A.Dispose", CallLog.Take());
        Assert.Equal(
            [
                ("InvalidOperationException: no start", LogType.Exception),
                ("InvalidOperationException: no end", LogType.Exception),
            ],
            Logged);
    }
}
