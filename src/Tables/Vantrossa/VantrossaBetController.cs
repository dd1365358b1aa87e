/*
 * Keeps the odds and the player's own stakes on the cloth up to date, and raises events for
 * whatever else has to follow. A place is a plain index: the texts gathered in Created, the event
 * arrays and the player's Bet array use the same number for the same place. CheckBetValue and
 * WndowsClearAllBet change the Bet array first and then report the new total through Tell. Until
 * Created has run the lists of texts are empty, and updates leave no mark on the cloth.
 */
using System.Globalization;
using BetModule;

namespace BetGameModule;

/// <summary>What every place pays just now, and what the player himself has there.</summary>
public sealed class VantrossaBetController : Component
{
    /// <summary>In its last seconds the clock can be heard.</summary>
    const int LastSeconds = 10;

    const string Before = "<color=#00B3A2>x </color>";

    public readonly IntEvent[] _OnPressBetValueEvent = Each<IntEvent>();
    public readonly SceneEvent[] _OnShowOnBetEffectEvent = Each<SceneEvent>(),
        _OnShowLongPressEffectEvent = Each<SceneEvent>();
    public readonly List<SceneEvent> _OnCloseBetEffect = [];
    public readonly SceneEvent _onMoveOut = new(),
        _onMoveIn = new(),
        _onTime = new();

    /// <summary>Whether there is anything that could be taken back.</summary>
    public readonly BoolEvent _OnClearStatusEvent = new();

    /// <summary>Whether the player has bet less than the table wants.</summary>
    public readonly BoolEvent _OnMiniBet = new();

    public readonly IntEvent _OnTotalBet = new();
    public readonly IntArrEvent _SendOddValue = new();
    public readonly StringEvent _CheckAutoBetEvent = new();

    Label[] oddTexts = [];
    TextFormator[] betValueTexts = [];
    LongPressEffect[] betButtons = [];

    public required SceneObject oddRoot { get; init; }

    public required SceneObject betValueRoot { get; init; }

    public required SceneObject betBtnRoot { get; init; }

    public bool TotalMinZero { get; set; } = true;

    public double MiniBet { get; set; }

    public int MiniBetInt
    {
        get => (int)MiniBet;
        set => MiniBet = value;
    }

    static PlayerInfo? Own => BetGameProxy.Instance.SelfPlayerInfo();

    /// <summary>
    /// Odds come in tenths: 25 gives "2.5" and 30 gives "3". The invariant culture keeps the
    /// decimal point whatever language the machine is set to.
    /// </summary>
    public static string OddText(int odd) => (odd / 10f).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Labels and odds are paired by position as far as the shorter list goes, so a label without a
    /// value keeps its old text. Afterwards the room's status goes out in lower case, or an empty
    /// text when there is no room.
    /// </summary>
    public void CheckOddValue(int[] values)
    {
        _SendOddValue.Raise(values);
        foreach (var (text, odd) in oddTexts.Zip(values))
            text.Text = $"{Before}{OddText(odd)}";
        _CheckAutoBetEvent.Raise(RoomProxy.IsExist() ? RoomProxy.Instance.Status.ToLowerInvariant() : "");
    }

    public void UpdateSelfValue()
    {
        Clean();
        if (Own is { } own)
            UpdateBetValue(own.Bet);
    }

    public void UpdateBetValue(int[] bets)
    {
        // Zeros are skipped and not written, so an old amount stays visible unless Clean has run
        // first, as it does in UpdateSelfValue.
        foreach (var (text, amount) in betValueTexts.Zip(bets))
            if (amount != 0)
                text.Int = amount;
        _OnClearStatusEvent.Raise(bets.Sum() > 0);
    }

