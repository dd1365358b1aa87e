namespace BetGameModule;

/// <summary>What lies on one place, and how it shows that it has won or not.</summary>
public sealed class BexoltHero_BetButtonInfo : Component
{
    public readonly DoubleEvent _OnBet = new(),
        _OnSet = new();
    public readonly SceneEvent _OnClear = new();

    /// <summary>Covers the place while others have won.</summary>
    public required SceneObject OnBlack { get; init; }

    /// <summary>Lights up where the place has won.</summary>
    public required TableSpot Tips { get; init; }

    public double Bet { get; private set; }

    public void Click(BetChip chip)
    {
        if (chip.Value <= 0)
            return;
        Bet += chip.Value;
        _OnBet.Raise(chip.Value);
        BexoltHero_BetButtonController.Instance.SetCurrentBetArray([chip], isInit: false);
        Tips.Item.isSelected = true;
    }

    public void Set(BetChip chip)
    {
        Bet = chip.Value;
        _OnSet.Raise(chip.Value);
    }

    public void Clear()
    {
        Bet = 0;
        Tips.Item.isSelected = false;
        _OnClear.Raise();
    }
}

/// <summary>Marks on the places what has come, and makes room for the next play.</summary>
public sealed class BexoltHero_WinPlayer : ShowStep
{
    public float _OnWinStopWaitTime = 0.7f;

    public readonly SceneEvent _OnInit = new(),
        _OnStart = new(),
        _OnStop = new(),
        _OnFade = new();

    /// <summary>With what the reels have come to, and the lamp.</summary>
    public readonly IntIntEvent _OnHistroy = new();

    public readonly DoubleEvent _OnFadeStop = new();

    bool _isFade;

    /// <summary>They light up where a place has won, in the order of the places. Without any, the panel's own do.</summary>
    public TableSpot[] _WinTipsAnimators { get; set; } = [];

    static BexoltHero_BetButtonInfo[] Places => BexoltHero_BetButtonController.Instance._BetButtonInfos;

    public void Play(BexoltHeroGameResponse response) => Show.Start(Mark(response));

    public void CeleBratePlay() => Show.Start(Close());

    public void FinishFade() => _isFade = true;

    public void OnInit() => _OnInit.Raise();

    public static void Uncover()
    {
        foreach (var place in Places)
            place.OnBlack.Active = false;
    }

    protected override void Started()
    {
        if (_WinTipsAnimators.Length == 0)
            _WinTipsAnimators = [.. Places.Select(static place => place.Tips)];
    }

    IEnumerator<Wait> Mark(BexoltHeroGameResponse response)
    {
        _OnStart.Raise();
        var stakes = BetMachine.Instance.CurrentBetArray;
        foreach (var (index, place) in Places.Index())
        {
            var hasWon = response._BetHitFlag.ElementAtOrDefault(index) > 0;
            place.Tips.Item.isSelected = false;
            _WinTipsAnimators[index].IsWinner = hasWon;
            place.OnBlack.Active = !hasWon;
            var stake = new BetChip { Index = index, Value = stakes.ElementAtOrDefault(index) };
            BexoltHero_BetButtonController.Instance.SetBetInfoPrize(stake, isClear: stake.Value < 1);
        }

        _OnHistroy.Raise(response._InnerWinObjIndex, response._OuterWinPos);
        yield return Wait.Seconds(_OnWinStopWaitTime);
        Show.Stop();
        _OnStop.Raise();
    }

    IEnumerator<Wait> Close()
    {
        _isFade = false;
        _OnFade.Raise();
        yield return Reach(() => _isFade);
        BetGameSelfProxy.Instance.SetPlayerTotalWin(0);
        Uncover();
        foreach (var tips in _WinTipsAnimators)
            tips.IsWinner = false;
        Show.Stop();
        _OnFadeStop.Raise(0);
    }
}
