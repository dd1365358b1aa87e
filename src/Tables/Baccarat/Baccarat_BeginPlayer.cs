namespace BetGameModule;

/// <summary>
/// A new shoe: it is cut, its first card is turned, and as many more as that one says are put away unseen.
/// </summary>
public sealed class Baccarat_BeginPlayer : ShowStep
{
    const double _StartDelayTime = 0.6,
        CardTime = 0.32;

    public readonly SceneEvent _OnInit = new(),
        _OnStart = new(),
        _OnDestroyStart = new(),
        _OnDestroyCardsStart = new(),
        _OnDestroyOut = new(),
        _OnStop = new(),
        _OnPass = new();

    /// <summary>The first card's face.</summary>
    public readonly SpriteEvent _OnDestroySprite = new();

    int cardCount;

    /// <summary>A card that comes out of the shoe, and one after the other the unseen ones.</summary>
    public required Image First { get; init; }

    public required Pool Unseen { get; init; }

    public required SceneObject Shoe { get; init; }

    /// <summary>Where they are put away.</summary>
    public required SceneObject Tray { get; init; }

    public required BetAudioManager Sounds { get; init; }

    public int BurnNum { get; set; }

    public List<Baccarat_GamePlayerInfo> BurnSeq { get; set; } = [];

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
        cardCount = 0;
        First.Owner.Active = false;
    }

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

    IEnumerator<Wait> Begin()
    {
        cardCount = 0;
        yield return Reach(() => Table.IsTableReady && BurnSeq.Count > 0);
        if (BurnSeq.Count == 0)
            yield break;
        _OnStart.Raise();
        yield return Wait.Seconds(_StartDelayTime);
        _OnDestroyStart.Raise();
        var card = First.Owner;
        card.Active = true;
        card.LocalScale = Vector3.One;
        First.Sprite = Cards.Back;
        card.Position = Shoe.Position;
        DestroyCardCount();
        Sounds.PlayCustomizedAudio("deal");
        yield return Move(card, new Vector2(0, 84), 0.5);
        var face = Cards.Face(BurnSeq[0].Rank, BurnSeq[0].value);
        Sounds.PlayCustomizedAudio("turn");
        yield return Wait.For(Motions.Over(0.4, share =>
            {
                if (share >= 0.5f && First.Sprite != face)
                    _OnDestroySprite.Raise(First.Sprite = face);
                card.LocalScale = new Vector3(MathF.Abs(MathF.Cos(share * MathF.PI)) * 1.25f, 1.25f, 1);
            }));
        yield return Wait.Seconds(0.9);

        _OnDestroyCardsStart.Raise();
        for (var i = 0; i < BurnNum; i++)
        {
            Run(PutAway());
            DestroyCardCount();
            Sounds.PlayCustomizedAudio("deal");
            yield return Wait.Seconds(CardTime);
        }

        yield return Wait.Seconds(0.4);
        _OnDestroyOut.Raise();
        yield return Move(card, Tray.AnchoredPosition, 0.4);
        card.Active = false;
        _OnStop.Raise();
    }

    static Wait Move(SceneObject card, Vector2 to, double seconds)
    {
        var from = card.AnchoredPosition;
        return Wait.For(Motions.Over(seconds, share => card.AnchoredPosition = Vector2.Lerp(from, to, Eases.Out(share))));
    }

    IEnumerator<Wait> PutAway()
    {
        var card = Unseen.Spawn(Shoe.Parent!);
        card.Position = Shoe.Position;
        yield return Wait.For(Motions.Fly(Tray, 20).Over(card, 0.5));
        card.Despawn();
    }
}
