/*
 * Plays one evening against a real server whose data lies in a temporary folder: a first player
 * holds seats and moves his hold, then a second one meets what the first has left behind.
 * EnterHall takes each of them from the title to the hall, Room supplies a game scene with just a
 * way out, and SetVip writes the level straight into the database. The steps build on each other,
 * so a change to an early one alters which seat is reserved later.
 */
using Microsoft.Data.Sqlite;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>Players take, hold, exchange and leave seats, on the real server.</summary>
public sealed class HallEveningTests
{
    const string Hall = "MachineHall_Slot", Game = "Dunmora_MainGame";

    /// <summary>
    /// The server and SetVip must use the same folder, or the level would be written to another
    /// database than the one the server reads.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("seats").FullName;

    [Fact]
    public void A_held_seat_waits_for_its_player_and_opens_to_who_knows_the_password()
    {
        var server = Evening.StartServer(_folder);
        using (var alice = EnterHall(server, vip: 1))
        {
            alice.Press("03");
            alice.WaitForScene(Game);
            alice.Press("Leave");
            Look(alice, "leaving");
            Assert.True(alice.Sees("Machine 3"));
            alice.Press("Keep it");
            Look(alice, "password");
            alice.Write("Password", "open");
            alice.Press("Keep it");
            alice.WaitFor("Your seat is kept for 10 minutes.");
            Look(alice, "kept");
            alice.Press("OK");
            alice.WaitForScene(Hall);
            alice.WaitFor("My seat");
            Look(alice, "hall-mine");
            alice.Press("Back to my seat");
            alice.WaitForScene(Game);

            alice.Press("Leave");
            alice.Press("Keep it");
            // Nothing is typed this time: the first press opens the password step and the second
            // answers it as it stands.
            alice.Press("Keep it");
            alice.Press("OK");
            alice.WaitForScene(Hall);
            alice.Press("05");
            alice.WaitForScene(Game);
            alice.Press("Leave");
            alice.Press("Keep it");
            alice.Write("Password", "open");
            alice.Press("Keep it");
            // Machine 3 is still held, so holding machine 5 leads to the question of an exchange.
            // Change moves the hold, which is why machine 5 is the one that bob finds reserved.
            alice.WaitFor("Change");
            Look(alice, "exchange");
            Assert.True(alice.Sees("Garden Hall · Machine 3"));
            alice.Press("Change");
            alice.Press("OK");
            alice.WaitForScene(Hall);
            alice.WaitFor("My seat");
            Assert.Empty(alice.Stage.Errors);
            alice.Stage.Dispose();

            using var bob = EnterHall(server, vip: 0);
            bob.Press("05");
            Look(bob, "reserved");
            bob.Write("Password", "shut");
            bob.Press("Enter");
            // One wrong word costs one of three tries, and the right one must still open the seat
            // afterwards.
            bob.WaitFor("2 of 3 tries are left.");
            Look(bob, "wrong");
            bob.Press("OK");
            bob.Write("Password", "open");
            bob.Press("Enter");
            bob.WaitForScene(Game);
            bob.Press("Leave");
            Look(bob, "needs-vip");
            bob.Press("Just leave");
            bob.WaitForScene(Hall);
            bob.Press("10");
            bob.WaitForScene(Game);
            bob.Press("Leave");
            Look(bob, "cannot-hold");
            Assert.True(bob.Sees("Machine 10 cannot be kept."));
            Assert.Empty(bob.Stage.Errors);
        }
    }

    Evening EnterHall(PlayServerHost server, int vip)
    {
        var evening = new Evening(server: server);
        // Room is added only where the world knows no scene of this name yet.
        if (!evening.Stage.World.Scenes.Knows(Game)) evening.Stage.World.Scenes.Add(Game, Room);
        evening.Press("Play now");
        evening.Press("I agree");
        evening.WaitForScene("Lobby");
        // SetVip changes rows and adds none, so it has to wait until the player has one, and it
        // comes before the hall is entered.
        SetVip(vip);
        evening.Press("Dunmora");
        evening.WaitForScene(Hall);
        evening.WaitFor("01 / 04");
        return evening;
    }

    /// <summary>As much of a game as it takes to leave it.</summary>
    static void Room(SceneObject scene)
    {
        scene.Backdrop(Palette.Wine);
        var exit = SeatExit.Build(scene, Managers.Build(scene));
        scene.Button("Leave", Tone.Red, 500, 300, 160).OnClick.To(exit, static e => e.ExitMachineToMachineHall());
    }

    /// <summary>No call makes a player a VIP yet.</summary>
    void SetVip(int level)
    {
        // Without pooling, disposing the connection really closes the file instead of keeping it
        // open for reuse.
        using var file = new SqliteConnection($"Data Source={Path.Combine(_folder, "playserver.db")};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        // There is no WHERE, so the level goes to all players in the table: the 0 for bob also
        // replaces the 1 that alice had.
        command.CommandText = $"UPDATE player SET vip = {level}";
        command.ExecuteNonQuery();
    }

    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture($"out/seat-{name}.png");
    }
}
