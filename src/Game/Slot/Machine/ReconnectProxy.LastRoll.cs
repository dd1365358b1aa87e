using SlotModule;

/// <summary>What the server remembers of a player's last spin, and what follows from it.</summary>
public sealed partial class ReconnectProxy
{
    /// <summary>The player has not seen the last spin to its end, and none of the games that it has brought was played.</summary>
    bool CanPlayAgain(Dictionary<string, object?> lastRoll)
    {
        var game = GameProxy.Instance;
        return IsUnseen(lastRoll)
            && lastRoll.Text("randType") == Main
            && game.OnMainGameResponse.IsHeard
            && IsUnderstood(lastRoll)
            && MayPlayAgain(lastRoll)
            && game.SlotModule_Response is { IsInFeatureGamePlayerState: false, SCRIPT_DATA_ST: { Length: > 0 } scripts }
            && lastRoll.Map("reel").Maps("script") is var told
            && told.Length == scripts.Length
            && HaveWindows(told);
    }

    static bool CanPlayFreeGameAgain(Dictionary<string, object?> lastRoll) =>
        IsUnseenFreeGame(lastRoll)
        && IsUnderstood(lastRoll)
        && lastRoll.Map("reel").Maps("script") is { Length: > 0 } told
        && HaveWindows(told);

    /// <summary>
    /// The last thing that was played is a free game that the player has not seen to its end. Where none of the games was played yet, it
    /// belongs to an earlier series, after which he has chosen once more.
    /// </summary>
    static bool IsUnseenFreeGame(Dictionary<string, object?> lastRoll) =>
        lastRoll.Text("randType") == Free
        && lastRoll.Text("spinId") is { Length: > 0 } spinId
        && spinId != GameProxy.Instance.ShownFreeSpinId
        && Counts(lastRoll, Free) is var (left, total)
        && left != total;

    /// <summary>Some servers tell a window only beside its script.</summary>
    static bool HaveWindows(Dictionary<string, object?>[] scripts)
    {
        var engine = RandEngineProxy.Instance;
        return Array.TrueForAll(scripts, script => engine.ReadWindow(script, "symbol").Length == engine.Sheet.Cells);
    }

    static bool IsUnseen(Dictionary<string, object?> lastRoll) =>
        GameProxy.Instance is { IsInMainGame: true, WasInterrupted: true } game
        && lastRoll.Text("spinId") is { Length: > 0 } spinId
        && spinId != game.ShownSpinId;

    /// <summary>The older titles' results come in another tongue, which is told beside the scripts.</summary>
    static bool IsUnderstood(Dictionary<string, object?> lastRoll) =>
        SlotsMachine.Instance is { IsPaid: true } machine && (!machine.Sheet.IsClassic || lastRoll.Map("older") is not null);

    /// <summary>The game that is to be played or seen next, and its scene. Without a scene it is played here.</summary>
    (string Type, string Scene) NextOf(Dictionary<string, object?> lastRoll)
    {
        var game = GameProxy.Instance;
        var type = RebuildResponse(lastRoll, game.GameId, out var hasChooseScene);
        // The last free game is over for the server, and the player still has to see it.
        if (type == Done && game.WasInterrupted && CanPlayFreeGameAgain(lastRoll))
            type = Free;
        // Rounds that a free game has brought are played where it was.
        if (type == Bonus && PlaysRoundsHere(lastRoll) && HasFreeGameBroughtRounds(lastRoll))
            type = Free;
        return (type, SceneOf(type, hasChooseScene, lastRoll));
    }

    /// <summary>Otherwise the spin before the free games has, and the player may have seen them.</summary>
    static bool HasFreeGameBroughtRounds(Dictionary<string, object?> lastRoll) =>
        FeaturesOf(lastRoll, Free).Any(static feature => feature != SlotModule_FeatureGameResult.FreeGame);

    /// <summary>What is to be played next: free games, a bonus game, the choice of either, the machine itself, or nothing that was left.</summary>
    public static string RebuildResponse(Dictionary<string, object?> lastRoll, string gameId, out bool hasChooseScene)
    {
        var (free, bonus) = (lastRoll.Int("fgRemainder"), lastRoll.Int("bgRemainder"));
        hasChooseScene = lastRoll.GetValueOrDefault("choose") is not null;
        foreach (var feature in FeaturesOf(lastRoll, Main))
        {
            var isFree = feature == SlotModule_FeatureGameResult.FreeGame;
            if (isFree && free > 0)
                return Free;
            if (!isFree && bonus > 0)
                return Bonus;
            if (hasChooseScene)
                return isFree || gameId == FreeChoiceOnly ? ChooseFree : ChooseBonus;
        }

        return free > 0 ? Free
            : bonus > 0 ? Bonus
            : free == 0 && bonus == 0 ? Done
            : Main;
    }

    /// <summary>The title plays the rounds of its bonus game at the machine.</summary>
    bool PlaysRoundsHere(Dictionary<string, object?> lastRoll) =>
        _OnBonusGameReconnect.IsHeard && SceneOf(Bonus, hasChooseScene: false, lastRoll).Length == 0;

