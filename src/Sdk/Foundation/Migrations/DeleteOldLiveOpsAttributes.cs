namespace Zorvane.Scripts.Managers.Migration.Steps;

/// <summary>Removes the document of attributes that are no longer kept.</summary>
public sealed class DeleteOldLiveOpsAttributes : IMigrationStep
{
    public int Version => 1;
    public void Run() => SimpleStorage.Instance.Delete("daily_data");
}
