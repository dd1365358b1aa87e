/*
 * Plays the special games of one slot machine and compares what the player sees with what the
 * server has sent. Each test names a wish to the server, so that the next spin brings the round it
 * needs, and rewords replies to look like those of other servers. The reworded replies must be
 * planned before the request that they are meant for. Listeners on the players of the rounds catch
 * values in passing, such as the floor at the start of each spin or the coins between two choices,
 * and these are checked once the round is over.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using SlotModule;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class GoldenVorrishEveningTests
{
    /// <summary>
    /// Lines are paid on the floor that the server means: the player must see that one, through all free games and those that they add.
    /// Afterwards he stands where he had found them, until he loses.
    /// </summary>
    /// <param name="isBrief">As at some servers, only the way is told, and no 0.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_game_is_seen_on_its_own_floor(bool isBrief)
    {
        using var evening = new Evening().Sit("GoldenVorrish");
        // The floors that the server names, in order of its replies, and those that the player
        // sees, one for each spin.
        var (told, floors) = (new List<int>(), new List<int>());
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(reply =>
            {
                foreach (var script in reply["spinData"]!["reel"]!["script"]!.AsArray())
                {
                    var sp = script!["sp"]!.AsObject();
                    // Must be noted before it is removed, as it is the only record of the floor in
                    // the brief form.
                    told.Add((int)sp["floor"]!);
                    if (!isBrief)
                        continue;
                    sp.Remove("floor");
                    // A roll state of 0 is left out as well, so the game must take a missing one
                    // for 0; other values stay.
                    if ((int)sp["roll_state"]! == 0)
                        sp.Remove("roll_state");
                }
            }),
            times: 1000
        );
        evening.Server.Wish = "games on a higher floor";
        evening.Press("SPIN");
        evening.WaitForScene("GoldenVorrish_FreeGame");
        // The last floor told so far is the one on which he found the free games.
        var found = told[^1];
        // Hung only now, so the spin that found the games isn't counted. The floor is read as each
        // later spin begins.
        SlotsMachine.Instance.SlotModuleOnSpin.Add(_ => floors.Add(Seen()));
        evening.WaitFor("the end", () => evening.IsIn("GoldenVorrish_MainGame") && evening.IsReady, 400);
        Assert.True(floors.Count >= 10);
        // Replies from before the listener are in told as well, so only as many as were seen are
        // compared, from the end.
        Assert.Equal(told.TakeLast(floors.Count), floors);
        Assert.InRange(found, 1, 9);
        // Back in the main game, the tower must stand where the free games were found, not where
        // their last one was played.
        Assert.Equal(found, Seen());
        evening.Server.Wish = "nothing";
        evening.Spin();
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        // A lost game takes him back down to floor 0.
        evening.WaitFor("the ground", () => evening.IsReady && Seen() == 0, 20);
        Assert.Empty(evening.Stage.Errors);

        // The tower moves 150 for each floor, down from 675: at 675 he sees floor 0, at 225 floor
        // 3. Rounding forgives small offsets.
        int Seen() => (int)Math.Round((675 - evening.Stage.World.Scenes.FindAll<SlotWindow>()[0].Tower.AnchoredPosition.Y) / 150);
    }

    /// <summary>A swipe opens every bean that it crosses. Once the finger is lifted, wherever that is, a mere pointer opens none.</summary>
    [Fact]
    public void A_swipe_opens_beans_until_the_finger_is_lifted()
    {
        using var evening = new Evening().Sit("GoldenVorrish");
        // Other servers count what beans hold in units of their own.
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply =>
            {
                // Multiplies every bean of the second script by ten, so 20 becomes 200, while the
                // win told beside them stays as it was.
                var sp = reply["spinData"]!["reel"]!["script"]![1]!["sp"]!;
                sp["beans_sequence"] = new JsonArray([
                    .. sp["beans_sequence"]!.AsArray().Select(static bean => (JsonNode)(10 * (long)bean!)),
                ]);
            })
        );
        evening.Server.Wish = "golden beans";
        evening.Press("SPIN");
        var player = evening.Stage.World.Scenes.FindAll<GoldenVorrish_SpecialGamePlayer>()[0];
        var (input, asked) = (evening.Stage.World.Input, 0);
        player._OnGameClickStart.Add(() => asked++);
        // Catches the moment when beans have begun to appear but can't all be opened yet.
        evening.WaitFor("the first bean", () => player._SpecialBeansItems.Count > 0);
        var early = player._SpecialBeansItems[0].Owner.Position;
        Move(new Vector2(early.X, early.Y));
        input.Press(early.X, early.Y);
        evening.Stage.Step();
        input.Release(early.X, early.Y);
        evening.Stage.Run(0.1);
        Assert.Equal(0, asked); // the others are still to come
        evening.WaitFor("beans to open", () =>
            player._SpecialBeansItems is { Count: 9 } beans && beans.TrueForAll(static bean => bean.IsCanOpen)
        );
        // Holds only if the game scales the beans back to the win, since the reply has them ten
        // times too large.
        Assert.Equal(player._SpecialGameInfo.beans_Real_Win, player._SpecialBeansItems.Sum(static bean => bean.Value));
        // Places are copied before the swipe, so that beans moving as they open don't lead the
        // finger astray.
        var row = player
            ._SpecialBeansItems.Take(3)
            .Select(static bean => new Vector2(bean.Owner.Position.X, bean.Owner.Position.Y))
            .ToArray();
        Move(row[0]);
        input.Press(row[0].X, row[0].Y);
        evening.Stage.Step();
        Move(row[1]);
        Move(row[2]);
        // The finger leaves the beans before it is lifted, so the release happens over none of
        // them.
        Move(row[2] + new Vector2(400, 0));
        input.Release(row[2].X + 400, row[2].Y);
        evening.Stage.Run(0.1);
        Assert.Equal(3, player._SpecialBeansItems.Count(static bean => bean.IsOpen));

        // Crosses all nine with nothing pressed. ToArray takes a copy, so a change of the list
        // during the steps can't break the loop.
        foreach (var bean in player._SpecialBeansItems.ToArray())
            Move(new Vector2(bean.Owner.Position.X, bean.Owner.Position.Y));
        Assert.Equal(3, player._SpecialBeansItems.Count(static bean => bean.IsOpen));
        evening.WaitFor("the others to open by themselves", () => evening.IsReady, 40);
        evening.AssertSameAsServer();

        // Each move gets a frame of its own; without the step, only the last of several places
        // would be noticed.
        void Move(Vector2 to)
        {
            input.Move(to.X, to.Y);
            evening.Stage.Step();
        }
    }

    /// <summary>Coins are counted in chips, so that the player sees on his way what he will be paid in the end.</summary>
    [Fact]
    public void The_garden_path_shows_the_chips_that_it_pays()
    {
        using var evening = new Evening().Sit("GoldenVorrish");
        evening.Server.Wish = "bonus games";
        evening.Spin();
        evening.WaitFor("Three garden paths");
        // Other servers tell what a path brings once more with its round.
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply =>
            {
                // Only replies that carry a bonus round are changed. The clone is needed because a
                // JSON node can't have two parents.
                if (reply["spinData"]?["bg_script"] is JsonObject round)
                    round["win"] = round["sp"]!["path_real_win"]![0]!.DeepClone();
            }),
            times: 2
        );
        evening.Press("Three garden paths");
        evening.WaitForScene("GoldenVorrish_BonusGame2");
        evening.WaitFor("the first choice", () =>
            evening.Stage.World.Scenes.FindAll<Zelk.Engine.Button>().Exists(static gate => gate.Usable)
        );
        var player = GoldenVR_BonusGameDPlayer.Instance;
        // The win so far is kept, so that what the path adds can be told apart from what the spin
        // itself had brought.
        var (gathered, paid, before) = ("", 0.0, GameProxy.Instance.FeatureGameWin);
        // Reads the plate at the second stop, before the last choice changes it.
        player._OnSecondStop.Add(() => gathered = Plate());
        player._OnStop.Add(_ => paid = player.GameDataInfo._path_real_win[0]);
        // Chooses a gate by its index instead of pressing it.
        player.ClickIndex = 2;
        evening.WaitFor("the second choice", () => evening.Sees("ONCE MORE: YOUR COINS GO WITH YOU"));
        player.ClickIndex = 0;
        evening.WaitFor("the eggs", () => paid > 0);
        // The first text must be the path's win at the second stop, the next one the sum really
        // paid at the end.
        Assert.Equal($"{player.GameDataInfo._path_win[0]:N0}", gathered);
        Assert.Equal($"{paid:N0}", Plate());
        evening.WaitFor("the machine", () => evening.IsIn("GoldenVorrish_MainGame") && evening.IsReady, 60);
        Assert.Equal(before + paid, GameProxy.Instance.FeatureGameWin); // automatic spins may end with it
        // The record keeps the plain number, without the separators that the plate has.
        Assert.Equal($"{paid}", PlayerProxy.Instance.GameRecordDates[0].Win);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);

        // Several labels may be called Value; the parent's name picks the one on the plate.
        string Plate() =>
            evening
                .Stage.World.Scenes.FindAll<Zelk.Engine.Label>()
                .Find(static label => label.Owner.Parent?.Name == "Plate" && label.Owner.Name == "Value")!
                .Text;
    }
}
