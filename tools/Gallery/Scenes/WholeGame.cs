namespace Zorvane.Gallery.Scenes;

/// <summary>Starts the game for a player who knows it.</summary>
static class WholeGame
{
    /// <summary>Opens something as soon as the lobby is there.</summary>
    public static void FromLobby(Action open)
    {
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
        StartScene.Load();
        Zorvane.Scripts.Helpers.TaskExtensions.RunTask(async () =>
        {
            while (ZorvaneNavigation.Instance!.Stack is not [.., ILobbyScreen]) await Time.NextFrame();
            open();
        });
    }
}
