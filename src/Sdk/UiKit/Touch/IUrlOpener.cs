namespace Zorvane.Scripts.Helpers;

/// <summary>Opens web pages outside the game.</summary>
public interface IUrlOpener
{
    void OpenUrl(string url);
}
