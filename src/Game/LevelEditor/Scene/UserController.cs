namespace Zorvane.Scripts.LevelEditor;

/// <summary>Lets the designer replace the token with which the server knows him.</summary>
public sealed class UserController : Component
{
    /// <summary>Missing where the token came with the program.</summary>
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
