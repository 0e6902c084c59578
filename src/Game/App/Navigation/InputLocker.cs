namespace Zorvane.Scripts.Screens;

/// <summary>Blocks the input of a screen stack until disposed. Input is enabled again once no key blocks it.</summary>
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
