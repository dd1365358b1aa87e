/*
 * Repaints the machine's symbol identities whenever the bet changes or the coins begin or cease to
 * be held. Each of these calls goes through Dress, which keeps the stone count and the held state,
 * so that changing one leaves the other as it was. Dress picks a look for each rank and Paint
 * draws ring and stones onto its sprite.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>How coins look: the higher the bet, the more stones they carry, and a coin that is held has a ring of light.</summary>
public class HoldSpinLooks : Component
{
    /// <summary>
    /// Bet levels fall into four steps, 0 to 3: of 8 sub bets, levels 0 and 1 give no stone, 2 and
    /// 3 one, 6 and 7 three.
    /// </summary>
    const int Richest = 3;

    int _stones;
    bool _isHeld;

    /// <summary>How all of it looks otherwise.</summary>
    public Dictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> NormalGameParameter { get; } = [];

    public SlotModule_SymbolRank[] Coins { get; set; } = [];

    /// <summary>What looks quite different as long as coins are held.</summary>
    public SlotModule_SymbolIdentity[] BonusGameParameter { get; set; } = [];

    /// <summary>The colour of the ring.</summary>
    public SKColor Light { get; set; }

    public void ChangeToBonusGame() => Dress(_stones, isHeld: true);

    public void ExitBonusGame() => Dress(_stones, isHeld: false);

    /// <summary>The player has chosen another bet.</summary>
    public void ChangeRank(int subBetLevel) => Dress(subBetLevel * (Richest + 1) / Math.Max(1, PayTable.Instance.SubBets.Length), _isHeld);

    void Dress(int stones, bool isHeld)
    {
        (_stones, _isHeld) = (Math.Clamp(stones, 0, Richest), isHeld);
        var identities = SlotsMachine.Instance.SlotModule_SymbolIdentities;
        foreach (var rank in Coins.Union(BonusGameParameter.Select(static other => other.Rank)))
        {
            // The look is kept before it is first overwritten, so each repaint starts from it and
            // stones don't pile up.
            if (!NormalGameParameter.TryGetValue(rank, out var look))
                look = NormalGameParameter[rank] = identities[rank];
            if (_isHeld)
                look = Array.Find(BonusGameParameter, other => other.Rank == rank) ?? look;
            identities[rank] = look with { Sprite = Paint(look.Sprite, rank) };
        }
    }

    Sprite Paint(Sprite coin, SlotModule_SymbolRank rank)
    {
        // Only the Jackpot rank carries stones; other coins get just the ring.
        var (stones, isHeld) = (rank == SlotModule_SymbolRank.Jackpot ? _stones : 0, _isHeld);
        if ((stones == 0 && !isHeld) || !Coins.Contains(rank))
            return coin;
        return Look.Get($"{SlotsMachine.Instance.Sheet.Name} {rank} {stones} {isHeld}", () =>
            new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, canvas =>
            {
                // Drawn before the coin, which thus lies over the ring.
                if (isHeld)
                    canvas.LineGlow(SKRect.Create(7, 6, SlotTheme.Cell.X - 14, SlotTheme.Cell.Y - 12), 22, Light, 7, 6);
                using var paint = new SKPaint();
                coin.Draw(canvas, SKRect.Create(SlotTheme.Cell.X, SlotTheme.Cell.Y), paint);
                for (var i = 0; i < stones; i++)
                {
                    // Centres the row: two stones lie at -12 and +12, three at -24, 0 and +24.
                    var x = SlotTheme.Cell.X / 2 + (i - (stones - 1) / 2f) * 24;
                    canvas.Star(x, 17, 4, 12, 5, Palette.Of(0x7A4A00));
                    canvas.Star(x, 16, 4, 10, 4.2f, Palette.PaleGold);
                }
            })
        );
    }
}
