namespace Zorvane.Scripts.Helpers;

/// <summary>Leads out of the game to a web page.</summary>
public interface IUrlOpener
{
    void OpenUrl(string url);
}
