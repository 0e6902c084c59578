namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the choice of a language at the first start: the game keeps the first one.</summary>
public static class LanguageManager
{
    public static void InitLanguageIfNeed() { }
}
