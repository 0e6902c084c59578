/*
 * Checks how a container chooses a binding, builds the instance and reports failures, without
 * loading a scene. The small nested classes only expose what they were given, so a test can see
 * which binding supplied a dependency. Tests bind services, then call Resolve for a bound contract
 * or Create for a class that needs no binding of its own. Each test has a fresh container, as
 * xUnit constructs the class anew for it.
 */
namespace Zorvane.Engine.Tests;

public sealed class ResolvingTests : HostTest
{
    interface IClock;
    sealed class Clock : IClock;
    sealed class LocalClock : IClock;
    sealed class History(IClock clock) { public IClock Clock => clock; }
    sealed class Calendar(IClock clock) { public IClock Clock => clock; }
    sealed class Library(History history) { public History History => history; }
    sealed record Price(int Coins);
    /// <summary>
    /// Left and Right need each other in their constructors, so neither can be finished first.
    /// </summary>
    sealed class Left(Right right) { public Right Right => right; }
    sealed class Right(Left left) { public Left Left => left; }
    /// <summary>
    /// The lazy value is read when the property is used, not in the constructor. Reading it earlier
    /// would bring the cycle back.
    /// </summary>
    sealed class Above(LazyInject<Below> below) { public Below Below => below.Value!; }
    sealed class Below(Above above) { public Above Above => above; }

    /// <summary>
    /// The parameters come from three sources: an argument of the binding, a service, and a service
    /// that takes the place of a default.
    /// </summary>
    sealed class Shop(string name, IClock clock, int level = 3)
    {
        public string Name => name;
        public IClock Clock => clock;
        public int Level => level;
    }

    readonly Container container = new();

    [Fact]
    public void Each_request_gets_an_instance_of_its_own_by_default()
    {
        container.Bind<IClock>().To<Clock>();
        Assert.NotSame(container.Resolve<IClock>(), container.Resolve<IClock>());
    }

    [Fact]
    public void A_service_obtained_from_a_method_or_another_service_is_always_up_to_date()
    {
        // The lambda captures the variable, not its value, so it sees the later assignment. If the
        // container kept either the price or the number, the second request would still give 1.
        var price = new Price(1);
        container.Bind<Price>().FromMethod(_ => price);
        container.Bind<int>().FromGetter<Price>(p => p.Coins);
        Assert.Equal(1, container.Resolve<int>());

        price = new(2);
        Assert.Equal(2, container.Resolve<int>());
    }

    [Fact]
    public void The_container_supplies_the_constructor_arguments_that_the_binding_does_not_state()
    {
        container.Bind<IClock>().To<Clock>();
        // Differs from the default of 3, so the result shows that a bound service wins over the
        // default value.
        container.Bind<int>().FromInstance(2);
        container.Bind<Shop>().With("corner");

        var shop = container.Resolve<Shop>();

        Assert.Equal("corner", shop.Name);
        Assert.IsType<Clock>(shop.Clock);
        Assert.Equal(2, shop.Level);
    }

    [Fact]
    public void A_binding_whose_condition_is_not_met_is_ignored()
    {
        container.Bind<IClock>().To<Clock>();
        // If the condition were ignored, two bindings would match IClock, which is an error.
        container.BindInterfacesAndSelf<LocalClock>().AsSingle().When(_ => false);
        Assert.IsType<Clock>(container.Resolve<IClock>());
    }

    [Fact]
    public void A_singleton_shares_one_instance_across_its_contracts()
    {
        container.BindInterfacesAndSelf<Clock>().AsSingle();
        Assert.Same(container.Resolve<Clock>(), container.Resolve<IClock>());
    }

    [Fact]
    public void A_class_specific_binding_overrides_the_general_one()
    {
        container.Bind<IClock>().To<Clock>().AsSingle();
        // Both bindings match for a Calendar; the one restricted to that class wins instead of
        // counting as ambiguous. History matches only the general one.
        container.Bind<IClock>().To<LocalClock>().AsSingle().WhenInjectedInto(typeof(Calendar));
        Assert.IsType<Clock>(container.Create<History>().Clock);
        Assert.IsType<LocalClock>(container.Create<Calendar>().Clock);
    }

    [Fact]
    public void Two_bindings_that_match_equally_well_are_an_error()
    {
        container.Bind<IClock>().To<Clock>();
        container.Bind<IClock>().To<LocalClock>();
        // Neither binding is more specific, so the container must not pick one silently. The
        // message names the contract and the class that asked.
        var e = Assert.Throws<InvalidOperationException>(() => container.Create<History>());
        Assert.Contains("Several bindings match 'IClock', needed by 'History'", e.Message);
    }

    [Fact]
    public void The_nearest_container_resolves_and_singletons_use_their_own_containers_services()
    {
        container.Bind<IClock>().To<Clock>();
        container.Bind<History>().AsSingle();
        var child = new Container(container);
        child.Bind<IClock>().To<LocalClock>();

        Assert.IsType<LocalClock>(child.Resolve<IClock>());
        // History is bound in the parent and therefore gets the parent's clock, even though the
        // child was asked and has its own. Otherwise the shared instance would depend on who
        // requested it first.
        Assert.IsType<Clock>(child.Resolve<History>().Clock);
        Assert.Same(child.Resolve<History>(), container.Resolve<History>());
    }

