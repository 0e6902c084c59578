namespace Zorvane.Scripts.Helpers;

/// <summary>Opens web pages and mail links outside the game.</summary>
public interface IUrlOpener
{
    void OpenUrl(string url);
}
