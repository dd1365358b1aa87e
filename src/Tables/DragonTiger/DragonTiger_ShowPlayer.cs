/*
 * Runs the show of a round as a coroutine that stops at each step until an animation or an outside
 * caller reports back. DragonTigerDealer holds what dealing needs: PullCard waits for Deal(),
 * while Send and Open start card effects that report through callbacks.
 * DragonTiger_ShowPlayer.Round uses these for each card, then raises its events and waits for the
 * answers. IsCanShowPlay, StopFinalGame, CanReturnCard and StopPayResult each release one wait, so
 * a round stands still until they are used.
 */
namespace BetGameModule;

/// <summary>What deals cards out of the shoe: unseen ones that travel, and open ones.</summary>
public abstract class DragonTigerDealer : ShowStep
{
    /// <summary>The effects for unseen cards and for open ones.</summary>
    public string _CardEffectName = "",
        _ShowCardEffectName = "";

    /// <summary>At the shoe's mouth.</summary>
    public required SceneObject _EffectRoot { get; init; }

    public required BetAudioManager Sounds { get; init; }

    /// <summary>1 while a card comes out of the shoe.</summary>
    int _DealCardCount;

    protected static DragonTiger_UIController Display => DragonTiger_UIController.Instance;

    /// <summary>The shoe's card is out.</summary>
    public void Deal() => _DealCardCount--;

    public static Effect PlayEffect(string effectName, SceneObject root) =>
        EffectPool.Instance.GetEffect(effectName, Vector3.Zero, Quaternion.Identity, root);

    /// <summary>Takes all cards that are still on their way from the table.</summary>
    public void StopCardEffect()
    {
        // The search covers what hangs under _EffectRoot, where Send puts the unseen cards; Open
        // is given a root of its own.
        foreach (var effect in _EffectRoot.FindAll<AnimationEffect>(hiddenToo: true))
            effect.Despawn();
    }

    /// <summary>
    /// The count is set to 1 for each pull, and the wait ends when Deal() brings it to 0, so each
    /// pull needs its own call of Deal().
    /// </summary>
    protected Wait PullCard(string trigger)
    {
        Display.SetCardAniTrigger(trigger);
        _DealCardCount = 1;
        return Reach(() => _DealCardCount < 1);
    }

    /// <summary>Sends an unseen card on its way.</summary>
    protected AnimationEffect Send(string trigger, Action? onThere = null, Action? onGone = null)
    {
        Sounds.PlayCustomizedAudio("deal");
        return Start(PlayEffect(_CardEffectName, _EffectRoot), trigger, onThere, onGone);
    }

    protected AnimationEffect Open(SceneObject root, BET_POKER_CARD_DATA card, Action onOpen, Action onGone)
    {
        var effect = PlayEffect(_ShowCardEffectName, root);
        effect.Get<DragonTiger_CardItem>()!.SetView(card);
        return Start(effect, "Show", onOpen, onGone);
    }

    /// <summary>
    /// The callbacks are added before Play, so that no signal of the animation is missed. The named
    /// effect must be an AnimationEffect, or the cast throws.
    /// </summary>
    static AnimationEffect Start(Effect effect, string trigger, Action? onThere, Action? onGone)
    {
        var card = (AnimationEffect)effect;
        card.Animator.Trigger(trigger);
        if (onThere is not null)
            card.OnAnimationEnd.Add(onThere);
        if (onGone is not null)
            card.OnStop.Add(onGone);
        card.Play();
        return card;
    }
}

/// <summary>Deals a round, card by card, and takes it back when it is paid.</summary>
public sealed class DragonTiger_ShowPlayer : DragonTigerDealer
{
    /// <summary>In this order.</summary>
    public readonly DragonTigerGameResponseEvent _OnStart = new(),
        _OnFinalGame = new(),
        _OnPayResult = new(),
        _OnCardReturnEnd = new(),
        _OnStop = new();

    bool _isPayResult,
        _isCanRetunCard,
        _isFinalGame;

    public required SceneObject _DragonRoot { get; init; }

    public required SceneObject _TigerRoot { get; init; }

    public bool IsCanShowPlay { get; set; }

    /// <summary>
    /// The flag is lowered here, so permission given before Play is lost; it has to be set again
    /// afterwards for the round to begin.
    /// </summary>
    public void Play(DragonTigerGameResponse response)
    {
        IsCanShowPlay = false;
        Show.Replace(Round(response));
    }

    /// <summary>The result has been called, and the cards may go.</summary>
    public void CanReturnCard() => _isCanRetunCard = true;

    public void StopPayResult() => _isPayResult = true;

