namespace Zorvane.Scripts.LevelEditor;

/// <summary>Test games fulfil no missions.</summary>
public sealed class StubMissionsEntryPoint : IMissionsEntryPoint
{
    public bool MissionsEnabled => false;
    public IMissionsManager Manager => null!;
}
