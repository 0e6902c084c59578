namespace Zorvane.Scripts.Installers;

/// <summary>One area of the game: what it makes known by name, the signals that it fires, and the services that it binds.</summary>
public abstract class AreaInstaller : Installer
{
    /// <summary>Adds the area's texts, assets and screens, each screen with prepared data for those who want to look at it.</summary>
    public virtual void RegisterResources() { }

    /// <summary>All areas declare before any of them binds, so that each can handle the signals of the others.</summary>
    public virtual void DeclareSignals() { }

    public override void InstallBindings() { }

    /// <summary>Adds the languages and translations of a file.</summary>
    protected static void LoadTexts(string name) => Localization.Load(new MemoryStream(Resources.Bytes($"Texts/{name}")!));

    /// <summary>A popup with a title, a text and two buttons.</summary>
    /// <param name="sample">What testers see it ask or tell.</param>
    protected static void RegisterPopup<T>(Func<SimplePopupIntent> sample) where T : SimplePopup, new()
    {
        Templates.Register<T>(typeof(T).Name, static () => SimplePopup.Build<T>(typeof(T).Name));
        DebugNavigationOpenScreen.BindScreen<T, SimplePopupIntent>(sample, animated: true);
    }
}
