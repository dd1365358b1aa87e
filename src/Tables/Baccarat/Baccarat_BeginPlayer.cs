namespace BetGameModule;

/// <summary>
/// A new shoe: it is shown, cut and put away, its first card is turned, and as many more as that one says are put away unseen. The scene
/// plays each step and says when it is done.
/// </summary>
public sealed class Baccarat_BeginPlayer : ShowStep
{
    /// <summary>Seconds until the pack is shown.</summary>
    public double _StartDelayTime = 0.3;

    public readonly SceneEvent _OnInit = new(),
        _OnStart = new(),
        _OnDestroyStart = new(),
        _OnDestroyOut = new(),
        _OnStop = new(),
        _OnPass = new();

    /// <summary>With the number of cards that nobody sees.</summary>
    public readonly IntEvent _OnDestroyCardsStart = new();

    /// <summary>The first card's face.</summary>
    public readonly SpriteEvent _OnDestroySprite = new();

    int cardCount;

    public int BurnNum { get; set; }

    public List<Baccarat_GamePlayerInfo> BurnSeq { get; set; } = [];

    /// <summary>The pack has been shown, has been cut, and lies in the shoe.</summary>
    public bool IsBeginStart { get; set; }

    public bool IsBeginCut { get; set; }

    public bool IsBeginOut { get; set; }

    /// <summary>The first card has been turned, the unseen ones are away, and so is the first.</summary>
    public bool IsBeginDestroy { get; set; }

    public bool IsBeginDestroyCards { get; set; }

    public bool IsBeginDestroyEnd { get; set; }

    static Baccarat_UIController Display => Baccarat_UIController.Instance;

    public void Play()
    {
        if (Table is { Status: TableStatus.begin, IsFirstGetTableInfo: true })
        {
            Show.Replace(Begin());
            return;
        }

        if (BurnSeq.FindLast(static card => card.residue > 0) is { residue: > 0 } last)
            Display.ShowCardsCount(last.residue);
        _OnPass.Raise();
    }

    public void Init()
    {
        Show.Stop();
        Forget();
    }

    /// <summary>One more card has left the shoe.</summary>
    public void DestroyCardCount()
    {
        if (cardCount < BurnSeq.Count)
            Display.ShowCardsCount(BurnSeq[cardCount++].residue);
    }

    protected override void Pause()
    {
        Init();
        _OnInit.Raise();
    }

    void Forget()
    {
        cardCount = 0;
        IsBeginStart = IsBeginCut = IsBeginOut = IsBeginDestroy = IsBeginDestroyCards = IsBeginDestroyEnd = false;
    }

    IEnumerator<Wait> Begin()
    {
        Forget();
        yield return Reach(() => Table.IsTableReady && BurnSeq.Count > 0);
        if (BurnSeq.Count == 0)
            yield break;
        yield return Wait.Seconds(_StartDelayTime);
        _OnStart.Raise();
        yield return Reach(() => IsBeginStart);
        yield return Reach(() => IsBeginCut);
        yield return Reach(() => IsBeginOut);
        if (Baccarat_PokerController.Instance._PokerRankParameter.Find(BurnSeq[0].Rank, BurnSeq[0].value) is { } face)
            _OnDestroySprite.Raise(face._Sprite);
        _OnDestroyStart.Raise();
        yield return Reach(() => IsBeginDestroy);
        _OnDestroyCardsStart.Raise(BurnNum);
        yield return Reach(() => IsBeginDestroyCards);
        _OnDestroyOut.Raise();
        yield return Reach(() => IsBeginDestroyEnd);
        _OnStop.Raise();
    }
}
