/*
 * Builds the table of lamps from the sheet: lamps that share a place are gathered into one group,
 * whose first lamp gives the beast, metal and picture, and a lamp's own entry copies beast and
 * metal from its group. Groups are asked for by lamp number from 1, while the sparks read
 * IndexAndPosition with that number less one.
 */
using Zelk.Sheets;

namespace BetGameModule;

public enum BexoltHeroWheelSymbolRank
{
    /// <summary>
    /// The sheet's numbers are cast straight to these names, so their order must match it: 4
    /// becomes tiger.
    /// </summary>
    none,
    bexolt,
    dragon,
    phoenix,
    tiger,
    turtle,
}

/// <summary>The metals: copper in the fire, green bronze, blue steel.</summary>
public enum BexoltHeroBackGroundRank
{
    none,
    red,
    green,
    blue,
}

/// <summary>Lamps of one beast in one metal.</summary>
public sealed class BexoltHeroSymbolIdentities : LampGroup
{
    public BexoltHeroWheelSymbolRank _rank { get; init; } = BexoltHeroWheelSymbolRank.bexolt;

    public BexoltHeroBackGroundRank _bgRank { get; init; }
}

public sealed class BexoltHeroIndexAndPosition : LampPlace
{
    public BexoltHeroWheelSymbolRank _rank = BexoltHeroWheelSymbolRank.bexolt;
    public BexoltHeroBackGroundRank _bgRank;
}

/// <summary>The ring as its sheet has it. Its lamps are counted from 1.</summary>
public sealed class BexoltHero_WheelGameParameter : LampParameter<BexoltHeroSymbolIdentities, BexoltHeroIndexAndPosition>
{
    public BexoltHero_WheelGameParameter()
        : base(first: 1)
    {
        SymbolIdentities =
        [
            .. Enumerable
                .Range(1, BexoltHeroSheet.Lamps)
                .GroupBy(BexoltHeroSheet.PlaceOf)
                .Select(static lamps => new BexoltHeroSymbolIdentities
                {
                    _rank = (BexoltHeroWheelSymbolRank)BexoltHeroSheet.BeastOf(lamps.First()),
                    _bgRank = (BexoltHeroBackGroundRank)BexoltHeroSheet.MetalOf(lamps.First()),
                    _GridIndex = [.. lamps],
                    _SymbolEffectName = LampRing.Light,
                    _NormalSprite = BexoltHeroLook.Figure(BexoltHeroSheet.BeastOf(lamps.First()), BexoltHeroSheet.MetalOf(lamps.First())),
                }),
        ];
        // Comes last because the places are made from the groups set above.
        SetRank();
    }

    protected override BexoltHeroIndexAndPosition PlaceOf(int lamp, BexoltHeroSymbolIdentities group) =>
        new()
        {
            _GridIndex = lamp,
            _rank = group._rank,
            _bgRank = group._bgRank,
        };
}
