/*
 * Caps the size of the SQLite database so that writes fail, and checks that a player at a fish
 * machine keeps exactly what he had. He buys coins while there is room, then a purchase and
 * leaving the seat must both fail without moving anything. Once the cap is lifted he leaves, and
 * the wallet must hold it all. Calls are answered directly on the house, so the database's
 * exceptions reach the test.
 */
using System.Net.WebSockets;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class FullDiskTests : ServerTest
{
    /// <summary>
    /// SQLite's result code for a database that can't grow.
    /// </summary>
    const int Full = 13;

    /// <summary>Coins of the cannon lie in memory, and the wallet on the disk.</summary>
    [Fact]
    public async Task Nobody_gains_or_loses_at_a_fish_machine_when_the_disk_is_full()
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        var fish = Games.All.OfType<FishGame>().First();
        await game.Post("/api/fishTable/entry", new { }, $"gameId={fish.Id}&tableId=1&seatNumber=2");
        Say("seat_entry", new { });
        Say("exc_fishCoins", new { type = "chip", fishCoins = 50_000 });
        // The sum is taken before the disk is filled, as the measure for all later checks.
        var owned = Owned();
        FillDisk(uid);

        Assert.Equal(
            Full,
            Assert.Throws<SqliteException>(() => Say("exc_fishCoins", new { type = "chip", fishCoins = 900_000 })).SqliteErrorCode
        );
        Assert.Equal((owned, 50_000), (Owned(), Coins()));
        // This shot must get through without an exception although the disk is full.
        Say("fire", new { weaponType = "0" });
        Assert.Throws<SqliteException>(() => Host.House.Do(turn => Seats.Leave(turn, uid)));
        // The failed leave must keep the player in his seat with his coins, or Coins would find no
        // seat to read.
        Assert.Equal((owned, 50_000), (Owned(), Coins()));

        Host.House.Do(static turn => turn.Store.Run($"PRAGMA max_page_count = 1000000"));
        Host.House.Do(turn => Seats.Leave(turn, uid));
        // The seat is gone now, so the wallet alone must equal what wallet and coins held
        // together.
        Host.House.Do(turn => Assert.Equal(owned, turn.WalletOf(uid).Credit));
        Faults.Clear();

        long Coins() => Host.House.Of<FishTables>().At(fish, 0, 1).SeatOf(uid)!.Coins;

        long Owned()
        {
            var chips = 0L;
            Host.House.Do(turn => chips = turn.WalletOf(uid).Credit);
            // Coins are turned into chips by whole division, so a rest smaller than one chip would
            // not show.
            return chips + Coins() / FishSheet.CoinsPerChip;
        }

        void Say(string name, object body)
        {
            var call = new Call(Host.House, name, new Fields(JsonSerializer.SerializeToElement(body)), Fields.None)
            {
                // The socket is never connected; the line only gives the call what a spoken call
                // carries.
                Token = game.Token,
                Line = new Line(Host.House, new ClientWebSocket(), game.Token),
            };
            Host.House.Do(call, () =>
            {
                // The session is entered before the route answers, as the call brings only a
                // token.
                Sessions.Enter(call);
                return Routes.Find("SAY", name)!.Answer(call);
            });
        }
    }

    /// <summary>Until not even the shortest line about this player fits any more.</summary>
    void FillDisk(string uid)
    {
        // SQLite doesn't cut the cap below the present size, so asking for one page stops the file
        // where it is.
        Host.House.Do(static turn => turn.Store.Run($"PRAGMA max_page_count = 1"));
        Assert.Throws<SqliteException>(() =>
        {
            // Pages already there still have room, so small rows go in until one fails; if ten
            // thousand fit, Throws fails the test.
            for (var i = 0; i < 10_000; i++)
                Host.House.Do(turn =>
                    turn.Store.Run(
                        $"INSERT INTO book (uid, at, currency, change, amount, reason) VALUES ({uid}, {turn.Now}, 'Chip', 0, 0, '')"
                    )
                );
        });
    }
}
