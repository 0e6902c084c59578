namespace Zorvane.Scripts.Managers;

/// <summary>Asks players for their opinion.</summary>
public sealed class SurveyManager
{
    public void Initialize() { }
}
