/*
 * Plays a five-card draw machine over its whole course: DEAL brings a hand, some cards are kept,
 * DRAW settles it, and the player's side is compared with the server's. Sit opens the machine, a
 * wish to the server fixes the hand and has to be made before DEAL, and Controls, Faces and Marked
 * read the cards and the slate from the scene. Two tests do without the server and feed
 * DragonTigerRandEngine directly, one with a parsed reply and one through named functions.
 */
using BetGameModule;
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>Five cards by the stove.</summary>
public sealed class DrawPokerTests
{
    [Fact]
    public void A_dealt_hand_waits_through_a_power_cut_and_the_cards_that_are_kept_stay()
    {
        var evening = Sit();
        evening.Server.Wish = "dragon";
        // Raises the stake by one step, to 200. Marked counts from the lowest stake as 0, hence
        // the 1 expected below.
        evening.Press("+");
        evening.Press("DEAL");
        evening.WaitFor("DRAW");
        var (dealt, marked) = (Faces(evening), Marked(evening));
        Assert.Equal([1], marked);
        Assert.All(evening.Stage.World.Scenes.FindAll<DragonTigerOddsTable>()[0].ScoreText, static amount =>
            Assert.NotEqual("", amount.Text)
        );
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("DrawPoker_MainGame");
        // The hand is only half played, so DRAW and not DEAL must come back, with the same cards,
        // mark and stake.
        next.WaitFor("DRAW");
        next.Live(0.5);
        Assert.Equal(dealt, Faces(next));
        Assert.Equal(marked, Marked(next));
        Assert.Equal(200, PayTable.Instance.Bet);
        Assert.False(next.Sees("Got it")); // nothing was interrupted: the hand goes on
        // All five are kept; the third one shall go.
        next.Stage.World.Input.KeyDown((Key)'3');
        // The key has to be handled before DRAW is pressed, or the third card would still be kept.
        next.Stage.Step();
        next.Press("DRAW");
        next.WaitFor("DEAL", 60);
        Assert.Equal([true, true, false, true, true], Faces(next).Zip(dealt, static (a, b) => a == b));
        next.AssertSameAsServer();
        Assert.Empty(next.Stage.Errors);
    }

    /// <summary>
    /// Here the cut comes after DRAW, when the server has already paid the hand. Unlike a dealt
    /// hand that waits, it can't go on and is told in words instead.
    /// </summary>
    [Fact]
    public void Who_did_not_see_his_draw_reads_what_it_has_paid()
    {
        var evening = Sit();
        evening.Server.Wish = "straight flush";
        evening.Press("DEAL");
        evening.WaitFor("DRAW");
        evening.Press("DRAW");
        evening.Live(0.6);
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitFor("Your last round was interrupted. It paid 5,200."); // with the dragon
        next.Press("Got it");
        next.WaitFor("DEAL");
        next.AssertSameAsServer();
    }

