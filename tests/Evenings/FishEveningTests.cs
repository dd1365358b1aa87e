/*
 * Plays the fish game from lobby to cannon against a server that runs in the same process, and
 * compares coins, purses, weapons and scenes on both sides. The usual path is Sit, which starts
 * server and game and takes a seat, then Load, which fills the cannon, then input or a change made
 * at the server through AtSeat, and a PaceUntil that steps frames until the game shows the result.
 * The game's side is read through singletons such as Machine and PlayerProxy.Instance, which stand
 * for whichever game is running, also after ComeBackAfterPowerCut. AtSeat and all that rests on it
 * need a player who already has a seat.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Zelk.App;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class FishEveningTests
{
    /// <summary>
    /// Read once for the whole class. When the variable is not set this is null and Save does
    /// nothing, so no assertion may lean on a picture.
    /// </summary>
    static readonly string? Pictures = Environment.GetEnvironmentVariable("PICTURES");

    /// <summary>
    /// GoIn sets the game's limit to this number, and the test of the lost line dates an answer by
    /// it plus one. Both uses have to keep the same value, or the late answer would no longer be
    /// late.
    /// </summary>
    const double SlowLine = 60;

    /// <summary>
    /// Looked up anew at each use, because a return to the seat puts another instance in place;
    /// Return waits for just that. A reference kept in a local is the old machine from then on.
    /// </summary>
    static FishMachineProxy Machine => FishMachineProxy.Instance;

    /// <summary>The sea lives by the server's clock, so the game has to go at its pace.</summary>
    static void PaceUntil(Evening evening, string what, Func<bool> condition, Action<int>? each = null)
    {
        // Real time serves twice here: it ends a wait that takes too long, and it holds the frames
        // back to sixty a second.
        var watch = Stopwatch.StartNew();
        for (var frame = 0; !condition(); frame++)
        {
            // The limit is 120 real seconds, however few frames a slow computer got through in
            // them. It is looked at only after the condition has failed, so a wait that is already
            // fulfilled returns without a single step.
            if (watch.Elapsed.TotalSeconds > 120)
                evening.FailWaiting(what);
            // Runs before the step, so that input given for a frame is there when this same frame
            // is played. The first frame has the number 0.
            each?.Invoke(frame);
            evening.Stage.Utc = evening.Server.Clock.Now;
            evening.Stage.Step();
            // Frame n is due to end (n + 1) / 60 seconds after the start: with frame 59 done after
            // 0.9 seconds, the loop sleeps 0.1. A loop that is late gets a negative rest and goes
            // on without sleep until it has caught up. Since the start is the measure and not the
            // last frame, inexact sleeps do not add up.
            var rest = (frame + 1) / 60.0 - watch.Elapsed.TotalSeconds;
            if (rest > 0)
                Thread.Sleep(TimeSpan.FromSeconds(rest));
        }
    }

    static Evening Sit(string wish = "", int guests = 0)
    {
        // A new directory for each evening keeps seats and purses of one test out of the next.
        // Tests that must change the server before the player sits down build their evening
        // themselves and call GoIn, or take the way through the hall step by step.
        var evening = new Evening(
            server: Evening.StartServer(Directory.CreateTempSubdirectory("fish").FullName, guests, seed: 5)
        ).EnterLobby();
        // Has to be set before GoIn, so that it holds from the first moment at the seat.
        evening.Server.Wish = wish;
        GoIn(evening);
        return evening;
    }

    /// <summary>
    /// Takes the way of a link: the hall of the fish machines first, then "Play now", which leaves
    /// the choice of the seat to the game. Callers must be in the lobby, and stand at an empty
    /// cannon afterwards.
    /// </summary>
    static void GoIn(Evening evening)
    {
        CallerProxy.Instance.Analysis("/machine/2001");
        evening.WaitForScene("MachineHall_Fish");
        Save(evening, "hall");
        evening.Press("Play now");
        evening.WaitForScene("CoralBay_MainGame");
        // Nothing in this method goes through PaceUntil, which sets the clock for each frame, so
        // the stage gets the server's time by hand here.
        evening.Stage.Utc = evening.Server.Clock.Now;
        // However busy this machine is, its lines are fast enough.
        SocketIOManager.Instance._limitDelayReceiveMsTime = SlowLine;
    }

    /// <summary>
    /// Accepts the amount that the exchange proposes. For a player with 1,000,000 chips these are
    /// 600,000 coins, a number on which many sums further down are built.
    /// </summary>
    static void Load(Evening evening)
    {
        PaceUntil(evening, "the exchange", () => evening.Sees("Load the cannon"));
        evening.Press("Load the cannon");
        // OwnerPlayInfo may still be null here. A comparison of null with 0 is false, so the wait
        // simply goes on.
        PaceUntil(evening, "a loaded cannon", static () => Machine.OwnerPlayInfo?.currentScore > 0);
    }

    [Theory]
    [InlineData("es-ES")]
    [InlineData("fr-FR")]
    public void A_cannon_is_loaded_with_what_is_written_wherever_its_player_lives(string country)
    {
        var home = CultureInfo.CurrentCulture;
        // Set before the game starts, so that the amount is both written and read in the player's
        // own manner. Spain groups thousands by a point, and a text like 600.000 read by English
        // rules would be 600.
        CultureInfo.CurrentCulture = PlayersCulture.From(new(country));
        try
        {
            using var evening = Sit();
            Load(evening);
            Assert.Equal(600_000, Machine.OwnerPlayInfo!.currentScore);
        }
        finally
        {
            // The culture belongs to the thread, which may go on to run other tests, so it is put
            // back even when an assertion fails.
            CultureInfo.CurrentCulture = home;
        }
    }

    /// <summary>
    /// Holds the button down until the coins change and then lets go. A change in either direction
    /// ends the wait, so who needs the price of the shot has to compare the scores himself.
    /// </summary>
    static void ShootOnce(Evening evening, float x, float y)
    {
        var before = Machine.OwnerPlayInfo!.currentScore;
        evening.Stage.World.Input.Press(x, y);
        PaceUntil(evening, "a shot", () => Machine.OwnerPlayInfo!.currentScore != before);
        evening.Stage.World.Input.Release(x, y);
    }

    /// <summary>Nobody may go before his last shot has landed, nor with a weapon that he won.</summary>
    static void ShootAll(Evening evening)
    {
        var input = evening.Stage.World.Input;
        // Three things have to be over: bullets in flight, weapons in the server's purse, and the
        // sign of a weapon in the game. Ordinary shots are merely waited for; nothing is pressed
        // unless the server still holds a weapon.
        PaceUntil(
            evening,
            "the last shot",
            // The server takes a weapon away before the game has heard of it.
            () => Machine.BulletCount + Weapons(evening) == 0 && !Machine.IsPlayerHaveSpecIcon(),
            frame =>
            {
                // One short press a second, each 60 pixels further: frames 0, 60, 120 and 180
                // press at x = 500, 560, 620 and 680, and frame 240 begins again at 500.
                if (frame % 60 == 0 && Weapons(evening) > 0)
                    input.Press(500 + frame % 240, 300);
                // Six frames after the press, a tenth of a second. It does not ask whether there
                // was a press, since the weapon may be gone from the purse by now.
                if (frame % 60 == 6)
                    input.Release(500 + frame % 240, 300);
            }
        );
        // The wait can end between a press and its release. Without this the button would stay
        // down and the cannon would go on shooting in the steps that follow.
        input.Release(500, 300);
    }

    /// <summary>
    /// Counts what the server holds, which can differ from what the game shows. The number leaves
    /// the turn in a captured local.
    /// </summary>
    static int Weapons(Evening evening)
    {
        var held = 0;
        AtSeat(evening, (_, _, seat) => held = seat.Purse.Weapons.Count);
        return held;
    }

    /// <summary>
    /// Runs act in a turn of the server with the player's own table and seat. What it changes there
    /// the game has not been told, so many tests call StartConnect next to have it fetched.
    /// </summary>
    static void AtSeat(Evening evening, Action<Turn, FishTable, FishSeat> act) =>
        evening.Server.House.Do(turn =>
        {
            // First throws when no awake table seats the player, so this can't be called before he
            // sits down or after he has left.
            var table = turn.House.Of<FishTables>().Awake.First(static table => table.SeatOf(PlayerProxy.Instance.Id) is not null);
            act(turn, table, table.SeatOf(PlayerProxy.Instance.Id)!);
        });

    static void Save(Evening evening, string name)
    {
        if (Pictures is not null)
            evening.Stage.SavePicture($"{Pictures}/{name}.png");
    }

    [Fact]
    public void The_sign_at_a_strong_cannon_names_what_a_shot_costs_also_when_it_follows_fish()
    {
        using var evening = Sit();
        Load(evening);
        evening.Press("×2");
        // The bet changes some frames after the press, so the sign may not be read before the new
        // value has arrived.
        PaceUntil(evening, "the strong cannon", static () => Machine.OwnerPlayInfo!.betData.powerCannonBet == 2);
        var players = evening.Stage.World.Scenes.FindAll<PlayersGroupControl>().Single();
        // Changes to the cannon that follows fish before its sign is read, because it is this one
        // whose sign is in question.
        players.LockTargetCannonOn(Machine.OwnerFortIndex);
        var sign = players.OwnSeat.Owner.FindObject("Bet")!.FindObject("Amount")!.Get<Label>()!.Text;
        var before = Machine.OwnerPlayInfo!.currentScore;
        ShootOnce(evening, 640, 300);
        // The sign is compared as text, so the grouping of thousands counts too. A shot that takes
        // 2,000 coins has to read 2,000 there, not 2000.
        Assert.Equal(sign, $"{before - Machine.OwnerPlayInfo!.currentScore:N0}");
    }

    [Fact]
    public void Who_plays_by_the_keys_goes_to_the_sea_and_shoots_by_enter()
    {
        using var evening = Sit();
        Load(evening);
        var (input, before) = (evening.Stage.World.Input, Machine.OwnerPlayInfo!.currentScore);
        // Tab moves the choice to the sea and needs a step of its own before Enter; otherwise both
        // keys would arrive in the same frame.
        input.KeyDown(Key.Tab);
        evening.Stage.Step();
        input.KeyDown(Key.Enter);
        // Asks for fewer coins and not just for other ones, so that a win can't pass for a shot.
        PaceUntil(evening, "a shot", () => Machine.OwnerPlayInfo!.currentScore < before);
    }

    [Fact]
    public void Who_never_heard_that_he_got_a_cannon_gets_it_when_he_asks_again()
    {
        using var evening = new Evening(server: Evening.StartServer(Directory.CreateTempSubdirectory("fish").FullName)).EnterLobby();
        CallerProxy.Instance.Analysis("/machine/2001");
        evening.WaitForScene("MachineHall_Fish");
        var hall = evening.Stage.World.Scenes.FindAll<FishMachineList>().Single();
        var table = hall.nowTableList[0].tableId;
        // Planned before "Sit down" is pressed, so that it is the answer to this very request that
        // can't be read. The server has given the seat all the same.
        evening.Server.Faults.Plan("/api/fishTable/entry", Fault.Garble);
        hall.OpenMachineInfoUI(table, 2);
        evening.Press("Sit down");
        evening.WaitFor("The connection was lost.");
        evening.Press("OK");
        // The hall's list shows the player's own id at the cannon although his game took the
        // request for lost. Only then does the second "Sit down" test what a repeated request
        // does.
        evening.WaitFor("his own name at the cannon", () => hall.GetFishSeatListData(table, 2)!.playerInfo.uid == PlayerProxy.Instance.Id);
        evening.Press("Sit down");
        evening.WaitForScene("CoralBay_MainGame");
        Assert.Equal(2, PlayerProxy.Instance._PlayerMachineInfo.SeatNumber);
    }

    [Fact]
    public void A_kept_cannon_at_the_same_machine_is_only_a_step_away()
    {
        using var evening = Sit();
        Load(evening);
        var (uid, seat) = (PlayerProxy.Instance.Id, PlayerProxy.Instance._PlayerMachineInfo);
        // The tuple is filled from left to right: the old number is read first, then the next
        // cannon is reserved for the player himself.
        var (old, next) = (seat.SeatNumber, KeepNext(evening, uid));
        var entry = evening.Stage.World.Scenes.FindAll<FishGameEntryProxy>().Single();
        entry.OnFishChangeSeatByHold(next, uid);
        // Both cannons lie in a scene of the same name, so the scene alone would be no proof of a
        // change. The seat number has to be the new one as well.
        PaceUntil(evening, "the other cannon", () =>
            PlayerProxy.Instance._PlayerMachineInfo.SeatNumber == next && evening.IsIn("CoralBay_MainGame")
        );
        // Seat numbers count from 1 and cannons from 0: seat 2 is cannon 1. No coins come along to
        // the new place.
        PaceUntil(evening, "an empty cannon there", () => Machine.OwnerFortIndex == next - 1 && Machine.OwnerPlayInfo?.currentScore == 0);
        // What was not shot is in the purse again.
        evening.AssertSameAsServer();
        // The 600,000 loaded coins have joined the remaining chips again, which makes the full
        // amount from the start.
        Assert.Equal(1_000_000, PlayerProxy.Instance.PlayerScoreCredit);
        Assert.NotEqual(old, next);
    }

    [Fact]
    public void A_link_leads_away_from_a_loaded_cannon_as_its_door_does()
    {
        using var evening = Sit();
        Load(evening);
        CallerProxy.Instance.Analysis("/machine/1012");
        evening.Press("Just leave");
        PaceUntil(evening, "the other game's hall", () => evening.IsIn("MachineHall_Slot"));
        evening.AssertSameAsServer();
        // All chips are back and the chosen machine is the one from the link, so the cannon was
        // emptied and not just left behind.
        Assert.Equal((1_000_000, "1012"), (PlayerProxy.Instance.PlayerScoreCredit, PlayerProxy.Instance._PlayerMachineInfo.GameId));
        // Asks the server too, since a seat that stayed taken there would not be seen in the game.
        evening.Server.House.Do(static turn => Assert.Null(Seats.Of(turn, PlayerProxy.Instance.Id)));
    }

    [Fact]
    public void Who_may_not_leave_yet_is_at_his_cannon_again()
    {
        using var evening = Sit();
        Load(evening);
        // Put into the server's purse alone. The game therefore still offers "Just leave", and it
        // is the server that has to say no.
        AtSeat(evening, static (_, table, seat) =>
            seat.Purse.Weapons.Add(HeldWeapon.Make(table, FishWeapons.Find(FishWeapons.FireCannon)!, table.Ratio))
        );
        evening.Stage.World.Scenes.Find("Door 🚪")!.Get<Button>()!.Click();
        evening.Press("Just leave");
        PaceUntil(evening, "the reason", () => evening.Sees("Your last shots and special weapons come first."));
        Assert.False(evening.Sees("Just leave"));
        // His game had never heard of the weapon.
        PaceUntil(evening, "the weapon", Machine.IsPlayerHaveSpecIcon);
        // The message has to be gone before the door is tried again, or the next wait would find
        // the old one and prove nothing.
        PaceUntil(evening, "the end of the word", () => !evening.Sees("Your last shots and special weapons come first."));
        // Now it knows better than to ask him first.
        evening.Stage.World.Scenes.Find("Door 🚪")!.Get<Button>()!.Click();
        PaceUntil(evening, "the reason at once", () => evening.Sees("Your last shots and special weapons come first."));
        Assert.False(evening.Sees("Just leave"));
    }

    /// <summary>With shots always on their way he could neither go nor change his coins.</summary>
    [Fact]
    public void A_cannon_that_shoots_by_itself_rests_when_its_player_wants_to_go()
    {
        using var evening = Sit();
        Load(evening);
        evening.Press("AUTO");
        // More than two bullets at once show that the cannon keeps shooting by itself, as no
        // button is held.
        PaceUntil(evening, "shots", static () => Machine.BulletCount > 2);
        evening.Stage.World.Scenes.Find("Door 🚪")!.Get<Button>()!.Click();
        PaceUntil(evening, "the question", () => evening.Sees("Just leave"));
        // This wait is the real check. It ends when no bullet is left, which could not happen if
        // the cannon went on shooting behind the question.
        ShootAll(evening);
        evening.Press("Just leave");
        PaceUntil(evening, "the hall", () => evening.IsIn("MachineHall_Fish"));
    }

    [Fact]
    public void A_cannon_that_shoots_by_itself_rests_while_its_player_chooses_his_fish()
    {
        using var evening = Sit();
        Load(evening);
        evening.Press("AUTO");
        PaceUntil(evening, "shots", static () => Machine.BulletCount > 2);
        evening.Press("LOCK");
        PaceUntil(evening, "the last shot", static () => Machine.BulletCount == 0);
        var left = Machine.OwnerPlayInfo!.currentScore;
        // The condition itself counts the frames, so the next wait lets 60 of them pass, about a
        // second, whatever happens in the game.
        var frames = 0;
        PaceUntil(evening, "a second look", () => ++frames > 60);
        // Bullets and coins are compared together: a shot fired and landed within that second
        // would leave no bullet, but other coins.
        Assert.Equal((0, left), (Machine.BulletCount, Machine.OwnerPlayInfo!.currentScore));
        // Escape closes the choice of fish. AUTO was not switched off by it, so shots have to
        // follow without another press.
        evening.Stage.World.Input.KeyDown(Key.Escape);
        PaceUntil(evening, "shots again", static () => Machine.BulletCount > 2);
    }

    /// <summary>The next heartbeat may be a minute away.</summary>
    [Fact]
    public void Whose_account_is_played_elsewhere_hears_it_with_his_next_shot()
    {
        using var evening = Sit();
        Load(evening);
        // Written straight into the store, so nothing tells the game about it. The shot that
        // follows is its first chance to hear.
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE session SET isOver = 1"));
        evening.Stage.World.Input.Press(500, 420);
        var frames = 0;
        // 120 frames are about two seconds, short enough that the news can't be owed to a
        // heartbeat a minute away.
        PaceUntil(evening, "the shot", () => ++frames > 120);
        Assert.True(evening.Sees("This account was signed in on another device."));
    }

    [Fact]
    public void Another_players_kept_cannon_opens_to_its_password_only()
    {
        using var evening = Sit();
        Load(evening);
        // Reserved for somebody else and without a password. Such a seat is refused at once, as
        // there is nothing the player could enter.
        var next = KeepNext(evening, "10001");
        var entry = evening.Stage.World.Scenes.FindAll<FishGameEntryProxy>().Single();
        entry.StartConnect();
        PaceUntil(evening, "the kept cannon", () => evening.Sees("Held"));
        evening.Press("Held");
        PaceUntil(evening, "a refusal without a question", () => evening.Sees("This machine is kept for another player."));

        // With a password in the row the same seat has to ask instead of refusing. The row keeps
        // the hash, not the word.
        evening.Server.House.Do(static turn =>
            turn.Store.Run($"UPDATE seat SET password = {Passwords.Hash("tide")} WHERE holder = '10001'")
        );
        // The view is found while it is still shut, so that the wait after StartConnect can see it
        // open.
        var view = evening.Stage.World.Scenes.FindAll<Player2DView>().Find(static view => view.IsHold)!;
        entry.StartConnect();
        PaceUntil(evening, "the password", () => !view.IsShut);
        evening.Press("Held");
        PaceUntil(evening, "the question", () => evening.Sees("This seat is kept"));
        evening.Write("Password", "ebb");
        evening.Press("Enter");
        PaceUntil(evening, "the refusal", () => evening.Sees("That didn’t work"));
        Save(evening, "refused");
        // The wrong word must not have moved him, not even for a moment until the message is
        // closed.
        Assert.NotEqual(next, PlayerProxy.Instance._PlayerMachineInfo.SeatNumber);
        evening.Press("OK");
        // The question is still there after "OK", so the right word goes into the same field
        // without another press on the seat.
        evening.Write("Password", "tide");
        evening.Press("Enter");
        PaceUntil(evening, "the other cannon", () =>
            PlayerProxy.Instance._PlayerMachineInfo.SeatNumber == next && evening.IsIn("CoralBay_MainGame")
        );
        PaceUntil(evening, "its place", () => Machine.OwnerFortIndex == next - 1);
        // One error and no other is expected from the whole evening, word for word. Most likely
        // changes to this text or its arguments will show up here first.
        Assert.Equal([Wording.Format("a034", 2, 3)], evening.Stage.Errors);
    }

    /// <summary>
    /// Reserves the next chair at the player's own table for the holder and returns its number,
    /// counted from 1. It writes over no check whether that chair is taken, so the evening should
    /// have no guests.
    /// </summary>
    static int KeepNext(Evening evening, string holder)
    {
        var next = 0;
        evening.Server.House.Do(turn =>
        {
            var here = Seats.Of(turn, PlayerProxy.Instance.Id)!;
            // Goes round the four chairs: 1 gives 2, 3 gives 4, and 4 gives 1.
            next = here.Chair % 4 + 1;
            turn.Store.Run(
                $"INSERT INTO seat (kind, gameId, room, number, chair, holder, heldUntil) VALUES ({here.Kind}, {here.GameId}, {here.Room}, {here.Number}, {next}, {holder}, {turn.Now + 900})"
            );
            // Has to follow the insert, because HeldBy looks up the very row that was written and
            // its result is taken as not null.
            Seats.Tell(turn, "reserve", Seats.HeldBy(turn, holder, here.Kind)!);
        });
        return next;
    }

    [Fact]
    public void Shots_cost_and_catches_pay_and_all_of_it_comes_home()
    {
        using var evening = Sit(guests: 3);
        Load(evening);
        var input = evening.Stage.World.Input;
        input.Press(500, 420);
        var (score, costs, catches) = (Machine.OwnerPlayInfo!.currentScore, 0, 0);
        // Runs until there were enough of both, more than 40 frames with a loss and more than 2
        // with a gain, so that the sums at the end have something to add up.
        PaceUntil(
            evening,
            "shots and catches",
            () => costs > 40 && catches > 2,
            frame =>
            {
                // Compares the coins of one frame with those of the last. When a shot and a catch
                // fall into the same frame only the difference is seen, so costs can be lower than
                // the number of shots but not higher.
                var now = Machine.OwnerPlayInfo!.currentScore;
                if (now < score)
                    costs++;
                if (now > score)
                    catches++;
                score = now;
                // Leads the aim in a wide curve over the sea, x between 240 and 1040 and y between
                // 280 and 520. Frame 0 points at 640, 520. The two different divisors keep it from
                // running along one line.
                input.Move(640 + 400 * MathF.Sin(frame / 90f), 400 + 120 * MathF.Cos(frame / 70f));
                if (frame is 120)
                    Save(evening, "play");
            }
        );
        input.Release(500, 420);
        // Bullets and weapons have to be done with first, as the server lets nobody go before.
        ShootAll(evening);
        evening.Stage.World.Input.KeyDown(Key.Escape);
        evening.Press("Just leave");
        evening.WaitForScene("MachineHall_Fish");
        evening.Stage.World.Scenes.FindAll<HeaderDoors>()[0].Face.Click();
        evening.Press("My last games");
        evening.WaitFor("Machines and tables");
        // Several labels may read "Fish" on this page. The last one is taken to be the entry in
        // the list, and the press goes to its position.
        evening.Press(evening.Stage.World.Scenes.FindAll<Label>().Last(static label => label.Text == "Fish").Owner.Position);
        evening.WaitFor("the last stay", static () => PlayerProxy.Instance.FishGameRecordDatas.Length == 1);
        var stay = PlayerProxy.Instance.FishGameRecordDatas[0];
        // At least as many, not equally many, since costs misses shots that shared a frame with
        // another change.
        Assert.True(stay.TotalFire >= costs);
        Assert.True(PlayerProxy.Instance.Exp > 0, "no shot counted for the level");
        // The purse has to have changed by just what the record says. Wins and bets are counted in
        // coins and are divided into chips; the cast keeps the fraction, and one chip of tolerance
        // takes up what rounding leaves.
        Assert.Equal(
            PlayerProxy.Instance.PlayerScoreCredit - 1_000_000,
            (stay.TotalWin - stay.TotalBet) / (double)Zelk.Sheets.FishSheet.CoinsPerChip,
            1.0
        );
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_lost_line_a_new_start_and_the_way_out_cost_nothing()
    {
        using var evening = Sit();
        Load(evening);
        evening.Press("+");
        // The raised bet is a mark: Return takes the seat for restored only when it comes back
        // with 20.
        PaceUntil(evening, "the next bet", static () => Machine.OwnerPlayInfo!.betData.betValue == 20);

        // A line that answers too late is as good as lost.
        SocketIOManager.Instance.CheckSocketConnectStatus(new() { ["requestTs"] = FishMachineProxy.Now - SlowLine - 1 });
        PaceUntil(evening, "the question", () => evening.Sees("Your line is too slow for the hunt. Back to your cannon?"));
        Return();
        evening.Server.Faults.CutSockets();
        Return();
        // The machine slept: what has gathered meanwhile is not played out.
        evening.Stage.World.Step(12);
        Return();
        // Read after the last return, so that just the one shot below and what it caught lie
        // between this and the power cut.
        var before = Machine.OwnerPlayInfo!.currentScore;
        ShootOnce(evening, 500, 420);
        Save(evening, "cut");

        // The power fails while bullets fly: next time the seat is there, with every coin.
        var spent = evening.Server;
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("CoralBay_MainGame");
        next.Stage.Utc = spent.Clock.Now;
        PaceUntil(next, "the coins", static () => Machine.OwnerPlayInfo?.currentScore > 0);
        // The one shot may have cost its 20 coins, and its catch may have paid something, for
        // which up to 4,000 are allowed.
        Assert.InRange(Machine.OwnerPlayInfo!.currentScore, before - 20, before + 4000);
        ShootAll(next);
        next.Stage.World.Input.KeyDown(Key.Escape);
        next.Press("Just leave");
        next.WaitForScene("MachineHall_Fish");
        // Just under the 1,000,000 of the start: a few shots may be missing, but the 600,000 that
        // were in the cannon may not.
        next.WaitFor("the chips", static () => PlayerProxy.Instance.Chip > 990_000);
        Assert.Empty(next.Stage.Errors);

        // Whatever asks on the way: on a busy machine the new line may be too slow as well.
        void Return()
        {
            // Remembers the machine from before the loss. Without it the wait could be fulfilled
            // by the old seat, which has the same bet and the same scene.
            var lost = Machine;
            PaceUntil(
                evening,
                "the seat",
                () => Machine != lost && Machine?.OwnerPlayInfo?.betData.betValue == 20 && evening.IsIn("CoralBay_MainGame"),
                frame =>
                {
                    // Looks once a second, first in frame 59, whether there is an "OK" to press.
                    // So it answers one question or several, and none if none is asked.
                    if (frame % 60 == 59 && evening.PlaceOf("OK") is { } ok)
                        evening.Press(ok);
                }
            );
        }
    }

    [Theory]
    [InlineData(FishWeapons.WaterCannon)]
    [InlineData(FishWeapons.Bomb)]
    public void A_weapon_that_was_not_used_up_shoots_on_after_a_power_cut(string spec)
    {
        var evening = Sit();
        Load(evening);
        AtSeat(evening, (turn, table, seat) =>
        {
            seat.Purse.Weapons.Add(HeldWeapon.Make(table, FishWeapons.Find(spec)!, 20));
            // The line above changes the purse in memory; Keep stores it. Without this step the
            // power cut would take the weapon along and there would be nothing to come back.
            FishPurses.Keep(turn, seat);
        });
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("CoralBay_MainGame");
        next.Stage.Utc = next.Server.Clock.Now;
        // Counts through both waits below: the first ends a little after one second, the second
        // when about three have passed in all.
        var frames = 0;
        PaceUntil(next, "the cannon", () => ++frames > 60);
        // The seat may be told twice at once, where the line hesitates.
        var entry = next.Stage.World.Scenes.FindAll<FishGameEntryProxy>().Single();
        entry.StartConnect();
        entry.StartConnect();
        PaceUntil(next, "the cannon again", () => ++frames > 180);
        Save(next, $"back{spec}");
        // Still just one after two connections at once: telling the seat twice has neither doubled
        // the weapon nor used it up.
        Assert.Equal(1, Weapons(next));
        ShootAll(next);
        Save(next, $"shot{spec}");
        Assert.Empty(next.Stage.Errors);
    }

    [Fact]
    public void A_weapon_is_ready_again_also_when_a_shot_is_granted_while_it_is_put_up()
    {
        using var evening = Sit();
        var (entry, own) = Arm(evening, FishWeapons.WaterCannon);
        // No wait follows on purpose: the press comes while the weapon is being put up once more.
        entry.StartConnect();
        own.Press();
        own.Release();
        var frames = 0;
        // About two and a half seconds, in which both the granted shot and the renewed weapon can
        // arrive. Then the cannon has to be ready, not stuck in between.
        PaceUntil(evening, "the shot", () => ++frames > 150);
        Assert.True(IsReady(own));
    }

    /// <summary>It went off a second time, in the mouth of the cannon that was taken away.</summary>
    [Fact]
    public void A_bomb_goes_off_once_and_in_the_middle()
    {
        using var evening = Sit();
        var (_, own) = Arm(evening, FishWeapons.Bomb);
        // Taken before the shot, because the seat may have another cannon by the time the bomb has
        // ended, and it is this one that is examined.
        var cannon = own._fortShoot.CurCannonControl!;
        var strike = cannon.Owner.FindObject("Strike")!;
        own.Press();
        own.Release();
        PaceUntil(evening, "the end of the bomb", () => cannon._animator!.State().Is("Gone"));
        // Invisible at the end and still in the middle of the picture, so it has neither stayed
        // nor moved to the cannon.
        Assert.Equal((0, new Vector3(640, 360, 0)), (strike.Opacity, strike.Position));
    }

    /// <summary>Nobody could leave with a weapon that neither shoots nor ends.</summary>
    [Fact]
    public void What_never_arrives_is_asked_for_again()
    {
        using var evening = Sit();
        var (entry, own) = Arm(evening, FishWeapons.Bomb);
        // As after a shot that was refused.
        own._fortShoot.CurCannonControl!.fireAmount = 0;
        entry._needAskTime = 1;
        // With fireAmount at 0 IsReady is false, so this wait can end only after the game has got
        // the weapon once more by itself.
        PaceUntil(evening, "the bomb", () => IsReady(own));
        // Without a word about coins that he can't change yet.
        Assert.False(evening.Sees("Please wait until your shots and winnings have arrived."));
    }

    /// <summary>
    /// Gives the player a weapon with a bet of 20 at the server, has the game fetch it and returns
    /// when it can be fired. It needs a seat but no loaded cannon.
    /// </summary>
    static (FishGameEntryProxy Entry, PlayController Own) Arm(Evening evening, string spec)
    {
        AtSeat(evening, (_, table, seat) => seat.Purse.Weapons.Add(HeldWeapon.Make(table, FishWeapons.Find(spec)!, 20)));
        var scenes = evening.Stage.World.Scenes;
        var (entry, own) = (scenes.FindAll<FishGameEntryProxy>().Single(), scenes.FindAll<PlayersGroupControl>().Single().OwnSeat);
        entry.StartConnect();
        PaceUntil(evening, "the weapon", () => IsReady(own));
        return (entry, own);
    }

    /// <summary>
    /// False also while the seat has no cannon at all, because a pattern does not match null. A
    /// weapon that waits for an answer or has no shot left is not ready either.
    /// </summary>
    static bool IsReady(PlayController seat) => seat._fortShoot.CurCannonControl is { WeaponType: 1, SetWaitting: false, fireAmount: > 0 };

    /// <summary>The end of the first one is told while its player comes back.</summary>
    [Fact]
    public void A_weapon_waits_on_where_the_one_before_it_ended_with_the_line()
    {
        using var evening = Sit();
        Load(evening);
        AtSeat(evening, static (turn, table, seat) =>
        {
            // The lance stands first in the purse and is shot at once at the server, so its end
            // and the waiting bomb reach the game together.
            var lance = HeldWeapon.Make(table, FishWeapons.Find(FishWeapons.FireLance)!, 20);
            seat.Purse.Weapons.AddRange([lance, HeldWeapon.Make(table, FishWeapons.Find(FishWeapons.Bomb)!, 20)]);
            FishShots.Shoot(turn, table, seat, 0, weapon: lance);
        });
        evening.Stage.World.Scenes.FindAll<FishGameEntryProxy>().Single().StartConnect();
        PaceUntil(evening, "the bomb", Machine.IsPlayerHaveSpecIcon);
        var frames = 0;
        // Another 90 frames, about a second and a half, since the end of the lance could clear
        // away the bomb's sign late.
        PaceUntil(evening, "the time in which a weapon's end is shown", () => ++frames > 90);
        Assert.True(Machine.IsPlayerHaveSpecIcon());
    }

    [Fact]
    public void What_a_weapon_brings_that_has_met_no_fish_is_seen_at_the_cannon()
    {
        using var evening = Sit();
        Load(evening);
        AtSeat(evening, static (turn, table, seat) =>
        {
            var bomb = HeldWeapon.Make(table, FishWeapons.Find(FishWeapons.Bomb)!, 20);
            seat.Purse.Weapons.Add(bomb);
            // The shot is fired and lands in the same turn. The empty list says that it met no
            // fish, so there is no place in the sea where its coins could be shown.
            FishShots.Land(turn, table, seat, FishShots.Shoot(turn, table, seat, 0, weapon: bomb), []);
        });
        // The 600,000 loaded coins and 500 from the bomb.
        PaceUntil(evening, "its coins", () => evening.Sees("600,500"));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_cannon_that_was_loaded_from_gold_stays_so_whatever_happens_to_its_player()
    {
        var evening = Sit();
        Load(evening);
        AtSeat(evening, (turn, _, seat) =>
        {
            turn.WalletOf(seat.Uid).Give(Currency.Gold, 500_000, "test");
            // Changes the load from chips to gold, so that from here on 300,000 coins belong to
            // the gold purse and the chips are whole again.
            Assert.True(FishPurses.Exchange(turn, seat, Currency.Gold, 300_000));
        });
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("CoralBay_MainGame");
        next.Stage.Utc = next.Server.Clock.Now;
        PaceUntil(next, "the coins", static () => Machine.OwnerPlayInfo?.currentScore > 0);
        var loaded = Machine.OwnerPlayInfo!.currentScore;
        // The coins at the seat are a button that opens the exchange, and it is found by the text
        // it shows.
        next.Press("300,000");
        PaceUntil(next, "the exchange", () => next.Sees("Load the cannon"));
        next.Press("Load the cannon");
        PaceUntil(next, "the answer", () => !next.Sees("Load the cannon"));
        // Loading again with what is proposed must leave the same amount, which shows that the
        // game still reckons in gold after the power cut.
        Assert.Equal(loaded, Machine.OwnerPlayInfo!.currentScore);
        AtSeat(next, (turn, _, seat) =>
        {
            // Seen from the server: the coins still come from gold, and not one chip was taken for
            // them.
            Assert.Equal(Currency.Gold, seat.Purse.From);
            Assert.Equal(1_000_000, turn.WalletOf(seat.Uid)[Currency.Chip]);
        });
        Assert.Empty(next.Stage.Errors);
    }

    /// <summary>Who is paid in gold finds nuggets, also where he shoots with chips.</summary>
    [Fact]
    public void What_fish_drop_is_the_finders_and_goes_back_to_the_purse_that_it_belongs_to()
    {
        using var evening = Sit(wish: "find");
        Load(evening);
        // Drop is tried once a frame until a fitting fish is both at the table and on the screen.
        PaceUntil(evening, "a fish with something in its mouth", () => Drop(evening));
        PaceUntil(evening, "what it was worth", () => evening.Sees("+80"));
        Save(evening, "nugget");
        PaceUntil(evening, "its way to the seat", () => Machine.OwnerPlayInfo is { keepScore: 0, bulletCount: 0 });
        // 600,000 loaded, less 20 for the shot, and 80 for the nugget.
        Assert.Equal(600_060, Machine.OwnerPlayInfo!.currentScore);
        evening.Press("600,060");
        PaceUntil(evening, "what the coins came from", () => evening.Sees("came from 599,980 chips and 80 gold"));
        Save(evening, "mixed");
        evening.Press("Load the cannon");
        PaceUntil(evening, "the answer", () => !evening.Sees("Load the cannon"));
        AtSeat(evening, (turn, _, seat) =>
        {
            // The 80 go to the gold purse although the shot was paid in chips. The chips, in purse
            // and cannon together, lack just the 20 of the bet.
            Assert.Equal(80, turn.WalletOf(seat.Uid)[Currency.Gold]);
            Assert.Equal(999_980, turn.WalletOf(seat.Uid)[Currency.Chip] + seat.Coins);
        });
        Assert.Empty(evening.Stage.Errors);

        static bool Drop(Evening evening)
        {
            var isFound = false;
            AtSeat(evening, (turn, table, seat) =>
            {
                turn.Store.Run($"UPDATE player SET paid = {true} WHERE uid = {seat.Uid}");
                // The server may know fish that the game does not show yet. One that is not seen
                // would have no place from which its nugget could drop.
                if (
                    table.Fish.Values.FirstOrDefault(fish =>
                        fish.Kind.Drops && Machine.GetFishDataByFishID(fish.Id)?._fishControl is { IsVisible: true }
                    )
                    is not { } fish
                )
                    return;
                isFound = true;
                seat.Purse.Bet = 20;
                FishShots.Land(turn, table, seat, FishShots.Shoot(turn, table, seat, 0), [fish.Id]);
                // Reports what the purse holds and not that a shot was fired. The sum of 600,060
                // rests on a single shot, as a second one would cost another 20.
                isFound = seat.Purse.Nuggets > 0;
            });
            return isFound;
        }
    }

    [Fact]
    public void The_fish_of_a_hunt_carries_three_pearls()
    {
        using var evening = new Evening(
            server: Evening.StartServer(Directory.CreateTempSubdirectory("fish").FullName, guests: 0, seed: 5)
        ).EnterLobby();
        evening.Server.House.Do(static turn =>
        {
            // Prepared before the player comes in, since the hunted fish should already swim when
            // he sits down.
            var table = turn.House.Of<FishTables>().At(FishSheet.CoralBay, 0, 1);
            FishShoals.Wake(turn, table);
            Assert.DoesNotContain(table.Fish.Values, static fish => fish.Kind.IsHunted);
            // Opens a hunt. The check just above made sure that without one there are no hunted
            // fish at this table.
            table.HuntUntil = FishShots.Now(turn) + 100;
            while (!table.Fish.Values.Any(static fish => fish.Kind.IsHunted))
            {
                // The table is emptied and filled again until a hunted fish is among the new ones.
                // ToArray is needed because Remove changes the groups that are being gone through.
                foreach (var group in table.Groups.Values.ToArray())
                    table.Remove(group);
                FishShoals.Wake(turn, table);
            }
        });
        GoIn(evening);
        Load(evening);
        FishData? hunted = null;
        // The condition keeps the fish it has found, so that the same one can be caught afterwards
        // by its id.
        PaceUntil(evening, "the fish", () => (hunted = Machine.GetVisibleFishData(FishKinds.Hunted)) is not null);
        Save(evening, "hunted");
        AtSeat(evening, (turn, table, seat) =>
        {
            // Marked beforehand, so that the one shot below catches it whatever chance would say.
            table.Fish[hunted!.id].IsDoomed = true;
            (seat.Purse.Prize, seat.IsPrizeDue) = (50_000, true);
            FishShots.Land(turn, table, seat, FishShots.Shoot(turn, table, seat, 0), [hunted.id]);
        });
        PaceUntil(evening, "what it carried", () => evening.Sees("x3"));
        // The prize of the last hunt is still on its way, as all that was won.
        Assert.True(Machine.OwnerPlayInfo!.keepScore > 50_000);
        // These frames run without pace or condition; they just bring the pearls far enough for
        // the picture.
        for (var i = 0; i < 25; i++)
            evening.Stage.Step();
        Save(evening, "three pearls");
        PaceUntil(evening, "the pearls in the chest", () => evening.Sees("3/30"));
        PaceUntil(evening, "the coins at the seat", static () => !Machine.IsKeepingScore());
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_machine_for_gold_is_marked_and_takes_no_chips()
    {
        using var evening = new Evening(
            server: Evening.StartServer(Directory.CreateTempSubdirectory("fish").FullName, guests: 0, seed: 5)
        ).EnterLobby();
        // Given before the hall opens. The player then has chips and gold, so it is the machine
        // and not an empty purse that keeps the chips out.
        evening.Server.House.Do(static turn => turn.WalletOf(PlayerProxy.Instance.Id).Give(Currency.Gold, 1_000, "test"));
        CallerProxy.Instance.Analysis("/machine/2001");
        evening.WaitForScene("MachineHall_Fish");
        var (scenes, list) = (evening.Stage.World.Scenes, evening.Stage.World.Scenes.FindAll<FishMachineList>().Single());
        PaceUntil(evening, "the machines", () => list.nowTableList.Count > 0);
        list._scrollRect.GoTo(1, atOnce: true);
        PaceUntil(evening, "the second page", () => evening.Sees("02 / 03"));
        Save(evening, "hall of gold");
        list.OpenMachineInfoUI("4", 1);
        evening.Press("Sit down");
        evening.WaitForScene("CoralBay_MainGame");
        evening.Stage.Utc = evening.Server.Clock.Now;
        PaceUntil(evening, "the exchange", () => evening.Sees("Load the cannon"));
        Save(evening, "only gold");
        Assert.False(evening.Sees("With chips"));
        evening.Press("Load the cannon");
        PaceUntil(evening, "a loaded cannon", static () => Machine.OwnerPlayInfo?.currentScore == 600);
        // Asks for chips past the exchange window, which does not offer them. So the refusal is
        // put to the test and not just the missing button.
        Machine.ExchangeFishCoin("chip", 5_000);
        PaceUntil(evening, "the refusal", () => evening.Sees("That did not work"));
        // The refused request has changed neither the 600 coins nor the purse they came from.
        AtSeat(evening, static (_, _, seat) => Assert.Equal((600, Currency.Gold), (seat.Coins, seat.Purse.From)));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Ones_own_face_opens_ones_own_page_and_ones_coins_the_exchange()
    {
        using var evening = Sit();
        Load(evening);
        var panel = evening.Stage.World.Scenes.FindAll<PlayersGroupControl>().Single().OwnSeat.RewardRoot!;
        evening.Press(panel.FindObject("Face")!.Position);
        PaceUntil(evening, "one's own page", () => evening.Sees("My profile"));
        Save(evening, "own page");
        // The face lies in the same panel as the coins, so a press on it must not open the
        // exchange as well.
        Assert.False(evening.Sees("Load the cannon"));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_hall_shows_machines_of_each_price_and_all_of_them_when_none_is_free()
    {
        using var evening = new Evening(
            server: Evening.StartServer(Directory.CreateTempSubdirectory("fish").FullName, guests: 0, seed: 5)
        ).EnterLobby();
        CallerProxy.Instance.Analysis("/machine/2001");
        evening.WaitForScene("MachineHall_Fish");
        var list = evening.Stage.World.Scenes.FindAll<FishMachineList>().Single();
        PaceUntil(evening, "the machines", () => list.nowTableList.Count > 0);
        Save(evening, "prices");
        // Only the dearest machines are for some.
        foreach (var group in list.AllRoom)
        {
            list.SetCondition(group.tableRatio);
            // The hint for VIPs has to be seen exactly at those prices whose row asks for a level
            // above 0.
            var isForVips = list.TableConditionList.Exists(row => row.tableRatio == $"{group.tableRatio}" && row.vip > 0);
            Assert.Equal(isForVips, list._vipLimit!.Active);
        }

        // Back to the price the player had, as the loop has left the list at the last one.
        list.SetCondition(list.currentRatio);
        // Tells the list that all seats of the first group are taken, without touching the server.
        // The copy is made first because the messages may change what is being gone through.
        foreach (var seat in list.AllRoom[0].tableList.SelectMany(static table => table.seatList).ToArray())
            list.RealTimeSlotMachineValueChanged(
                new()
                {
                    tableId = seat.tableId,
                    seatNumber = seat.seatNumber,
                    status = "playing",
                }
            );
        evening.Press("Free seats");
        PaceUntil(evening, "all machines", () => evening.Sees("01 / 03") && list.IsAllMachine);
        // No seat is free, so the list falls back to all machines and shows nine on the first of
        // three pages.
        Assert.Equal(9, list.nowTableList.Count);

        evening.Server.House.Do(static turn =>
        {
            // Seats the player at the first machine and notes a great catch for him there, so that
            // the page of this seat has something to show.
            var seat = FishLine.Sit(turn, turn.House.Of<FishTables>().At(FishSheet.CoralBay, 0, 1), PlayerProxy.Instance.Id, 1);
            var (table, whale) = (turn.House.Of<FishTables>().At(FishSheet.CoralBay, 0, 1), FishKinds.Find("BOSS_006")!);
            PlayServer.FishHall.Remember(turn, table, seat, new("f", whale, 1, new("g", FishPaths.All[0], 0)), 2_500);
        });
        list.OpenMachineInfoUI("1", 1);
        PaceUntil(evening, "the catch", () => evening.Sees("Golden Whale"));
        Assert.Single(evening.Stage.World.Scenes.FindAll<SwimFrames>());

        // One looks on from seat to seat, and from machine to machine.
        var info = evening.Stage.World.Scenes.FindAll<FishMachineInfoUI>().Single();
        // An answer that takes its time holds up none that is asked for after it.
        const string question = "/api/fishTable/bigWinList";
        evening.Server.Faults.Plan(question, Fault.Slow(TimeSpan.FromHours(1)));
        info.MachineIndexChange(1);
        // The fault is used up as soon as a request has met it. From here on the first question
        // hangs while later ones are answered.
        PaceUntil(evening, "the slow question", () => !evening.Server.Faults.Plans(question));
        info.MachineIndexChange(-1);
        PaceUntil(evening, "the catch once more", () => evening.Sees("Golden Whale"));
        // The slow answer is still awaited, so the whale above came from the second question and
        // not from the first.
        Assert.True(evening.Stage.World.MainThread.IsExpecting);
        List<string> seats = [];
        Assert.Equal((false, true), (info._leftButton.Usable, info._rightButton.Usable));
        // The first step goes left from the very first seat and must stay there. The others go
        // through four seats and on to the next machine.
        foreach (var step in (int[])[-1, 1, 1, 1, 1])
        {
            info.MachineIndexChange(step);
            seats.Add($"{info._nowMachine.tableId}/{info._nowMachine.seatNumber}");
        }

        Assert.Equal(["1/1", "1/2", "1/3", "1/4", "2/1"], seats);
        // Among free machines only, the one that is looked at loses its last free seat.
        foreach (var status in (string[])["free", "playing"])
        {
            list.RealTimeSlotMachineValueChanged(
                new()
                {
                    tableId = "2",
                    seatNumber = 1,
                    status = status,
                }
            );
            list.IsAllMachine = false;
            // The seat stays in view when it is no longer free, and merely its status changes.
            // Otherwise the page would lose what its player is looking at.
            Assert.Equal(("2", 1, status), (info._nowMachine.tableId, info._nowMachine.seatNumber, info._nowMachine.status));
        }

        list.IsAllMachine = true;
        // The last seat that was asked for is the one whose catches are seen.
        PaceUntil(evening, "an end of the questions", () => evening.Sees("Nothing great"));
        Assert.False(evening.Sees("Golden Whale"));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Another_cannon_at_the_same_machine_is_empty_and_the_old_one_free()
    {
        using var evening = Sit();
        Load(evening);
        var old = Machine.OwnerFortIndex;
        evening.Stage.World.Scenes.FindAll<FishGameEntryProxy>().Single().EntryGetSeat();
        PaceUntil(evening, "the other cannon", () => Machine.OwnerFortIndex != old);
        // The cannon that was left gives its coins back to the purse; the new one has to be loaded
        // again.
        PaceUntil(evening, "the coins in the purse", static () => PlayerProxy.Instance.PlayerScoreCredit == 1_000_000);
        Assert.Equal(Machine.OwnerFortIndex + 1, PlayerProxy.Instance._PlayerMachineInfo.SeatNumber);
        // The old cannon is free in the game as well, which shows as an empty id at its index.
        Assert.Equal("", evening.Stage.World.Scenes.FindAll<PlayersGroupControl>().Single().PlayControlListData[old].Uid);
        Load(evening);
        ShootOnce(evening, 500, 420);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_full_chest_opens_once_however_often_it_is_pressed()
    {
        using var evening = Sit();
        Load(evening);
        // One pearl more than the chest needs, which is 31, so that what is left over can be told
        // from a chest set to nothing.
        AtSeat(evening, static (_, _, seat) => (seat.Purse.Pearls, seat.Purse.Treasure) = (FishSheet.PearlsForTreasure + 1, 5_000));
        evening.Stage.World.Scenes.FindAll<FishGameEntryProxy>().Single().StartConnect();
        PaceUntil(evening, "a full chest", () => evening.Sees("30/30"));
        var (chest, loaded) = (
            evening.Stage.World.Scenes.FindAll<Button>().Single(static button => button.Owner.Name == "Chest"),
            Machine.OwnerPlayInfo!.currentScore
        );
        // Two clicks before an answer can arrive. The second must neither pay again nor bring an
        // error.
        chest.Click();
        chest.Click();
        // Exactly one treasure. With a second one the sum would pass this value and the wait would
        // fail.
        PaceUntil(evening, "the treasure", () => Machine.OwnerPlayInfo!.currentScore == loaded + 5_000);
        PaceUntil(evening, "the pearl that is left", () => evening.Sees("1/30"));
        Assert.False(evening.Sees("That did not work"));
        chest.Click();
        PaceUntil(evening, "what it takes", () => evening.Sees("Pearls open this chest"));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>At a small bet there would be thousands of small ones, and no way out between them.</summary>
    [Fact]
    public void What_great_shots_have_gathered_for_comes_as_one_weapon()
    {
        using var evening = Sit();
        Load(evening);
        // Bet and gathered sum are set by hand, as shots would take far too long to fill them.
        AtSeat(evening, static (_, _, seat) => (seat.Purse.Bet, seat.Purse.Rebate) = (20, 1_000_000));
        evening.Stage.World.Scenes.FindAll<FishGameEntryProxy>().Single().StartConnect();
        PaceUntil(evening, "a full bar", () => evening.Sees("100%"));
        evening.Stage.World.Scenes.Find("Gathered")!.Get<Button>()!.Click();
        PaceUntil(evening, "the weapon", Machine.IsPlayerHaveSpecIcon);
        // One weapon with a bet of 40,000 takes up the whole 1,000,000, which is 25 bets. At the
        // same rate a bet of 20 would use 500 and give 2,000 weapons.
        AtSeat(evening, static (_, _, seat) => Assert.Equal((40_000, 0), (seat.Purse.Weapons.Single().Bet, seat.Purse.Rebate)));
    }

    [Fact]
    public void Who_comes_in_the_middle_of_another_players_draw_sees_what_it_has_brought_so_far()
    {
        using var evening = Sit();
        var place = 0;
        AtSeat(evening, (turn, table, own) =>
        {
            var game = HeldWeapon.Make(table, FishWeapons.Find(FishWeapons.Transformations)!, 10);
            (game.Stages, game.Won) = ([120, 40, 50, 60], 120);
            // Chairs count from 1 and the list of seats from 0, so the number of the own chair is
            // already the index of the next one. The remainder leads from the last chair to the
            // first.
            place = own.Chair % FishSheet.Seats;
            table.Seats[place] = new("other", "Ada", "", place + 1)
            {
                IsGuest = true,
                Until = turn.Now + 600,
                Purse = new() { Weapons = [game] },
            };
        });
        evening.Stage.World.Scenes.FindAll<FishGameEntryProxy>().Single().StartConnect();
        var title = evening.Stage.World.Scenes.FindAll<PlayersGroupControl>().Single().PlayControlListData[place]._fortShoot._TitleRoot!;
        // 120 is what the first stage brought, the sum at which somebody who comes in now has to
        // begin.
        PaceUntil(evening, "the sum so far", () => title.FindAll<Label>().Exists(static label => label.Text == "120"));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_boss_of_another_sea_leads_out_of_the_room()
    {
        using var evening = Sit();
        var seas = evening.Stage.World.Scenes.FindAll<FishSceneProxy>().Single();
        seas._sceneBackgroundData.currentSceneName = "ti003";
        // The sea ti003 goes with BOSS_004, although the numbers differ. This call passes without
        // an error, and the one with BOSS_003 is the one that leads out.
        seas.CheckSceneAndBoss(new() { type = "BOSS_004" });
        Assert.Empty(evening.Stage.Errors);
        seas.CheckSceneAndBoss(new() { type = "BOSS_003" });
        Assert.Contains("SceneBossName:<color=white>BOSS_004</color>", Assert.Single(evening.Stage.Errors), StringComparison.Ordinal);
        evening.WaitForScene("ExitRoom");
    }

    /// <summary>A boss that belongs to another sea ends the evening of all who see it.</summary>
    [Fact]
    public void Who_sits_down_while_a_wave_runs_does_not_keep_the_others_from_the_next_sea()
    {
        using var evening = Sit();
        FishSea? next = null;
        AtSeat(evening, (turn, table, _) =>
        {
            // Remembered before the wave begins, as it is the goal against which the sea is
            // compared at the end.
            next = table.Sea.Next;
            foreach (var group in table.Groups.Values.ToArray())
                table.Remove(group);
            (table.Scenario, table.ScenarioSince) = ("TRANSITION", FishShots.Now(turn));
        });
        // Stands for somebody who sits down in the middle of the wave: the table is told once more
        // while it changes.
        evening.Stage.World.Scenes.FindAll<FishGameEntryProxy>().Single().StartConnect();
        PaceUntil(evening, "the next sea", () =>
        {
            var (sea, isCalm) = (next, false);
            // Both are read in the same turn, so a sea from before the change can't be paired with
            // a calm from after it.
            AtSeat(evening, (_, table, _) => (sea, isCalm) = (table.Sea, table.Scenario == "NORMAL"));
            return isCalm && sea == next;
        });
    }

    [Fact]
    public void A_game_of_taps_goes_on_after_a_power_cut_with_what_it_had_brought()
    {
        var evening = Sit();
        AtSeat(evening, static (turn, table, seat) =>
        {
            var game = HeldWeapon.Make(table, FishWeapons.Find(FishWeapons.Transformations)!, 10);
            (game.Stages, game.Caught, game.Won) = ([120, 40, 50, 60], 1, 160);
            seat.Purse.Weapons.Add(game);
            FishPurses.Keep(turn, seat);
        });
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("CoralBay_MainGame");
        next.Stage.Utc = next.Server.Clock.Now;
        // The stage that was reached shows its 40, and the sum its 160. A game begun anew would
        // show neither.
        PaceUntil(next, "the stage that he had reached", () => next.Sees("+40") && next.Sees("160"));
        Assert.Empty(next.Stage.Errors);
    }

    /// <summary>As where somebody holds the window by its title.</summary>
    [Fact]
    public void A_game_of_taps_goes_on_after_the_window_stood_still()
    {
        using var evening = Sit();
        AtSeat(evening, static (_, table, seat) =>
            seat.Purse.Weapons.Add(HeldWeapon.Make(table, FishWeapons.Find(FishWeapons.Transformations)!, 10))
        );
        evening.Stage.World.Scenes.FindAll<FishGameEntryProxy>().Single().StartConnect();
        PaceUntil(evening, "the game", () => evening.Sees("TAP!"));
        // All this time passes in a single call, without the even frames of PaceUntil, as when the
        // window gets no chance to draw.
        evening.Stage.Step(45);
        Assert.False(evening.Sees("TAP!"));
        PaceUntil(evening, "the game again", () => evening.Sees("TAP!"));
        Assert.True(Machine.IsPlayerHaveSpecIcon());
    }

    [Fact]
    public void A_cannon_follows_the_same_fish_after_a_power_cut_and_first_the_one_that_is_tapped()
    {
        var evening = Sit();
        Load(evening);
        evening.Press("LOCK");
        evening.Press("Shark");
        evening.Press("Manta");
        evening.Press("Sea Turtle");
        evening.Press("Follow them");
        // A copy, because the list belongs to a singleton and will be filled anew after the power
        // cut.
        var order = LockTargetManager.Instance.SelectOrderList.ToArray();
        Assert.Equal(3, order.Length);
        // The choice has to have reached the server before the power fails, or there would be
        // nothing it could give back.
        PaceUntil(evening, "the choice at the server", () =>
        {
            var isKnown = false;
            AtSeat(evening, (_, _, seat) => isKnown = seat.IsLocking);
            return isKnown;
        });
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("CoralBay_MainGame");
        next.Stage.Utc = next.Server.Clock.Now;
        PaceUntil(next, "the order", () => LockTargetManager.Instance.SelectOrderList.SequenceEqual(order));
        Assert.False(next.Sees("Follow them"));
        FishControl? other = null;
        // Looks for a fish that can be seen, has a group, and is not among the three that were
        // chosen, so that the tap really adds something.
        PaceUntil(next, "another fish", () =>
            (
                other = next
                    .Stage.World.Scenes.FindAll<FishControl>()
                    .Find(fish => fish.IsVisible && GroupOf(fish) >= 0 && !order.Contains(GroupOf(fish)))
            )
                is not null
        );
        next.Press(other!.Owner.Position);
        // The tapped group comes first and the three chosen ones follow in their old order.
        Assert.Equal([GroupOf(other), .. order], LockTargetManager.Instance.SelectOrderList);
        Assert.Empty(next.Stage.Errors);

        // Gives -1 for a fish that the machine no longer knows, which is why the search above asks
        // for 0 or more.
        static int GroupOf(FishControl fish) =>
            Machine.GetFishDataByFishID(fish.FishID) is { } data
                ? LockTargetManager.Instance._targetGroupParameter.GetGroupId(0, data.type)
                : -1;
    }
}
