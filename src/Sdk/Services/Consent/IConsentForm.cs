namespace Corvantis.Popups;

/// <summary>The form of a consent-management platform. The platform decides which players must answer it.</summary>
public interface IConsentForm
{
    /// <summary>
    /// Completes when the platform has determined <see cref="IsRequired"/>. The form can be shown from then on.
    /// </summary>
    Task Ready { get; }
    bool IsRequired { get; }
    /// <summary>Shows the form. Returns the consent string when it closes.</summary>
    Task<string> Show();
}

/// <summary>
/// A stand-in for desktop systems, which have no consent platform. It is never required, and reports no consent if
/// shown anyway.
/// </summary>
sealed class NoConsentForm : IConsentForm
{
    public Task Ready => Task.CompletedTask;
    public bool IsRequired => false;
    public Task<string> Show() => Task.FromResult("");
}
