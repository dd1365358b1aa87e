/*
 * Shows the payout in two rounds, PairPlay for the pairs and ScorePlay for the hands. Each stops a
 * running show first and starts its own only while the table's status is show. Both routines light
 * the winning places and then share Pay, which clears the lost stakes, has the dealer pay the
 * winners, and moves the winning stakes last. PayHands also waits for IsAudio, which has to be set
 * from outside once the result has been called.
 */
using static Zelk.Sheets.BaccaratSheet;

namespace BetGameModule;

/// <summary>Pays first the pairs, while the hands are still open, and then the hands.</summary>
public sealed class Baccarat_WinPlayer : PayShow
{
    /// <summary>What lights up where a place has won.</summary>
    public readonly record struct BaccaratWinBetButtonData(string betKey, TableSpot[] betObject);

    /// <summary>Seconds that wins lie beside their stakes, and that pass after the last chips.</summary>
    public double _ToWinTime = 0.35,
        _ToStopDelayTime = 0.5;

    /// <summary>Where a win lies beside its stake.</summary>
    public Vector2 winTipSpaceXY = new(10, 30);

    public readonly SceneEvent _OnInit = new();
    public readonly BaccaratResponseEvent _OnPairStop = new(),
        _OnLoseStop = new(),
        _OnWinStop = new();

    /// <summary>
    /// Built at the first read and kept from then on. The key is the spot's position in
    /// Parts.Spots, so that order must match the sheet's place numbers, by which the lights are
    /// looked up.
    /// </summary>
    public BaccaratWinBetButtonData[] buttonDatas =>
        field ??= [.. Parts.Spots.Select(static (spot, place) => new BaccaratWinBetButtonData($"{place}", [spot]))];

    /// <summary>The result has been called.</summary>
    public bool IsAudio { get; set; }

    static Baccarat_GameResponse Result => Baccarat_TimelineManager.Instance.GameResponse;

    public void PairPlay() => PairPlay(Result);

    public void ScorePlay() => ScorePlay(Result);

    public void PairPlay(Baccarat_GameResponse response)
    {
        StopPlayCoro();
        // Only the pair round sets the total to zero; the hands' round leaves what the pairs have
        // brought.
        Own.SetPlayerTotalWin(0);
        if (Table.Status == TableStatus.show)
            Show.Start(PayPairs(response));
    }

    public void ScorePlay(Baccarat_GameResponse response)
    {
        StopPlayCoro();
        // Must be cleared before the routine starts, or a true left from the last round would let
        // PayHands run past its wait.
        IsAudio = false;
        if (Table.Status == TableStatus.show)
            Show.Start(PayHands(response));
    }

    public void StopPlayCoro() => StopCoro();

    public void OnInit() => _OnInit.Raise();

    /// <summary>Lights every place up, or none.</summary>
    public void SetWinBetButton(bool check)
    {
        foreach (var spot in buttonDatas.SelectMany(static data => data.betObject))
            spot.IsWinner = check;
    }

    public void ShakeLightBetButton(string key)
    {
        // For an unknown key Find returns an empty struct whose betObject is null, and then
        // nothing lights up.
        foreach (var spot in Array.Find(buttonDatas, data => data.betKey == key).betObject ?? [])
            spot.IsWinner = true;
    }

    /// <summary>The dealer takes out what he has to pay, for each stake that has won.</summary>
    public (List<BetGameTipsItem> WinTips, List<SceneObject> Targets) SetWinPosAndObj(Baccarat_GameResponse response, bool isPair)
    {
        // Kept as an array because both lists are made from it: the win at one position belongs to
        // the target at the same position.
        var won = Won(response._allPlayerPrize).Where(one => IsOnPair(one.Stake.TipsIndex) == isPair).ToArray();
        return (
            [.. won.Select(one => Pay(one.Seat, one.Stake, Parts.Dealer, one.Win - one.Stake.ShowValue))],
            [.. won.Select(static one => one.Stake.Owner)]
        );
    }

    protected override void Resume() => OnInit();

    IEnumerator<Wait> PayPairs(Baccarat_GameResponse response)
    {
        // Also where nobody has bet on it.
        var pairs = response._GameInfo;
        // bothPair alone lights both places, even if the single flags are not set.
        if (pairs.bothPair || pairs.playerPair)
            ShakeLightBetButton($"{PlayerPair}");
        if (pairs.bothPair || pairs.bankerPair)
            ShakeLightBetButton($"{BankerPair}");
        AddOwn(OwnWin(response._PairWinPosition, response._allPlayerPrize));
        yield return Wait.For(Pay(response, response._PairLosePosition, response._PairWinPosition, isPair: true));
        _OnPairStop.Raise(response);
    }

    IEnumerator<Wait> PayHands(Baccarat_GameResponse response)
    {
        var (player, banker) = (response._player_Point, response._banker_Point);
        // The higher score wins: 7 against 5 gives Player, 6 against 6 gives Tie.
        var key =
            player > banker ? Player
            : player < banker ? Banker
            : Tie;
        Baccarat_AudioPlayer.Instance.PlayWinAudio($"{key}");
        // Nothing lights up and no chips move before the result has been called.
        yield return Reach(() => IsAudio);
        AddOwn(OwnWin(response._WinPosition, response._allPlayerPrize));
        ShakeLightBetButton($"{key}");
        // In a tie neither hand has won, so no icon springs up.
        if (key != Tie)
            Baccarat_UIController.Instance.WinIcon(key == Player ? "Player" : "Banker");
        Baccarat_PokerController.Instance.ShowWinner("Normal");
        Parts.Bets.StartShineTips([.. response._WinPosition]);
        yield return Wait.For(Pay(response, response._LosePosition, response._WinPosition, isPair: false));
        Baccarat_UIController.Instance.StopIcon();
        yield return Wait.Seconds(_ToStopDelayTime);
        _OnWinStop.Raise(response);
    }

    /// <summary>
    /// The order matters to the listeners: _OnLoseStop comes after the lost chips have gone and
    /// before a win is laid out. The lists lost and won name the places whose stakes move, while
    /// isPair picks the wins that the dealer pays.
    /// </summary>
    IEnumerator<Wait> Pay(Baccarat_GameResponse response, List<int> lost, List<int> won, bool isPair)
    {
        yield return Wait.Seconds(_ToLoseTime);
        yield return Wait.For(BetFlyProcess(lost, isWin: false));
        _OnLoseStop.Raise(response);
        var ((winTips, targets), sum) = (SetWinPosAndObj(response, isPair), OwnWin(won, response._allPlayerPrize));
        // Without winners there are no payout chips, sound or waiting, but the steps after this
        // block still run and clean up.
        if (winTips.Count > 0)
        {
            MarkWinners(winTips);
            _OnChipFlyAudio.Raise();
            PlayPayout(sum > 0);
            yield return Wait.For(Fly(winTips, targets, new(winTipSpaceXY, 0)));
            yield return Wait.Seconds(_ToWinTime);
            // Not waited for, so the routine goes straight on to the winning stakes.
            Run(Gather(winTips));
        }

        yield return Wait.For(BetFlyProcess(won, isWin: true));
        // The tips are given back only after the stakes have flown, and only then do the lights go
        // out and the player's own sum is told.
        ResetFlyObjDespawnGameObject(winTips);
        SetWinBetButton(false);
        Parts.Bets.StopShineTips();
        TellOwn(sum);
    }
}
