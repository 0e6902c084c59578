namespace Corvantis.GameServer;

/// <summary>Tells what becomes of a sign-in with Apple. No desktop system lets a game ask for one, so here nothing ever does.</summary>
public sealed class AppleSignIn
{
    public event Action? LoginSuccess { add { } remove { } }
    public event Action<AppleLoginFailureReason>? LoginFailed { add { } remove { } }
    public event Action? LogoutSuccess { add { } remove { } }
    public event Action? LogoutFailed { add { } remove { } }
}
