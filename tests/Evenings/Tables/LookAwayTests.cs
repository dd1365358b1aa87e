using BetGameModule;
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>The window is minimised in the middle of a round, at all tables and machines without reels.</summary>
public sealed class LookAwayTests
{
    const int Moments = 6;

    /// <summary>What comes and goes beside the game, and figures that do as they like.</summary>
    static readonly string[] Free = ["Header", "Side", "Notices", "Toasts", "Seats", "Master", "Cat "];

    Evening _evening = null!;
    string _go = "";

    bool IsTable => _go.Length == 0;

    double Now => _evening.Stage.World.Clock.Now;

    /// <summary>At six moments of a round, in turn for two seconds, until the next bets are taken, and for more than a round.</summary>
    /// <param name="go">What begins a play at a machine.</param>
    [Theory]
    [InlineData("9002", "Roulette", "17", "")]
    [InlineData("9003", "Vantrossa", "from the front", "")]
    [InlineData("9004", "Baccarat", "pair", "")]
    [InlineData("9005", "Persimol", "throws", "")]
    [InlineData("9006", "NiuNiu", "five pictures", "")]
    [InlineData("9301", "Kantivo", "mine", "OPEN UP")]
    [InlineData("9302", "Ilvasto", "", "CAST!")]
    [InlineData("9305", "DragonTiger", "tie", "DEAL")]
    [InlineData("9306", "DrawPoker", "tiger", "DEAL")]
    [InlineData("9311", "Lamberic", "double train", "GO!")]
    [InlineData("9312", "BexoltHero", "four in a row", "GO!")]
    public void Whoever_looks_away_finds_the_next_round_as_any_other(string gameId, string name, string wish, string go)
    {
        _go = go;
        using (_evening = IsTable ? TableEveningTests.Sit(gameId, name) : MachineEveningTests.Sit(gameId, name))
        {
            var (usual, length) = (new HashSet<string>(), 0.0);
            for (var round = 0; round < 3; round++)
            {
                var start = Begin(wish);
                LiveUntil(IsOver, "the end of a round");
                length = Now - start;
                foreach (var seen in Watch())
                    usual.UnionWith(seen);
            }

            for (var moment = 0; moment < Moments; moment++)
            {
                var start = Begin(wish);
                LiveUntil(() => Now - start >= length * (moment + 0.5) / Moments, "the moment");
                _evening.Stage.World.Notices.Paused.Raise();
                if (IsTable && moment % 3 == 1)
                    LiveUntil(() => SecondsToBet() > 0, "the next bets");
                else
                    Live(moment % 3 == 0 ? 2 : 60);
                _evening.Stage.World.Notices.Resumed.Raise();
                Live(0.5);
                // Whoever comes back in the last second of the bets sees the next round begin, as he should.
                LiveUntil(() => IsOver() && (!IsTable || SecondsToBet() >= 4), "the end of the round");
                var left = Watch().Aggregate((a, b) => [.. a.Intersect(b)]).Except(usual).ToArray();
                Assert.True(left.Length == 0, $"after {(moment + 0.5) / Moments:P0} of a round there is still {string.Join(", ", left)}");
            }

            _evening.AssertSameAsServer();
            Assert.Empty(_evening.Stage.Errors);
        }
    }

    /// <summary>As the server knows it, also while the table is not seen.</summary>
    long SecondsToBet()
    {
        var seconds = 0L;
        _evening.Server.House.Do(turn =>
        {
            var table = TableRounds.Of(turn, TablePlace.Of(Seats.Of(turn, PlayerProxy.Instance.Id)!));
            seconds = table.Status == $"{TableStatus.bet}" ? table.Until - turn.Now : 0;
        });
        return seconds;
    }

    /// <summary>Bets as soon as there is time for it, and waits until no more bets are taken.</summary>
    double Begin(string wish)
    {
        _evening.Server.Wish = wish;
        if (IsTable)
        {
            LiveUntil(() => SecondsToBet() >= 12, "the bets");
            var (place, pressed) = (_evening.Stage.World.Scenes.FindAll<TableSpot>()[0].Owner.Position, 0.0);
            LiveUntil(
                () =>
                {
                    if (Now - pressed > 0.5)
                    {
                        pressed = Now;
                        _evening.Press(place);
                    }

                    return BetGameSelfProxy.Instance.PlayerTotalBet > 0;
                },
                "a bet to be taken",
                9
            );
            LiveUntil(static () => BetGameTableProxy.Instance.Status != TableStatus.bet, "the end of the bets");
            return Now;
        }

        if (BetMachine.IsExist() && BetGameSelfProxy.Instance.PlayerTotalBet <= 0)
            foreach (var spot in _evening.Stage.World.Scenes.FindAll<TableSpot>())
                spot.Item.OnClickIndex();
        _evening.Press(_go);
        LiveUntil(() => !IsOver(), "the play");
        return Now;
    }

    bool IsOver()
    {
        if (IsTable)
            return BetGameTableProxy.Instance.Status == TableStatus.bet;
        foreach (var answer in (string[])["TAKE THE WIN", "DRAW"])
            if (_evening.Sees(answer))
                _evening.Press(answer);
        if (Kantivo_MinesweeperMachine.IsExist() && Kantivo_MinesweeperMachine.Instance is { IsPlay: false, Manager.Map.State: 1 } mines)
            Array.Find(mines.GetCurrentMinesItems(), static item => item.IsClosed)!.Owner.Get<Button>()!.OnClick.Raise();
        return _evening.Sees(_go)
            && !(GameProxy.IsExist() && GameProxy.IsInSloting)
            && !(BetGameTableProxy.IsExist() && BetGameTableProxy.Instance.Status != TableStatus.bet);
    }

    /// <summary>All that is seen, several times in three seconds: things, and the states of what moves.</summary>
    List<HashSet<string>> Watch()
    {
        Live(0.5);
        List<HashSet<string>> all = [];
        for (var time = 0; time < 8; time++)
        {
            Live(0.3);
            all.Add([]);
            foreach (var scene in _evening.Stage.World.Scenes.On)
            foreach (var part in scene.Root.Children)
                See(part, "", all[^1]);
        }

        return all;
    }

    static void See(SceneObject item, string above, HashSet<string> seen)
    {
        if (!item.Active || item.Opacity < 0.02f || Array.Exists(Free, item.Name.StartsWith))
            return;
        // Which horse, card or lamp it is may be another one each time.
        var path = $"{above}/{string.Concat(item.Name.Where(static c => !char.IsDigit(c)))}";
        if (item.Get<Visual>() is { Enabled: true })
            seen.Add(path);
        if (item.Get<StateMachine>() is { Enabled: true } machine)
            seen.Add($"{path} in {machine.State().Name}");
        foreach (var child in item.Children)
            See(child, path, seen);
    }

    void LiveUntil(Func<bool> condition, string what, double seconds = 120)
    {
        for (var end = Now + seconds; !condition(); Live(0.1))
            if (Now > end)
                _evening.FailWaiting(what);
    }

    void Live(double seconds)
    {
        if (IsTable)
            _evening.Live(seconds);
        else
            _evening.Stage.Run(seconds);
    }
}
