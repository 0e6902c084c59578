namespace Zorvane.Missions;

/// <summary>Progress for all missions of one type.</summary>
/// <param name="LevelId">The level in which the progress was made, or null if it is not tied to a level.</param>
/// <param name="ClassicScore">The score of the classic game, for missions that require a minimum score.</param>
public readonly record struct MissionProgress(int Increment, string? LevelId = null, int ClassicScore = 0);

/// <summary>
/// Detects progress for one mission type, and whether missions of this type can currently be completed.
/// </summary>
public abstract class BaseMissionLogic(string supportedType)
{
    public event Action<MissionProgress>? ProgressUpdate;

    /// <summary>One of <see cref="MissionTypes"/>.</summary>
    public string SupportedType => supportedType;

    /// <summary>
    /// Whether missions of this type cannot always be completed. While they can be, they are selected first.
    /// </summary>
    public virtual bool IsConditional => false;
    public virtual bool IsAvailable(int target) => true;

    /// <summary>
    /// Returns the preferred game modes for missions of this type, or an empty list if there is no preference.
    /// </summary>
    public virtual IEnumerable<GameLogic.GameMode> GetPreferredGameModes() => [];

    /// <summary>Called when a mission of this type starts counting progress.</summary>
    public virtual void Start() { }

    protected void OnProgressUpdate(MissionProgress progress) => ProgressUpdate?.Invoke(progress);
}

/// <summary>Base class for logic that derives progress from signals of one type.</summary>
public abstract class MissionLogic<T> : BaseMissionLogic
{
    protected MissionLogic(string supportedType, SignalBus signals) : base(supportedType) =>
        signals.Subscribe<T>(OnSignal);

    /// <summary>Returns how much progress the signal makes, or 0 if it does not count.</summary>
    protected abstract int GetProgressIncrement(T signal);

    void OnSignal(T signal)
    {
        var increment = GetProgressIncrement(signal);
        if (increment <= 0) return;

        var levelId = (signal as IInGameSignal)?.LevelId;
        OnProgressUpdate(new(increment, levelId));
    }
}
