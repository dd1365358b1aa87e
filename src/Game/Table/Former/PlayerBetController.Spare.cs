using BetModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class PlayerBetController
{
    public bool WaitEffectStop;

    /// <summary>For a scene that has more to tell its bets: they raise none of these themselves.</summary>
    public readonly SceneEvent _OnReady = new(),
        _OnStopAutoBetEvent = new(),
        _OnContinuousAutoBet = new();

    public readonly BoolEvent _OnBetMaskEvent = new();

    public void OnBet(int index)
    {
        if (BetValue >= 1)
            OnBet(One(index));
    }

    /// <summary>One chip on each of several places.</summary>
    public void OnBet(int[] index) => OnBet(index, [.. index.Select(static _ => 1)]);

    public void OnBet(int[] index, int[] count)
    {
        if (BetValue < 1)
            return;
        int[] added = [.. count.Select(times => BetValue * times)];
        OnBet(
            new BetInfo
            {
                PlayerID = OwnId,
                locArray = index,
                betArray = [.. index.Zip(added, static (place, amount) => OwnBet.ElementAtOrDefault(place) + amount)],
                betValueArray = added,
            }
        );
    }

    public void WndowsClearAllBet()
    {
        foreach (var player in Table._playerInfo)
            WindowsClearBet(player.PlayerID);
    }

    public void Play()
    {
        _EffectStop = !WaitEffectStop;
        _OnStart.Raise();
        if (WaitEffectStop)
            _wait.Replace(UntilStop());
    }

    public void EffectStop() => _EffectStop = true;

    public void StartSpin() => _OnStartSpin.Raise();

    public void Stop() => _OnStop.Raise();

    public void OverTotleMax() => WindowManager.Instance.Alert("[Log] OverTotleMax");
}
