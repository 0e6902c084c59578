namespace Zorvane.Engine;

/// <summary>
/// Updates all active particle systems: moves and emits particles, applies attractors, then removes expired particles.
/// </summary>
static class ParticleUpdater
{
    static readonly List<ParticleSystem> systems = [];
    static readonly List<ParticleAttractor> attractors = [];

    static ParticleUpdater() => Statics.OnReset(static () =>
    {
        systems.Clear();
        attractors.Clear();
    });

    public static void Add(ParticleSystem system) => systems.Add(system);
    public static void Remove(ParticleSystem system) => systems.Remove(system);
    public static void Add(ParticleAttractor attractor) => attractors.Add(attractor);
    public static void Remove(ParticleAttractor attractor) => attractors.Remove(attractor);

    public static void Step()
    {
        foreach (var system in systems) system.Advance(Time.Delta * system.PlaybackSpeed);

        // Iterate backwards, because the callbacks may remove systems and attractors.
        for (var i = attractors.Count - 1; i >= 0; i--)
        {
            if (i < attractors.Count) attractors[i].Pull();
        }
        for (var i = systems.Count - 1; i >= 0; i--)
        {
            if (i < systems.Count) systems[i].CompleteStep();
        }
    }
}
