namespace Zorvane.Scripts.Managers.ProgressEvents;

public sealed partial class ProgressionEventSaveData
{
    /// <summary>Brings what earlier versions kept into today's form.</summary>
    public void ResolveOldSaveData()
    {
    }
}
