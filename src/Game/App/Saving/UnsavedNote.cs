using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// A quiet line over every page while the disk takes nothing, as a full one does: what is won now would be lost. The disk is asked again
/// meanwhile, as nothing else may be saved for long.
/// </summary>
public sealed class UnsavedNote : Component
{
    /// <summary>In seconds. Another program may hold a file for a moment, which is not worth a warning.</summary>
    const double Patience = 3;
    /// <summary>In seconds.</summary>
    const double Retry = 5;

    public SceneObject? note;

    double lastWell = Time.RealExact, lastTry = Time.RealExact;

    public static SceneObject Build() => Box("UnsavedNote").Fill().Add(out UnsavedNote saving).With(
        Tray().AsRow().Padded(24, 24, 0, 0).Pin(Align.Top, 0, 4).With(Note("Nothing can be saved. Is the disk full?").Term("Unsaved"))
            .Get(out saving.note).Hidden());

    protected override void OnFrame()
    {
        var now = Time.RealExact;
        if (!DiskQueue.IsRefusing && !Prefs.AreRefused) lastWell = lastTry = now;
        note!.SetActive(now - lastWell > Patience);
        if (now - lastTry < Retry) return;
        lastTry = now;
        Prefs.SaveSoon();
        DiskQueue.Add(static () => { });   // what was refused is tried again with whatever comes next
    }
}
