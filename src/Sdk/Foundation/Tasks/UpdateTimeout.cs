/// <summary>An interval of game time that is due again and again.</summary>
public sealed class UpdateTimeout
{
    float _timeout;

    public UpdateTimeout(float timeout) => Timeout = timeout;

    /// <summary>In seconds. Setting it starts the interval anew.</summary>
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

    /// <summary>True when the interval is over; it then begins again.</summary>
    public bool Check
    {
        get
        {
            if (Time.Now - LastTimeActivate < Timeout) return false;
            Drop();
            return true;
        }
    }

    /// <summary>Begins the interval now.</summary>
    public void Drop() => LastTimeActivate = Time.Now;

    /// <summary>Makes the interval due at once.</summary>
    public void End() => LastTimeActivate = Time.Now - Timeout;

    /// <summary>Puts the end of the interval off.</summary>
    public void Wait(float seconds) => LastTimeActivate += seconds;
}
