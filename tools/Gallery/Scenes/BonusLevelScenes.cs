namespace Zorvane.Gallery.Scenes;

/// <summary>The list of bonus levels at other places than its beginning.</summary>
static class BonusLevelScenes
{
    [Demo("journey/bonus-half", Script = "wait 2; picture")]
    static void HalfWon() => Open(levelsWon: 11);

    [Demo("journey/bonus-all", Script = "wait 2; picture")]
    static void AllWon() => Open(levelsWon: 1000);

    static void Open(int levelsWon)
    {
        Scene.Container.Resolve<ISavedValue<BonusLevelsSavedData>>().Value!.HighestLevelWon = levelsWon;
        ZorvaneNavigation.Instance!.Push<BonusLevelsPopup>(animated: true);
    }
}
