namespace Zorvane.Engine;

/// <summary>Creates, initialises, ticks and disposes the services of a container and its sub-containers.</summary>
/// <param name="isOfScene">
/// Whether the lifetime belongs to the container of the whole scene. That container logs an error if a service cannot
/// be created at its start, whereas the container of a nested scope throws.
/// </param>
sealed class Lifetime(bool isOfScene)
{
    static readonly Queue<Lifetime> waiting = [];
    static Lifetime[] running = [];

    readonly List<Registration> registrations = [];
    readonly HashSet<object> initialized = new(ReferenceEqualityComparer.Instance);
    readonly List<(object Service, Roles Roles)> toDispose = [];

    ITickable[] tickables = [];
    int startedCount;
    int initializedCount;
    bool isStarted;
    bool isInitialized;
    bool isMaking;
    bool isInitializing;
    bool isOver;

    static Lifetime() => Statics.OnReset(static () =>
    {
        waiting.Clear();
        running = [];
    });

    public event Action? Ended;

    public static void InitializeWaiting()
    {
        while (waiting.TryDequeue(out var next))
        {
            if (next.isOver) continue;

            next.isInitialized = true;
            next.InitializeServices();
        }
    }

    public static void TickAll()
    {
        foreach (var lifetime in running)
        {
            foreach (var tickable in lifetime.tickables)
            {
                if (lifetime.isOver || !tickable.Alive()) continue;

                try { tickable.Tick(); }
                catch (Exception e) { Log.Exception(e); }
            }
        }
    }

    public void Add(Registration registration) => registrations.Add(registration);

    public void Start()
    {
        if (isStarted) return;

        isStarted = true;
        MakeStartupInstances();
        running = [.. running, this];
        waiting.Enqueue(this);
    }

    /// <summary>Repeats the start-up steps that have already run, for services registered since then.</summary>
    public void ProcessNewRegistrations()
    {
        if (isStarted) MakeStartupInstances();
        if (isInitialized) InitializeServices();
    }

    /// <summary>Remembers a service if it must be disposed together with the container.</summary>
    public void Keep(object service, Roles roles)
    {
        var mustDispose = (roles & (Roles.Dispose | Roles.LateDispose)) != 0;
        if (!mustDispose) return;

        var isKept = toDispose.Exists(kept => ReferenceEquals(kept.Service, service));
        if (!isKept) toDispose.Add((service, roles));
    }

    public void End()
    {
        if (isOver) return;

        isOver = true;
        running = [.. running.Where(lifetime => lifetime != this)];
        Ended?.Invoke();

        for (var i = toDispose.Count - 1; i >= 0; i--)
        {
            var (service, roles) = toDispose[i];
            if (roles.HasFlag(Roles.Dispose) && service is IDisposable disposable) Log.Guard(disposable.Dispose);
        }

        for (var i = toDispose.Count - 1; i >= 0; i--)
        {
            var (service, roles) = toDispose[i];
            if (roles.HasFlag(Roles.LateDispose) && service is ILateDisposable late) Log.Guard(late.LateDispose);
        }
    }

    void MakeStartupInstances()
    {
        if (isMaking) return;

        isMaking = true;
        try
        {
            while (startedCount < registrations.Count)
            {
                var registration = registrations[startedCount];
                startedCount++;
                if (!registration.IsAtStart) continue;

                if (isOfScene) Log.Guard(registration.MakeAtStart);
                else registration.MakeAtStart();
            }
        }
        finally
        {
            isMaking = false;
        }
    }

    /// <summary>
    /// Creates all shared services that need initialising or ticking, then initialises them, both in binding order.
    /// </summary>
    void InitializeServices()
    {
        if (isInitializing) return;

        isInitializing = true;
        while (initializedCount < registrations.Count)
        {
            var services = CreateServices();
            foreach (var (service, roles) in services)
            {
                if (roles.HasFlag(Roles.Initialize) && service is IInitializable starting) Initialize(starting);
                if (roles.HasFlag(Roles.Tick) && service is ITickable ticking) AddTickable(ticking);
            }
        }
        isInitializing = false;
    }

    /// <summary>Creates the shared services that need initialising or ticking, for all new registrations.</summary>
    List<(object Service, Roles Roles)> CreateServices()
    {
        List<(object Service, Roles Roles)> services = [];
        while (initializedCount < registrations.Count)
        {
            var registration = registrations[initializedCount];
            initializedCount++;

            var hasRole = (registration.Roles & (Roles.Initialize | Roles.Tick)) != 0;
            if (!hasRole || !registration.IsSingle) continue;

            Log.Guard(() =>
            {
                var service = registration.GetInstance(registration.OwnRequest);
                if (service is not null) services.Add((service, registration.Roles));
            });
        }
        return services;
    }

    void Initialize(IInitializable service)
    {
        var isNew = initialized.Add(service);
        if (isNew) Log.Guard(service.Initialize);
    }

    void AddTickable(ITickable service)
    {
        if (!tickables.Contains(service)) tickables = [.. tickables, service];
    }
}
