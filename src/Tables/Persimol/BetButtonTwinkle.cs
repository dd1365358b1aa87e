using BetGameModule;

/// <summary>Lets the places that have won blink on the cloth.</summary>
public sealed class BetButtonTwinkle : Component
{
    public required TableSpot[] BetButton { get; init; }

    public IReadOnlyList<int> twinkle { get; private set; } = [];

    public void PlayButtonTwinkle(IReadOnlyList<int> number)
    {
        StopAllButtonTwinkle();
        twinkle = number;
        PlayButtonTwinkle();
    }

    public void PlayButtonTwinkle()
    {
        foreach (var place in twinkle)
            BetButton[place].IsWinner = true;
    }

    /// <summary>They have blinked enough.</summary>
    public void StopButtonTwinkle() => Run(Wait.Seconds(0.5).Then(StopAllButtonTwinkle));

    public void StopAllButtonTwinkle()
    {
        StopRoutines();
        foreach (var spot in BetButton)
            if (spot.IsWinner)
                spot.IsWinner = false;
    }
}
