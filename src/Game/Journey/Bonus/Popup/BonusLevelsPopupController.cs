namespace Zorvane.Scripts.Screens.BonusLevels.Popup;

/// <summary>The objects needed to build the list of bonus levels.</summary>
public sealed record BonusLevelsPopupControllerConfigProvider(
    IBonusLevelsNodeTemplateProvider BonusLevelsNodeTemplateProvider,
    IBonusLevelsNodeConfigProvider BonusLevelsNodeConfigProvider,
    BonusLevelsPopupView BonusLevelsPopupView);

/// <summary>Populates the list of bonus levels.</summary>
public sealed class BonusLevelsPopupController
{
    readonly Dictionary<int, BonusLevelsNodeController> bonusLevelNodesByLevelNumber = [];
    BonusLevelsPopupControllerConfigProvider? configProvider;

    public bool IsInitialized => configProvider is { BonusLevelsPopupView.IsInitialized: true };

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
        for (var number = 1; number <= levelsCount; number++)
        {
            bonusLevelNodesByLevelNumber[number] = nodes.GetItem(number);
        }

        view.Initialize(bonusLevelNodesByLevelNumber.GetValueOrDefault(nextLevel), areLevelsCompleted);
        this.configProvider = configProvider;
    }
}
