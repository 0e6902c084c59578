namespace Corvantis.GameServer;

/// <summary>
/// Reports whether signing in or out with Apple has succeeded. Not supported on desktop systems, so the events are
/// never raised.
/// </summary>
public sealed class AppleSignIn
{
    public event Action? LoginSuccess { add { } remove { } }
    public event Action<AppleLoginFailureReason>? LoginFailed { add { } remove { } }
    public event Action? LogoutSuccess { add { } remove { } }
    public event Action? LogoutFailed { add { } remove { } }
}
