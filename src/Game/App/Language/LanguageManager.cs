namespace Zorvane.Scripts.Managers;

/// <summary>Picks the language of the game.</summary>
public static class LanguageManager
{
    public static void InitLanguageIfNeed() { }
}
