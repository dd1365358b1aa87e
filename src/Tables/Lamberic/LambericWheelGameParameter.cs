using SlotModule;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Lamps with one sign. Those of the kinds "four" and "five" pay nothing, but more lamps may follow them.</summary>
public sealed class LambericSymbolIdentities : LampGroup
{
    public SlotModule_SymbolRank _rank { get; init; } = SlotModule_SymbolRank.Zero;

    /// <summary>Lies on them when they have won.</summary>
    public string _MaryWinEffectName { get; init; } = "";

    public bool IsSpecial => _rank is SlotModule_SymbolRank.Four or SlotModule_SymbolRank.Five;
}

public sealed class LambericIndexAndPosition : LampPlace
{
    public SlotModule_SymbolRank _rank = SlotModule_SymbolRank.Zero;
}

/// <param name="_index">The place to bet on that pays lamps of the kind.</param>
public readonly record struct LambericRankAndIndex(SlotModule_SymbolRank _rank, int _index);

/// <summary>The ring as its sheet has it. Its lamps are counted from 0.</summary>
public sealed class LambericWheelGameParameter : LampParameter<LambericSymbolIdentities, LambericIndexAndPosition>
{
    /// <summary>By the place to bet on; the last two are the signs that more may follow.</summary>
    static readonly SlotModule_SymbolRank[] Ranks =
    [
        SlotModule_SymbolRank.Zero,
        SlotModule_SymbolRank.One,
        SlotModule_SymbolRank.Two,
        SlotModule_SymbolRank.Three,
        SlotModule_SymbolRank.Six,
        SlotModule_SymbolRank.Seven,
        SlotModule_SymbolRank.Eight,
        SlotModule_SymbolRank.Nine,
        SlotModule_SymbolRank.Four,
        SlotModule_SymbolRank.Five,
    ];

    public LambericWheelGameParameter()
        : base(first: 0)
    {
        SymbolIdentities =
        [
            .. Ranks.Select(
                (rank, sign) =>
                    new LambericSymbolIdentities
                    {
                        _rank = rank,
                        _GridIndex = LambericSheet.LampsOf(sign),
                        _NormalSprite = LambericLook.Sign(sign),
                        _SymbolEffectName = LampRing.Light,
                        _MaryWinEffectName = LampRing.Winner,
                    }
            ),
        ];
        RankAndIndex = [.. Ranks.Select((rank, sign) => new LambericRankAndIndex(rank, Math.Min(sign, LambericSheet.Places)))];
        SetRank();
    }

    public LambericRankAndIndex[] RankAndIndex { get; }

    public Sprite? GetRankSprite(SlotModule_SymbolRank rank) => Array.Find(SymbolIdentities, group => group._rank == rank)?._NormalSprite;

    /// <summary>The place to bet on that pays the lamp.</summary>
    public int PayIndexOf(int lamp) => Array.Find(RankAndIndex, entry => entry._rank == IndexAndPosition[lamp]._rank)._index;

    protected override LambericIndexAndPosition PlaceOf(int lamp, LambericSymbolIdentities group) =>
        new() { _GridIndex = lamp, _rank = group._rank };
}
