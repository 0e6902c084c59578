public static partial class GameResources
{
    static void RegisterUiKit()
    {
        LoadTexts("UiKit");
        RegisterPopup<SimplePopup>();
    }

    /// <summary>A popup with a title, a text and two buttons.</summary>
    static void RegisterPopup<T>() where T : SimplePopup, new() =>
        Templates.Register<T>(typeof(T).Name, static () => SimplePopup.Build<T>(typeof(T).Name));
}
