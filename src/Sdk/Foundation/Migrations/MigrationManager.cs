namespace Zorvane.Scripts.Managers.Migration;

/// <summary>Brings stored data up to date when the game starts.</summary>
public interface IMigrationManager
{
    void Migrate();
}

/// <summary>Remembers which step ran last.</summary>
public sealed class MigrationManager(IMigrationProcessor migrationProcessor) : IMigrationManager
{
    readonly PrefsValue<int> currentVersion = new("MigrationVersion", 0);

    public void Migrate() => currentVersion.Value = migrationProcessor.Process(currentVersion);
}
