/*
 * Storms a fish machine at random and checks that the game shows what the server holds. For every
 * seed a Storm builds its own evening and server, enters the machine and lives through two series
 * of fifty moments. After each series Rest lets shots, weapons and wins run out before Compare,
 * since figures can be compared only when nothing is under way. Until drives the game towards a
 * condition, and AtSeat reaches into the server's table to read it or to bring about rare events.
 * The diary collects what happened and goes into the messages of failing checks.
 */
using System.Numerics;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>
/// Somebody who presses anything at a fish machine, wins all weapons there, and has a bad line. Once it is quiet, game and server
/// agree, and he can leave with all his coins. One storm finds what is broken altogether; the rare things take many: STORMS=200 goes on for
/// half an hour.
/// </summary>
public sealed class FishStormTests
{
    /// <summary>
    /// Unset or unreadable gives one storm; STORMS=3 plays seeds 1, 2 and 3.
    /// </summary>
    static readonly int Storms = int.TryParse(Environment.GetEnvironmentVariable("STORMS"), out var storms) ? storms : 1;

    /// <summary>
    /// Weapons without a share are left out. Act draws evenly from the rest, however small a share
    /// is.
    /// </summary>
    static readonly FishWeapon[] Weapons = [.. FishWeapons.All.Where(static weapon => weapon.Share > 0)];

    [Fact]
    public void After_any_storm_game_and_server_agree_and_the_way_out_is_open()
    {
        for (var seed = 1; seed <= Storms; seed++)
        {
            var storm = new Storm(seed);
            try
            {
                storm.Play();
            }
            finally
            {
                // Read only now, because Play may have put another evening in the place of the
                // first. The finally clears it away after a failed check, too.
                storm.Evening.Dispose();
            }
        }
    }

    /// <summary>
    /// The one seed feeds the choices made here and is handed to the server as well.
    /// </summary>
    sealed class Storm(int seed)
    {
        readonly Random _chance = new(seed);
        /// <summary>
        /// Its first line names the seed to play again. Shots, weapons handed out and hunts are not
        /// noted.
        /// </summary>
        readonly List<string> _diary = [$"storm {seed}"];

        /// <summary>
        /// Act replaces it when the game ends without a word, so read it anew each time instead of
        /// keeping a reference.
        /// </summary>
        public Evening Evening { get; private set; } =
            new(server: Evening.StartServer(Directory.CreateTempSubdirectory("storm").FullName, guests: 3, seed));

        static FishMachineProxy Machine => FishMachineProxy.Instance;

        Scenes Scenes => Evening.Stage.World.Scenes;

        /// <summary>
        /// Looks at what lies under the middle of the picture and climbs to its parents. Another
        /// scene, a window over the sea and nothing at all under the pointer count as covered.
        /// </summary>
        bool IsCovered =>
            !Evening.IsIn("CoralBay_MainGame") || !IsWithin(Evening.Stage.World.Pointer.At(new Vector2(640, 360)), Scenes.Find("Sea"));

        public void Play()
        {
            Evening.EnterLobby();
            CallerProxy.Instance.Analysis("/machine/2001");
            Evening.Press("Play now");
            Evening.WaitForScene("CoralBay_MainGame");
            Evening.Stage.Utc = Evening.Server.Clock.Now;
            // The second series goes on from whatever the first has left behind, at the same seat.
            for (var series = 0; series < 2; series++)
            {
                for (var moment = 0; moment < 50; moment++)
                {
                    if (IsCovered)
                        Answer();
                    else
                        Act();
                    // One moment in three lasts a second, the others a tenth: 0.4 seconds on
                    // average, so about 20 for a series, besides the time that the acts take
                    // themselves.
                    Evening.Live(_chance.Next(3) == 0 ? 1 : 0.1);
                }

                Rest();
                Compare();
            }

            Until("the hall", () => Evening.IsIn("MachineHall_Fish"), () => Press(Evening.Sees("Just leave") ? "Just leave" : "Door 🚪"));
            Evening.AssertSameAsServer();
        }

        void Act()
        {
            // Of 24 draws, ten shoot, four press a control, three owe the seat a weapon and three
            // start a hunt. The last four have one draw each, and 23 needs a second draw of one in
            // three, so the game ends in 1 of 72 acts.
            switch (_chance.Next(24))
            {
                case < 10:
                    Shoot();
                    break;
                case < 14:
                    Press(new[] { "fish.auto", "fish.power", "+", "−", "Gathered", "Chest", "Door 🐚" }[_chance.Next(7)]);
                    break;
                case < 17:
                    AtSeat((_, table, seat) => seat.Purse.Owed.Add(new(Weapons[_chance.Next(Weapons.Length)].Spec, table.BetOf(seat))));
                    break;
                case < 20:
                    AtSeat(
                        static (turn, table, _) =>
                        {
                            // The hunt is set to end 600 past the shots' present time. Fish with
                            // order 1, 4, 7 and so on are doomed, and the others are expressly
                            // not.
                            table.HuntUntil = FishShots.Now(turn) + 600;
                            foreach (var fish in table.Fish.Values)
                                fish.IsDoomed = fish.Order % 3 == 1;
                        }
                    );
                    break;
                case 20:
                    Note("the line is cut");
                    Evening.Server.Faults.CutSockets();
                    break;
                case 21:
                    Note("the seat is asked for again");
                    Scenes.FindAll<FishGameEntryProxy>().Single().StartConnect();
                    break;
                case 22:
                    Note("the window stands still");
                    // From 1 to 19 seconds. The server's clock goes first, then the stage takes
                    // the same time in a single step, with no frames between.
                    var still = _chance.Next(1, 20);
                    Evening.Server.Clock.Advance(TimeSpan.FromSeconds(still));
                    Evening.Stage.Step(still);
                    break;
                case 23 when _chance.Next(3) == 0:
                    Note("the game ends without a word");
                    Evening = Evening.ComeBackAfterPowerCut();
                    break;
            }
        }

