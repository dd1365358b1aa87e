namespace BetGameModule;

/// <summary>Leads from one round to the next: the show, a new shoe where the old one has ended, and new bets.</summary>
public sealed class DragonTiger_GameController : MonoSingleton<DragonTiger_GameController>
{
    public readonly SceneEvent _OnAwake = new();
    public readonly DragonTigerGameResponseEvent _OnPlay = new(),
        _OnShuffling = new();

    /// <summary>Bets are taken again.</summary>
    public readonly DoubleEvent _OnNext = new();

    readonly RoutineSlot _start;
    List<Label> _PayTableFormator = [];

    public DragonTiger_GameController() => _start = new RoutineSlot(this);

    /// <summary>Where the limits are read, in the places' order.</summary>
    public required SceneObject _PayTable { get; init; }

    public DragonTiger_PokerParameter PokerParameter { get; init; } = new();

    /// <summary>The round that is shown. None where its reply could not be read.</summary>
    public DragonTigerGameResponse? GameResponse { get; private set; }

    /// <summary>A round that may wait does so until then.</summary>
    public bool CanPlayShow { get; set; }

    /// <summary>Shows the round that the server has told.</summary>
    public void Play()
    {
        CanPlayShow = false;
        if (GameResponse is { } response)
        {
            _OnPlay.Raise(response);
            return;
        }

        Debug.LogError("a round was paid for, and cannot be shown");
        ToNext();
    }

    public void Play(DragonTigerGameResponse response)
    {
        SetGameResponse(response);
        Play();
    }

    /// <summary>Shows the round as soon as it may be seen.</summary>
    public void PlayWhenAllowed()
    {
        CanPlayShow = false;
        _start.Replace(Wait.Until(() => CanPlayShow).Then(Play));
    }

    public void SetGameResponse(DragonTigerGameResponse? response) => GameResponse = response;

    /// <summary>A round has been shown.</summary>
    public void ShufflingPlay()
    {
        BetGameSelfProxy.Instance.SetPlayerTotalWin(0);
        if (GameResponse is { _IsShuffling: true } response)
            _OnShuffling.Raise(response);
        else
            ToNext();
    }

    public void ToNext() => _OnNext.Raise(0);

    public void SetPayTableBetPosLimit(int[] posLimit)
    {
        if (posLimit.Length == 0 || posLimit.Length != _PayTableFormator.Count)
            return;
        for (var i = 0; i < posLimit.Length; i++)
            _PayTableFormator[i].Text = $"≤ {BetGameTipsItem.UnitConversion(posLimit[i])}";
    }

    protected override void Created()
    {
        base.Created();
        _OnAwake.Raise();
        _PayTableFormator = _PayTable.FindAll<Label>(hiddenToo: true);
    }
}
