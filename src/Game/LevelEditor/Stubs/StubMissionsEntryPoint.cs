namespace Zorvane.Scripts.LevelEditor;

/// <summary>Disables missions in test games.</summary>
public sealed class StubMissionsEntryPoint : IMissionsEntryPoint
{
    public bool MissionsEnabled => false;
    public IMissionsManager Manager => null!;
}
