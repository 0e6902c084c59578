/*
 * Adds up the seconds between Start and Pause on top of a start value, and counts a running
 * stretch whenever the time is read.
 */
namespace Zorvane.Scripts.Helpers;

/// <summary>Measures the time played, in seconds.</summary>
public sealed class GameTimer(float startValue)
{
    float startTime;
    float calculatedTime = startValue;
    bool isOn;

    public void Start()
    {
        if (isOn) return;
        startTime = Time.Now;
        isOn = true;
    }

    public void Pause()
    {
        Refresh();
        isOn = false;
    }

    public void Refresh()
    {
        if (!isOn) return;
        calculatedTime += Time.Now - startTime;
        // Moves the mark so no stretch counts twice.
        startTime = Time.Now;
    }

    public float GetTime()
    {
        Refresh();
        return calculatedTime;
    }
}
