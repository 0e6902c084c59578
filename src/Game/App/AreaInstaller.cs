namespace Zorvane.Scripts.Installers;

/// <summary>Base class for installers that each set up one area of the game.</summary>
public abstract class AreaInstaller : Installer
{
    /// <summary>
    /// Registers the area's texts, assets and screen templates. Also registers sample data, so that its screens can be
    /// opened from the debug menu and shown in the gallery.
    /// </summary>
    public virtual void RegisterResources() { }

    public override void InstallBindings() { }

    /// <summary>Loads a file of translations from the resources.</summary>
    protected static void LoadTexts(string name)
    {
        var file = Resources.Bytes($"Texts/{name}")!;
        Localization.Load(new MemoryStream(file));
    }

    /// <summary>Registers a popup with a title, a message and one or two buttons.</summary>
    /// <param name="sample">Creates sample content, for example for opening the popup from the debug menu.</param>
    protected static void RegisterPopup<T>(Func<SimplePopupIntent> sample) where T : SimplePopup, new()
    {
        Templates.Register<T>(typeof(T).Name, static () => SimplePopup.Build<T>(typeof(T).Name));
        DebugNavigationOpenScreen.BindScreen<T, SimplePopupIntent>(sample, animated: true);
    }
}