    /// <summary>The spin that brought several games is still known here, and goes on by itself: the next of them are those that the server awaits, and none was played.</summary>
    static bool IsOnItsWay(string type, Dictionary<string, object?> lastRoll)
    {
        if (GameProxy.Instance.SlotModule_Response is not { IsInFeatureGamePlayerState: true } spin)
            return false;
        var next = spin.FindOtherFeatureGame();
        if (next < 0)
            return false;
        var (kind, (left, total)) = (spin.FeatureGameResult[next].FeatureID, Counts(lastRoll, type));
        return type switch
        {
            Free => kind == SlotModule_FeatureGameResult.FreeGame
                && left == total
                && total == spin.FeatureGameResult.Where(result => result.FeatureID == kind).Sum(static result => result.PlayTimes),
            Bonus => kind != SlotModule_FeatureGameResult.FreeGame && left == total,
            Done => false,
            _ => true,
        };
    }

    /// <summary>Empty where the game is played at the machine.</summary>
    static string SceneOf(string type, bool hasChooseScene, Dictionary<string, object?> lastRoll)
    {
        var game = GameTables.Games.Find(GameProxy.Instance.GameId)!;
        var (own, choice) = type switch
        {
            Free => (game.FreeGameBundleName, game.SelectFreeGameBundleName),
            Bonus => (BonusSceneOf(game, lastRoll), game.SelectBonusGameBundleName),
            ChooseFree => ("", game.SelectFreeGameBundleName),
            ChooseBonus => ("", game.SelectBonusGameBundleName),
            _ => ("", ""),
        };
        return own.Length > 0 || !hasChooseScene ? own : choice;
    }

    /// <summary>By the number that the player has chosen, or that was being played.</summary>
    static string BonusSceneOf(GameNameParameterInformation game, Dictionary<string, object?> lastRoll)
    {
        var played = lastRoll.Map("symbolRecord").Map(Bonus) ?? [];
        var number = lastRoll.GetValueOrDefault("selectType") is null ? played.Int("clientScene") : lastRoll.Int("selectType");
        // What was chosen has a number, and many servers leave out a 0.
        if (number < 0 && game.SelectBonusGameBundleName.Length > 0 && lastRoll.GetValueOrDefault("choose") is null)
            number = 0;
        // Some titles count floors by it.
        return game.BonusGameBundleInfo.Find(bonus => bonus.Game_No == number).GameBundleName is { Length: > 0 } scene
            ? scene
            : PayTable.Instance.SceneOf(SlotModule_FeatureGameResult.BonusGame);
    }

    static bool IsChoice(string scene) =>
        GameTables.Games.Find(GameProxy.Instance.GameId) is { } game
        && (scene == game.SelectFreeGameBundleName || scene == game.SelectBonusGameBundleName);

    static (int Left, int Total) Counts(Dictionary<string, object?> lastRoll, string type)
    {
        var left = Math.Max(0, lastRoll.Int($"{type}Remainder"));
        return (left, Math.Max(left, lastRoll.Int($"{type}TotalTimes")));
    }

    /// <summary>The features that the last spin of the main game had brought, or the last free game, in their order.</summary>
    static IEnumerable<int> FeaturesOf(Dictionary<string, object?> lastRoll, string type) =>
        from script in lastRoll.Map("symbolRecord").Map(type).Maps("script")
        from feature in script.Map("prize").Maps("feature")
        select feature.Int("id");

    /// <summary>A spin as the server remembers it: its window and its scripts, with all that they tell a title.</summary>
    /// <param name="response">What is still known here of the same spin.</param>
    static SlotModule_SlotsResponse? Remembered(SlotModule_SlotsResponse? response, Dictionary<string, object?> lastRoll, string type)
    {
        if (lastRoll.Map("symbolRecord").Map(type) is not { } record)
            return response;
        var (engine, told) = (RandEngineProxy.Instance, record.Maps("script"));
        response ??= new();
        if (engine.ReadWindow(record, "symbol") is { Length: > 0 } window)
            response.WindowSymbolAndAttachementRanks = window;
        if (told.Length == 0 || !HaveWindows(told))
            return response;
        var scripts = engine.GetScriptData(told);
        (response.SCRIPT_DATA_ST, response.DllIndex) = (scripts, scripts.Length - 1);
        if (type == Main && response.FeatureGameResult.Length == 0)
            response.FeatureGameResult =
            [
                .. scripts.SelectMany(static script => script.prize.featureGame).Select(static feature => feature.Read()),
            ];
        return response;
    }

    /// <summary>The machine's symbols for the server's numbers, which come row by row.</summary>
    public static SlotModule_SymbolAndAttachementRank[] SlotModule_TransFormToSymbolRank(int[] values) =>
        ReelTool.TransFormToSymbolRankAttachmentRank(ReelTool.TransportationVal(values));

    /// <summary>Puts on each symbol what lies on it.</summary>
    public static void JpToSymbolRank(int[] values, SlotModule_SymbolAndAttachementRank[] ranks)
    {
        for (var cell = 0; cell < ranks.Length && cell < values.Length; cell++)
            ranks[cell].AttachementRank = RandEngineProxy.Instance.AttachSymbolRankParameter.GetValueOrDefault(values[cell]);
    }

    /// <summary>Whether that is the game at the machine itself.</summary>
    public static bool IsMGString(string type) => type == Main;
}
