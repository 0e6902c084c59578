namespace Zorvane.Scripts.LevelEditor;

/// <summary>Lets the designer replace the token with which the server knows him.</summary>
public sealed class UserController : Component
{
    IAuthTokenEditor tokenEditor = null!;

    [Inject]
    void Construct(IAuthTokenEditor tokenEditor) => this.tokenEditor = tokenEditor;

    public void OpenUserScreen() => TaskExtensions.RunTask(tokenEditor.OpenTokenEditor);
}
