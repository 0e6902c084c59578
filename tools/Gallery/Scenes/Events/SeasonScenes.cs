namespace Zorvane.Gallery.Scenes;

/// <summary>The journeys of the four seasons: their maps, and a game in their style.</summary>
static class SeasonScenes
{
    /// <summary>Plays a few moves, then shows the game's background in low and wide windows.</summary>
    const string Ground = """
        wait 4; play well 3; wait 1; picture
        press Slot1; move 230,1750; wait 0.3; picture drag; release; wait 0.3
        size 960 720; wait 0.5; picture low; size 1600 900; wait 0.5; picture wide
        """;

    static readonly (string Name, DateTime Day, int LevelsWon)[] seasons =
    [
        ("spring", new(2027, 5, 5), 11),
        ("summer", new(2027, 7, 20), 5),
        ("autumn", new(2027, 10, 20), 17),
        ("winter", new(2027, 1, 20), 23),
    ];

    public static IEnumerable<Demo> All =>
    [
        .. from season in seasons
           select Demo.FromLobby(
               $"journey/{season.Name}",
               "wait 2; picture",
               () => TaskExtensions.RunTask(() => PreparedJourney.Open(season.LevelsWon, seen: season.LevelsWon)),
               season.Day),
        .. from season in seasons
           select Demo.FromLobby(
               $"journey/ground-{season.Name}",
               Ground,
               static () => TaskExtensions.RunTask(OpenGame),
               season.Day),
    ];

    static async Task OpenGame()
    {
        await PreparedJourney.Prepare(won: 4, seen: 4);
        RunningGame.OpenLevel("Gems", GameLogic.GameMode.Journey);
    }
}
