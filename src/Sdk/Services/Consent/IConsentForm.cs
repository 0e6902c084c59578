namespace Corvantis.Popups;

/// <summary>The form of a consent-management platform. The platform decides which players must answer it.</summary>
public interface IConsentForm
{
    /// <summary>Raised when <see cref="IsRequired"/> is known.</summary>
    event Action? InfoUpdated;
    /// <summary>Raised with the consent string when the player has answered.</summary>
    event Action<string>? Closed;

    bool IsInfoUpdated { get; }
    bool IsRequired { get; }
    void Show();
}

/// <summary>Used on desktop systems, which have no such platform: never required, and showing it results in no consent.</summary>
sealed class NoConsentForm : IConsentForm
{
    public event Action? InfoUpdated { add { } remove { } }
    public event Action<string>? Closed;

    public bool IsInfoUpdated => true;
    public bool IsRequired => false;
    public void Show() => Closed?.Invoke("");
}
