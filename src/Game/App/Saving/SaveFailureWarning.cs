using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Shows a warning at the top of the screen while saving fails, for example because the disk is full. Retries at
/// regular intervals, because the next regular save might be a long time away.
/// </summary>
public sealed class SaveFailureWarning : Component
{
    /// <summary>
    /// The number of seconds for which saving must fail before the warning appears. Shorter failures are ignored,
    /// because other programs may briefly lock a file.
    /// </summary>
    const double WarningDelay = 3;

    /// <summary>The number of seconds between two requests for a retry.</summary>
    const double RetryInterval = 5;

    public SceneObject? warning;

    double lastSuccess = Time.RealExact;
    double lastAttempt = Time.RealExact;

    public static SceneObject Build()
    {
        var root = Box("SaveFailureWarning").Fill().Add(out SaveFailureWarning component);

        var message = Note("Can’t save your progress. Is the disk full?").Term("Unsaved");
        var tray = Tray()
            .AsRow()
            .Padded(24, 24, 0, 0)
            .Pin(Align.Top, 0, 4)
            .With(message)
            .Get(out component.warning)
            .Hidden();
        return root.With(tray);
    }

    protected override void OnFrame()
    {
        var now = Time.RealExact;
        if (!DiskQueue.HasFailedWork)
        {
            lastAttempt = now;
            lastSuccess = now;
        }

        warning!.SetActive(now - lastSuccess > WarningDelay);
        if (now - lastAttempt < RetryInterval) return;

        lastAttempt = now;
        DiskQueue.Add(static () => { });   // the queue may retry failed writes after any job, even an empty one
    }
}
