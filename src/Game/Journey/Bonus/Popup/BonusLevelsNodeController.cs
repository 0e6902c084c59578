namespace Zorvane.Scripts.Screens;

/// <summary>The data needed to show a level in the list of bonus levels.</summary>
public readonly record struct BonusLevelsNodeConfig(
    int LevelNumber, IBonusLevelsManager BonusLevelsManager, BonusLevelsNodeController.State State);

/// <summary>
/// A level in the list of bonus levels. Only the next level can be started, unless the debug option allows any.
/// </summary>
public sealed class BonusLevelsNodeController : Component
{
    public enum State { Off = 0, Available = 1, Completed = 2 }

    public BonusLevelsNodeView view = null!;

    IBonusLevelsManager bonusLevelsManager = null!;
    State state;

    public int LevelNumber { get; private set; }

    public void Initialize(BonusLevelsNodeConfig config)
    {
        LevelNumber = config.LevelNumber;
        state = config.State;
        bonusLevelsManager = config.BonusLevelsManager;
        view.Initialize(config);
    }

    public void OnClick()
    {
        if (DebugOptions.TapAnyBonusLevelNodeToPlay)
        {
            bonusLevelsManager.OpenGame(LevelNumber, ScreenNames.BonusLevelsPopup, placement: "");
        }
        else if (state == State.Available)
        {
            Sounds.Button.Play();
            GetInParents<BonusLevelsPopup>()!.OpenNextGame();
        }
    }
}
