/*
 * Feeds JSON replies to a ServerPlatformBackend and checks what becomes of the player's wallet,
 * level, game record and right to stake a win. The constructor puts the backend and its proxies on
 * a stage and gives the player a known purse; the tests then reach the player through
 * PlayerProxy.Instance. A test hands its replies over through Take and then, where something is to
 * be applied, told or written down, calls the backend's method for that, because taking a reply in
 * and acting on it are separate steps. Level and vip events are collected as text in _heard.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>What a spin's reply does to the player's account.</summary>
public sealed class SpinAccountTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];
    ServerPlatformBackend _platform = null!;

    public SpinAccountTests()
    {
        _stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            scene.Add(new CallerProxy());
            _platform = scene.Add(new ServerPlatformBackend { MarqueeRpcRequester = null! });
            _platform.OnLevelUp.To((level, reward) => _heard.Add($"level {level} {reward}"));
            _platform.OnVipUp.To((level, reward) => _heard.Add($"vip {level} {reward}"));
        });
        // The purse is filled once the scene exists, since Instance comes from the PlayerProxy
        // added there. 900 chips, 50 gold and level 7 are what the wallet cases get back for
        // whatever a reply leaves out.
        PlayerProxy.Instance.TakePurse(new() { ["chip"] = 900, ["gold"] = 50 });
        PlayerProxy.Instance.Level = 7;
    }

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Without playerData the win is added: 900 + 300 = 1200. With it, the server's chip replaces
    /// that sum and loses its fraction, so 5000000000.9 becomes 5000000000, a value too big for an
    /// int. When playerData also stands under extra, that one counts. A spinData that is no map and
    /// a null playerData change nothing.
    /// </summary>
    [Theory]
    [InlineData("""{"spinData":{"allTotalWin":300}}""", 1200, 50, 7)]
    [InlineData("""{"spinData":{"allTotalWin":300},"playerData":{"chip":5000000000.9,"gold":60,"lv":8}}""", 5000000000, 60, 8)]
    [InlineData(
        """{"spinData":{"allTotalWin":300},"playerData":{"chip":1,"lv":1},"extra":{"playerData":{"chip":1200,"gold":50,"lv":8}}}""",
        1200,
        50,
        8
    )]
    [InlineData("""{"spinData":"?","playerData":null}""", 900, 50, 7)]
    public void The_wallet_is_what_the_server_says_or_stays_and_takes_the_win(string reply, double chip, double gold, int level)
    {
        Take(reply);
        _platform.SetPlayerValue();
        _platform.SetPlayerCredit();
        Assert.Equal((chip, gold, level), (PlayerProxy.Instance.Chip, PlayerProxy.Instance.Gold, PlayerProxy.Instance.Level));
    }

    /// <summary>
    /// The number left may fall by one (10, 9, 8) or rise (8 to 12) from reply to reply. A fall
    /// from 10 to 8 means that one game was played elsewhere.
    /// </summary>
    [Theory]
    [InlineData("10 9 8 12 11", true)]
    [InlineData("10 8", false)]
    [InlineData("10 - 9", true)] // a reply that says nothing of them
    public void Free_games_that_somebody_else_has_played_end_the_visit(string left, bool goesOn)
    {
        // The scene is empty, as nothing but its name is looked at, but it has to be known before
        // the backend can go there.
        _stage.World.Scenes.Add("ExitRoom", static _ => { });
        // A "-" stands for a reply without fgRemainder. It must leave the last number as it was,
        // so that 10, nothing, 9 is still a fall by one.
        foreach (var count in left.Split(' '))
            Take(
                count == "-"
                    ? """{"spinData":{"randType":"dg"}}"""
                    : """{"spinData":{"randType":"fg","fgRemainder":LEFT}}""".Replace("LEFT", count)
            );
        _stage.Run(0.2);
        Assert.Equal(goesOn, _stage.World.Scenes.ActiveName != "ExitRoom");
    }

    /// <summary>
    /// A canDoubleGame in spinData beats the one beside it, and with neither the answer is yes. An
    /// exp of 120 with a bet of 0 gives a bet of 120. For "dg" the win is read from win (100), not
    /// from allTotalWin (5). A reply without randType is Normal.
    /// </summary>
    [Theory]
    [InlineData("""{"canDoubleGame":1,"spinData":{"canDoubleGame":false,"exp":120,"bet":0,"allTotalWin":5}}""", false, "Normal", 120, 5)]
    [InlineData("""{"spinData":{"canDoubleGame":0,"bet":50,"allTotalWin":5}}""", false, "Normal", 50, 5)]
    [InlineData("""{"canDoubleGame":0,"spinData":{"randType":"dg","bet":50,"win":100,"allTotalWin":5}}""", false, "Gamble", 50, 100)]
    [InlineData("""{"spinData":{"randType":"bg"}}""", true, "BonusGame", 0, 0)]
    public void A_reply_says_what_was_played_and_whether_it_may_be_staked(string reply, bool canDouble, string kind, double bet, double win)
    {
        Take(reply);
        Assert.Equal(
            (canDouble, kind, bet, win),
            (_platform.CanDoubleGame, _platform.RandType, _platform.AllTotalBet, _platform.AllTotalWin)
        );
    }

    /// <summary>
    /// The text follows from win divided by stake: 420 / 70 = 6, 140 / 70 = 2, which has a word of
    /// its own, and 280 / 70 = 4. Whether another round is offered comes from canDoubleGame.
    /// </summary>
    [Theory]
    [InlineData(420, 1, "×6! Once more?")]
    [InlineData(140, 1, "Doubled! Once more?")]
    [InlineData(280, 0, "×4! That was the last round.")]
    [InlineData(0, 0, "Not this time.")]
    public void A_staked_win_is_called_what_it_has_become(int win, int mayGoOn, string told)
    {
        // The spaces between the last braces keep those of the JSON apart from the pair that ends
        // the interpolation.
        Take($$"""{"canDoubleGame":{{mayGoOn}},"spinData":{"randType":"dg","bet":70,"win":{{win}} } }""");
        _platform.DoubleGameBet = 70;
        Assert.EndsWith(told, new DoubleGame { ServerPlatformBackend = _platform, Backend = null! }.Outcome);
    }

    [Fact]
    public void A_new_level_is_told_once_with_its_own_reward_after_the_last_respin()
    {
        // The rewards come with this reply alone. The next one repeats level and vip without them
        // and must not wipe them out.
        Take("""{"playerData":{"lv":8,"vip":2,"lvUpgrade":{"chip":500},"viplvUpgrade":{"diamond":3}}}""");
        Take("""{"playerData":{"lv":8,"vip":2}}""");
        Take("""{"spinData":{"spinId":"again"}}"""); // one that is shown once more says nothing of the player
        Assert.Empty(_heard);
        // Replies by themselves raise no event; this call does. The second call must add nothing,
        // or the player would be told twice.
        _platform.CheckPlayLvEffect();
        _platform.CheckPlayLvEffect();
        Assert.Equal(["""level 8 {"chip":500}""", """vip 2 {"diamond":3}"""], _heard);
    }

    [Theory]
    [InlineData("", "300 of 50")]
    [InlineData("70", "300 of 50 and 70")]
    public void A_spin_is_written_down_with_what_it_has_paid(string mai, string expected)
    {
        Take("""{"spinData":{"spinId":"s","bet":50}}""");
        // The bet of 50 is passed in here, while the two-argument call further down gets no bet
        // and has to take it from the reply.
        _platform.SetGameDataRecord(300, 50, mai);
        // The newest record stands first, so index 0 is read again after the second spin.
        var record = PlayerProxy.Instance.GameRecordDates[0];
        Assert.Equal(
            (true, ServerPlatformBackend.PositionOf(PlayerProxy.Instance._PlayerMachineInfo)),
            (_platform.IsReconnect, _platform.Position)
        );
        Assert.Equal(expected, $"{record.Win} of {record.Bet}{(record.MaiWin.Length > 0 ? $" and {record.MaiWin}" : "")}");
        // Only one machine pays in mai.
        _platform.SpinId = "next";
        // The 70 given here appears nowhere in the record: MaiWin stays empty and the bet is still
        // the 50 of the reply.
        _platform.SetGameDataRecord(200, "70");
        record = PlayerProxy.Instance.GameRecordDates[0];
        Assert.Equal(("200", "50", ""), (record.Win, record.Bet, record.MaiWin));
    }

    /// <summary>
    /// For a stake, the bet is the win that was staked (allTotalWin, 140), not the bet of the spin
    /// (20), and the win is doubleGameWin, even when that is 0. A roll counts as a stake by its
    /// randType, or without one by its spinId, which the backend knows from the reply before. "mg"
    /// is a plain spin: 140 won with a bet of 20.
    /// </summary>
    [Theory]
    [InlineData("""{"spinId":"known","doubleGameWin":280,"allTotalWin":140,"bet":20}""", "Gamble: 280 of 140")]
    [InlineData("""{"spinId":"lost","randType":"dg","doubleGameWin":0,"allTotalWin":140,"bet":20}""", "Gamble: 0 of 140")]
    [InlineData("""{"spinId":"spin","randType":"mg","doubleGameWin":0,"allTotalWin":140,"bet":20}""", "Normal: 140 of 20")]
    public void What_was_not_seen_of_a_stake_is_written_down_by_its_own_win(string lastRoll, string expected)
    {
        Take("""{"spinData":{"spinId":"known","randType":"dg","bet":140,"win":280}}""");
        _platform.DoubleGameBet = 140;
        _platform.SetGameDataRecord(JsonText.ReadMap(lastRoll)!);
        var record = PlayerProxy.Instance.GameRecordDates[0];
        Assert.Equal(expected, $"{record.GameType}: {record.Win} of {record.Bet}");
    }

    void Take(string reply) => _platform.SetPlatformBackend(JsonText.ReadMap(reply)!);
}
