/*
 * Turns the server's message about a round into a Roulette_GameResponse and raises it for whoever
 * listens; RouletteScene passes it on to the show.
 */
namespace BetGameModule;

/// <summary>One round's result.</summary>
public sealed class Roulette_GameResponse
{
    /// <summary>As the server counts the round.</summary>
    public int path_id,
        total_bet;

    public int[] total_bet_condition = [],
        player_total_bet = [];

    /// <summary>The winning number, and where ball and wheel meet.</summary>
    public int result,
        showScript;

    /// <summary>By the numbers of the seats.</summary>
    public Roulette_GamePrizeInfo[] allPlayer_Prize = [];

    public Roulette_GamePrizeInfo player_Prize;

    /// <summary>The places on which the player himself has won nothing.</summary>
    public List<int> _LosePosition = [];
}

public class RouletteResponseEvent : SceneEvent<Roulette_GameResponse>;

public sealed class Roulette_GameProbability : Component
{
    public readonly RouletteResponseEvent _OnGameResponseEvent = new();

    /// <summary>
    /// Holds an empty response until the first message and is replaced as a whole by each later
    /// one.
    /// </summary>
    public Roulette_GameResponse GameResponse { get; private set; } = new();

    public void SetGameResponse(Dictionary<string, object?> transmit)
    {
        var response = new Roulette_GameResponse
        {
            path_id = transmit.Int("path_id", 0),
            total_bet = transmit.Int("total_bet", 0),
            total_bet_condition = transmit.List<int>("total_bet_condition"),
            player_total_bet = transmit.List<int>("player_total_bet"),
            showScript = transmit.Int("showScript", 0),
        };
        // Without a script the result stays 0 and the list of prizes stays empty.
        if (transmit.Map("script") is { } script)
        {
            response.result = script.Int("result", 0);
            response.allPlayer_Prize = Roulette_GamePrizeInfo.ReadAll(script, "player_prize");
            if (script.Map("prize") is { } prize)
                response.player_Prize = Roulette_GamePrizeInfo.Read(prize, unsaid: -1);
        }

        // A message without win conditions counts as having no places, so nothing is listed as
        // lost.
        var wins = response.player_Prize.win_condition ?? [];
        // The index in the list is the place: wins of 0, 35, 0 give the lost places 0 and 2.
        response._LosePosition = [.. Enumerable.Range(0, wins.Length).Where(place => wins[place] < 1)];
        // The property is set before the event is raised, so listeners that read it already find
        // the new response.
        _OnGameResponseEvent.Raise(GameResponse = response);
    }
}