    [Fact]
    public void A_list_holds_the_services_of_all_matching_bindings_starting_at_the_root_container()
    {
        var journey = false;
        container.Bind<string>().FromInstance("root 1");
        container.Bind<string>().FromInstance("root 2").When(_ => journey);
        // A binding that yields null contributes no element to the list.
        container.Bind<string>().FromMethod(_ => null);
        var child = new Container(container);
        child.Bind<string>().FromInstance("child");

        // The condition of "root 2" is evaluated at each request: it is left out now and appears
        // in its place once the variable is true.
        Assert.Equal(["root 1", "child"], child.Resolve<IEnumerable<string>>());
        journey = true;
        Assert.Equal(["root 1", "root 2", "child"], child.Resolve<string[]>());
        Assert.Equal(["root 1", "root 2", "child"], child.Resolve<LazyInject<IReadOnlyList<string>>>().Value!);
        // A list without any matching binding is empty, whereas a single missing service is an
        // error.
        Assert.Empty(child.Resolve<List<Price>>());
    }

    [Fact]
    public void A_null_result_is_resolved_again()
    {
        Price? price = null;
        // AsSingle keeps a result only once there is one. Both the container and the lazy
        // reference must ask again after null, or they would miss the price that is set later.
        container.Bind<Price>().FromMethod(_ => price).AsSingle();
        var later = container.Resolve<LazyInject<Price>>();

        Assert.Null(container.Resolve<Price>());
        Assert.Null(later.Value);

        price = new(5);
        Assert.Same(price, container.Resolve<Price>());
        Assert.Same(price, later.Value);
    }

    [Fact]
    public void A_service_that_could_not_be_created_can_be_requested_again()
    {
        Price? price = null;
        // The failed attempt must leave no trace that blocks the singleton, so the second request
        // runs the method again and succeeds.
        container.Bind<Price>().FromMethod(_ => price ?? throw new FormatException("no file")).AsSingle();
        Assert.Throws<FormatException>(container.Resolve<Price>);

        price = new(5);
        Assert.Same(price, container.Resolve<Price>());
    }

    [Fact]
    public void The_error_for_a_missing_binding_lists_the_dependency_chain()
    {
        container.Bind<History>();
        var e = Assert.Throws<InvalidOperationException>(() => container.Create<Library>());
        // The chain reads from the missing service outwards: Library needs History, which needs
        // IClock.
        Assert.Equal("No binding found for 'IClock', needed by 'History', needed by 'Library'", e.Message);
    }

    [Fact]
    public void Services_that_need_each_other_are_an_error()
    {
        container.Bind<Left>().AsSingle();
        container.Bind<Right>().AsSingle();
        // Accepts subclasses of the exception too, unlike Assert.Throws, which demands the exact
        // type.
        var e = Assert.ThrowsAny<InvalidOperationException>(container.Resolve<Left>);
        Assert.Contains("Circular dependency", e.Message);
    }

    [Fact]
    public void Services_can_need_each_other_if_one_of_them_is_requested_lazily()
    {
        container.Bind<Above>().AsSingle();
        container.Bind<Below>().AsSingle();
        // Above is complete before Below is first requested, so Below receives the finished
        // singleton.
        var above = container.Resolve<Above>();
        Assert.Same(above, above.Below.Above);
    }

    sealed class Broken { public Broken() => throw new FormatException("no file"); }

    /// <summary>
    /// Invoking a constructor by reflection normally wraps its exception in a
    /// TargetInvocationException. Assert.Throws would reject that, as it compares the exact type.
    /// </summary>
    [Fact]
    public void Constructor_exceptions_are_not_wrapped() =>
        Assert.Throws<FormatException>(() => container.Create<Broken>());

    [Fact]
    public void Unused_arguments_throw()
    {
        // Clock has no constructor parameters, so the number cannot be placed. Throwing reveals a
        // mistaken argument that would otherwise go unnoticed.
        var e = Assert.Throws<ArgumentException>(() => container.Create<Clock>(1));
        Assert.Equal("'Clock' has no remaining parameter of type 'Int32'", e.Message);
    }

    /// <summary>
    /// The coins are injected into the installer itself, either from an int service or from an
    /// argument of the binding.
    /// </summary>
    sealed class PartInstaller(int coins) : Installer
    {
        public override void InstallBindings()
        {
            Container.Bind<IClock>().To<LocalClock>().AsSingle();
            Container.Bind<History>().AsSingle();
            Container.Bind<Price>().FromInstance(new(coins));
        }
    }

    [Fact]
    public void A_sub_container_provides_one_service_and_keeps_the_others_to_itself()
    {
        container.Bind<int>().FromInstance(1);
        container.Bind<IClock>().To<Clock>();
        // Only History is offered to the outer container. The installer takes its coins from the
        // outer int, while its LocalClock serves History and does not replace the outer clock.
        container.Bind<History>().FromSubContainer(_ => typeof(PartInstaller)).AsSingle();

        Assert.IsType<LocalClock>(container.Resolve<History>().Clock);
        Assert.IsType<Clock>(container.Resolve<IClock>());
    }

    [Fact]
    public void The_arguments_of_a_sub_container_take_precedence_over_services()
    {
        container.Bind<int>().FromInstance(1);
        // Both the argument 5 and the service 1 fit the installer's parameter; the argument must
        // win.
        container.Bind<Price>().FromSubContainer<PartInstaller>().With(5).AsSingle();
        Assert.Equal(5, container.Resolve<Price>().Coins);
    }
}
