using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>One of the four jackpots above the reels.</summary>
public sealed class Ondravel_JpInfomation : ValueItem
{
    /// <summary>It belongs to the bet that is chosen.</summary>
    public bool _IsAvailable
    {
        get;
        set
        {
            field = value;
            Owner.Get<Group>()!.Tint = value ? SKColors.White : new SKColor(107, 102, 117);
        }
    }

    /// <summary>Two coins of its kind lie there.</summary>
    public void Listen(bool on)
    {
        if (_IsAvailable)
            Owner.Get<StateMachine>()!.Play(on ? "Win" : "Rest");
    }
}

/// <summary>What the jackpots are worth: the larger two by their pools, the others by the bet and the spins that it has seen.</summary>
public sealed class Ondravel_JackpotProxy : MonoSingleton<Ondravel_JackpotProxy>, IFrame
{
    public required ValueRow<Ondravel_JpInfomation> Row { get; init; }

    public required KeptPerBet Savings { get; init; }

    public Ondravel_JpInfomation[] ondravel_JpInfomations => Row.Items;

    /// <summary>Which of them is being won; 0 for none.</summary>
    int PigKind { get; set; }

    public void SetJpBase(double bet)
    {
        var (grown, pools) = (Savings.Current?.List<int>("grown") ?? [], OndravelSheet.Sheet.Pools.Length);
        foreach (var item in ondravel_JpInfomations.Skip(pools))
            item.JPScore = OndravelSheet.WorthOf(item.Index - 1, (long)bet, grown.ElementAtOrDefault(item.Index - 1 - pools));
    }

    /// <summary>It is won, and shows what it pays until <see cref="ClearBonusScore"/>.</summary>
    public void SetBonusPauseScore(int kind, double won) => Row.Win(PigKind = kind, won);

    public void ClearBonusScore()
    {
        if (PigKind > 0)
            Row[PigKind]!.ClearBonusScore();
        PigKind = 0;
        SetJpBase(PayTable.Instance.Bet);
    }

    public void EachFrame() => SetServerJpScore();

    public void SetServerJpScore()
    {
        if (PigKind > 0)
            return;
        for (var place = 0; place < OndravelSheet.Sheet.Pools.Length; place++)
        {
            var now = TitlePool.Now(OndravelSheet.Sheet.Id, place);
            if (now <= 0 || now == Row.Items[place].JPScore)
                continue;
            Row.Items[place].JPScore = Row.Items[place]._Score.Value = now;
        }
    }
}

/// <summary>The higher the bet, the more jackpots belong to it; and for each of them a symbol turns gold.</summary>
public sealed class Ondravel_RankChangeTexture : MonoSingleton<Ondravel_RankChangeTexture>
{
    readonly Dictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> _original = [];

    /// <summary>The symbols that can turn gold, in the order in which they do.</summary>
    public required SlotModule_SymbolRank[] OndravelRankTexture { get; init; }

    public required Ondravel_JpInfomation[] ondravel_JpInfomations { get; init; }

    /// <summary>Has the pay table in it, when that is built.</summary>
    public required SceneObject Scene { get; init; }

    public void Initial() => ChangeBetAndSprite(PlayerProxy.Instance.ChildBetLevel);

    public void ChangeBetAndSprite(int subBetLevel)
    {
        var (open, identities) = (OndravelSheet.JackpotsOf(subBetLevel), SlotsMachine.Instance.SlotModule_SymbolIdentities);
        foreach (var item in ondravel_JpInfomations)
            item._IsAvailable = item.Index > ondravel_JpInfomations.Length - open;
        foreach (var (place, rank) in OndravelRankTexture.Index())
        {
            _original.TryAdd(rank, identities[rank]);
            identities[rank] = place < open ? _original[rank] with { Sprite = Gild(_original[rank].Sprite, rank) } : _original[rank];
        }

        SetDisk();
        SetPayTable();
    }

    /// <summary>The pay table shows the same gold.</summary>
    public void SetPayTable()
    {
        if (Scene.Find<PayTableUIControl>(hiddenToo: true) is not { } table)
            return;
        var identities = SlotsMachine.Instance.SlotModule_SymbolIdentities;
        foreach (var picture in table.Owner.FindAll<Image>(hiddenToo: true))
        foreach (var (rank, original) in _original)
            if (picture.Sprite == original.Sprite || picture.Sprite == Gild(original.Sprite, rank))
                picture.Sprite = identities[rank].Sprite;
    }

    /// <summary>Draws the window anew.</summary>
    public void SetDisk()
    {
        foreach (var symbol in SlotsMachine.Instance.SlotModule_Reels.SelectMany(static reel => reel.Symbols))
            if (OndravelRankTexture.Contains(symbol.Rank))
                symbol.SymbolAndAttachementRank = symbol.SymbolAndAttachementRank;
    }

    /// <summary>On a golden plate.</summary>
    static Sprite Gild(Sprite symbol, SlotModule_SymbolRank rank) =>
        Look.Get($"Ondravel gold {rank}", () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, canvas =>
            {
                var plate = SKRect.Create(9, 6, SlotTheme.Cell.X - 18, SlotTheme.Cell.Y - 12);
                canvas.FillDown(plate, 24, Palette.Of(0xFFF6C8), Palette.Of(0xFFD05A), Palette.Of(0xE09A2A));
                canvas.Save();
                using (var round = new SKRoundRect(plate, 24))
                    canvas.ClipRoundRect(round, antialias: true);
                canvas.Rays(SlotTheme.Cell.X / 2, SlotTheme.Cell.Y / 2, 14, 120, 0.11f, SKColors.White.WithAlpha(120));
                canvas.Restore();
                canvas.GoldEdge(plate, 24, 4);
                using var paint = new SKPaint();
                symbol.Draw(canvas, SKRect.Create(10, 9, SlotTheme.Cell.X - 20, SlotTheme.Cell.Y - 18), paint);
            }));
}
