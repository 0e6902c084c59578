namespace Zorvane.Scripts.Screens;

/// <summary>Blocks the input of a stack of screens until it is disposed. Input returns when no key blocks it any more.</summary>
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
