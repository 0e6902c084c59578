namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the rules that let a popup come after so many games: nobody asks for their number yet.</summary>
public static class PopupsGeneralShowManager
{
    public static void IncrementGameStartNumber(GameLogic.GameMode mode) { }
}
