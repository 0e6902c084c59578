/*
 * Logs each of its seven hooks as "name.hook" in CallLog, so a test can check which hooks ran and
 * in what order. Four of them then invoke an optional delegate, which lets a test act from inside
 * that hook; the log entry comes first, so anything the delegate logs follows it.
 */
namespace Zorvane.Engine.Tests;

/// <summary>
/// Records the calls of its lifecycle and frame hooks in <see cref="CallLog"/>, with the name of its object.
/// </summary>
public class Recorder : Component
{
    public Action<Recorder>? WhenCreated;
    public Action<Recorder>? WhenFirstFrame;
    public Action<Recorder>? WhenFrame;
    public Action<Recorder>? WhenDestroyed;

    void Note(string hook) => CallLog.Note($"{Name}.{hook}");

    protected internal override void OnCreated()
    {
        Note("Created");
        WhenCreated?.Invoke(this);
    }

    protected internal override void OnEnabled() => Note("Enabled");

    protected internal override void OnFirstFrame()
    {
        Note("FirstFrame");
        WhenFirstFrame?.Invoke(this);
    }

    protected internal override void OnFrame()
    {
        Note("Frame");
        WhenFrame?.Invoke(this);
    }

    protected internal override void OnLateFrame() => Note("LateFrame");
    protected internal override void OnDisabled() => Note("Disabled");

    protected internal override void OnDestroyed()
    {
        Note("Destroyed");
        WhenDestroyed?.Invoke(this);
    }
}

/// <summary>
/// Inherits all the recording and differs only in its frame order, so its entries can be compared
/// with those of a plain Recorder.
/// </summary>
[FrameOrder(-50)]
public sealed class EarlyRecorder : Recorder;
