namespace BetGame;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class BetManager
{
    /// <summary>The player's own seat tells that he needs no more time.</summary>
    public bool Ready
    {
        get => Totals.GetSelfBetGamePlayerItem() is { IsReady: true };
        set => Totals.GetSelfBetGamePlayerItem()?.IsReady = value;
    }

    /// <summary>Takes over what the older table knows of the player's stakes.</summary>
    public void GetBetInfoValue()
    {
        if (!BetGameProxy.IsExist() || BetGameProxy.Instance.SelfPlayerInfo() is not { } own)
            return;
        foreach (var (stake, bet) in Own.Zip(own.Bet))
            stake.BetValue = bet;
    }

    public void ReadyCheck() => Ready = !Ready;

    public void ReadyClear() => Ready = false;

    public void BetColorSet(int Sequence, int Color) => PlayerBet[Sequence].BetColor = BetColorSprite[Color];

    /// <summary>All chips lie where they belong, and no place blinks.</summary>
    public void BetButtonReSet()
    {
        foreach (var seat in PlayerBet)
            seat.Return();
        StopButtonTwinkle();
    }

    /// <param name="number">1 for each place that shall blink.</param>
    public void PlayButtonTwinkle(int[] number)
    {
        for (var place = 0; place < BetButton.Length; place++)
            BetButton[place].IsWinner = number[place] == 1;
    }

    public void StopButtonTwinkle() => BetButtonSpriteSet(0);

    /// <param name="Case">1 lights up all places, 0 none.</param>
    public void BetButtonSpriteSet(int Case)
    {
        if (Case is 0 or 1)
            PlayButtonTwinkle([.. Enumerable.Repeat(Case, BetButton.Length)]);
    }
}
