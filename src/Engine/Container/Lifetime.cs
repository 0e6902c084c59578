namespace Zorvane.Engine;

/// <summary>Creates, initialises, ticks and disposes the services of a container.</summary>
/// <param name="isOfScene">
/// Whether the container belongs to the whole scene. It then logs an error if a service cannot be created at its start,
/// whereas the container of a nested scope throws.
/// </param>
sealed class Lifetime(bool isOfScene)
{
    /// <summary>The lifetimes that have started, but whose services are not initialised yet.</summary>
    static readonly Queue<Lifetime> pending = [];
    /// <summary>
    /// The lifetimes whose services are ticked. Every change creates a new array, because <see cref="TickAll"/> may be
    /// iterating over the old one.
    /// </summary>
    static Lifetime[] running = [];

    readonly List<Registration> registrations = [];
    readonly List<IDisposable> disposables = [];
    ITickable[] tickables = [];
    bool isOver;

    static Lifetime() => Statics.OnReset(static () =>
    {
        pending.Clear();
        running = [];
    });

    /// <summary>Raised when the container is disposed, before its services are.</summary>
    public event Action? Ended;

    public static void InitializePending()
    {
        while (pending.TryDequeue(out var next))
        {
            if (!next.isOver) next.InitializeServices();
        }
    }

    public static void TickAll()
    {
        foreach (var lifetime in running)
        {
            foreach (var tickable in lifetime.tickables)
            {
                if (lifetime.isOver || !tickable.Alive()) continue;

                // Log.Guard would allocate a delegate in every frame.
                try { tickable.Tick(); }
                catch (Exception e) { Log.Exception(e); }
            }
        }
    }

    public void Add(Registration registration) => registrations.Add(registration);

    public void Remove(Registration registration) => registrations.Remove(registration);

    /// <summary>
    /// Creates the services that are needed at the start. All services with a lifecycle interface follow in the next
    /// call of <see cref="InitializePending"/>.
    /// </summary>
    public void Start()
    {
        foreach (var registration in registrations)
        {
            if (!registration.IsAtStart) continue;

            if (isOfScene) Log.Guard(() => registration.Resolve());
            else registration.Resolve();
        }

        running = [.. running, this];
        pending.Enqueue(this);
    }

    /// <summary>Disposes a service when the container is disposed.</summary>
    public void DisposeAtEnd(IDisposable service) => disposables.Add(service);

    public void End()
    {
        if (isOver) return;

        isOver = true;
        running = [.. running.Where(lifetime => lifetime != this)];
        Ended?.Invoke();
        for (var i = disposables.Count - 1; i >= 0; i--) Log.Guard(disposables[i].Dispose);
    }

    void InitializeServices()
    {
        var initializables = GetServices<IInitializable>();
        tickables = GetServices<ITickable>();
        foreach (var service in initializables) Log.Guard(service.Initialize);
    }

    /// <summary>
    /// Returns the shared services that are bound to a lifecycle interface, in binding order. Creates those that do not
    /// exist yet.
    /// </summary>
    T[] GetServices<T>()
    {
        List<T> services = [];
        foreach (var registration in registrations)
        {
            if (!registration.IsSingle || !registration.Contracts.Contains(typeof(T))) continue;

            Log.Guard(() =>
            {
                if (registration.Resolve() is T service) services.Add(service);
            });
        }
        return [.. services];
    }
}
