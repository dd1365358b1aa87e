using BetGameModule;

/// <summary>A jackpot at an older table. The newer show plays it; here the round's result learns of it.</summary>
public sealed class JackPotPlayer : Component
{
    public readonly SceneEvent _OnStart = new(),
        _OnPlay = new(),
        _OnStop = new();

    /// <summary>With what the player himself has won.</summary>
    public readonly IntEvent _OnJPWinAdd = new();

    public required BetJackpotPlayer Show { get; init; }

    public JackPotWin? JackPotWin
    {
        get;
        set
        {
            field = value;
            if (value is not null)
                Show.JackpotWinData = new(value.player?.PlayerID ?? "", value.JpWin);
        }
    }

    public bool HasJackPot
    {
        get => Show.HasJackPot;
        set => Show.HasJackPot = value;
    }

    public bool Share => Show.Share;

    public bool Self => Show.Self;

    public void Play() => Show.Play();

    public void GetShareScore(int[] shares) => Show.GetShareScore(shares);

    public void RedEnvelopeFly() => Show.RedEnvelopeFly();

    public void RedEnvelopeStop() => Show.RedEnvelopeStop();

    protected override void Created()
    {
        Show._OnStart.Add(_OnStart.Raise);
        Show._OnPlay.Add(AddToResult);
        Show._OnStop.Add(_OnStop.Raise);
        Show._OnJPWinAdd.Add(amount => _OnJPWinAdd.Raise((int)Math.Min(amount, int.MaxValue)));
    }

    /// <summary>Marks and totals of the round have the jackpot in them.</summary>
    void AddToResult()
    {
        if (JackPotWin is { player: { } winner } && BetGameProxy.Instance.GetRandResultPrize(winner.Number) is { } prize)
            prize.total_win += JackPotWin.JpWin;
        _OnPlay.Raise();
    }
}