    /// <summary>Each of them has another way from the cards to the money.</summary>
    [Fact]
    public void Every_hand_comes_to_its_end_and_is_paid()
    {
        using var evening = Sit();
        // All on one machine that is not left in between, so whatever one hand leaves behind meets
        // the next.
        foreach (var moment in DrawPokerRules.Moments.Keys)
        {
            evening.Server.Wish = moment;
            evening.Press("DEAL");
            evening.WaitFor("DRAW");
            evening.Press("DRAW");
            // The word on the button and the state of the game are both asked, so that the two
            // sides are compared only once the hand is over.
            evening.WaitFor($"{moment}: the end", () => evening.Sees("DEAL") && !GameProxy.IsInSloting, 60);
            evening.AssertSameAsServer();
        }

        // Among his last games none is called a free one.
        Assert.All(PlayerProxy.Instance.GameRecordDates, static play => Assert.Equal("Normal", play.GameType));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Otherwise the last hand's card would lie in his place.</summary>
    [Fact]
    public void The_joker_is_known_also_where_the_server_leaves_out_his_0()
    {
        using var stage = new Stage();
        int[] values = [];
        stage.Show(scene =>
        {
            var engine = scene.Add(new DragonTigerRandEngine());
            engine._OnGetFirstDragonTigerData.Add(hand => values = hand.value);
            engine.GetServerParser(
                JsonText.ReadMap(
                    """
                    {"spinData": {"randType": "mg", "transmit": {
                        "script": {"current_hand": [{"suit": 2, "value": 8}, {"suit": 1}]},
                        "prize": {"base_type": 1}
                    }}}
                    """
                )!
            );
        });
        // The second card has a suit but no value in the reply. It must be read as 0, in its own
        // place, and not be skipped.
        Assert.Equal([8, 0], values);
    }

    [Fact]
    public void The_machine_plays_two_hands_by_itself()
    {
        using var evening = Sit();
        var hands = 0;
        evening.Stage.World.Scenes.FindAll<DragonTigerCardsController>()[0]._SecondOpenStart.Add(() => hands++);
        var auto = AutoSpiner.Instance;
        (auto.isStopAtCount, auto.StopAtCount) = (true, 2);
        auto.StartAutoSpin();
        evening.WaitFor("both hands", () => hands == 2 && evening.Sees("DEAL") && !GameProxy.IsInSloting, 60);
        // Time enough for a third hand to begin, if the count didn't hold.
        evening.Live(2);
        Assert.Equal((2, false), (hands, GameProxy.IsInSloting));
        evening.AssertSameAsServer();
    }

    /// <summary>That rule is set for all machines, and a ribbon that nobody may skip waits for nobody.</summary>
    [Fact]
    public void Automatic_hands_go_on_after_a_good_one_where_free_games_would_stop_them()
    {
        using var evening = Sit();
        var auto = AutoSpiner.Instance;
        (auto.isStopAtCount, auto.StopAtCount, auto.isStopAtFeatureGame) = (true, 2, true);
        evening.Server.Wish = "straight flush";
        auto.StartAutoSpin();
        // No counter here: the automatic state tells a pause between two hands from the end of the
        // last.
        evening.WaitFor("both hands", () => !auto.isInAutoSpinState && evening.Sees("DEAL") && !GameProxy.IsInSloting, 60);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void A_hand_that_has_brought_nothing_lies_there_until_the_next_deal()
    {
        using var evening = Sit();
        // No hand is wished for, so it plays until one loses. After 30 hands without a loss the
        // loop gives up and the check below fails.
        for (var i = 0; i < 30 && !evening.Sees("Nothing this time"); i++)
        {
            evening.Press("DEAL");
            evening.WaitFor("DRAW");
            evening.Press("DRAW");
            evening.WaitFor("the end", () => evening.Sees("DEAL") && !GameProxy.IsInSloting, 60);
        }

        evening.Live(3);
        Assert.True(evening.Sees("Nothing this time"));
        // The holder's width must still be near full, so the card has been neither narrowed nor
        // shrunk away.
        Assert.All(Controls(evening), static card => Assert.True(card.CardResult.Owner.Parent!.LocalScale.X > 0.9f));
        evening.Press("DEAL");
        evening.Live(0.3);
        Assert.False(evening.Sees("Nothing this time"));
    }

    /// <summary>Whether it was played, only the server knows: the machine is entered again, and shows the hand.</summary>
    [Fact]
    public void An_answer_that_was_cut_off_leaves_no_hand_behind()
    {
        using var evening = Sit();
        // Spoils the reply to the deal, though the server has dealt. The client can't read what it
        // got, so it has to come back to the machine with DRAW on offer and finish the hand the
        // server holds.
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Garble);
        evening.Press("DEAL");
        evening.WaitFor("the hand", () => evening.IsIn("DrawPoker_MainGame") && evening.Sees("DRAW"), 60);
        evening.Live(1);
        evening.Press("DRAW");
        evening.WaitFor("DEAL", 60);
        evening.AssertSameAsServer();
    }

    /// <summary>A developer's engine gets what he wants to see, and the mask of what is kept.</summary>
    [Fact]
    public void Hands_can_come_from_functions_by_their_names()
    {
        using var stage = new Stage();
        var asked = new List<string>();
        DragonTigerRandEngine? engine = null;
        // One hand answers both calls, but each function wraps it differently: the first in two
        // layers of transmit, the second in one.
        const string Hand =
            """{"script":{"current_hand":[{"suit":2,"value":9}],"win_pos":[1]},"prize":{"base_type":4,"base_win":50,"special_type":0,"total_win":50}}""";
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new PayTableProducer());
            engine = scene.Add(
                new DragonTigerRandEngine
                {
                    UseDll = true,
                    GetBackDoor = true,
                    Engine = new()
                    {
                        ["Rand_GetFirstResult"] = input => Answer(input, $$$"""{"transmit":{"transmit":{{{Hand}}}}}"""),
                        ["Rand_GetSecondResult"] = input => Answer(input, $$"""{"transmit":{{Hand}}}"""),
                    },
                }
            );
        });
        var hands = new List<DragonTigerData>();
        engine!._OnGetFirstDragonTigerData.Add(hands.Add);
        engine._OnGetSecondDragonTigerData.Add(hands.Add);
        // The value wished for the first card; it must turn up in the input of the first call,
        // with suit 0.
        engine.BackDoorDV[0] = 7;
        engine.FirstPlay();
        // The mask has one number per card, 1 for kept: here the first and the last.
        engine.SecondPlay([1, 0, 0, 0, 1]);
        // Both answers say total_win 50, yet the first hand reports 0, since nothing is won before
        // the draw. The second reports the 50, and its special_win is -1 instead of 0.
        Assert.Equal(
            [(9, 4, 0, 0), (9, 4, 50, -1)],
            hands.Select(static hand => (hand.value[0], hand.base_type, hand.total_win, hand.special_win))
        );
        Assert.Contains("\"first_result\":[{\"suit\":0,\"value\":7}", asked[0], StringComparison.Ordinal);
        Assert.Contains("\"player_hold_pos\":[1,0,0,0,1]", asked[1], StringComparison.Ordinal);

        string Answer(string input, string answer)
        {
            asked.Add(input);
            return answer;
        }
    }

    static List<DragonTigerCardControl> Controls(Evening evening) => evening.Stage.World.Scenes.FindAll<DragonTigerCardControl>();

    /// <summary>The bets, the lowest 0, below which the hand is marked on the slate.</summary>
    static int[] Marked(Evening evening) =>
        [
            .. evening
                .Stage.World.Scenes.FindAll<DragonTigerWinTipsController>()[0]
                .TipsObject.Reverse()
                .Index()
                .Where(static column => Array.Exists(column.Item, static tip => tip.TipsImage.Enabled))
                .Select(static column => column.Index),
        ];

    /// <summary>
    /// Takes the sprites as the identity of a hand, so that two readings can be compared card by
    /// card, even across a power cut.
    /// </summary>
    static Sprite?[] Faces(Evening evening) => [.. Controls(evening).Select(static card => card.CardResult.Sprite)];

    /// <summary>
    /// Enters the lobby, calls machine 9306 and takes place 05. Returns once the game's scene is
    /// open; the caller disposes of the evening.
    /// </summary>
    internal static Evening Sit()
    {
        var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis("/machine/9306");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitForScene("DrawPoker_MainGame");
        return evening;
    }
}
