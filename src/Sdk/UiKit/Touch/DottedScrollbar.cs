/// <summary>A row of dots, one per page, that indicates the current page.</summary>
public sealed class DottedScrollbar : Component
{
    public Rectangle parent = null!;
    public ScrollbarDot dotTemplate = null!;

    ScrollbarDot[] dotsArray = [];

    public void Initialize(int dotsCount)
    {
        foreach (var dot in dotsArray) dot.Object.Destroy();

        dotsArray = new ScrollbarDot[dotsCount];
        for (var i = 0; i < dotsCount; i++)
        {
            dotsArray[i] = dotTemplate.Instantiate(parent.Object);
            dotsArray[i].Object.SetActive(true);
        }

        EnableElement(0);
    }

    public void EnableElement(int elementNumber)
    {
        for (var i = 0; i < dotsArray.Length; i++) dotsArray[i].SetState(i == elementNumber);
    }
}

/// <summary>A dot of a <see cref="DottedScrollbar"/>, which shows whether its page is the current one.</summary>
public sealed class ScrollbarDot : Component
{
    public UIStateBool isOn = new();

    public void SetState(bool on) => isOn.SetState(on);
}
