using System.Globalization;

namespace BetGameModule;

/// <summary>The places to bet on around a ring: what lies there, what they pay, and which more chips may lie there.</summary>
public abstract class LampBetPanel<T> : MonoSingleton<T>
    where T : LampBetPanel<T>
{
    public List<BetGameBetItem> BetGameBetItems { get; private set; } = [];

    public List<LongPressEffect> _LongPressEffects { get; private set; } = [];

    /// <summary>The stakes. What is not there has none.</summary>
    public List<BetChip> CurrentBetChipList { get; protected set; } = [];

    protected static BetGameSelfBetController Bets => BetGameSelfBetController.Instance;

    protected static BetGameSelfProxy Own => BetGameSelfProxy.Instance;

    protected double Staked => CurrentBetChipList.Sum(static chip => chip.Value);

    /// <summary>Puts chips down, or none of them where they are too many.</summary>
    public void SetBetChip(List<BetChip> chips)
    {
        if (Refuses(Staked + chips.Sum(static chip => chip.Value)))
        {
            foreach (var chip in chips)
                Bets.TakeBack(chip);
            return;
        }

        chips.ForEach(Click);
    }

    /// <summary>Writes on each place what it pays.</summary>
    public void SetBetPaysTable(int[]? pays)
    {
        for (var i = 0; i < pays?.Length; i++)
            if (BetGameBetItems.Find(item => item.ClickIndex == i) is { } place)
                place.ShowString = pays[i].ToString(CultureInfo.InvariantCulture);
    }

    public void SetCanClick(bool on) => _LongPressEffects.ForEach(press => press.CanClick = on);

    /// <summary>Whether so much may not lie there. It has told the player why.</summary>
    protected abstract bool Refuses(double sum);

    protected abstract void Click(BetChip chip);

    protected static bool CanPay(double sum) => Bets.IsFreeSpin || sum <= PlayerProxy.Instance.Chip + PlayerProxy.Instance.Gold;

    /// <summary>No stake on any place.</summary>
    protected List<BetChip> Nothing() => [.. BetGameBetItems.Select(static (_, place) => new BetChip { Index = place })];

    protected override void Created()
    {
        base.Created();
        BetGameBetItems = Owner.FindAll<BetGameBetItem>(hiddenToo: true);
        _LongPressEffects = Owner.FindAll<LongPressEffect>(hiddenToo: true);
    }
}
