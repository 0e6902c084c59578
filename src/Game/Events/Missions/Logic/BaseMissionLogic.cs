namespace Zorvane.Missions;

/// <summary>Progress that missions of one type make at a moment.</summary>
/// <param name="LevelId">Where it happened, if in a game.</param>
/// <param name="ClassicScore">What the game has reached, where missions ask for a score.</param>
public readonly record struct MissionProgress(int Increment, string? LevelId = null, int ClassicScore = 0);

/// <summary>Finds what counts for the missions of one type, and whether the game offers it now.</summary>
public abstract class BaseMissionLogic(string supportedType)
{
    public event Action<MissionProgress>? ProgressUpdate;

    /// <summary>One of <see cref="MissionTypes"/>.</summary>
    public string SupportedType => supportedType;

    /// <summary>Only some days offer what such a mission asks for, and then players get it rather than others.</summary>
    public virtual bool IsConditional => false;
    public virtual bool IsAvailable(int target) => true;

    /// <summary>The kinds of games that bring such a mission on; none when any does.</summary>
    public virtual IEnumerable<GameLogic.GameMode> GetPreferredGameModes() => [];

    /// <summary>Runs for each mission that starts to count.</summary>
    public virtual void Start() { }

    protected void OnProgressUpdate(MissionProgress progress) => ProgressUpdate?.Invoke(progress);
}

/// <summary>Counts the signals of one kind towards a mission.</summary>
public abstract class MissionLogic<T> : BaseMissionLogic
{
    protected MissionLogic(string supportedType, SignalBus signals) : base(supportedType) => signals.Subscribe<T>(signal =>
    {
        if (GetProgressIncrement(signal) is > 0 and var increment) OnProgressUpdate(new(increment, (signal as IInGameSignal)?.LevelId));
    });

    /// <summary>0 for what does not count.</summary>
    protected abstract int GetProgressIncrement(T signal);
}
