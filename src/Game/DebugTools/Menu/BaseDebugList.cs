namespace Zorvane.Scripts.DebugTools;

/// <summary>A page of the debug menu, whose rows are made anew at each opening.</summary>
public abstract class BaseDebugList(IZorvaneNavigation navigation)
{
    protected IZorvaneNavigation Navigation => navigation;

    public abstract string ScreenName { get; }

    protected abstract IEnumerable<DebugItem> GetItems();

    public virtual void Show() =>
        navigation.Push<DebugScreen, DebugScreenIntent>(new(ScreenName, [.. GetItems()]), animated: true);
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
}
