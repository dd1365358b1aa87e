/// <summary>Deals five cards, lets the player choose among them, and deals anew what he does not want.</summary>
public sealed class DragonTigerCardsController : Component
{
    const string CardSound = "ATA14",
        GoodHand = "ATA11",
        SmallHand = "ATA10";

    /// <summary>Up to here a hand is a good one.</summary>
    const int LastGood = 8;

    /// <summary>Seconds after each card of a deal, of a fast one, and a step of the draw.</summary>
    public required double OpenRate,
        OpenFastRate,
        ChangeRate;

    /// <summary>
    /// _ReconnectEvent comes out of Show; when nothing is known of the cards it is raised once
    /// before that as well, so its listeners hear it twice.
    /// </summary>
    public readonly SceneEvent _FirstOpenStart = new(),
        _SecondOpenStart = new(),
        _ReconnectEvent = new();
    public readonly DragonTigerDataEvent _FirstOpenFinish = new(),
        _SecondOpenFinish = new();
    public readonly IntArrEvent _CardsJackPotShow = new(),
        _HeldCheck = new();

    /// <summary>With the names of sounds.</summary>
    public readonly StringEvent _WinTipAudio = new(),
        _CardsOpen = new();

    /// <summary>With the hand's place in the pay table.</summary>
    public readonly IntEvent _BaseType = new();

    public readonly BoolEvent _OnAutoSpinStateEvent = new();

    public required StateMachine[] Cards { get; init; }

    /// <summary>1 for each card that stays.</summary>
    public int[] HeldResult { get; private set; } = [];

    /// <summary>
    /// The new value is stored before the event is raised, so a listener that reads the property
    /// already finds it. Setting the same value again raises nothing, and neither does a first
    /// false, since the property starts as false.
    /// </summary>
    public bool AutoSpinState
    {
        get;
        set
        {
            if (value == field)
                return;
            _OnAutoSpinStateEvent.Raise(field = value);
        }
    }

    /// <summary>
    /// Looked up anew at each use, in the order of Cards. The methods below pair it with lists by
    /// Zip, which stops at the shorter one: cards without an entry stay as they are.
    /// </summary>
    IEnumerable<DragonTigerCardControl> Controls => Cards.Select(static card => card.Get<DragonTigerCardControl>()!);

    public void FirstOpen(DragonTigerData data)
    {
        AutoSpinState = AutoSpiner.Instance.isInAutoSpinState;
        _FirstOpenStart.Raise();
        Run(Deal(data));
    }

    /// <summary>
    /// Draw reads HeldResult, so PlayerKeepCheck has to have run for this hand. While HeldResult is
    /// still empty no card is exchanged, and the draw goes straight to its finish.
    /// </summary>
    public void SecondOpen(DragonTigerData data)
    {
        _SecondOpenStart.Raise();
        Run(Draw(data));
    }

    /// <summary>
    /// Only the state "Tip" counts as held. Tip, Black, Tip, Black, Black gives 1, 0, 1, 0, 0,
    /// which is stored for Draw before listeners get it.
    /// </summary>
    public void PlayerKeepCheck() => _HeldCheck.Raise(HeldResult = [.. Controls.Select(static card => card.IsHeld ? 1 : 0)]);

    public void CardsInitialize(int flag)
    {
        foreach (var card in Cards)
        {
            // Always 1, whatever the flag is, so the buttons are switched off in both cases; the
            // flag only decides whether the cards go to "Idle".
            card.Get<DragonTigerCardControl>()!.Initialize(1);
            if (flag != 0)
                card.Trigger("Idle");
        }
    }

    public void CardsInitializeJP(bool flag)
    {
        foreach (var card in Controls)
            card.InitializeJP(flag);
    }

    public void CardsValueChange(int[] suits, int[] values)
    {
        foreach (var (card, (suit, value)) in Controls.Zip(suits.Zip(values)))
            card.CardResultSet(suit, value);
    }

    /// <summary>
    /// Any number but 0 holds a card, while CardsJP and CardsWin look for exactly 1. StateSet first
    /// clears the tips and the win effect, but leaves the seal's effect and the button alone.
    /// </summary>
    public void CardsWinTip(int[] held)
    {
        foreach (var (card, isHeld) in Controls.Zip(held))
            card.StateSet(isHeld != 0 ? "Tip" : "Black");
    }

