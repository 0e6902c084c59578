namespace Zorvane.Scripts.Screens;

/// <summary>
/// Blocks input to a screen stack until disposed. Afterwards, input remains blocked while there are locks with other
/// keys. The default value blocks nothing.
/// </summary>
public readonly struct InputLocker : IDisposable
{
    readonly INavigation? navigation;
    readonly string key;

    public InputLocker(INavigation navigation, string key)
    {
        this.navigation = navigation;
        this.key = key;
        navigation.DisableInput(key);
    }

    public void Dispose() => navigation?.EnableInput(key);
}
