namespace Zorvane.Missions;

/// <summary>Progress in the missions of one type.</summary>
/// <param name="LevelId">The level in which it was made; null if it was made outside a game.</param>
/// <param name="ClassicScore">The score of the classic game, for missions that require a minimum score.</param>
public readonly record struct MissionProgress(int Increment, string? LevelId = null, int ClassicScore = 0);

/// <summary>Detects progress in the missions of one type, and whether they can be completed at the moment.</summary>
public abstract class BaseMissionLogic(string supportedType)
{
    public event Action<MissionProgress>? ProgressUpdate;

    /// <summary>One of <see cref="MissionTypes"/>.</summary>
    public string SupportedType => supportedType;

    /// <summary>Whether such missions can be completed only on some days. On those days they are preferred to others.</summary>
    public virtual bool IsConditional => false;
    public virtual bool IsAvailable(int target) => true;

    /// <summary>Returns the game modes that advance such a mission; empty if all modes do.</summary>
    public virtual IEnumerable<GameLogic.GameMode> GetPreferredGameModes() => [];

    /// <summary>Called for each mission that starts counting.</summary>
    public virtual void Start() { }

    protected void OnProgressUpdate(MissionProgress progress) => ProgressUpdate?.Invoke(progress);
}

/// <summary>Base class for missions that count signals of one type.</summary>
public abstract class MissionLogic<T> : BaseMissionLogic
{
    protected MissionLogic(string supportedType, SignalBus signals) : base(supportedType) => signals.Subscribe<T>(signal =>
    {
        if (GetProgressIncrement(signal) is > 0 and var increment) OnProgressUpdate(new(increment, (signal as IInGameSignal)?.LevelId));
    });

    /// <summary>Returns 0 if the signal does not count.</summary>
    protected abstract int GetProgressIncrement(T signal);
}
