namespace Zorvane.Scripts.DebugTools;

/// <summary>A page of the debug menu, whose rows always tell how things are now.</summary>
public abstract class BaseDebugList(IZorvaneNavigation navigation)
{
    protected IZorvaneNavigation Navigation => navigation;

    public abstract string ScreenName { get; }

    protected abstract IEnumerable<DebugItem> GetItems();

    public virtual void Show() =>
        navigation.Push<DebugScreen, DebugScreenIntent>(new(ScreenName, () => [.. GetItems()]), animated: true);

    /// <summary>Goes on with the name that the tester picks, if he does, and shows what has changed.</summary>
    protected void Choose(IEnumerable<string> names, Action<string> chosen) => TaskExtensions.RunTask(async () =>
    {
        if (await DebugHelper.Choose(navigation, names) is not { } name) return;
        chosen(name);
        if (navigation.Stack is [.., DebugScreen page]) page.ShowChanges();
    });

    protected void Choose<T>(Action<T> chosen) where T : struct, Enum => Choose(Enum.GetNames<T>(), name => chosen(Enum.Parse<T>(name)));
}

/// <summary>A page to which the first one leads.</summary>
public interface IBaseCategoryList
{
    string ScreenName { get; }
    void Show();
}

/// <summary>
/// The rows of one area of the game. A new row is one more line in <see cref="GetCategoryItems"/>, a new category one more line in
/// <see cref="Installers.DebugToolsInstaller"/>.
/// </summary>
public abstract class BaseDebugCategory(IZorvaneNavigation navigation) : BaseDebugList(navigation), IBaseCategoryList
{
    protected sealed override IEnumerable<DebugItem> GetItems() => GetCategoryItems();

    protected abstract IEnumerable<DebugItem> GetCategoryItems();

    /// <summary>Leads back to the first page.</summary>
    protected void Close() => TaskExtensions.RunTask(() => Navigation.Pop(animated: true));
}
