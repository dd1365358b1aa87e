/*
 * Builds the card window and joins it to the scene around it, with one entrance for the lobby and
 * another for machines. Both share the same three-page dialog, but keep a list component of their
 * own outside it, so that news and counts can be fetched apart from the pages. In the lobby the
 * reply about packs may turn the dialog to another page. At a machine PropCardProxy is the
 * go-between: choosing a card makes it pay for the bet, the spin uses it up, and its release gives
 * the bet back and asks for the cards anew.
 */
using SlotModule;

/// <summary>The card case: in the lobby, and at machines that take cards.</summary>
static class PropCardWindow
{
    const float Wide = 1120,
        High = 660;
    /// <summary>
    /// These must match the order of the pages in Build, since they are compared with CurrentIndex
    /// and handed to OpenButtonByIndex.
    /// </summary>
    const int Cards = 0,
        Packs = 1;

    public static void InLobby(ScenePlaces places)
    {
        var dialog = Build(places);
        var packs = dialog.Owner.Add(new PropCardCardPackList { _RpcRequester = places.Managers.Requester, Refusing = Refusing.NotAtAll });
        // Shared by the local functions below: Open notes both values, and the reply to its
        // request is judged by them later.
        var (page, hasNews) = (Cards, false);
        packs._OnCardPackListEvent.To(all =>
        {
            // What shines and is no pack is a card.
            var waits = all.Exists(static pack => pack.isNew) || (!hasNews && all.Count > 0);
            // With the red dot lit and no new pack, the news must be a card, so the cards are
            // shown. Without the dot, any pack at all is enough to show the packs; with neither
            // dot nor packs, the page stays as it is.
            if (waits || hasNews)
                Turn(waits ? Packs : Cards);
        });
        places.Foot!.Hang("🃏", "card.title", "bag").Button.OnClick.To(Open);
        places.Managers.Caller.OnOpenBagSystem.To(Open);
        dialog.OnClose.To(places.Lights, static l => l.closeLight("bag"));

        void Open()
        {
            // Read anew at each opening, as the reply is weighed against the dot of that moment.
            hasNews = PlayerProxy.Instance.PlayerRedDotData.bag;
            packs.CallApi();
            dialog.Open();
            page = Pages().CurrentIndex;
        }

        // Whoever has chosen a page meanwhile stays there.
        void Turn(int to)
        {
            // If the window opened on page 0 and the player has moved to page 2 before the reply
            // comes, 2 is not 0 and he is left there. A closed window is not turned either.
            if (dialog.Owner.Active && Pages().CurrentIndex == page && page != to)
                Pages().OpenButtonByIndex(to);
        }

        PageControl Pages() => dialog.Panel.Get<PageControl>()!;
    }

    /// <summary>Free games cost nothing, and cards pay no Mai.</summary>
    public static void AtMachine(ScenePlaces places)
    {
        // The pattern also fails when there is no machine or its Sheet is null; then neither proxy
        // nor entrance is made.
        if (places.Scene.Find<SlotsMachine>(hiddenToo: true) is not { FreeSpin: false, Sheet.IsPaidInMai: false } machine)
            return;
        var cards = places.Scene.Child("Card").Add(new PropCardProxy());
        var bets = machine.Owner.Get<BetLevelAPI>()!;
        // The card's bet is turned into its place among the machine's bets: with SubBets of 10, 50
        // and 100, a card of 50 gives index 1.
        cards._OnUse.To(bets, static (b, card) =>
            b.LetPay(SpinPayer.Card, Wording.Of("card.pays"), Array.IndexOf(PayTable.Instance.SubBets, card.bet))
        );
        // The proxy raises this both when a card is taken and when it is given back. It sets
        // IsUsed before raising, so the flag tells the two apart, and the bets are released in the
        // second case alone.
        cards._OnChangeSubLevel.To(bets, static (b, _) =>
        {
            if (!PropCardProxy.Instance.IsUsed)
                b.Release(SpinPayer.Card);
        });
        // From here on the card no longer counts as waiting, so Exchange leaves it alone; it stays
        // in use until _ReadyNext leads to UsedCard.
        machine._OnAsked.To(cards, static c => c.CardSpin());
        machine.Owner.Get<SpinEnd>()!._ReadyNext.To(cards, static c => c.UsedCard());

        var entrance = places.Shelf!.Hang("🃏", "card.title", tone: Tone.Red);
        // Hidden until a reply brings at least one card.
        entrance.Owner.Active = false;
        var dialog = Build(places);
        entrance.Button.OnClick.To(dialog, static d => d.Open());
        var list = cards.Owner.Add(new PropCardCardList { _RpcRequester = places.Managers.Requester, Refusing = Refusing.NotAtAll });
        places.Managers.Starter.OnStart.To(cards, static c => c.Initialize());
        cards._OnInitPropCardProxyEvent.To(list, static l => l.CallApi());
        dialog.OnClose.To(list, static l => l.CallApi());
        // A card was played, or handed back.
        cards._OnChangeSubLevel.To(list, static (l, _) =>
        {
            if (!PropCardProxy.Instance.IsUsed)
                l.CallApi();
        });

        // Only those that can be played here are counted.
        list._OnCardListEvent.To(all =>
        {
            // Cards of other games or rooms keep the entrance visible without being counted: 3
            // that fit here and 2 that do not show "3", while the 2 alone show the entrance with
            // no number.
            entrance.Owner.Active = all.Count > 0;
            entrance.Tell(
                all.Where(static card =>
                        card.gameId == PlayerProxy.Instance._PlayerMachineInfo.GameId && card.gameOption == PlayerProxy.Instance.BetLevel
                    )
                    .Sum(static card => card.count)
                    is > 0
                        and var count
                    ? $"{count}"
                    : ""
            );
        });
    }

    static Dialog Build(ScenePlaces places) => Dialog.Build(places.Scene, "card.title", Wide, High, d =>
        {
            d.AddClose();
            d.Owner.Add(new PropCardDefinition());
            var requester = places.Managers.Requester;
            d.Pages(
                ("card.cards", page =>
                    PropCardCardUI.Build(page, places.Scene, requester)._OnUseCardClick.To(d, static window => window.Close())
                ),
                ("card.packs", page => PropCardCardPackUI.Build(page, places.Scene, requester)),
                ("card.scraps", page => PropCardCompositeUI.Build(page, places.Scene, requester))
            );
        });
}

/// <summary>Marks the card case, in whatever scene it is.</summary>
public sealed class PropCardDefinition : Component;