        void Shoot()
        {
            var (x, y) = (_chance.Next(300, 980), _chance.Next(190, 530));
            Evening.Stage.World.Input.Press(x, y);
            Evening.Live(_chance.Next(4) == 0 ? 1 : 0.05);
            Evening.Stage.World.Input.Release(x, y);
        }

        /// <summary>Whatever lies over the sea goes.</summary>
        void Answer()
        {
            // The first of these words in sight is pressed, in this order; cards are drawn only
            // where none is seen. With neither, nothing happens and the next moment tries again.
            if (Array.Find(["TAP!", "OK", "Load the cannon"], Evening.Sees) is { } word)
                Press(word);
            else if (Scenes.FindAll<ButtonSelectItem>() is { Count: > 0 } cards)
                Evening.Press(cards[_chance.Next(cards.Count)].Owner.Position);
        }

        /// <summary>Uses up what he holds; a weapon may bring the next one.</summary>
        void Rest()
        {
            Note("rest");
            var quiet = 0;
            Until(
                "the end of all shots, weapons and wins",
                () =>
                {
                    // Stays 1 if AtSeat finds no seat and never calls back, so a missing seat
                    // isn't taken for an empty one.
                    var left = 1;
                    AtSeat((_, _, seat) => left = seat.Bullets.Count + seat.Purse.Weapons.Count);
                    var isQuiet =
                        left == 0
                        && !IsCovered
                        && Machine.OwnerPlayInfo is { bulletCount: 0, keepScore: 0 }
                        && !Machine.IsPlayerHaveSpecIcon();
                    // Thirteen quiet checks in a row are needed, half a second apart, so six
                    // seconds of calm. A single unquiet one starts the count again.
                    quiet = isQuiet ? quiet + 1 : 0;
                    return quiet > 12;
                },
                () =>
                {
                    // Windows go first, as they cover the sea. Automatic fire must be off before
                    // he can run dry, and only special weapons are still shot by hand.
                    if (IsCovered)
                        Answer();
                    else if (Scenes.Find("fish.auto")!.Get<Toggle>()!.IsOn)
                        Press("fish.auto");
                    else if (Machine.IsPlayerHaveSpecIcon())
                        Shoot();
                }
            );
        }

        void Compare() =>
            AtSeat(
                (_, table, seat) =>
                {
                    var (own, panel) = (Machine.OwnerPlayInfo!, Scenes.FindAll<PlayersGroupControl>().Single().OwnSeat);
                    var chest = Scenes.FindAll<Button>().Single(static button => button.Owner.Name == "Chest").Owner;
                    // The diary stands on both sides, so it never makes the difference but is
                    // printed with it. Pearls are capped at what a treasure takes, as the chest
                    // shows no more.
                    Assert.Equal(
                        (
                            string.Join('\n', _diary),
                            $"{seat.Coins:N0}",
                            $"{table.BetOf(seat):N0}",
                            seat.Purse.Weight > 1,
                            $"{Math.Min(seat.Purse.Pearls, FishSheet.PearlsForTreasure)}/{FishSheet.PearlsForTreasure}"
                        ),
                        (
                            string.Join('\n', _diary),
                            panel.RewardRoot!.FindObject("Score")!.Get<Label>()!.Text,
                            panel.Owner.FindObject("Bet")!.FindObject("Amount")!.Get<Label>()!.Text,
                            Scenes.Find("fish.power")!.Get<Toggle>()!.IsOn,
                            chest.FindAll<Label>()[0].Text
                        )
                    );
                    Assert.Equal(seat.Coins, own.currentScore);
                }
            );

        void Until(string what, Func<bool> condition, Action act)
        {
            for (var tries = 0; !condition(); tries++)
            {
                // Five hundred acts are allowed, each followed by half a second: at least 250
                // seconds of play before it gives up.
                Assert.True(tries < 500, $"waited in vain for {what}\n{string.Join('\n', _diary)}");
                act();
                Evening.Live(0.5);
            }
        }

        /// <summary>By its words, or by its name where it has none.</summary>
        void Press(string what)
        {
            // What is neither seen nor found by name is passed over without a failure or a note,
            // since the storm also presses things that aren't there just then.
            if ((Evening.PlaceOf(what) ?? Scenes.Find(what)?.Position) is not { } place)
                return;
            Note(what);
            Evening.Press(place);
        }

        void Note(string what) => _diary.Add(what);

        /// <summary>
        /// Runs act inside the server's house at the first awake table where the player sits.
        /// Without such a table act isn't called, and the caller isn't told.
        /// </summary>
        void AtSeat(Action<Turn, FishTable, FishSeat> act) =>
            Evening.Server.House.Do(turn =>
            {
                if (
                    turn.House.Of<FishTables>().Awake.FirstOrDefault(static table => table.SeatOf(PlayerProxy.Instance.Id) is not null) is
                    { } table
                )
                    act(turn, table, table.SeatOf(PlayerProxy.Instance.Id)!);
            });

        /// <summary>
        /// The place itself counts as within. A missing item, or a climb that ends without meeting
        /// the place, gives false.
        /// </summary>
        static bool IsWithin(SceneObject? item, SceneObject? place)
        {
            while (item is not null && item != place)
                item = item.Parent;
            return item is not null;
        }
    }
}
