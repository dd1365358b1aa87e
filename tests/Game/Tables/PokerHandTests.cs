/*
 * Checks the parts of a five-card machine one at a time: score, jackpot, bet columns, win tips,
 * odds table and cards. Each test builds a Stage with the part and the neighbours it is given, and
 * calls its methods in the order a hand would. Events are collected as short words, so that one
 * comparison covers both what was told and in which order. Where a part tells nothing, the test
 * reads which images are enabled or what the labels say.
 */
using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>The parts of the machine with five cards, each alone.</summary>
public sealed class PokerHandTests
{
    /// <summary>From fifteen bets on, or with a name, a hand is closed; a small win leaves it to the player to go on.</summary>
    [Theory]
    [InlineData(1500, 7, "cards total get over")]
    [InlineData(1490, 7, "next get")]
    [InlineData(400, 5, "cards total get over")]
    [InlineData(0, 0, "cards total over")]
    public void A_hand_ends_by_what_it_has_brought(int win, int rank, string told)
    {
        using var stage = new Stage();
        DragonTigerScorePlayer score = null!;
        DoubleCounter counter = null!;
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new AutoSpiner());
            scene.Add(new GameProxy { GameId = "9306" });
            // The only bet is 100, so a win of 1500 is exactly fifteen bets and closes the hand,
            // while 1490 falls just short. 400 is far below that and closes by its rank of 5.
            scene
                .Add(new PayTableProducer())
                .SetData([
                    [100],
                ]);
            counter = scene.Child("Effect").Child("Amount").Add(new DoubleCounter());
            score = scene.Add(
                new DragonTigerScorePlayer
                {
                    TigerTitleEffect = "",
                    DragonTitleEffect = "",
                    Dragon = "",
                    Tiger = "",
                    TitleScore = "",
                    Royal = scene.Child("Royal"),
                    Fireworks = scene.Child("Fireworks"),
                    EffectRoot = scene,
                    ButtonSwitch = scene.Add(new ButtonSwitcher()),
                    BGM = scene.Add(new AudioSource()),
                    BigWinSource = scene.Add(new AudioSource()),
                    BigWinClip = [],
                }
            );
        });
        var heard = new List<string>();
        score._OnCardsClose.Add(() => heard.Add("cards"));
        // Writes the bare word only if the amount is the whole win. Another amount would appear as
        // a number and spoil the comparison.
        score._TotalScoreAdd.Add(total => heard.Add(total == win ? "total" : $"{total}"));
        score._OnGetScoreProcess.Add(() => heard.Add("get"));
        score._OnStateChange.Add(() => heard.Add("next"));
        score._OnAutoProcess.Add(() => heard.Add("by itself"));
        score._OnStop.Add(() => heard.Add("over"));
        score.Play(
            new()
            {
                allTotalWin = win,
                base_type = rank,
                win_pos = [],
            }
        );
        // "get" is heard only when there is something to get: a win of 0 goes from the total
        // straight to "over". With 1490, "next" has come before it, and neither the cards nor the
        // total are told.
        score.GetScoreProcess();
        stage.Run(1.5);
        Assert.Equal(told, string.Join(' ', heard));

        // The second half counts only what comes from here on. AutoFinish, then EffectEnd and a
        // counter that is started and stopped by hand, must give one "by itself" and one "next",
        // in that order.
        heard.Clear();
        score.AutoFinish();
        score.EffectEnd(counter.Owner.Parent!.Add(new AnimationEffect()));
        counter.Play(5);
        counter.Stop();
        Assert.Equal(["by itself", "next"], heard);
    }

    /// <summary>A house that celebrates jackpots itself hears of four seals and of five, and whether automatic play goes on.</summary>
    [Theory]
    [InlineData(3, 900, false, "none")]
    [InlineData(4, 900, false, "4: 900 True, shown")]
    [InlineData(5, 900, false, "5: 900 True, shown")]
    [InlineData(4, 0, false, "shown")]
    [InlineData(4, 900, true, "4: 900 False, shown")]
    public void Seals_win_a_jackpot_from_the_fourth_on(int seals, double amount, bool isStopped, string told)
    {
        using var stage = new Stage();
        DragonTigerJackPotPlayer jackpot = null!;
        AutoSpiner auto = null!;
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            auto = scene.Add(new AutoSpiner());
            // With Platform set, the jackpot events go to the house, which has to end the
            // celebration by calling Stop.
            jackpot = scene.Add(
                new DragonTigerJackPotPlayer
                {
                    JPGame = "",
                    Platform = true,
                    EffectRoot = scene,
                }
            );
        });
        if (isStopped)
        {
            // The stop at a jackpot matters only while automatic play runs, so it is started as
            // well. The listeners then hear False, and in the other cases True.
            auto.isStopAtJpWin = true;
            auto.StartAutoSpin();
        }

        var heard = new List<string>();
        jackpot._OnJackpot4.Add((win, goesOn) => Celebrate(4, win, goesOn));
        jackpot._OnJackpot5.Add((win, goesOn) => Celebrate(5, win, goesOn));
        jackpot._JackPotSkip.Add(_ => heard.Add("none"));
        jackpot._JackPotStop.Add(_ => heard.Add("shown"));
        // Only the number of seals differs between the cases. Three lead to the skip event. Four
        // with an amount of 0 raise no jackpot event, yet end as shown.
        jackpot.Play(new() { attach_pos = [.. Enumerable.Repeat(1, seals)], jpWin = amount });
        // Compared without running the stage, so everything must have been told within Play
        // itself.
        Assert.Equal(told, string.Join(", ", heard));

        void Celebrate(int number, double win, bool goesOn)
        {
            // Noted before Stop, because Stop raises "shown" and the order of the two is part of
            // what is compared.
            heard.Add($"{number}: {win} {goesOn}");
            jackpot.Stop();
        }
    }

    [Fact]
    public void The_column_of_the_chosen_bet_is_lit_and_heard_from_the_second_time_on()
    {
        using var stage = new Stage();
        DragonTigerBetController bets = null!;
        stage.Show(scene =>
            bets = scene.Add(
                new DragonTigerBetController
                {
                    BetClassTip = [.. Enumerable.Range(0, 6).Select(column => new[] { scene.Child($"{column}").Add(new Image()) })],
                }
            )
        );
        var heard = new List<string>();
        bets._TipCheckAudio.Add(heard.Add);
        // Columns outside the six are drawn to the nearest end: -3 lights 0, and 9 lights 5.
        foreach (var (column, lit) in new[] { (-3, 0), (2, 2), (9, 5) })
        {
            bets.TipCheck(column);
            // FindIndex gives the first light that is on. As the lit column moves to the right
            // each time, a light left on from the check before would be found first and fail the
            // test.
            Assert.Equal(lit, Array.FindIndex(bets.BetClassTip, static lights => lights[0].Enabled));
        }

        // Without an argument the check goes by TemeTest, so it is set before each call. Five
        // checks in all give three sounds: the first is silent, and one of the later ones adds
        // none.
        bets.TemeTest = 6;
        bets.TipCheck();
        bets.TemeTest = 1;
        bets.TipCheck();
        Assert.Equal(["ATA17", "ATA20", "ATA16"], heard);
    }

    /// <summary>The lowest bet stands at the right. What has been lit goes out with its figure.</summary>
    [Fact]
    public void A_hand_is_lit_by_its_row_and_in_the_column_of_the_bet()
    {
        using var stage = new Stage();
        DragonTigerWinTipsController tips = null!;
        DragonTigerOddsTable odds = null!;
        // One plan serves all the tips, each with a state machine of its own. Their images start
        // disabled, so an enabled one shows that its tip was played.
        var plan = new Controller().State("Idle").State("Tip").On("Tip", to: "Tip").On("Idle", to: "Idle");
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene
                .Add(new PayTableProducer())
                .SetData([
                    [1.5, 10],
                ]);
            tips = scene.Add(
                new DragonTigerWinTipsController
                {
                    TipsDT = Some(2),
                    TipsAward = Some(3),
                    TipsObject = [.. Enumerable.Range(0, 5).Select(_ => Some(3))],
                }
            );
            odds = scene.Add(
                new DragonTigerOddsTable
                {
                    Multi = [20, 3],
                    DTMulti = [4, 2],
                    ScoreText = [.. Enumerable.Range(0, 4).Select(i => scene.Child($"{i}").Write(""))],
                    DT = [scene.Child("Dragon").Write(""), scene.Child("Tiger").Write("")],
                }
            );

            DragonTigerWinTipsController.Tip[] Some(int count) =>
                [
                    .. Enumerable
                        .Range(0, count)
                        .Select(_ => scene.Child("Tip"))
                        .Select(item => new DragonTigerWinTipsController.Tip(
                            item.Add(new StateMachine { Controller = plan }),
                            item.Add(new Image { Enabled = false })
                        )),
                ];
        });
        // The five columns stand from the highest bet to the lowest, so bet index 4 lights column
        // 0. AnimationPlay(2) lights index 1, both among the awards and in that column.
        tips.SetIndex = 4;
        tips.AnimationPlay(2);
        tips.DTPlay();
        Assert.Equal((4, "award 1, column 0: 1, figure 0"), (tips.SetIndex, Lit()));
        // Puts out the award and the column but leaves the figure. AnimationPlay without an
        // argument then lights the same row again, so the row is remembered over the stop.
        tips.AnimationStop();
        Assert.Equal("figure 0", Lit());
        tips.AnimationPlay();
        Assert.Equal("award 1, column 0: 1, figure 0", Lit());
        // After Initialize nothing may be left on, the figure included, and row 0 lights no tip.
        tips.Initialize();
        tips.TipPlay(0);
        Assert.Equal("", Lit());

        // The hall is kept, but the labels stay empty until IsEntryDone is set and a step has
        // passed.
        odds.SetHall = 0;
        stage.Step();
        Assert.Equal("", odds.ScoreText[0].Text);
        odds.IsEntryDone = true;
        stage.Step();
        // Only what the figures add keeps its fraction.
        Assert.Equal(["200", "30", "20", "3", "+6", "+3"], odds.ScoreText.Concat(odds.DT).Select(static label => label.Text));
        Assert.Equal(0, odds.SetHall);

        // Names each enabled image by its group and index, in the fixed order of awards, columns,
        // figures. An empty text means that all are out.
        string Lit() =>
            string.Join(
                ", ",
                On(tips.TipsAward, "award ")
                    .Concat(tips.TipsObject.SelectMany((column, i) => On(column, $"column {i}: ")))
                    .Concat(On(tips.TipsDT, "figure "))
            );

        static IEnumerable<string> On(DragonTigerWinTipsController.Tip[] row, string name) =>
            row.Index().Where(static tip => tip.Item.TipsImage.Enabled).Select(tip => $"{name}{tip.Index}");
    }

    [Fact]
    public void Cards_of_which_nothing_is_known_all_stay()
    {
        using var stage = new Stage();
        DragonTigerCardsController cards = null!;
        stage.Show(scene =>
            cards = scene.Add(
                new DragonTigerCardsController
                {
                    OpenFastRate = 0,
                    ChangeRate = 0,
                    OpenRate = 0,
                    Cards =
                    [
                        .. Enumerable
                            .Range(0, 5)
                            .Select(place =>
                            {
                                var card = scene.Child($"{place}");
                                card.Add(
                                    new DragonTigerCardControl
                                    {
                                        HeleButton = card.Add(new Button()),
                                        CardResult = card.Add(new Image()),
                                        JPEffect = card.Child("Seal"),
                                        HelddTip = card.Child("Held"),
                                        HeldBlack = card.Child("Gone"),
                                        WinEffect = card.Child("Won"),
                                        CardsSprite = [],
                                    }
                                );
                                // The list of cards holds the state machines, and the control of
                                // each card is reached from there through Get.
                                return card.Add(new StateMachine { Controller = new Controller().State("Idle").On("Open2", to: "Idle") });
                            }),
                    ],
                }
            )
        );
        int[] held = [];
        cards._HeldCheck.Add(mask => held = mask);
        // No cards have been dealt, so nothing speaks against keeping any, and all five begin as
        // held. StateChange then turns card 3 over to gone, and PlayerKeepCheck reports the mask,
        // with 1 for held and 0 for gone.
        cards.ReconnectSelect();
        cards.Cards[3].Get<DragonTigerCardControl>()!.StateChange();
        cards.PlayerKeepCheck();
        Assert.Equal([1, 1, 1, 0, 1], held);
        var last = cards.Cards[3].Get<DragonTigerCardControl>()!;
        Assert.Equal("Black", last.GetState);
        // Setting the state only stores it: the dark cover is still active afterwards. StateCheck
        // is what brings the picture in line, taking the cover off and showing the win effect.
        last.GetState = "Win";
        Assert.True(last.HeldBlack.Active);
        last.StateCheck();
        Assert.Equal((false, true), (last.HeldBlack.Active, last.WinEffect.Active));
    }
}
