namespace Corvantis.Push;

/// <summary>Notifications that a server sends.</summary>
public interface IPushNotifications
{
    void Init();
}
