namespace Zorvane.Scripts.Managers.Migration;

/// <summary>Migrates stored data at launch.</summary>
public interface IMigrationManager
{
    void Migrate();
}

/// <summary>Runs the migration and stores the version that the data has reached.</summary>
public sealed class MigrationManager(IMigrationProcessor migrationProcessor) : IMigrationManager
{
    readonly PrefsValue<int> currentVersion = new("MigrationVersion", 0);

    public void Migrate() => currentVersion.Value = migrationProcessor.Process(currentVersion);
}
