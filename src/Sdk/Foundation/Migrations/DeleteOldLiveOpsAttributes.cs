namespace Zorvane.Scripts.Managers.Migration.Steps;

/// <summary>Deletes the document with live-ops attributes that earlier versions saved.</summary>
public sealed class DeleteOldLiveOpsAttributes : IMigrationStep
{
    public int Version => 1;
    public void Run() => SimpleStorage.Instance.Delete("daily_data");
}
