/*
 * Opens the list by pushing its screen with an empty intent, so callers need not know the popup's
 * type.
 */
namespace Zorvane.Scripts.Managers.BonusLevels;

/// <summary>Opens the list of bonus levels.</summary>
public interface IBonusLevelsPopupController
{
    void OpenPopup();
}

/// <inheritdoc/>
public sealed class BonusLevelsPopupController(IZorvaneNavigation navigation) : IBonusLevelsPopupController
{
    public void OpenPopup() => navigation.Push<BonusLevelsPopup, EmptyIntent>(new(), animated: true);
}
