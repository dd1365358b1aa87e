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

    /// <param name="tag">1 for the look of a place that has won, 0 for the plain one.</param>
    public void BetButtonSpriteSet(int tag)
    {
        if (tag == 1)
            PlayButtonTwinkle();
        else if (tag == 0)
            StopAllButtonTwinkle();
    }

    public void StopButtonTwinkle() => StopAllButtonTwinkle();

    public void StopAllButtonTwinkle()
    {
        foreach (var spot in BetButton)
            if (spot.IsWinner)
                spot.IsWinner = false;
    }
}
