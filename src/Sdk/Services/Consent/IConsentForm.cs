namespace Corvantis.Popups;

/// <summary>The form of a consent-management platform. The platform decides which players must answer it.</summary>
public interface IConsentForm
{
    /// <summary>Raised when <see cref="IsRequired"/> becomes known.</summary>
    event Action? InfoUpdated;
    /// <summary>Raised with the consent string when the form closes.</summary>
    event Action<string>? Closed;

    bool IsInfoUpdated { get; }
    bool IsRequired { get; }
    void Show();
}

/// <summary>
/// A stand-in for desktop systems, which have no consent platform. It is never required, and reports no consent if
/// shown anyway.
/// </summary>
sealed class NoConsentForm : IConsentForm
{
    public event Action? InfoUpdated { add { } remove { } }
    public event Action<string>? Closed;

    public bool IsInfoUpdated => true;
    public bool IsRequired => false;
    public void Show() => Closed?.Invoke("");
}