    public void CheckBetValue(BetInfo bet)
    {
        if (Own is not { } own || bet.PlayerID != own.PlayerID)
            return;
        // Without a filled betArray the message is about one place, in loc and bet; otherwise
        // locArray and betArray are read side by side.
        var isOne = bet.betArray is not { Length: > 0 };
        foreach (var (place, amount) in isOne ? [(bet.loc, bet.bet)] : bet.locArray!.Zip(bet.betArray!))
        {
            // The cast turns a negative place into a huge number, so this one comparison refuses
            // both -1 and a place past the end.
            if ((uint)place >= own.Bet.Length)
                continue;
            // The amount replaces what stood there and is not added to it: 50 followed by 80
            // leaves 80.
            own.Bet[place] = amount;
            betValueTexts.ElementAtOrDefault(place)?.Int = amount;
        }

        Tell(own.Bet.Sum());
        _OnClearStatusEvent.Raise(own.Bet.Sum() > 0);
    }

    public void CheckTotalBet() => _OnMiniBet.Raise(IsTooLittle(Own?.Bet.Sum() ?? 0));

    public void UpdateTmpValue(BetInfo bet) => _OnPressBetValueEvent.ElementAtOrDefault(bet.loc)?.Raise(bet.bet);

    public void ShowOnBetEffect(int index) => _OnShowOnBetEffectEvent.ElementAtOrDefault(index)?.Raise();

    public void ShowLongPressEffect(BetInfo bet) => _OnShowLongPressEffectEvent.ElementAtOrDefault(bet.loc)?.Raise();

    public void WndowsClearBet(string uid)
    {
        if (uid == Own?.PlayerID)
            WndowsClearAllBet();
    }

    public void WndowsClearAllBet()
    {
        // The player gets a fresh array of the same length, so whoever still holds the old one
        // keeps the old amounts.
        if (Own is { } own)
            own.Bet = new int[own.Bet.Length];
        Clean();
        Tell(0);
    }

    public void WndowsClearAllOdd()
    {
        foreach (var text in oddTexts)
            text.Text = "";
    }

    public void MoveOut()
    {
        _onMoveOut.Raise();
        ActiveBetButton(false);
    }

    public void ActiveBetButton(bool active)
    {
        foreach (var button in betButtons)
            button.PressDown = active;
        _OnCloseBetEffect.ForEach(static effect => effect.Raise());
    }

    public void MoveIn() => _onMoveIn.Raise();

    public void playTimeAudio(int time)
    {
        if (time <= LastSeconds)
            _onTime.Raise();
    }

    protected override void Created()
    {
        // The order of finding serves as the place number, so hidden children are gathered too;
        // leaving one out would shift those after it.
        oddTexts = [.. oddRoot.FindAll<Label>(hiddenToo: true)];
        betValueTexts = [.. betValueRoot.FindAll<TextFormator>(hiddenToo: true)];
        betButtons = [.. betBtnRoot.FindAll<LongPressEffect>(hiddenToo: true)];
    }

    /// <summary>
    /// With MiniBet at 100, a total of 50 is too little and 100 is enough. A total of 0 passes
    /// while TotalMinZero is set, so a player who has bet nothing isn't warned; with it off, 0
    /// counts as too little.
    /// </summary>
    bool IsTooLittle(int total) => (!TotalMinZero || total >= 1) && total < MiniBet;

    void Tell(int total)
    {
        _OnTotalBet.Raise(total);
        _OnMiniBet.Raise(IsTooLittle(total));
    }

    void Clean()
    {
        foreach (var text in betValueTexts)
            text.TextClean();
    }

    static T[] Each<T>()
        where T : new() => [.. Enumerable.Range(0, 21).Select(static _ => new T())];
}

/// <summary>Finds the odds in what the table tells besides.</summary>
public sealed class VantrossaDiskOdd : Component
{
    public readonly IntArrEvent _OnOdd = new();

    public void UpdateDiskOdd(Dictionary<string, object?> dicObj)
    {
        if (dicObj.Has("gHorseOdd"))
            _OnOdd.Raise(dicObj.List<int>("gHorseOdd"));
    }
}
