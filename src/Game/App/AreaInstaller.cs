namespace Zorvane.Scripts.Installers;

/// <summary>
/// Base class for the installer of one area of the game: registers its resources, declares its signals and binds its services.
/// </summary>
public abstract class AreaInstaller : Installer
{
    /// <summary>
    /// Registers the area's texts, assets and screen templates, each screen with sample data for the debug menu and the gallery.
    /// </summary>
    public virtual void RegisterResources() { }

    /// <summary>
    /// Declares the area's signals. Runs for all areas before any of them binds services, so that each can subscribe to the others'.
    /// </summary>
    public virtual void DeclareSignals() { }

    public override void InstallBindings() { }

    /// <summary>Loads the languages and translations of a text file.</summary>
    protected static void LoadTexts(string name) => Localization.Load(new MemoryStream(Resources.Bytes($"Texts/{name}")!));

    /// <summary>Registers a popup with a title, a message and one or two buttons.</summary>
    /// <param name="sample">Creates the sample content that is shown when testers open the popup.</param>
    protected static void RegisterPopup<T>(Func<SimplePopupIntent> sample) where T : SimplePopup, new()
    {
        Templates.Register<T>(typeof(T).Name, static () => SimplePopup.Build<T>(typeof(T).Name));
        DebugNavigationOpenScreen.BindScreen<T, SimplePopupIntent>(sample, animated: true);
    }
}
