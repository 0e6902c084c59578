using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Managers;

/// <summary>A quiet line over every page while the disk takes nothing, as a full one does: what is won now would be lost.</summary>
public sealed class UnsavedNote : Component
{
    /// <summary>In seconds. Another program may hold a file for a moment, which is not worth a warning.</summary>
    const double Patience = 3;

    public SceneObject? note;

    double lastWell = Time.RealExact;

    public static SceneObject Build() => Box("UnsavedNote").Fill().Add(out UnsavedNote saving).With(
        Tray().AsRow().Padded(24, 24, 0, 0).Pin(Align.Top, 0, 4).With(Note("Nothing can be saved. Is the disk full?").Term("Unsaved"))
            .Get(out saving.note).Hidden());

    protected override void OnFrame()
    {
        if (!DiskQueue.IsRefusing && !Prefs.AreRefused) lastWell = Time.RealExact;
        note!.SetActive(Time.RealExact - lastWell > Patience);
    }
}
