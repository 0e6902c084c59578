namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the popups that every start of the game may bring: there are none.</summary>
public sealed class GeneralPopupSequenceManager
{
    public void IncrementAppStartCount() { }
    public void IncrementGameStartCount() { }
}
