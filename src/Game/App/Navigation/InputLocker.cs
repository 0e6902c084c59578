namespace Zorvane.Scripts.Screens;

/// <summary>Holds input under a key while it lives.</summary>
public readonly struct InputLocker : IDisposable
{
    readonly INavigation navigation;
    readonly string key;

    public InputLocker(INavigation navigation, string key)
    {
        (this.navigation, this.key) = (navigation, key);
        navigation.DisableInput(key);
    }

    public void Dispose() => navigation.EnableInput(key);
}
