/*
 * Offers a single action, which has the minigames manager open the next bonus level.
 */
namespace Zorvane.Scripts.DebugTools;

public sealed class MinigamesDebugCategory(IZorvaneNavigation navigation, IMinigamesManager minigames)
    : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Minigames";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
        [DebugItem.Action("Open bonus level", minigames.OpenNext)];
}
