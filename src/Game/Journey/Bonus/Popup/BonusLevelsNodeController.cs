namespace Zorvane.Scripts.Screens;

/// <summary>What a level of the list shows.</summary>
public readonly record struct BonusLevelsNodeConfig(int LevelNumber, IBonusLevelsManager BonusLevelsManager, BonusLevelsNodeController.State State);

/// <summary>A level of the list. Only testers can open any of them.</summary>
public sealed class BonusLevelsNodeController : Component
{
    public enum State { Off = 0, Available = 1, Completed = 2 }

    public BonusLevelsNodeView view = null!;

    IBonusLevelsManager bonusLevelsManager = null!;

    public int LevelNumber { get; private set; }

    public void Initialize(BonusLevelsNodeConfig config)
    {
        (LevelNumber, bonusLevelsManager) = (config.LevelNumber, config.BonusLevelsManager);
        view.Initialize(config);
        if (DebugOptions.TapAnyBonusLevelNodeToPlay) Get<Button>()!.Clicked.Wire(this, static node => node.DebugPlay());
    }

    void DebugPlay()
    {
        if (DebugOptions.TapAnyBonusLevelNodeToPlay) bonusLevelsManager.OpenGame(LevelNumber, ScreenNames.BonusLevelsPopup, placement: "");
    }
}
