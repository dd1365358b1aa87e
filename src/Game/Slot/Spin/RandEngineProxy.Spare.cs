namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class RandEngineProxy
{
    /// <summary>Has a round of the bonus game played by what stands in the question alone.</summary>
    public Dictionary<string, object?>? GetResult(Dictionary<string, object?> input)
    {
        Costomize();
        return GameSlotType == SlotType.BonusGame ? Call("Rand_CheckBonusGameResult", WithNumber(new(input) { ["reset_flag"] = 0 })) : null;
    }

    /// <summary>Has a round of the bonus game played for the bet that the player has chosen.</summary>
    public Dictionary<string, object?>? CheckBonusGameResult() =>
        CallWithSeat("Rand_GetBonusGameResult", PayTable.Instance.Bet / Math.Max(1, RandomEngine.max_line_num), WithNumber([]));

    /// <summary>Writes a round of the bonus game into the log.</summary>
    public void TestBonusGameResult() => Debug.Log(GetJsonString("Rand_GetBonusGameResult", TestInput));

    /// <summary>Plays rounds until four equal pictures have won on an inner wheel, and shows that one. Gives up after many.</summary>
    public bool TestJackpotResult()
    {
        const int most = 10000,
            pictures = 4;
        for (var round = 0; round < most; round++)
        {
            var text = GetJsonString("Rand_GetBonusGameResult", TestInput);
            if (JsonText.ReadMap(text).Map("bg_script") is not { } told)
                return false;
            var ranks = ReelTool.TransFormToSymbolRank(Numbers(told, "inner_obj"));
            if (
                told.Int("inner_win") < 1
                || Numbers(told, "inner_obj_type").Count(static type => type == 1) != pictures
                || ranks.Distinct().Count() != 1
            )
                continue;
            SetBonusRawData(text);
            Debug.Log(text);
            return true;
        }

        return false;
    }

    string TestInput =>
        JsonText.Write(
            new Dictionary<string, object?>
            {
                ["mg_setup_rate"] = 0,
                ["mg_setup_rate_type"] = 0,
                ["bet_lines"] = PayTable.Instance.SlotModule_PayLine.Length,
                ["bet_per_line"] = 9,
            }
        );

    /// <summary>Lets the machine's reels turn through the engine's strips.</summary>
    public void SettingReelRankInfosCheckTable()
    {
        GetInitRandomEngine();
        var (machine, tables) = (SlotsMachine.Instance.SlotModule_SlotMachineParameter, RandomEngine);
        (machine.MainGameReelInfoToServer, machine.SlotModule_MainGame_ReelRankInfos) = Read(
            tables.reel_data_mg,
            tables.reel_data_count_mg
        );
        (machine.FreeGameReelInfoToServer, machine.SlotModule_FreeGame_ReelRankInfos) = Read(
            tables.reel_data_fg,
            tables.reel_data_count_fg
        );
        static (string, SlotModule_ReelRankInfo[]) Read(int[][][] reels, int[][] counts)
        {
            int[][][] strips =
            [
                .. reels.Select(
                    (modes, reel) =>
                        modes
                            .Select(
                                (strip, mode) =>
                                    strip.Take(counts.ElementAtOrDefault(reel)?.ElementAtOrDefault(mode) ?? strip.Length).ToArray()
                            )
                            .ToArray()
                ),
            ];
            return (
                JsonText.Write(strips),
                [
                    .. strips.Select(static modes => new SlotModule_ReelRankInfo([
                        .. modes.Select(static strip => new SlotModule_ReelRankMode(ReelTool.TransFormToSymbolRank(strip))),
                    ])),
                ]
            );
        }
    }

    /// <summary>Lets lines pay where the engine says that they run.</summary>
    public void SettingPayTableCheckTable()
    {
        if (JsonText.ReadMap(GetJsonString("Rand_InitRandomEngine", ""))?.GetValueOrDefault("match_check_table") is not List<object?> lines)
            return;
        int[][] table = [];
        DimensionalArrayTool.DimensionalArrayData(lines, ref table);
        PayTable.Instance.SlotModule_PayLine = [.. table.Select(static line => new PayLine(ReelTool.Transportation(line)))];
    }

    public void RemoveRandomEngineData()
    {
        foreach (var key in Kept)
            PlayerPrefsUtility.Delete(key);
    }
}
