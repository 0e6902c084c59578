/*
 * Splits a level between two adjusters, one for the whole level and one for its starting board,
 * and joins their edits again when the level is read back.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>Displays a level, and returns it with the designer's changes.</summary>
public interface ILevelEditorView
{
    void PresentData(LevelData data);
    LevelData GetPresentedData();
    void SetLoadingDialogActive(bool active);
}

/// <inheritdoc cref="ILevelEditorView"/>
public sealed class LevelEditorView : Component, ILevelEditorView
{
    public SceneObject loadingIndicator = null!;

    IGeneralConfigAdjuster generalConfigAdjuster = null!;
    IBoardConfigAdjuster boardConfigAdjuster = null!;

    [Inject]
    void Construct(IGeneralConfigAdjuster generalConfigAdjuster, IBoardConfigAdjuster boardConfigAdjuster)
    {
        this.generalConfigAdjuster = generalConfigAdjuster;
        this.boardConfigAdjuster = boardConfigAdjuster;
    }

    public void PresentData(LevelData data)
    {
        // Dereferences LogicProvider only after the general adjuster has the level, so a null
        // provider throws with just that half updated.
        generalConfigAdjuster.SetLevelData(data);
        boardConfigAdjuster.SetConfig(data.LogicProvider.BoardStart);
    }

    public LevelData GetPresentedData()
    {
        var level = generalConfigAdjuster.GetLevelData();
        // Overwrites whatever board the general adjuster returned, so the board adjuster's version
        // wins. Without this, edits made there would be missing from the result.
        level.LogicProvider.BoardStart = boardConfigAdjuster.GetConfig();
        return level;
    }

    public void SetLoadingDialogActive(bool active) => loadingIndicator.SetActive(active);
}
