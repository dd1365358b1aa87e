using static Zelk.Sheets.BaccaratSheet;

namespace BetGameModule;

/// <summary>Pays first the pairs, while the hands are still open, and then the hands.</summary>
public sealed class Baccarat_WinPlayer : PayShow
{
    const double _ToStopDelayTime = 0.5;

    public readonly SceneEvent _OnInit = new();
    public readonly BaccaratResponseEvent _OnPairStop = new(),
        _OnLoseStop = new(),
        _OnWinStop = new();

    /// <summary>The result has been called.</summary>
    public bool IsAudio { get; set; }

    static Baccarat_GameResponse Result => Baccarat_TimelineManager.Instance.GameResponse;

    public void PairPlay() => PairPlay(Result);

    public void ScorePlay() => ScorePlay(Result);

    public void PairPlay(Baccarat_GameResponse response)
    {
        Show.Stop();
        Own.SetPlayerTotalWin(0);
        if (Table.Status == TableStatus.show)
            Show.Start(PayPairs(response));
    }

    public void ScorePlay(Baccarat_GameResponse response)
    {
        Show.Stop();
        IsAudio = false;
        if (Table.Status == TableStatus.show)
            Show.Start(PayHands(response));
    }

    public void OnInit() => _OnInit.Raise();

    public void ShakeLightBetButton(string key) => Light([int.Parse(key)]);

    protected override void Resume() => OnInit();

    IEnumerator<Wait> PayPairs(Baccarat_GameResponse response)
    {
        Light(response._PairWinPosition);
        yield return Wait.For(Pay(response, response._PairLosePosition, response._PairWinPosition));
        _OnPairStop.Raise(response);
    }

    IEnumerator<Wait> PayHands(Baccarat_GameResponse response)
    {
        var (player, banker) = (response._player_Point, response._banker_Point);
        var key =
            player > banker ? Player
            : player < banker ? Banker
            : Tie;
        Baccarat_AudioPlayer.Instance.PlayWinAudio($"{key}");
        yield return Reach(() => IsAudio);
        ShakeLightBetButton($"{key}");
        if (key != Tie)
            Baccarat_UIController.Instance.WinIcon(key == Player ? "Player" : "Banker");
        Baccarat_PokerController.Instance.ShowWinner("Normal");
        Parts.Bets.StartShineTips([.. response._WinPosition]);
        yield return Wait.For(Pay(response, response._LosePosition, response._WinPosition));
        yield return Wait.Seconds(_ToStopDelayTime);
        _OnWinStop.Raise(response);
    }

    IEnumerator<Wait> Pay(Baccarat_GameResponse response, List<int> lost, List<int> won)
    {
        yield return Wait.For(Settle(lost, won, response._allPlayerPrize, () => _OnLoseStop.Raise(response)));
        Unlight();
    }
}
