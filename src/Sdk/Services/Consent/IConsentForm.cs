namespace Corvantis.Popups;

/// <summary>The form of a consent-management platform, which decides by itself who has to answer it.</summary>
public interface IConsentForm
{
    /// <summary>It knows whether it is required.</summary>
    event Action? InfoUpdated;
    /// <summary>The player has answered; tells the consent string.</summary>
    event Action<string>? Closed;

    bool IsInfoUpdated { get; }
    bool IsRequired { get; }
    void Show();
}

/// <summary>No such platform serves desktop systems: nobody has to answer, and whoever is asked all the same agrees to nothing.</summary>
sealed class NoConsentForm : IConsentForm
{
    public event Action? InfoUpdated { add { } remove { } }
    public event Action<string>? Closed;

    public bool IsInfoUpdated => true;
    public bool IsRequired => false;
    public void Show() => Closed?.Invoke("");
}
