namespace Zorvane.Scripts.Screens;

/// <summary>The data for a level in the list.</summary>
public readonly record struct BonusLevelsNodeConfig(
    int LevelNumber, IBonusLevelsManager BonusLevelsManager, BonusLevelsNodeController.State State);

/// <summary>A level in the list. A click starts the next level, or any level if the debug option is set.</summary>
public sealed class BonusLevelsNodeController : Component
{
    public enum State { Off = 0, Available = 1, Completed = 2 }

    public BonusLevelsNodeView view = null!;

    IBonusLevelsManager bonusLevelsManager = null!;
    State state;

    public int LevelNumber { get; private set; }

    public void Initialize(BonusLevelsNodeConfig config)
    {
        (LevelNumber, state, bonusLevelsManager) = (config.LevelNumber, config.State, config.BonusLevelsManager);
        view.Initialize(config);
    }

    public void OnClick()
    {
        if (DebugOptions.TapAnyBonusLevelNodeToPlay) bonusLevelsManager.OpenGame(LevelNumber, ScreenNames.BonusLevelsPopup, placement: "");
        else if (state == State.Available)
        {
            Sounds.Button.Play();
            GetInParents<BonusLevelsPopup>()!.OpenNextGame();
        }
    }
}
