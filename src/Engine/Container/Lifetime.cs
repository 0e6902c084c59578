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
    readonly List<(object Product, Roles Roles)> toDispose = [];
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
    public void Keep(object product, Roles roles)
    {
        if ((roles & (Roles.Dispose | Roles.LateDispose)) != 0 && !toDispose.Exists(d => ReferenceEquals(d.Product, product)))
        {
            toDispose.Add((product, roles));
        }
    }

    public void End()
    {
        if (isOver) return;
        isOver = true;
        running = [.. running.Where(l => l != this)];
        Ended?.Invoke();
        for (var i = toDispose.Count - 1; i >= 0; i--)
        {
            if (toDispose[i].Roles.HasFlag(Roles.Dispose) && toDispose[i].Product is IDisposable product) Log.Guard(product.Dispose);
        }
        for (var i = toDispose.Count - 1; i >= 0; i--)
        {
            if (toDispose[i].Roles.HasFlag(Roles.LateDispose) && toDispose[i].Product is ILateDisposable product)
            {
                Log.Guard(product.LateDispose);
            }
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
                if (registrations[startedCount++] is not { IsAtStart: true } registration) continue;
                if (isOfScene) Log.Guard(registration.MakeAtStart);
                else registration.MakeAtStart();
            }
        }
        finally { isMaking = false; }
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
            List<(object Product, Roles Roles)> products = [];
            for (; initializedCount < registrations.Count; initializedCount++)
            {
                var registration = registrations[initializedCount];
                if ((registration.Roles & (Roles.Initialize | Roles.Tick)) == 0 || !registration.IsSingle) continue;
                Log.Guard(() =>
                {
                    if (registration.GetInstance(registration.OwnRequest) is { } product) products.Add((product, registration.Roles));
                });
            }
            foreach (var (product, roles) in products)
            {
                if (roles.HasFlag(Roles.Initialize) && product is IInitializable starting && initialized.Add(product))
                {
                    Log.Guard(starting.Initialize);
                }
                if (roles.HasFlag(Roles.Tick) && product is ITickable ticking && !tickables.Contains(ticking))
                    tickables = [.. tickables, ticking];
            }
        }
        isInitializing = false;
    }
}
