namespace Zorvane.Scripts.DebugTools;

/// <summary>
/// Base class for debug menu pages. Rows are recreated on each update, so that they show current values.
/// </summary>
public abstract class BaseDebugList(IZorvaneNavigation navigation)
{
    protected IZorvaneNavigation Navigation => navigation;

    public abstract string ScreenName { get; }

    protected abstract IEnumerable<DebugItem> GetItems();

    public virtual void Show() =>
        navigation.Push<DebugScreen, DebugScreenIntent>(new(ScreenName, () => [.. GetItems()]), animated: true);

    /// <summary>
    /// Lets the tester select a name, passes it to the callback and updates the page. Does nothing if they cancel.
    /// </summary>
    protected void Choose(IEnumerable<string> names, Action<string> chosen) => TaskExtensions.RunTask(async () =>
    {
        var name = await DebugHelper.Choose(navigation, names);
        if (name is null) return;

        chosen(name);
        if (navigation.Stack.LastOrDefault() is DebugScreen page) page.ShowChanges();
    });

    protected void Choose<T>(Action<T> chosen) where T : struct, Enum =>
        Choose(Enum.GetNames<T>(), name => chosen(Enum.Parse<T>(name)));
}

/// <summary>A page that the debug menu's main page links to.</summary>
public interface IBaseCategoryList
{
    string ScreenName { get; }
    void Show();
}

/// <summary>
/// Base class for debug menu pages that each cover one area of the game. To add a row, extend
/// <see cref="GetCategoryItems"/>; to add a category, bind it in <see cref="Installers.DebugToolsInstaller"/>.
/// </summary>
public abstract class BaseDebugCategory(IZorvaneNavigation navigation) : BaseDebugList(navigation), IBaseCategoryList
{
    protected sealed override IEnumerable<DebugItem> GetItems() => GetCategoryItems();

    protected abstract IEnumerable<DebugItem> GetCategoryItems();

    /// <summary>Returns to the main page.</summary>
    protected void Close() => TaskExtensions.RunTask(() => Navigation.Pop(animated: true));
}
