namespace Zorvane.Scripts.Managers.Migration;

/// <summary>Migrates stored data at launch.</summary>
public interface IMigrationManager
{
    void Migrate();
}

/// <summary>Remembers the version of the last step that ran.</summary>
public sealed class MigrationManager(IMigrationProcessor migrationProcessor) : IMigrationManager
{
    readonly PrefsValue<int> currentVersion = new("MigrationVersion", 0);

    public void Migrate() => currentVersion.Value = migrationProcessor.Process(currentVersion);
}
