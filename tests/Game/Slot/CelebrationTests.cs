/*
 * Plays celebrations of large wins, level-ups, achievements and the pay table on a stage whose
 * time moves only with Run, then checks what is visible and what was told. HighScoreEffect is the
 * visible part of a large win; the players around it start it, pass on clicks and raise events for
 * its phases. Most waits are therefore part of the test: a shorter or longer Run would look at
 * another phase. Several tests also save pictures of what they have checked.
 */
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>What is shown when something has been won, and what must stay in sight beside it.</summary>
public sealed class CelebrationTests
{
    [Fact]
    public void Each_large_win_outshines_the_one_before()
    {
        using var win = new WinStage("DDD HHH LLL PPP AAA");
        var effect = HighScoreEffect.Build(win.Show);
        // Starting from zeros makes the first level show exactly one star, and some light and
        // letters. BigWinEvent.Levels must run from the smallest win to the largest, as each level
        // is compared with the one just before it.
        var last = (Light: 0f, Letters: 0f, Stars: 0);
        foreach (var level in BigWinEvent.Levels)
        {
            effect.Play(level.Times * 100, level);
            win.Stage.Run(2.4);
            win.Stage.SavePicture($"out/{level.Name}.png");
            var now = (
                Light: effect.Cheer.Light.Owner.LocalScale.X,
                Letters: effect.Cheer.Title.Style.Size,
                Stars: effect.Cheer.Stars.Count(static star => star.ActiveInTree)
            );
            Assert.True(
                now.Light > last.Light && now.Letters > last.Letters && now.Stars == last.Stars + 1,
                $"{level.Name}: {now} after {last}"
            );
            last = now;
        }

        Assert.Empty(win.Stage.Errors);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Who_has_seen_enough_of_a_large_win_presses_to_its_full_amount_and_then_back_to_the_game(bool byKey)
    {
        using var win = new WinStage("DDD HHH LLL PPP AAA");
        var (effect, input) = (HighScoreEffect.Build(win.Show), win.Stage.World.Input);
        var isStanding = false;
        // This event marks the moment when the full amount stands still. It has not come after one
        // second, so the first press is what brings it, and the second press finds nothing left to
        // hurry and closes the effect.
        effect._WaitTakePic.To(() => isStanding = true);
        effect.Play(10_000, new BigWinEvent("win.epic", 100, 8, Rank: 4));
        win.Stage.Run(1);
        Assert.False(isStanding);
        Press();
        Assert.True(isStanding);
        Assert.Equal(10_000, effect._DoubleCounter.GetCurrentValue());
        Assert.True(effect.IsPlaying);
        Press();
        win.Stage.Run(1);
        Assert.False(effect.Owner.Active);

        // Holds the key or the pointer for 0.1 seconds of stage time and then lets go. Both are
        // released whichever was pressed, and the 0.4 seconds that follow let the effect react
        // before the next check.
        void Press()
        {
            if (byKey)
                input.KeyDown(Key.Space);
            else
                input.Press(640, 360);
            win.Stage.Run(0.1);
            input.KeyUp(Key.Space);
            input.Release(640, 360);
            win.Stage.Run(0.4);
        }
    }

    [Fact]
    public void An_older_machine_knows_how_far_the_celebration_has_come()
    {
        using var win = new WinStage("DDD HHH LLL PPP AAA");
        win.Show.Add(new PlayerProxy());
        PayTable.Instance.SetData([
            [100],
        ]);
        // The prefix global:: picks the player outside any namespace; a plain name would be looked
        // up in SlotModule first.
        var player = win.Show.Add(new global::HighScoreEffectPlayer { _HighScoreEffect = HighScoreEffect.Build(win.Show) });
        var heard = "";
        player._PlayStartEffect.To(() => heard += "start ");
        player._readyToWashScore.To(() => heard += "full ");
        player._preparingAddChip.To(() => heard += "still ");
        player._Stop.To(() => heard += "over");
        // A click with nothing playing must be ignored: the list checked at the end begins with
        // "start" and holds no word twice.
        player.ClickGetScore();
        player.Play(10_000, new BigWinEvent("win.epic", 100, 8, Rank: 4));
        win.Stage.Run(1);
        Assert.Equal((true, false), (player.isBigWinState, player.isInWashState));
        // The first click during the win leads to the wash state while the win goes on; the second
        // ends both. The flags and the words have to agree at the end, so "over" comes last.
        player.ClickGetScore();
        win.Stage.Run(0.5);
        Assert.Equal((true, true), (player.isBigWinState, player.isInWashState));
        player.ClickGetScore();
        win.Stage.Run(1);
        Assert.Equal((false, false, "start full still over"), (player.isBigWinState, player.isInWashState, heard));
        // Skipping right after the start needs no clicks and closes the win within 0.7 seconds,
        // also on a player that has been used before.
        player.Play(10_000, new BigWinEvent("win.epic", 100, 8, Rank: 4));
        player.SkipTheHighScoreEffect();
        win.Stage.Run(0.7);
        Assert.False(player.isBigWinState);
    }

    [Fact]
    public void The_credit_has_all_of_a_large_win_at_once_for_whoever_does_not_wait_for_it()
    {
        using var win = new WinStage("DDD HHH LLL PPP AAA");
        var (credit, chips, told) = (win.Show.Add(new DoubleCounter()), win.Show.Add(new DoubleCounter { Duration = 3 }), 0);
        var player = win.Show.Add(
            new HighScoreEffectPlayer
            {
                _HighScoreEffect = HighScoreEffect.Build(win.Show),
                _CountrolChip = credit,
                _InfoChip = chips,
            }
        );
        player._HighScoreEffect.OnAddInfo.To((_, _) => told++);
        player._HighScoreEffect.IsAddInfoChip = false;
        // Both passes play 10,000 on the same counters. In the second the win is not added to the
        // credit, which stays at 10,000 where another payment would make it 20,000. OnAddInfo
        // stays silent, since IsAddInfoChip is off.
        foreach (var isPaid in (bool[])[true, false])
        {
            // What may still be staked is no credit yet.
            player._HighScoreEffect.IsAddControlChip = isPaid;
            player.Play(10_000, new BigWinEvent("win.epic", 100, 8, Rank: 4));
            // Three skips within 0.3 seconds must leave the full amounts on both counters,
            // although the chip counter would take 3 seconds by itself.
            for (var press = 0; press < 3; press++)
            {
                player._HighScoreEffect.Skip();
                win.Stage.Run(0.1);
            }

            Assert.Equal((10_000, 10_000, 0), (credit.GetCurrentValue(), chips.GetCurrentValue(), told));
        }

        win.Stage.Run(1);
        // The counter belongs to the game and not to the celebration, so its own duration must be
        // in force again once the win is over, however much it was hurried.
        Assert.Equal(3, chips.Duration);
    }

    [Fact]
    public void An_older_machine_can_change_a_celebration_that_goes_on()
    {
        using var win = new WinStage("DDD HHH LLL PPP AAA");
        win.Show.Add(new PlayerProxy());
        PayTable.Instance.SetData([
            [100],
        ]);
        var (effect, isFull) = (HighScoreEffect.Build(win.Show), false);
        var player = win.Show.Add(new global::HighScoreEffectPlayer { _HighScoreEffect = effect });
        player._readyToWashScore.To(() => isFull = true);
        player.Play(10_000, new BigWinEvent("win.epic", 100, 8, Rank: 4));
        win.Stage.Run(0.1);
        // The win was played with rank 4 and is turned into one with two stars while it runs. Two
        // seconds later it is still not full, so the change must not finish the count.
        player.SetHighEffectAnimatorGreatWin(2);
        win.Stage.Run(2);
        Assert.Equal((2, false), (effect.Cheer.Stars.Count(static star => star.Active), isFull));
        // The two triggers take the place of clicks: "Full" raises the event for the full amount,
        // and "Exit" closes the effect and resets the player's state.
        player.SetHighEffectAnimatorTrigger("Full");
        win.Stage.Run(0.1);
        Assert.True(isFull);
        player.SetHighEffectAnimatorTrigger("Exit");
        win.Stage.Run(0.7);
        Assert.False(player.isBigWinState || effect.IsPlaying);
        Assert.Empty(win.Stage.Errors);
    }

    /// <summary>While it pours into his credit he sees in which money it is paid.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_title_may_leave_it_to_the_player_when_he_takes_his_win(bool isPaid)
    {
        using var win = new WinStage("DDD HHH LLL PPP AAA");
        win.Show.Add(new PlayerProxy()).isPaid = isPaid;
        PayTable.Instance.SetData([
            [100],
        ]);
        var effect = HighScoreEffect.Build(win.Show);
        var (player, ends) = (win.Show.Add(new global::HighScoreEffectPlayer { _HighScoreEffect = effect, AutoSkip = false }), 0);
        player._readyToWashScore.To(() => ends++);
        player.Play(10_000, new BigWinEvent("win.epic", 100, 8, Rank: 4));
        // Without AutoSkip the win waits in the wash state for a click, even after 30 seconds.
        win.Stage.Run(30);
        Assert.True(effect.IsPlaying && player.isInWashState);
        player.ClickGetScore();
        win.Stage.Run(0.2);
        // Which picture pours depends on isPaid, gold for true and chips for false, and never
        // both. It has to be checked 0.2 seconds after the click, because one second later the
        // effect is gone.
        Assert.Equal((isPaid, !isPaid), (effect.GoldValueEffect!.Active, effect.ChipValueObject!.Active));
        win.Stage.SavePicture($"out/win-pours-{isPaid}.png");
        win.Stage.Run(1);
        Assert.False(effect.IsPlaying || player.isBigWinState);

        // Of what others show it hears nothing; and a win that would leave by itself can still be kept.
        effect.Play(10_000, new BigWinEvent("win.epic", 100, 1, Rank: 4));
        // The effect was started directly and not through the player, so it ends by itself
        // although the player does not skip. The count of ends stays at the 1 of the first win.
        win.Stage.Run(5);
        Assert.Equal((false, 1), (effect.IsPlaying, ends));
        player.AutoSkip = true;
        player.Play(10_000, new BigWinEvent("win.epic", 100, 8, Rank: 4));
        // Called after Play, this must hold a win that is already running; with AutoSkip still on
        // it would have left within the 30 seconds.
        player.ResetAutoSkip();
        win.Stage.Run(30);
        Assert.True(effect.IsPlaying);
    }

    /// <summary>Automatic spins end there, so that he sees what has come of it.</summary>
    [Theory, InlineData(true, 500, true), InlineData(false, 500, false), InlineData(true, 0, false)]
    public void A_large_win_beside_a_jackpot_waits_for_whoever_wants_to_see_that(bool stopsThere, double jackpot, bool stays)
    {
        using var win = new WinStage("DDD HHH LLL PPP AAA");
        win.Show.Add(new PlayerProxy());
        PayTable.Instance.SetData([
            [100],
        ]);
        win.Show.Add(
            new GameProxy
            {
                GameId = "",
                SlotModule_Response = new() { JackpotPayResult = new() { Score = jackpot } },
            }
        );
        // Only both together keep the win open: automatic spins that stop at a jackpot, and a
        // jackpot score above zero. With either missing the win leaves by itself within the 30
        // seconds.
        win.Show.Add(new AutoSpiner()).isStopAtJpWin = stopsThere;
        var player = win.Show.Add(new global::HighScoreEffectPlayer { _HighScoreEffect = HighScoreEffect.Build(win.Show) });
        player.Play(10_000, new BigWinEvent("win.epic", 100, 8, Rank: 4));
        win.Stage.Run(30);
        Assert.Equal(stays, player.isBigWinState);
        Assert.Empty(win.Stage.Errors);
    }

    [Fact]
    public void A_new_level_leaves_the_reels_in_sight()
    {
        using var win = new WinStage("DDD HHH LLL PPP AAA");
        win.Show.Add(new PanelOrderManager());
        LevelUpEffect.Build(win.Show, "level.up", "⭐").Play(12, """{"chip":12500,"diamond":5}""");
        win.Stage.Run(1);
        win.Stage.SavePicture("out/level-up.png");
        var card = win.Show.FindObject("Card")!;
        // Positions are centres and Y grows upwards, so this compares the card's lower edge with
        // the reels' upper edge, allowing an overlap of less than 16. With reels centred at 0 and
        // 400 high, a card 100 high must have its centre above 234.
        Assert.True(card.Position.Y - card.Size.Y / 2 > win.Window.Owner.Position.Y + win.Window.Owner.Size.Y / 2 - 16);
        Assert.Empty(win.Stage.Errors);
    }

    [Fact]
    public void A_level_and_a_vip_level_of_one_spin_are_read_one_after_the_other_and_not_behind_a_window()
    {
        using var win = new WinStage("DDD HHH LLL PPP AAA");
        win.Show.Add(new PanelOrderManager());
        // The window is built beside the show and not in it, so Seen does not list it.
        var window = Dialog.Build(win.Show.Parent!, "page.title", 300, 200);
        window.Open();
        var platform = win.Show.Add(new ServerPlatformBackend { MarqueeRpcRequester = null! });
        LevelUpEffect.Build(win.Show, platform);
        // Setting isPlayLevelUpDone to false marks a level-up as not yet shown. The two rewards
        // are merged into one card: 12,500 twice gives 25,000, and the single diamond is kept.
        foreach (var reward in (string[])["""{"chip":12500}""", """{"chip":12500,"diamond":1}"""])
        {
            (platform.LvUpgrade, platform.isPlayLevelUpDone) = (reward, false);
            platform.CheckPlayLvEffect();
        }

        platform.isPlayVipUpDone = false;
        platform.CheckPlayLvEffect();
        win.Stage.Run(1);
        Assert.Empty(Seen());
        window.Close();
        win.Stage.Run(1);
        Assert.Equal(["level.up"], Seen());
        Assert.Equal("🪙 +25,000   💎 +1", win.Show.FindObject("Reward")!.Get<Label>()!.Text);
        // The VIP level has waited behind the first card. Four seconds after the window closed it
        // stands alone, and four seconds later nothing is left.
        win.Stage.Run(3);
        Assert.Equal(["level.vip"], Seen());
        win.Stage.Run(4);
        Assert.Empty(Seen());

        string[] Seen() => [.. win.Show.Children.Where(static item => item.Active).Select(static item => item.Name)];
    }

    [Fact]
    public void An_achievement_shows_what_it_was_won_with()
    {
        using var stage = new Stage();
        stage.Show(static scene => SlotScene.Build(scene, new TrialTitle(WinStage.Sheet), SlotType.MainGame));
        var toasts = NotificationProxy.Instance;
        toasts.Initialize();
        // The third value is the letter of the symbol expected in the toast. An empty one means
        // that only the presence of a single picture is checked.
        foreach (var (kind, value, letter) in ((int, int, string)[])[(0, 1, "W"), (0, 4, "D"), (2, 5, "S"), (1, 100, "")])
        {
            toasts.Enqueue(
                new NotificationInfo
                {
                    class1 = 3,
                    gameid = WinStage.Sheet.GameId,
                    achiClass1 = kind,
                    refVal = value,
                }
            );
            stage.Run(0.6);
            stage.SavePicture($"out/achievement-{kind}-{value}.png");
            var picture = Assert.Single(toasts.Owner.FindObject("Picture")!.Children).Get<Image>()!.Sprite;
            // Same compares references, so a new PlainTheme must return the very sprite that the
            // toast's theme returned for that letter.
            if (letter.Length > 0)
                Assert.Same(new PlainTheme().Symbol(letter[0]), picture);
            // The next toast is queued only when the display is free again, otherwise the picture
            // checked would still be that of the last one.
            Assert.True(stage.RunUntil(() => toasts._enabled));
        }
    }

    [Fact]
    public void The_pay_table_has_room_for_any_number_of_symbols_each_with_its_own_words()
    {
        var symbols = WinStage.Sheet.Symbols;
        // More symbols than usual force the table onto several pages. Games is indexed by the
        // number of symbols, so three scatters bring one game and longer rows keep that last
        // entry. A pay of 29 on 50 lines at a stake of 100 is 58; cutting off the fraction instead
        // of rounding would print 57.
        var sheet = WinStage.Sheet with
        {
            Symbols =
            [
                .. symbols.Select(static symbol =>
                    symbol.Kind == SymbolKind.Scatter ? symbol with { Pays = [], Games = [0, 0, 0, 1] } : symbol
                ),
                new('X', SymbolKind.Scatter) { Words = "pays.heart" },
                new('Y', SymbolKind.Jackpot),
                new('Z', SymbolKind.Wild),
                .. "BCEF".Select(static letter => new SlotSymbol(letter, SymbolKind.Plain, 5, 10, 20, 29)),
            ],
            WholeWindowPrizes = [],
            Rows = 4,
            Lines = [.. Enumerable.Repeat("01230", 50)],
        };
        using var stage = new Stage();
        PayTableUIControl pays = null!;
        stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                scene
                    .Add(new PayTableProducer())
                    .SetData([
                        [100],
                    ]);
                pays = PayTableUIControl.Build(scene, new PlainTheme(), sheet);
            },
            "Boot"
        );
        pays.OpenGameInfoPanel();
        stage.Run(0.5);
        pays.AddPage(1);
        pays.AddPage(1);
        Assert.Equal(1, pays.Page); // the first still slides in
        var bounds = pays.Pages.Owner.Size / 2;
        for (var page = 0; page < pays.Pages.Count; page++)
        {
            // Going there at once avoids the slide, during which a change of page is ignored, as
            // the two calls of AddPage above show.
            pays.Pages.GoTo(page, atOnce: true);
            stage.Run(0.3);
            stage.SavePicture($"out/pays-{page}.png");
            // Cards are placed from the centre of the page, so half their size is added to the
            // distance before it is compared with half the page. On a page 600 wide, a card 100
            // wide may lie at most 250 from the centre.
            foreach (var card in pays.Pages.Owner.Children[0].Children[page].Children.Where(static item => item.Name == "Card"))
                Assert.True(
                    Math.Abs(card.AnchoredPosition.X) + card.Size.X / 2 <= bounds.X
                        && Math.Abs(card.AnchoredPosition.Y) + card.Size.Y / 2 <= bounds.Y
                );
            var lines = pays.Pages.Owner.Children[0].Children[page].Children.Where(static item => item.Name == "Line").ToArray();
            // Two lines with the same X share a column and must be at least one line height apart,
            // or their texts would overlap.
            Assert.All(lines, line =>
                Assert.DoesNotContain(lines, other =>
                    other != line
                    && other.AnchoredPosition.X == line.AnchoredPosition.X
                    && Math.Abs(other.AnchoredPosition.Y - line.AnchoredPosition.Y) < line.Size.Y
                )
            );
        }

        var words = pays.FindWords();
        Assert.Contains("Jackpot", words);
        Assert.Contains("Heart", words);
        // Five scatters bring what three bring, and the table must not say that only three do.
        Assert.Contains("3+", words);
        // 29 fiftieths of 100: as doubles they are a little less.
        Assert.Contains("58", words);
        Assert.Empty(stage.Errors);
    }
}
