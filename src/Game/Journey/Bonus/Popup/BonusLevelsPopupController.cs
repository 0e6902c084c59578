namespace Zorvane.Scripts.Screens.BonusLevels.Popup;

/// <summary>The objects needed to build the list of bonus levels.</summary>
public sealed record BonusLevelsPopupControllerConfigProvider(
    IBonusLevelsNodeTemplateProvider BonusLevelsNodeTemplateProvider,
    IBonusLevelsNodeConfigProvider BonusLevelsNodeConfigProvider,
    BonusLevelsPopupView BonusLevelsPopupView);

/// <summary>Populates the list of bonus levels.</summary>
public sealed class BonusLevelsPopupController
{
    /// <param name="nextLevel">
    /// The number of the next level to play. If all levels have been won, no level has this number.
    /// </param>
    public void Initialize(
        BonusLevelsPopupControllerConfigProvider configProvider,
        int levelsCount,
        int nextLevel,
        bool areLevelsCompleted)
    {
        var view = configProvider.BonusLevelsPopupView;
        var nodes = new BonusLevelsNodeObjectsPoolManager(
            view.elementsContainer.Object,
            configProvider.BonusLevelsNodeTemplateProvider,
            configProvider.BonusLevelsNodeConfigProvider);
        BonusLevelsNodeController? nextNode = null;
        for (var number = 1; number <= levelsCount; number++)
        {
            var node = nodes.GetItem(number);
            if (number == nextLevel) nextNode = node;
        }

        view.Initialize(nextNode, areLevelsCompleted);
    }
}
