namespace SlotModule;

/// <summary>Free games of which the player has chosen one kind.</summary>
static class ChosenGames
{
    /// <summary>Lets an engine on this machine say how many games a choice has.</summary>
    /// <param name="more">What only the title's own choice tells.</param>
    public static int Ask(int select, params (string Key, object Value)[] more)
    {
        var response = GameProxy.Instance.SlotModule_Response;
        var (script, count) = (
            response?.SCRIPT_DATA_ST.FirstOrDefault() ?? new(),
            response?.FeatureGameResult.FirstOrDefault().Position?.Length ?? 0
        );
        Dictionary<string, object?> question = new()
        {
            ["mg_setup_rate"] = 0,
            ["mg_setup_rate_type"] = 0,
            ["bet_lines"] = script.bet_lines,
            ["bet_per_line"] = script.bet_per_line,
            ["select"] = select,
            ["count"] = count,
        };
        foreach (var (key, value) in more)
            question[key] = value;
        var told = RandEngineProxy.Instance.GetJsonString("Rand_ChoiceFreeGame", JsonText.Write(question));
        var times = JsonText.ReadMap(told).Map("reel").Int("free_game_times", 0);
        Debug.Log($"select : {select} ； count : {count} ； free_game_times : {times}");
        return times;
    }

    /// <summary>The spin has won so many free games.</summary>
    public static void Promise(int times)
    {
        if (GameProxy.Instance.SlotModule_Response is { FeatureGameResult: [_, ..] features })
            (features[0].PlayTimes, features[0].FeatureID) = (times, SlotModule_FeatureGameResult.FreeGame);
    }
}
