/// <summary>A recurring interval, measured in game time.</summary>
public sealed class UpdateTimeout
{
    float _timeout;

    public UpdateTimeout(float timeout) => Timeout = timeout;

    /// <summary>The interval in seconds. Setting it restarts the interval.</summary>
    public float Timeout
    {
        get => _timeout;
        set
        {
            _timeout = value;
            Drop();
        }
    }

    public float LastTimeActivate { get; set; }

    /// <summary>Whether the interval has elapsed. If so, reading this restarts it.</summary>
    public bool Check
    {
        get
        {
            if (Time.Now - LastTimeActivate < Timeout) return false;
            Drop();
            return true;
        }
    }

    /// <summary>Restarts the interval.</summary>
    public void Drop() => LastTimeActivate = Time.Now;

    /// <summary>Makes the interval elapse immediately.</summary>
    public void End() => LastTimeActivate = Time.Now - Timeout;

    /// <summary>Extends the current interval.</summary>
    public void Wait(float seconds) => LastTimeActivate += seconds;
}
