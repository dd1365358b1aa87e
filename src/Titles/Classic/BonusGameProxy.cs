using SlotModule;
using Zelk.Sheets;

/// <summary>
/// Keeps the bonus games of older titles, which the server decides in one piece, from the spin that brings one until it
/// has been seen.
/// </summary>
public sealed class BonusGameProxy : RecordKeeper<BonusGameProxy>
{
    public sealed class BonusGameData
    {
        public ZelkBonusGameData _ZelkBonusGameData = new();
        public VorrishBonusGameData _VorrishBonusGameData = new();
        public TelquisaBonusGameData _telquisaBonusGameData = new();
        public WenkiroBonusGameData _WenkiroBonusGameData = new();

        /// <summary>The round that is being shown.</summary>
        public int _NowBonusGameIndex;

        /// <summary>The last game of each title.</summary>
        public List<LastGame> _LastGames = [];
    }

    public sealed class LastGame
    {
        /// <summary>The title, and the spin that has brought the game.</summary>
        public string GameId = "",
            SpinId = "";

        /// <summary>What all of it pays.</summary>
        public double Win;

        /// <summary>The player has seen it to its end, or the server knows how much of it he has.</summary>
        public bool IsSeen;
    }

    BonusGameData _BonusGameData = new();

    public ZelkBonusGameData ZelkBonusGameData
    {
        get => _BonusGameData._ZelkBonusGameData;
        set => _BonusGameData._ZelkBonusGameData = value;
    }

    public VorrishBonusGameData VorrishBonusGameData
    {
        get => _BonusGameData._VorrishBonusGameData;
        set => _BonusGameData._VorrishBonusGameData = value;
    }

    public TelquisaBonusGameData TelquisaBonusGameData
    {
        get => _BonusGameData._telquisaBonusGameData;
        set => _BonusGameData._telquisaBonusGameData = value;
    }

    public WenkiroBonusGameData WenkiroBonusGameData
    {
        get => _BonusGameData._WenkiroBonusGameData;
        set => _BonusGameData._WenkiroBonusGameData = value;
    }

    public int NowBonusGameIndex
    {
        get => _BonusGameData._NowBonusGameIndex;
        set => _BonusGameData._NowBonusGameIndex = value;
    }

    /// <summary>
    /// How many rounds of the game that a spin has brought are still to be shown. After the last one, whoever was cut off still has to
    /// read what they have come to.
    /// </summary>
    public int LeftOf(string gameId, string spinId) =>
        !Knows(gameId, spinId) || LastOf(gameId)!.IsSeen ? 0 : Math.Max(1, Lamps(gameId)?.Left ?? 1);

    /// <summary>The spin's answer has come, and has brought a game.</summary>
    public bool Knows(string gameId, string spinId) => LastOf(gameId)?.SpinId == spinId;

    public double WinOf(string gameId) => LastOf(gameId)?.Win ?? 0;

    /// <summary>A spin has brought a game, or the next part of one.</summary>
    public void Owe(string gameId, string spinId, double win)
    {
        _BonusGameData._LastGames.RemoveAll(game => game.GameId == gameId);
        _BonusGameData._LastGames.Add(
            new()
            {
                GameId = gameId,
                SpinId = spinId,
                Win = win,
                IsSeen = Lamps(gameId) is { Left: < 1 },
            }
        );
        Save();
    }

    public void SetSeen(string gameId)
    {
        if (LastOf(gameId) is not { } last)
            return;
        last.IsSeen = true;
        Save();
    }

    /// <summary>The game of lamps that a title has; nothing for others.</summary>
    public LampBonusGameData? Lamps(string gameId) =>
        gameId switch
        {
            "1001" => ZelkBonusGameData,
            "1004" => TelquisaBonusGameData,
            "1009" => WenkiroBonusGameData,
            _ => null,
        };

    /// <summary>Another game has come. What is left of the last one was played at another computer.</summary>
    public void EndLamps(string gameId)
    {
        if (Lamps(gameId) is { } game)
            game.SingleDataIndex = game.Count;
    }

    /// <summary>The next round of it, which is now being shown.</summary>
    public LampRound NextRound(string gameId)
    {
        var game = Lamps(gameId)!;
        return game[NowBonusGameIndex = game.SingleDataIndex];
    }

    public void SetBonusServerData(Dictionary<string, object?>? BG, string GameID)
    {
        switch (GameID)
        {
            case "1001":
                ZelkBG(BG);
                break;
            case "1004":
                TelquisaBG(BG);
                break;
            case "1009":
                WenkiroBG(BG);
                break;
        }
    }

    public void SetBonusServerDataForSeperateData(Dictionary<string, object?>? BG, string GameID)
    {
        if (GameID == "1002")
            VorrishBG(BG);
    }

