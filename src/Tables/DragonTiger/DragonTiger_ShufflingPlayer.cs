/*
 * Shows the change of shoe as one coroutine, from the shuffle to the cards put away, and then
 * reports the response it was given. Play starts Shuffle, which pulls and sends cards with the
 * methods of DragonTigerDealer and waits for each before the next. End brings the card count and
 * the pile up to date and raises _OnStop. Deal() must be called for each pull, or the show does
 * not go on.
 */
namespace BetGameModule;

/// <summary>A new shoe: it is shuffled, its first card is turned, and as many more as that one says are put away unseen.</summary>
public sealed class DragonTiger_ShufflingPlayer : DragonTigerDealer
{
    public readonly SceneEvent _OnStart = new();
    public readonly DragonTigerShuffleResponseEvent _OnStop = new();

    DragonTigerShuffleResponse _response = new();

    public required SceneObject _FoldRoot { get; init; }

    public void Play(DragonTigerShuffleResponse response)
    {
        // The response is kept only if the show could start, so a refused call leaves the running
        // one its own.
        if (Show.Start(Shuffle(response.pokerInfo)))
            _response = response;
        else
            Debug.LogError("[DragonTiger] ShufflingPlayer Coroutine != null");
    }

    /// <summary>For developers: the shuffle alone. A round that begins meanwhile keeps its cards.</summary>
    public void TestPlay()
    {
        _OnStart.Raise();
        // This runs outside Show, so it does not block Play and raises no _OnStop.
        var cards = Send("Shuffling");
        cards.OnStop.Add(cards.Despawn);
    }

    IEnumerator<Wait> Shuffle(DragonTiger_PokerInfo shoe)
    {
        var (moving, open, lying) = (new Underway(), new Underway(), new Underway());
        _OnStart.Raise();
        yield return PullCard("End");
        // Here open ends with the animation and moving with the effect's stop; both are used again
        // below for other cards.
        Send("Shuffling", open.Begin(), moving.Begin());
        yield return Reach(() => open.IsOver);
        Display.SetCardAniTrigger("Exit");
        yield return Reach(() => moving.IsOver);
        // A server that tells no cards leaves nothing to show.
        var count = Math.Min(shoe.burn_num, shoe.burn_seq.Count);
        if (count > 0)
        {
            yield return Next(shoe.burn_seq[0]);
            Display.SetCardAniTrigger("Exit");
            var fold = Send("Fold", moving.Begin(), lying.Begin());
            yield return Reach(() => moving.IsOver);
            var first = Open(_FoldRoot, shoe.burn_seq[0], moving.Begin(), open.Begin());
            yield return Reach(() => moving.IsOver);
            // With burn_num 4 and six cards told, the cards at index 1, 2 and 3 follow.
            foreach (var card in shoe.burn_seq.Take(count).Skip(1))
            {
                yield return Next(card);
                Display.SetCardAniTrigger("Exit");
                // Nothing waits for these to stop; StopCardEffect takes them away at the end.
                Send("FoldDeal", moving.Begin());
                yield return Reach(() => moving.IsOver);
            }

            first.Animator.Trigger("Return");
            yield return Reach(() => open.IsOver);
            fold.Animator.Trigger("Exit");
            yield return Reach(() => lying.IsOver);
        }

        StopCardEffect();
        // Show is freed before End raises _OnStop, so a listener may start another show.
        Show.Stop();
        End();

        Wait Next(BET_POKER_CARD_DATA card)
        {
            Display.SetCardCount(card.residue);
            return PullCard("Deal");
        }
    }

    void End()
    {
        // Reads the last card in the list, whatever burn_num says; an empty list leaves both
        // displays alone.
        if (_response.pokerInfo.burn_seq is [.., var last])
        {
            Display.SetCardCount(last.residue);
            Display.SetPileCard(last.residue);
        }

        _OnStop.Raise(_response);
    }
}
