namespace Zorvane.Scripts.LevelEditor;

/// <summary>Lets the designer change the token that authenticates them with the server.</summary>
public sealed class UserController : Component
{
    /// <summary>Hidden if the designer does not have to enter a token.</summary>
    public SceneObject tokenButton = null!;

    IAuthTokenEditor tokenEditor = null!;

    [Inject]
    void Construct(IAuthTokenEditor tokenEditor)
    {
        this.tokenEditor = tokenEditor;
        tokenButton.SetActive(tokenEditor is not LocalTokenProvider);
    }

    public void OpenUserScreen() => TaskExtensions.RunTask(tokenEditor.OpenTokenEditor);
}