    public void ZelkBG(Dictionary<string, object?>? BG) => Begin(BG, () => ZelkBonusGameData = new()
            {
                data =
                [
                    .. BG.Maps("data")
                        .Select(static round => new ZelkData
                        {
                            curLamp = round.Text("curLamp"),
                            curRoll = round.List<string>("curRoll"),
                            lampPrize = ZelkPrize.Read(round.Map("lampPrize")),
                            rollPrize = ZelkPrize.Read(round.Map("rollPrize")),
                            win = round.Amount("win"),
                            curLampWild = [],
                        }),
                ],
            });

    public void TelquisaBG(Dictionary<string, object?>? BG) => Begin(BG, () => TelquisaBonusGameData = new()
            {
                data =
                [
                    .. BG.Maps("data")
                        .Select(static round => new TelquisaData
                        {
                            curLamp = round.Text("curLamp"),
                            lampPrize = TelquisaPrize.Read(round.Map("lampPrize")),
                            rollPrize = TelquisaPrize.Read(round.Map("rollPrize")),
                            win = round.Amount("win"),
                        }),
                ],
            });

    /// <summary>Here the details of a round lie one level deeper.</summary>
    public void WenkiroBG(Dictionary<string, object?>? BG) => Begin(BG, () => WenkiroBonusGameData = new()
            {
                WildDataIndex = WenkiroBonusGameData.WildDataIndex,
                data =
                [
                    .. BG.Maps("data")
                        .Select(static entry =>
                            entry.Map("result") is var round
                                ? new WenkiroData
                                {
                                    curLamp = round.Text("curLamp"),
                                    curRoll = round.List<string>("curRoll"),
                                    lampPrize = [.. round.Maps("lampPrize").Select(WenkiroPrize.Read)],
                                    rollPrize = WenkiroPrize.Read(round.Map("rollPrize")),
                                    win = entry.Amount("win"),
                                    curLampWild = round.List<string>("curLampWild"),
                                }
                                : default
                        ),
                ],
            });

    public void VorrishBG(Dictionary<string, object?>? BG)
    {
        if (BG is null)
            return;
        var rounds = BG.Maps("data");
        VorrishBonusGameData = new()
        {
            Times = rounds.Length,
            bgWin = BG.Amount("bgWin"),
            win = [.. rounds.Select(static round => round.Amount("win"))],
            showTimes = rounds
                .Select(static round => round.List<int>("showTimes"))
                .LastOrDefault(static times => times is [not 0, not 0, ..])
                ?? VorrishBonusGameData.showTimes,
        };
        Save();
    }

    /// <summary>For developers: rounds in which a wild lamp lights another three times over a full line of its symbol.</summary>
    public void CreateWenkiroBonusGameFakeData(double bet = 180, int rounds = 3)
    {
        var (lamps, machine) = (WenkiroSheet.Film, WenkiroSheet.Film.Machine);
        var lamp = lamps.Lamps[lamps.PlaceOf('D')];
        var (line, each) = (machine.Symbols[0].PayOf(1) * bet, lamp.PayOf(0) * machine.Reels * bet);
        WenkiroData round = new()
        {
            curLamp = $"{lamps.PlaceOf('W')}",
            curRoll = ["0", "0", "0"],
            lampPrize = [.. Enumerable.Repeat(Prize(each, WenkiroSheet.WildFrames), WenkiroSheet.WildFrames)],
            rollPrize = Prize(line, 0),
            win = line + each * WenkiroSheet.WildFrames,
            curLampWild = [.. Enumerable.Repeat($"{lamps.PlaceOf('D')}", WenkiroSheet.WildFrames)],
        };
        NowBonusGameIndex = 0;
        WenkiroBonusGameData = new()
        {
            times = rounds,
            bgWin = rounds * round.win,
            data = [.. Enumerable.Repeat(round, rounds)],
        };

        WenkiroPrize Prize(double win, int data) =>
            new()
            {
                result = "1",
                type = "0",
                data = data,
                rate = (float)(win / bet),
                win = win,
            };
    }

    /// <summary>At once: what was seen is not to be seen again.</summary>
    public void Save() => PlayerPrefsUtility.SaveData(_BonusGameData, nameof(BonusGameData));

    public void Load() => PlayerPrefsUtility.LoadDataOverwrite(_BonusGameData = new(), nameof(BonusGameData));

    public void ClearAll() => _BonusGameData = new();

    public override void _LoadData() => Load();

    public override void _SaveData() => Save();

    public override void ForgetAll() => ClearAll();

    LastGame? LastOf(string gameId) => _BonusGameData._LastGames.Find(game => game.GameId == gameId);

    /// <summary>Where nothing is told, the last game stays.</summary>
    void Begin(Dictionary<string, object?>? BG, Func<LampBonusGameData> read)
    {
        if (BG is null)
            return;
        var game = read();
        (game.times, game.bgWin, NowBonusGameIndex) = (BG.Int("times", 0), BG.Amount("bgWin"), 0);
        Save();
    }
}
