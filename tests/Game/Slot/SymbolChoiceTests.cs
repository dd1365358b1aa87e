/*
 * Checks the choice of a special symbol before free games: five items are offered, but whichever
 * is picked, the server's symbol is the one uncovered. SetSpObj takes the symbol from a reply, and
 * CheckTotalTimes then decides whether the choice is shown or an earlier symbol is brought back,
 * so the two are called in that order. The choice's events are written to _heard, and their order
 * is what the tests compare.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class SymbolChoiceTests : IDisposable
{
    readonly WinStage _stage = new("DDD DDD AKQ KWJ HLP");
    readonly List<string> _heard = [];
    readonly ChoiceManager _choice;

    public SymbolChoiceTests()
    {
        var looks = SlotsMachine.Instance.SymbolAt(0).Identities;
        _stage.Show.Parent!.Add(new PanelOrderManager());
        _choice = SymbolChoice.Build(_stage.Show.Parent!, looks, WinStage.Ranks("DHLPA"));
        _choice._OnShow.To(() => _heard.Add("show"));
        _choice._GotSpecialSymbolRankEvent.To(rank => _heard.Add($"got {rank}"));
        _choice._OnReturn.To(rank => _heard.Add($"back {rank}"));
        _choice._OnEnd.To(() => _heard.Add("end"));
    }

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Both scripts name a symbol, but the first one's is expected; the 1 in the second is there to
    /// be passed over.
    /// </summary>
    static string Spin(string symbol) =>
        """{"reel":{"script":[{"sp":{"obj":"#"}},{"sp":{"obj":"1"}}]}}""".Replace("#", symbol, StringComparison.Ordinal);

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(null)]
    public void Whatever_is_picked_or_left_to_time_shows_the_servers_symbol(int? pick)
    {
        var special = WinStage.Ranks("L")[0];
        _choice.SetSpObj(Spin($"{WinStage.Sheet.NumberOf('L')}"));
        // A reply that says nothing of a symbol must leave the one set before.
        _choice.SetSpObj("{}");
        // As many games left as there are in total means that the feature has just begun, so the
        // choice is shown.
        _choice.CheckTotalTimes(new() { ["fgTotalTimes"] = 10, ["fgRemainder"] = 10 });
        // With no pick, 12.5 seconds are enough for the clock to run out and choose. With one,
        // half a second brings the items up.
        _stage.Stage.Run(pick is null ? 12.5 : 0.5);
        if (pick is { } index)
        {
            Assert.True(_choice._choiceItems[index].Get<Button>()!.Click());
            // A click on another item after the first must change nothing: "got" is heard once.
            _choice._choiceItems[1].Get<Button>()!.Click();
        }

        _stage.Stage.Run(1);
        var looks = SlotsMachine.Instance.SymbolAt(0).Identities;
        // An item is known by its picture. Single throws if a face belongs to no symbol or to more
        // than one.
        var shown = _choice._choiceItems.Select(item => looks.Values.Single(look => look.Sprite == item.Face).Rank).ToArray();
        // The five faces are the five offered symbols, each once, so the special symbol must not
        // turn up a second time among the others.
        Assert.Equal(WinStage.Ranks("DHLPA").Order(), shown.Order());
        if (pick is not null)
            Assert.Equal(special, shown[pick.Value]);
        _stage.Stage.Run(3);
        Assert.Equal(["show", $"got {special}", "end"], _heard);
        Assert.Empty(_stage.Stage.Errors);
    }

    [Fact]
    public void The_choice_and_its_clock_wait_for_an_open_window_to_be_closed()
    {
        var store = Dialog.Build(_stage.Show.Parent!, "store.title", 700, 500);
        store.Open();
        _choice.SetSpObj(Spin($"{WinStage.Sheet.NumberOf('P')}"));
        _choice.CheckTotalTimes(10, 10);
        // Longer than the 12.5 seconds after which an untouched choice ends by itself. After the
        // window closes, another 11 seconds bring "show" but no end, so the clock starts at the
        // showing.
        _stage.Stage.Run(13);
        Assert.False(_choice._choiceItems[0].Owner.ActiveInTree);
        store.Close();
        _stage.Stage.Run(11);
        Assert.True(_choice._choiceItems[0].Owner.ActiveInTree);
        Assert.Equal(["show"], _heard);
    }

    [Fact]
    public void A_feature_that_goes_on_keeps_its_symbol_and_an_unknown_one_stops_nobody()
    {
        _choice.SetSpObj(Spin($"{WinStage.Sheet.NumberOf('P')}"));
        // 7 of 10 games left means a feature under way: the symbol is told by "back" and nothing
        // is shown.
        _choice.CheckTotalTimes(new() { ["fgTotalTimes"] = 10, ["fgRemainder"] = 7 });
        // A symbol that is no number becomes None. The choice is still shown, picked and ended, so
        // the game does not hang on it.
        _choice.SetSpObj(Spin("what"));
        _choice.CheckTotalTimes([]);
        _stage.Stage.Run(0.5);
        _choice._choiceItems[2]._OnStart.To(() => _heard.Add("uncovered"));
        _choice.ChoiceItem(2);
        _stage.Stage.Run(4);
        Assert.Equal([$"back {WinStage.Ranks("P")[0]}", "show", "uncovered", "got None", "end"], _heard);
        // One of the five items shows the picked symbol, so four others are needed, even though
        // None takes none of the five away.
        Assert.Equal(4, _choice.GetRandomSequence(SlotModule_SymbolRank.None).Length);
    }

    [Fact]
    public void An_older_machine_knows_what_an_item_shows_of_a_symbol()
    {
        // When a rank is listed twice the first entry counts, and an unknown rank gives empty
        // texts, not null.
        var shown = new global::ChoiceManagerParameter(
            new(SlotModule_SymbolRank.WildAll, "bloom", "wither"),
            new(SlotModule_SymbolRank.WildAll, "late", "late")
        );
        Assert.Equal("bloom", shown.GetChoice(SlotModule_SymbolRank.WildAll).Choice);
        Assert.Equal(new(default, "", "", null), shown.GetChoice(SlotModule_SymbolRank.ScatterA));
    }
}
