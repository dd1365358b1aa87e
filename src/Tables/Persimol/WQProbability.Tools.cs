/// <summary>Rounds that a developer draws on this machine.</summary>
public sealed partial class WQProbability
{
    public readonly SceneEvent OnDrawnHere = new();

    /// <summary>The engine that draws them: functions by their names, each from text to text.</summary>
    public Dictionary<string, Func<string, string>> Engine { get; init; } = [];

    public int TotalRank { get; init; } = PersimolData.Places;

    public void Call_GetMainGameResult()
    {
        var input = new Dictionary<string, object?>
        {
            ["game_rtp_rank"] = 0,
            ["player_bet_condition"] = PersimolManager
                .BetManager.PlayerBet[0]
                .BetInformation.Select(static stake => (object?)stake.BetValue)
                .ToList(),
        };
        var result = GetJsonString("Rand_GetMainGameResult", JsonText.Write(input));
        if (PersimolManager.BackDoorCheck)
        {
            (input["dice_result"], input["dice_multi"], input["result_count"]) = (
                PersimolManager.ForcedDice(),
                PersimolManager.WQMulti,
                PersimolManager.WQCount
            );
            result = GetJsonString("Rand_CheckMainGameResult", JsonText.Write(input));
        }

        if (JsonText.ReadMap(result).Map("transmit") is not { } transmit)
        {
            World.Log.Error("The engine on this machine has drawn no dice");
            return;
        }

        GetPersimolResult(transmit);
        if (WQResult.ResultCount > 0)
            OnDrawnHere.Raise();
    }

    public string GetJsonString(string function, string input) => Engine.TryGetValue(function, out var ask) ? ask(input) : "";

    /// <summary>The table of the older kind has one player, without a bet.</summary>
    public void Initialize() => BetGameProxy.Instance._playerInfo = [new() { Bet = new int[TotalRank] }];
}
