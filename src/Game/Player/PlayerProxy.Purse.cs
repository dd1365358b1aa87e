/// <summary>
/// The door for the player's money. Whatever replies and pushes say of it comes in here, and everybody hears of it: at once, or when a win
/// that is being shown has been seen to its end.
/// </summary>
public sealed partial class PlayerProxy
{
    /// <summary>The server's last word.</summary>
    sealed class Purse
    {
        /// <summary>The number of the last change. Older servers don't count them, and are believed as they come.</summary>
        public long Change = -1;

        public Dictionary<string, object?> Money = [];
    }

    /// <summary>Seconds. Whatever becomes of a show, nobody's money stays hidden for longer.</summary>
    const double LongestShow = 60;

    readonly List<Func<bool>> _shows = [];

    readonly List<(object Holder, string Money, double Amount, Func<bool> IsUnseen)> _toCome = [];

    /// <summary>Each reply says what the player has. Older servers must be asked when something may have changed it.</summary>
    public static bool IsPurseCounted => Newest.Change >= 0;

    static Purse Newest => PlayerMemory.Of<Purse>();

    RoutineSlot Later => field ??= new(this);

    static bool IsRoundShown => SceneCheck.IsRoundShown || Singles.Find<IGameInPlay>() is { HasUnresolvedSpin: true };

    /// <summary>
    /// Takes the server's word, unless a newer one has come before. Where changes are counted, one without a number only has the newest
    /// shown again.
    /// </summary>
    public void TakePurse(Dictionary<string, object?> told)
    {
        var (newest, change) = (Newest, told.Long("change"));
        if (change >= 0)
        {
            if (change < newest.Change)
                return;
            (newest.Change, newest.Money) = (change, told);
        }
        else if (!IsPurseCounted)
            // Each says only what concerns it.
            foreach (var (money, amount) in told)
                newest.Money[money] = amount;
        if (IsRoundShown || IsHeld())
            Later.Start(ShowLater());
        else
            Show();
    }

    /// <summary>One amount of an answer that has been shown to its end. What has been heard since it came is newer.</summary>
    public void TakePurse(string money, double amount)
    {
        if (!IsPurseCounted)
            Newest.Money.TryAdd(money, amount);
        TakePurse([]);
    }

    /// <summary>What the player sees stays as it is while that is true. For whoever asks for a win that he will show first.</summary>
    public void HoldPurse(Func<bool> isShown)
    {
        var end = Clock.Real + LongestShow;
        _shows.Add(() => Clock.Real < end && isShown());
    }

    /// <summary>So much of the purse has been won for a game that the player is still to see.</summary>
    /// <param name="holder">Whoever shows it holds back one win at a time.</param>
    /// <param name="money">Without any, what the player plays with.</param>
    public void HoldWin(object holder, double amount, Func<bool> isUnseen, string money = "")
    {
        var end = Clock.Real + LongestShow;
        _toCome.RemoveAll(win => win.Holder == holder);
        _toCome.Add((holder, money, amount, () => Clock.Real < end && isUnseen()));
    }

    /// <summary>The round's win has been shown. Another that is still being shown keeps the purse as it is.</summary>
    public void ShowPurse()
    {
        if (IsHeld())
            Later.Start(ShowLater());
        else
            Show();
    }

    /// <summary>Those of a win have been seen, and the rest of it is still to come.</summary>
    public void ShowDiamonds(float amount) => Dimond = Newest.Money.Has("diamond") ? (float)Newest.Money.Number("diamond") : amount;

    bool IsHeld()
    {
        _shows.RemoveAll(static isShown => !isShown());
        return _shows.Count > 0;
    }

    void Show()
    {
        var money = Newest.Money;
        if (!IsPurseCounted)
            Newest.Money = [];
        else if (CountToCome() > 0)
        {
            money = new(money);
            foreach (var win in _toCome)
            {
                var wins =
                    win.Money is { Length: > 0 } own ? own
                    : isPaid ? "gold"
                    : "chip";
                money[wins] = money.Number(wins) - win.Amount;
            }

            Later.Start(ShowLater());
        }

        SetPlayerAllAssets(money);
        if (!money.Has("vip"))
            return;
        (Vip, VipExp) = (money.Int("vip"), money.Int("vipExp", VipExp));
        TellNextVip();
    }

    IEnumerator<Wait> ShowLater()
    {
        yield return Wait.Until(() => !IsRoundShown && !IsHeld());
        Show();
        while (CountToCome() is > 0 and var count)
        {
            yield return Wait.Until(() => CountToCome() < count);
            Show();
        }
    }

    /// <summary>How often the player has won more than he knows.</summary>
    int CountToCome()
    {
        _toCome.RemoveAll(static win => !win.IsUnseen());
        return _toCome.Count;
    }
}