    /// <summary>
    /// Only switches effects on. They go off through CardsInitializeJP, or in Draw for a card that
    /// is replaced.
    /// </summary>
    public void CardsJP(int[] seals)
    {
        foreach (var (card, seal) in Controls.Zip(seals))
            if (seal == 1)
                card.JPEffectEnable(true);
    }

    /// <summary>
    /// Shows the effect without touching the card's state, so IsHeld still answers as before.
    /// </summary>
    public void CardsWin(int[] winners)
    {
        foreach (var (card, isWinner) in Controls.Zip(winners))
            if (isWinner == 1)
                card.WinEffectEnable(true);
    }

    public void CardsClose()
    {
        CardsInitialize(0);
        Cards.TriggerAll("Close");
        _CardsOpen.Raise(CardSound);
    }

    public void CardsButtonEnable(bool flag)
    {
        foreach (var card in Controls)
            card.HeleEnable(flag);
    }

    /// <summary>The cards lie there as the player has left them.</summary>
    public void ReconnectSelect(DragonTigerData data)
    {
        CardsValueChange(data.suit, data.value);
        CardsWinTip(data.auto_hold_pos);
        _BaseType.Raise(data.base_type);
        CardsJP(data.attach_pos);
        Show();
    }

    /// <summary>Nothing is known of the cards: all of them stay.</summary>
    public void ReconnectSelect()
    {
        _ReconnectEvent.Raise();
        CardsWinTip([1, 1, 1, 1, 1]);
        _BaseType.Raise(2);
        Show();
    }

    void Show()
    {
        Cards.TriggerAll("Open2");
        _ReconnectEvent.Raise();
    }

    IEnumerator<Wait> Deal(DragonTigerData data)
    {
        CardsValueChange(data.suit, data.value);
        yield return Wait.RealSeconds(0.1);
        _CardsJackPotShow.Raise(data.attach_pos);
        // Fixed once for the whole deal: a change of the skip type halfway does not alter its
        // pace. Quick counts only while automatic play is on.
        var isFast = AutoSpinState && AutoSpiner.Instance.SkipType == AutoSpiner.Quick;
        foreach (var card in Cards)
        {
            card.Trigger("Open");
            if (!isFast)
                _CardsOpen.Raise(CardSound);
            yield return Wait.RealSeconds(isFast ? OpenFastRate : OpenRate);
        }

        // A fast deal is heard once, after the last card, instead of once for each card.
        if (isFast)
            _CardsOpen.Raise(CardSound);
        // The last card was started last, so its animation is the one to wait for before the hand
        // is judged and the tips appear.
        yield return Wait.NextUntil(() => Cards[^1].State().NormalizedTime >= 1);
        CardsWinTip(data.auto_hold_pos);
        _BaseType.Raise(data.base_type);
        // The arms are tried from above: 0 gives an empty name, 3 gives "ATA11" and 9 gives
        // "ATA10". The event is raised in each case, with the empty name too.
        _WinTipAudio.Raise(
            data.base_type switch
            {
                <= 0 => "",
                <= LastGood => GoodHand,
                _ => SmallHand,
            }
        );
        _FirstOpenFinish.Raise(data);
    }

    IEnumerator<Wait> Draw(DragonTigerData data)
    {
        // With all cards held there is nothing to exchange, and the finish is raised without any
        // wait.
        if (Array.IndexOf(HeldResult, 0) >= 0)
        {
            // Copied into an array now, so that the cards that close are also the ones that open,
            // even if HeldResult is replaced during the wait. For 1, 0, 1, 0, 0 these are the
            // second, fourth and fifth. HeldResult needs an entry for each card here.
            StateMachine[] changed = [.. Cards.Where((_, place) => HeldResult[place] == 0)];
            changed.TriggerAll("Close");
            _CardsOpen.Raise(CardSound);
            yield return Wait.RealSeconds(ChangeRate);
            // The faces change only after the cards had ChangeRate seconds to close. All places
            // are written, held ones too, so the data has to repeat the cards that stay.
            CardsValueChange(data.suit, data.value);
            foreach (var card in changed)
            {
                card.Trigger("Open");
                card.Get<DragonTigerCardControl>()!.JPEffectEnable(false);
            }

            _CardsOpen.Raise(CardSound);
            yield return Wait.RealSeconds(2 * ChangeRate);
        }

        _SecondOpenFinish.Raise(data);
    }
}
