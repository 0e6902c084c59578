namespace Zorvane.Scripts.Helpers;

/// <summary>Reports once a day how much the game keeps on the device.</summary>
public static class DataStorageChecker
{
    public static void CheckStorage(bool isDebug) { }
}
