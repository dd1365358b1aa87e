using static Zelk.Sheets.RouletteSheet;

namespace BetGameModule;

/// <summary>The table's own rules: when a round may be shown, and what the player's chips cover.</summary>
public sealed class Roulette_GameController : TableController<Roulette_GameController>
{
    /// <summary>A number that the player's chips cover, and whether they do.</summary>
    public readonly IntBoolEvent OnCovered = new();

    public static void ShowTips()
    {
        if (BetGameTableProxy.Instance.Status == TableStatus.show)
            TipsManager.Instance.StartTipsStatusEvent("show");
    }

    /// <summary>From single numbers to halves, columns and dozens before those, which have one limit.</summary>
    public void SetPayTableBetPosLimit(int[] posLimit)
    {
        int[] limits = [.. posLimit.Distinct().Order()];
        for (var i = 0; i < _PayTableFormator.Length; i++)
            if (limits.ElementAtOrDefault(i < _PayTableFormator.Length - 2 ? i : i - 1) is > 0 and var limit)
                _PayTableFormator[i].Text = $"≤ {BetGameTipsItem.UnitConversion(limit)}";
    }

    /// <summary>While the ball runs everybody sees for which numbers he hopes.</summary>
    public void ConversionRouletteBetChip(List<BetChip> betChips)
    {
        if (BetGameTableProxy.Instance.Status is TableStatus.bet or TableStatus.settle or TableStatus.begin)
            return;
        HashSet<int> covered = [.. betChips.Where(static chip => chip.Value > 0).SelectMany(static chip => Covers[chip.Index])];
        if (covered.Count == 0)
            return;
        for (var number = 0; number < Numbers; number++)
            OnCovered.Raise(number, covered.Contains(number));
    }

    public void StopAllTipsObject()
    {
        for (var number = 0; number < Numbers; number++)
            OnCovered.Raise(number, false);
    }
}

/// <summary>Lights up the numbers that a place covers, while the pointer is over it.</summary>
public sealed class Roulette_BetButtonController : MonoSingleton<Roulette_BetButtonController>
{
    public required TableSpot[] Spots { get; init; }

    public RouletteBetHighLightInfo[] HighLightInfo { get; set; } = Roulette_GameParameter.HighLightInfo;

    public void PointerEnterHighLight(int value) => Light(value, isLit: true);

    public void PointerExitNormalLight(int value) => Light(value, isLit: false);

    void Light(int place, bool isLit)
    {
        var key = $"{place}";
        foreach (var number in Array.Find(HighLightInfo, info => info.key == key).buttonIndex ?? [])
            Spots[number].Over(isLit);
    }
}