    /// <summary>The player knows that this is the shoe's last round.</summary>
    public void StopFinalGame() => _isFinalGame = true;

    /// <summary>What the shoe does for a card, and what follows when it is out. The red card is seen before it comes.</summary>
    public static (string Deal, string Exit) GetCardTrigger(DragonTigerGameResponse response, int index) =>
        response.pokerInfo.round_seq.ElementAtOrDefault(index).belong == BET_POKER_CARD_DATA.Red ? ("NextRed", "") : ("Deal", "Exit");

    IEnumerator<Wait> Round(DragonTigerGameResponse response)
    {
        yield return Reach(() => IsCanShowPlay);
        _OnStart.Raise(response);
        // The smaller number wins: with round_num 2 and three cards told, only two are dealt, and
        // with no cards the loop is skipped but the events still come.
        var (cards, count) = (response.pokerInfo.round_seq, Math.Min(response.pokerInfo.round_num, response.pokerInfo.round_seq.Count));
        var (moving, open, lying) = (new Underway(), new Underway(), new Underway());
        var red = cards.FindIndex(static card => card.belong == BET_POKER_CARD_DATA.Red);
        // Equality matters: with round_num 2 and the red card at index 2, it is not dealt in this
        // round, yet the second card must still show it coming.
        var isRedNear = red >= 0 && red <= count;
        List<AnimationEffect> unseen = [],
            seen = [];
        for (var i = 0; i < count; i++)
        {
            var card = cards[i];
            Display.SetCardCount(card.residue);
            if (card.belong == BET_POKER_CARD_DATA.Red)
            {
                isRedNear = false;
                yield return PullCard("Red");
                Display.SetCardAniTrigger("Exit");
                var last = Send("Red", onGone: moving.Begin());
                yield return Reach(() => moving.IsOver);
                last.Despawn();
                // Lowered just before the event, so a listener may answer at once, and an older
                // answer does not count.
                _isFinalGame = false;
                _OnFinalGame.Raise(response);
                yield return Reach(() => _isFinalGame);
                continue;
            }

            // A card with an unknown destination is passed over, though its residue has already
            // been shown.
            if (card.belong is < BET_POKER_CARD_DATA.Dragon or > BET_POKER_CARD_DATA.Red)
                continue;
            // Looks one card ahead. For dragon, red, tiger, the dragon's card is pulled with
            // NextRed and the tiger's with Deal, since the flag is down by then.
            var (deal, exit) = isRedNear ? GetCardTrigger(response, i + 1) : ("Deal", "Exit");
            yield return PullCard(deal);
            // No exit is triggered when the red card is next, because it has to stay in sight.
            if (exit.Length > 0)
                Display.SetCardAniTrigger(exit);
            if (card.belong == BET_POKER_CARD_DATA.Burnt)
            {
                var gone = Send("FoldDeal", onGone: moving.Begin());
                yield return Reach(() => moving.IsOver);
                Display.SetPileCard(card.residue);
                gone.Despawn();
                continue;
            }

            var isDragon = card.belong == BET_POKER_CARD_DATA.Dragon;
            // Arrival ends the wait for moving, while lying stays open until the effect stops,
            // which is awaited only after the payout.
            unseen.Add(Send(isDragon ? "Dragon" : "Tiger", moving.Begin(), lying.Begin()));
            yield return Reach(() => moving.IsOver);
            // The face comes from player_result or banker_result, not from the card in round_seq.
            seen.Add(
                Open(
                    isDragon ? _DragonRoot : _TigerRoot,
                    isDragon ? response.player_result : response.banker_result,
                    moving.Begin(),
                    open.Begin()
                )
            );
            yield return Reach(() => moving.IsOver);
        }

        (_isPayResult, _isCanRetunCard) = (false, false);
        // Both answers were cleared first, so only calls made from this event onwards release the
        // waits below.
        _OnPayResult.Raise(response);
        yield return Reach(() => _isCanRetunCard);
        foreach (var card in seen)
            card.Animator.Trigger("Return");
        // The open cards must be gone before the unseen ones leave.
        yield return Reach(() => open.IsOver);
        foreach (var card in unseen)
            card.Animator.Trigger("Exit");
        yield return Reach(() => lying.IsOver);
        // Without a dealt card there is no residue to read, and the index would be -1.
        if (count > 0)
            Display.SetPileCard(cards[count - 1].residue);
        StopCardEffect();
        _OnCardReturnEnd.Raise(response);
        yield return Reach(() => _isPayResult);
        // The show is ended before the event; the other way round, a round started by a listener
        // would be stopped here.
        Show.Stop();
        _OnStop.Raise(response);
    }
}
