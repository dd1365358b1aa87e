/*
 * Checks click games at two levels: a ClickGameControl that decides from the picks so far how the
 * game goes on, and a BonusGameNewProxy that prepares the picks and hands them out round by round
 * with a backend. The rule tests go through StateAfter, which builds a control on a stage, feeds
 * it the picks and returns its verdict. The proxy tests load or create data first and read it back
 * through GetBonusGameData. A stage lives no longer than the call that made it, so cases share
 * nothing but the two result numbers.
 */
using Zelk.Engine;
using static ClickGameControl.ProcessState;

namespace SlotModule.Tests;

public sealed class ClickGameTests
{
    /// <summary>
    /// Results as a pick reports them. They get their meaning from the ItemIdentity entries that
    /// pair them with a ReflectionType, so the 3 and 7 in the arrays of found picks must change
    /// along with them.
    /// </summary>
    const int Prize = 3,
        Exit = 7;

    /// <summary>What follows on so many picks, by the rules of the game.</summary>
    [Theory]
    [InlineData(0, 3, -1, -1, PlayNewRound)]
    [InlineData(2, 3, -1, -1, PlaySameRound)]
    [InlineData(3, 3, -1, -1, PlayNewRound)]
    [InlineData(2, -1, -1, -1, PlayNewRound)]
    [InlineData(4, 3, 5, -1, FinishGame)]
    [InlineData(2, 3, -1, 2, FinishGame)]
    public void A_game_of_picks_goes_on_as_its_rules_say(
        int picks,
        int perRound,
        int most,
        int equal,
        ClickGameControl.ProcessState expected
    ) => Assert.Equal(expected, StateAfter(new(perRound, most, equal), [.. Enumerable.Repeat(Prize, picks)]));

    /// <summary>
    /// One pick of three would leave the round open, just as two of three do above, so the finish
    /// can come from the Exit result alone.
    /// </summary>
    [Fact]
    public void The_way_out_ends_it_before_any_rule() => Assert.True(ClickGameControl.IsFinishState(StateAfter(new(3), [Exit])));

    /// <summary>The last find comes one pick later; what was found before it is found once more.</summary>
    [Theory]
    [InlineData(new[] { 1, 2, 7 }, new[] { 1, 2, 2, 7 })]
    [InlineData(new[] { 7 }, new[] { 3, 7 })]
    public void A_game_may_become_one_pick_longer(int[] found, int[] longer)
    {
        using var stage = new Stage();
        BonusGameNewProxy proxy = null!;
        stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            proxy = scene.Add(
                new BonusGameNewProxy
                {
                    GameId = "1009",
                    _BonusGameType = [BonusGameNewProxy.BonusGameType.ClickSelect, BonusGameNewProxy.BonusGameType.None],
                }
            );
        });
        var picks = found.Select(static result => new Dictionary<string, object?>
        {
            ["result"] = new Dictionary<string, object?> { ["result"] = result, ["win"] = 5 },
        });
        proxy.SetBonusServerDataTmp(new() { ["gameNo"] = 0, ["data"] = picks.ToList<object?>() });
        proxy.SetBonusServerData([], 1);
        // These must be in place before ResetData. Where 7 is all that was found, there is no
        // earlier find to repeat, and the added pick takes the WinPrize result, 3.
        proxy._ClickGameParameter = new(
            new ItemIdentity(Exit, 0, new(ReflectionType.Exit, 0), null!),
            new ItemIdentity(Prize, 0, new(ReflectionType.WinPrize, 1), null!)
        );
        proxy.ResetData();
        var data = proxy.GetBonusGameData<ClickSelectBonusGameData>();
        Assert.Equal(longer, data.data.Select(static pick => pick.result));
        // The added pick counts in times, so 1, 2, 7 gives 4, and the closing pick wins 0 although
        // the reply gave it 5.
        Assert.Equal((longer.Length, 0), (data.times, data.data[^1].win));
    }

    /// <summary>Without a server, a game is a sample; and one that was never told has no picks.</summary>
    [Fact]
    public void A_game_without_a_server_is_there_whole()
    {
        using var stage = new Stage();
        BonusGameNewProxy proxy = null!;
        BonusSlotMachineBackend backend = null!;
        stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            backend = scene.Add(new BonusSlotMachineBackend { RpcRequester = scene.Add(new RpcRequester()) });
            proxy = scene.Add(
                new BonusGameNewProxy
                {
                    GameId = "1009",
                    _BonusGameType = [BonusGameNewProxy.BonusGameType.ClickSelect],
                    _BackendType = BackendType.Clinet,
                }
            );
        });
        proxy.CreateData(BonusGameNewProxy.BonusGameType.ClickSelect);
        List<double> won = [];
        // The callback has to run before GetSpinAPI returns: the loop reads hasNext right after
        // GoNextRound, and nothing runs the stage in between. GoNextRound is also called once
        // after the last round.
        for (var hasNext = true; hasNext; proxy.GoNextRound())
            backend.GetSpinAPI(new(), bonus =>
            {
                won.Add(bonus.BonusChooseData.Win);
                hasNext = bonus.BonusChooseData.Next == 1;
            });
        Assert.Equal([100, 200, 2460, 400, 500], won);
        proxy.SetTmpData();
        Assert.Empty(proxy.GetBonusGameData<ClickSelectBonusGameData>().data);
        var ends = 0;
        proxy._OnFinish.To(_ => ends++);
        // A reply with nothing in it still ends the game, and does so once.
        proxy.Response(new());
        Assert.Equal(1, ends);
        // Nobody here keeps the rounds of a ring.
        proxy._BackendType = BackendType.Server;
        proxy.CreateData(BonusGameNewProxy.BonusGameType.LittleMary);
        Assert.Empty(proxy.GetBonusGameData<LittleMaryBonusGameData>().data);
        // What an engine on this machine plays is not read here.
        proxy._BackendType = BackendType.Dll;
        proxy.SetBonusServerData([], 0);
        proxy.BonusSelect();
        // This is the type CreateData left above, though _BonusGameType names ClickSelect: under
        // Dll, neither SetBonusServerData nor BonusSelect puts other data in its place.
        Assert.IsType<LittleMaryBonusGameData>(proxy.GetBonusGameData<BaseBonusGameData>());
    }

    /// <summary>
    /// The results go in twice, one by one through UpdateData after Init, and as data whose times
    /// and nowGameIndex both equal their number, so the two accounts agree.
    /// </summary>
    static ClickGameControl.ProcessState StateAfter(BonusRules rules, int[] results)
    {
        using var stage = new Stage();
        ClickGameControl control = null!;
        ClickGameParameter things = new(
            new ItemIdentity(Prize, 0, new(ReflectionType.WinPrize, 1), null!),
            new ItemIdentity(Exit, 0, new(ReflectionType.Exit, 0), null!)
        )
        {
            Rule = rules,
        };
        stage.Show(scene => control = scene.Add(new ClickGameControl { ClickGameParameter = things }));
        control.Init();
        foreach (var result in results)
            control.UpdateData(result);
        return control.StateAfter(
            new()
            {
                nowGameIndex = results.Length,
                times = results.Length,
                data = [.. results.Select(static result => new ClickSelectData { result = result })],
            }
        );
    }
}
