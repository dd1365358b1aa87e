/*
 * Drives the card case through a running game evening and checks what its views do when they are
 * called directly. Each test enters the lobby, presses its way to a page, runs the stage once and
 * takes the view from the current scenes with Find. It then hands over data made by Card or Pack
 * and reads back rows, labels or raised events. Steps within a test build on each other: a page is
 * opened before its view is looked up, and filters or laid scraps carry over into later
 * assertions.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>What parts of the card case do when others ask them to.</summary>
public sealed class CardPartsTests
{
    [Fact]
    public void Cards_are_filtered_packs_grow_fewer_and_scraps_shine_where_they_lie()
    {
        using var evening = new Evening().EnterLobby();
        evening.Press("Cards");
        evening.Press("My cards");
        evening.Stage.Run(1);
        var cards = Find<PropCardCardUI>();
        // Cards a and b share a game but not a room, and the providers of b and c differ only in
        // case, which must still give a single "scrap" row in _CardInfo below.
        cards.SetData([Card("a", "1011", "pack", 0), Card("b", "1011", "scrap", 1), Card("c", "1012", "Scrap", 1)]);
        // Each row changes one filter and leaves the others as they were, so the order counts.
        // Card place 2 narrows a and b to b; game place 0 lifts the game filter and brings back c,
        // while a stays hidden until the card filter is lifted too.
        foreach (
            var (filter, place, left) in ((Action<int>, int, string)[])
                [
                    (cards.Filters.GameFilter, 1, "ab"),
                    (cards.Filters.CardFilter, 2, "b"),
                    (cards.Filters.GameFilter, 0, "bc"),
                    (cards.Filters.CardFilter, 0, "abc"),
                    (cards.Filters.RoomFilter, 1, "a"),
                ]
        )
        {
            filter(place);
            Assert.Equal(
                left,
                string.Concat(cards.Filters._Rect.FindAll<PropCardCardItem>().Select(static item => item.CardData.groupId).Order())
            );
        }

        Assert.Single(cards.Filters._Rect.FindAll<PropCardCardItem>(), static item => item.IsSelect);
        Assert.Equal(["pack", "scrap"], cards.Filters._CardInfo.Select(static row => row.curCardProvider));
        // Keys start at 1 and room ids at 0, so RoomFilter(1) above left card a, which is in room
        // 0.
        Assert.Equal([(1, 0), (2, 1)], cards.Filters._RoomInfo.Select(static row => (row.key, row.curRoomId)));
        List<string> steps = [];
        var better = Find<PropCardCardUpgradeItem>();
        // Both listeners stand before the cards are set, so nothing raised by the setters is
        // missed. The 1 matches the old card's level, the 900 is the new card's bet.
        better._OnBeforeStar.Add(level => steps.Add($"{level}"));
        better._OnUpgradeBet.Add(bet => steps.Add($"{bet}"));
        better.BeforeCardData = Card("a", "1011", "pack", 1);
        better.UpgradeCardData = new()
        {
            gameType = "slot",
            gameOption = 1,
            bet = 900,
        };
        evening.WaitFor("Silver Hall");
        Assert.Equal(["1", "900"], steps);
        evening.Press("Great!");
        evening.Press("Packs");
        evening.Stage.Run(1);
        var packs = Find<PropCardCardPackUI>();
        packs.SetData([Pack("silver", 2), Pack("gold", 2)]);
        // Gold falls from 2 to 1 in its own row and ends up selected. The id "gone" is not in the
        // list, and its update adds no row.
        packs.UpdateData(Pack("gold", 1));
        packs.UpdateData(Pack("gone", 7));
        Assert.Equal(
            [("×2", false), ("×1", true)],
            packs._Rect.FindAll<PropCardCardPackItem>().Select(static item => (item.Count.Text, item.IsSelect))
        );

        // What is left of an opened pack was looked at before.
        List<string> told = [];
        packs._OnCleanLightClick.Add(pack => told.Add($"seen {pack.cardPackId}"));
        packs._OnCardPackClick.Add(pack => told.Add($"chosen {pack.cardPackId}"));
        packs._OnNoCardPackEvent.Add(() => told.Add("none"));
        packs._OnUseCardPack.Add(pack => told.Add($"open {pack.cardPackId}"));
        packs.UpdateData(Pack("gold", 1) with { isNew = true });
        packs.SetData([]);
        packs.UsedSetData();
        Assert.Equal(["chosen gold", "none"], told);
        packs.FrontUsedSetData(Pack("silver", 1));
        evening.WaitFor("Open the silver?");
        evening.Press("Cancel");

        evening.Press("Scraps");
        evening.Stage.Run(1);
        var scraps = Find<PropCardCompositeUI>();
        scraps.SetData(new(1, 0, 1));
        scraps._ScrapControl[2].PlusClick();
        scraps._ScrapControl[0].PlusClick();
        Assert.Equal(
            "2 0",
            string.Join(' ', scraps._CompositeItem.Where(static item => item.Light.Active).Select(static item => item.ScrapId))
        );
        // The slots filled in the order of the clicks, 2 before 0. Taking 2 back must leave 0 as
        // the one scrap laid.
        scraps._ScrapControl[2].MinusClick();
        Assert.Equal("0", string.Concat(scraps._CompositeItem.Select(static item => item.ScrapId)));
        // Scrap 1 was not laid, so there is none to take back. After Reset the counts must again
        // be the 1, 0, 1 given to SetData.
        scraps.Minus("1");
        scraps.Reset();
        Assert.Equal(
            ("", "×1 ×0 ×1"),
            (
                string.Concat(scraps._CompositeItem.Select(static item => item.ScrapId)),
                string.Join(' ', scraps._ScrapControl.Select(static control => control.Text.Text))
            )
        );
        var ways = Find<PropCardCompositeDropDownList>();
        var shown = 0;
        ways._OnInit.Add(() => shown++);
        ways.SetData(new(9, 9, 9));
        ways.DropDownClick(1);
        Assert.Equal("222222", string.Concat(scraps._CompositeItem.Select(static item => item.ScrapId)));
        ways.DropDownClick(7);
        Assert.Equal((true, 3), (scraps.IsFull, shown));
        scraps.SetPreviewData(new(0, 5, 9, 2));
        Assert.Equal("★ 2 with 5%", scraps._CompositePreviewItem.Words.Text);

        // Whoever can not pay for the card keeps what he has laid; what nobody could judge is laid anew.
        var make = Find<PropCardCompositeMake>();
        make.OnNoPreview.Raise();
        Assert.True(scraps.IsFull);
        ways.DropDownClick(1);
        // The same event as above, but scraps were laid anew since SetPreviewData, so this time
        // the slots do not stay full.
        make.OnNoPreview.Raise();
        Assert.Equal((false, "1 more"), (scraps.IsFull, scraps._CompositePreviewItem.Words.Text));
        ways.DropDownClick(0);
        Assert.Equal(0, PropCardProxy.PlatformParameter.GetGameType("1011"));
        scraps._CompositeItem[0].Hint(reset: true);
        Assert.False(scraps._CompositeItem[0].Light.Active);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Another device may have changed what there is.</summary>
    [Fact]
    public void Whoever_reads_that_a_card_can_not_grow_sees_what_there_is_now()
    {
        using var evening = new Evening().EnterLobby();
        evening.Press("Cards");
        evening.Press("My cards");
        evening.Stage.Run(1);
        var cards = Find<PropCardCardUI>();
        List<string> told = [];
        cards._OnCleanLightClick.Add(card => told.Add($"seen {card.isNew}"));
        cards._OnCardClick.Add(card => told.Add($"chosen {card.isNew}"));
        var gone = Card("gone", "1011", "pack", 0);
        gone.isNew = true;
        cards.SetData([gone]);
        // The card is told as seen while isNew is still set and as chosen once it is cleared.
        Assert.Equal(["seen True", "chosen False"], told);
        Assert.False(cards.Nothing.Owner.Active);
        cards.CardUpgrade();
        evening.Press("OK");
        evening.WaitFor("the list", () => cards.Nothing.Owner.Active);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Takes the first match and fails on the index if there is none, so the view's page has to be
    /// open.
    /// </summary>
    static T Find<T>()
        where T : Component => World.Current.Scenes.FindAll<T>()[0];

    static PropCardCardPackListData Pack(string id, int count) => new(id, id, count, id, "", isNew: false);

    static PropCardCardData Card(string id, string game, string provider, int room) =>
        new()
        {
            groupId = id,
            gameId = game,
            cardProvider = provider,
            gameOption = room,
            count = 1,
            level = 1,
        };
}
