/*
 * Puts each table of TableSheets.All through two checks. The first needs neither clients nor
 * clock: it lets the rules draw thousands of rounds in one turn and compares what each place gives
 * back with what was bet on it. The second seats two clients, steps the clock through the states
 * of a round and compares their purses with the wins the server tells. Both take places, chips and
 * states from the table's sheet and rules, so nothing here is written for a particular game.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

/// <summary>Every table, played by its own rules: a new one as soon as it has its sheet.</summary>
public sealed class EveryTableTests : ServerTest
{
    public static readonly TheoryData<string> Tables = [.. TableSheets.All.Select(static sheet => sheet.Id)];

    /// <summary>Each place has a player who bets there and nowhere else.</summary>
    [Theory, MemberData(nameof(Tables))]
    public void In_the_long_run_the_house_keeps_a_little_of_whatever_is_bet(string gameId)
    {
        const int rounds = 6000,
            stake = 100;
        // The house may keep up to a fifth. A result may miss the limits by four standard errors
        // before it fails.
        const double least = 0.8,
            luck = 4;
        var place = new TablePlace(gameId, 0, 1);
        var (rules, places) = (place.Rules, Enumerable.Range(0, place.Sheet.Spots.Length).ToArray());
        // One row for each player, with the stake on his own place and 0 elsewhere. With three
        // places: [100, 0, 0], [0, 100, 0], [0, 0, 100].
        long[][] stakes = [.. places.Select(own => places.Select(other => other == own ? stake : 0L).ToArray())];
        // The number of the place serves as the uid of the player who bets there, and WinOf is
        // asked with the same key below.
        var table = new Table { Stakes = places.ToDictionary(static own => $"{own}", own => stakes[own]) };
        // One entry more than there are places; the last is for the average of them all.
        var (sums, squares) = (new double[places.Length + 1], new double[places.Length + 1]);
        Host.House.Do(turn =>
        {
            for (var round = 0; round < rounds; round++)
            {
                var drawn = rules.Draw(turn, place, table);
                rules.Keep(turn, place, drawn);
                // A copy with the result in it. The table itself stays without one for the next
                // draw.
                var shown = table with { Result = drawn };
                double[] shares = [.. places.Select(own => rules.WinOf(shown, $"{own}", stakes[own]) / (double)stake)];
                // All together, too: the more even their luck is, the less can hide behind it.
                foreach (var (own, share) in shares.Append(shares.Average()).Index())
                    (sums[own], squares[own]) = (sums[own] + share, squares[own] + share * share);
            }
        });
        foreach (var (sum, square) in sums.Zip(squares))
        {
            // For example, a share of 0.95 with a mean square of 1.9 has a variance of 0.9975. The
            // standard error is then about 0.013 and chance about 0.052, so 0.748 to 1.052 is
            // allowed. Max keeps a rounding error below zero from turning the root into NaN when
            // all rounds pay alike.
            var share = sum / rounds;
            // What luck alone may still have done after so many rounds.
            var chance = luck * Math.Sqrt(Math.Max(0, square / rounds - share * share) / rounds);
            Assert.InRange(share, least - chance, 1 + chance);
        }
    }

    /// <summary>One has bet on all places, the other on the last.</summary>
    [Theory, MemberData(nameof(Tables))]
    public async Task What_players_are_told_they_have_won_is_what_their_purses_gain(string gameId)
    {
        const int rounds = 6,
            longestStep = 200;
        var place = new TablePlace(gameId, 0, 1);
        var (sheet, places) = (place.Sheet, Enumerable.Range(0, place.Sheet.Spots.Length).ToArray());
        using var alice = new GameClient(Host);
        using var bob = new GameClient(Host, "machine-2");
        (GameClient Client, string Uid, int[] Places)[] players = [(alice, await Sit(alice), places), (bob, await Sit(bob), places[^1..])];
        for (var round = 0; round < rounds; round++)
        {
            PassTo(Table.Bet);
            var before = new long[players.Length];
            foreach (var (i, (client, uid, own)) in players.Index())
            {
                // With it comes what the last round has brought besides, such as a new level.
                var spinId = (await Look(client)).Text("spinId");
                Host.House.Do(turn => before[i] = turn.WalletOf(uid).Credit);
                // The smallest index of Chips on each of the player's own places: Alice bets on
                // all of them, Bob on one.
                var bet = new
                {
                    locArray = own,
                    betArray = own.Select(_ => sheet.Chips[0]),
                    spinId,
                };
                Assert.Equal("200", (await client.Post("/api/game/bet/bet", bet, "type=table")).Code());
            }

            PassTo(sheet.DrawsIn);
            // Read between drawing and paying. Alice's view is enough for both, since the wins are
            // listed by chair number.
            var wins = (await Look(alice)).GetProperty("gameResult").GetProperty("playerTotalWin");
            PassTo(sheet.PaysIn);
            Host.House.Do(turn =>
            {
                var (people, paid) = (Sitter.Around(turn, place), TableRounds.Of(turn, place).Paid);
                foreach (var (i, (_, uid, own)) in players.Index())
                {
                    var chair = people.Find(person => person.Uid == uid)!.Chair;
                    // A line of its own tells it only now.
                    var told = sheet.Line == GameLine.Socket ? paid[uid].TotalWin : wins[sheet.NumberOf(chair)].GetInt64();
                    // With three places, a chip of 100 and 500 told as won, the purse must stand
                    // at before - 300 + 500. A jackpot is not in the told sum and is added from
                    // what was paid.
                    Assert.Equal(before[i] - own.Length * sheet.Chips[0] + told + paid[uid].JpWin, turn.WalletOf(uid).Credit);
                }

                // Every change of a wallet has to be in the book, so the two totals agree over all
                // players and currencies.
                Assert.Equal(
                    turn.Store.One<long>($"SELECT SUM(change) FROM book"),
                    turn.Store.One<long>($"SELECT SUM(amount) FROM wallet")
                );
            });
        }

        async Task<string> Sit(GameClient client)
        {
            var uid = await client.Play();
            var seat = new
            {
                gameId,
                room = place.Room,
                tableNumber = place.Number,
            };
            await client.Post("/api/table/entry", seat);
            await client.Post("/api/game/bet/entry", seat, "type=table");
            return uid;
        }

        Task<JsonElement> Look(GameClient client) =>
            client.Post("/api/game/bet/getTableInfo", new { playerStatus = "normal" }, "type=table");

        // Moves on by at least one second, as now starts out empty, and stops in the first second
        // that shows the wanted state. If that never comes, the assertion ends the loop after
        // longestStep.
        void PassTo(string status)
        {
            var now = "";
            for (var seconds = 0; now != status; seconds++)
            {
                Assert.InRange(seconds, 0, longestStep);
                Host.Clock.Advance(TimeSpan.FromSeconds(1));
                Host.House.Do(turn => now = TableRounds.Of(turn, place).Status);
            }
        }
    }
}
