using BetGameModule;

/// <summary>Lets the places that have won blink on the cloth.</summary>
public sealed class BetButtonTwinkle : Component
{
    public required TableSpot[] BetButton { get; init; }

    public IReadOnlyList<int> twinkle { get; private set; } = [];

    /// <summary>Whatever blinks already stays lit until all stop.</summary>
    public void PlayButtonTwinkle(IReadOnlyList<int> number)
    {
        twinkle = number;
        PlayButtonTwinkle();
    }

    /// <summary>The same places as before. An end that was on its way does not come.</summary>
    public void PlayButtonTwinkle()
    {
        StopRoutines();
        BetButtonSpriteSet(1);
    }

    /// <param name="tag">1 lights up the places of the list, 0 puts out all.</param>
    public void BetButtonSpriteSet(int tag)
    {
        for (var place = 0; place < BetButton.Length; place++)
            if (tag == 1 ? twinkle.Contains(place) : tag == 0 && BetButton[place].IsWinner)
                BetButton[place].IsWinner = tag == 1;
    }

    /// <summary>They have blinked enough.</summary>
    public void StopButtonTwinkle() => Run(Wait.Seconds(0.5).Then(StopAllButtonTwinkle));

    public void StopAllButtonTwinkle()
    {
        StopRoutines();
        BetButtonSpriteSet(0);
    }
}
