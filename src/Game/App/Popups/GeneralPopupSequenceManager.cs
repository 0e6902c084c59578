namespace Zorvane.Scripts.Managers;

/// <summary>The popups that every start of the game may bring.</summary>
public sealed class GeneralPopupSequenceManager
{
    public void IncrementAppStartCount() { }
    public void IncrementGameStartCount() { }
}
