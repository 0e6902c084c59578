namespace Zorvane.Scripts.Ads;

/// <summary>Announces a break on the game screen. A game that binds none has no breaks.</summary>
public interface IMidGameAdWidget
{
    void Show();
    void Close(bool animated);
    bool IsVisible();
    /// <summary>It has opened and rests.</summary>
    bool IsIdle();
}
