/*
 * Turns the server's message about a round into a Baccarat_GameResponse and tells listeners about
 * it. SetGameResponse is the way in: it reads the parts that are there, raises the events for a
 * new shoe's burnt cards and updates the count of cards left. Unless the table is in its begin or
 * bet status, it then derives the pairs, draws and winning places, stores the response and raises
 * the result event. The helpers below fill in the response they are given or compute from it, and
 * keep no state of their own.
 */
using static Zelk.Sheets.BaccaratSheet;

namespace BetGameModule;

/// <summary>Reads a round's result, and what the cards mean for the show.</summary>
public sealed class Baccarat_GameProbability : Component
{
    /// <summary>
    /// Raised last, when the draws and the winning places are already filled in.
    /// </summary>
    public readonly BaccaratResponseEvent _OnGameResponseEvent = new();

    /// <summary>How many cards of a new shoe are put away face down.</summary>
    public readonly IntEvent _OnBurnNumEvent = new();

    /// <summary>
    /// Carries a new list, so a listener that changes it leaves the response's own array as it was.
    /// </summary>
    public readonly BaccaratGamePlayerInfoListEvent _OnBurnSeqEvent = new();

    /// <summary>
    /// Replaced as a whole, never merged. During begin and bet it keeps the earlier result.
    /// </summary>
    public Baccarat_GameResponse GameResponse { get; set; } = new();

    /// <summary>For the scene to note. A result is read at any time.</summary>
    public bool CanPlay { get; set; } = true;

    static BetGameTableProxy Table => BetGameTableProxy.Instance;

    /// <summary>
    /// Each section of the message is optional; one that is missing leaves its fields at zero or
    /// empty.
    /// </summary>
    public void SetGameResponse(Dictionary<string, object?> transmit)
    {
        var response = new Baccarat_GameResponse();
        if (transmit.Map("script") is { } script)
        {
            (response._player_Point, response._banker_Point) = (script.Int("player_point", 0), script.Int("banker_point", 0));
            response._player_Result = Baccarat_GamePlayerInfo.ReadAll(script, "player_result");
            response._banker_Result = Baccarat_GamePlayerInfo.ReadAll(script, "banker_result");
            response._allPlayerPrize = TablePrize.ReadAll(script, "player_prize");
            if (script.Map("prize") is { } prize)
                response._playerTotalPrize = Baccarat_GamePrizeInfo.Read(prize, unsaid: -1);
        }

        if (transmit.Map("poker_info") is { } round)
        {
            (response._cycle_Flag, response._cycle_Idx) = (round.Int("cycle_flag", 0), round.Int("cycle_idx", 0));
            (response._round_Num, response._round_Seq) = (round.Int("round_num", 0), Baccarat_GamePlayerInfo.ReadAll(round, "round_seq"));
            response._cut_Idx = round.Int("cut_idx", 0);
        }

        if (transmit.Map("deck") is { } deck)
        {
            (response._burn_Num, response._burn_Seq) = (deck.Int("burn_num", 0), Baccarat_GamePlayerInfo.ReadAll(deck, "burn_seq"));
            // One less than the server's number, because the first card is turned face up: 6 burnt
            // cards give 5 unseen ones.
            _OnBurnNumEvent.Raise(response._burn_Num - 1);
            _OnBurnSeqEvent.Raise([.. response._burn_Seq]);
        }

        // Comes before the return below, so that the count is also updated while bets are open.
        ShowCount(response);
        if (Table.Status is TableStatus.begin or TableStatus.bet)
            return;
        SetGameInfo(response);
        SetPosition(response);
        // The assignment happens before the event is raised, so listeners that read GameResponse
        // find the new result there.
        _OnGameResponseEvent.Raise(GameResponse = response);
    }

    /// <summary>How many cards were left after the last one of the round.</summary>
    public static int GetCardCount(Baccarat_GameResponse response) =>
        response
            ._player_Result.Concat(response._banker_Result)
            .Select(static card => card.residue)
            .Where(static left => left != 0)
            .DefaultIfEmpty()
            .Min();

    /// <summary>
    /// Judges the round by the first two cards of each hand. At most one of the three pair flags is
    /// set: when both hands have a pair, only bothPair is.
    /// </summary>
    public static void SetGameInfo(Baccarat_GameResponse response)
    {
        var (player, banker) = (response._player_Result, response._banker_Result);
        var (playerPair, bankerPair) = (IsPair(player), IsPair(banker));
        var info = new Baccarat_GameInfo
        {
            bothPair = playerPair && bankerPair,
            playerPair = playerPair && !bankerPair,
            bankerPair = bankerPair && !playerPair,
            isWhiteCardIndex = CutOf(response),
        };
        var (p, b) = (PointsOf(player), PointsOf(banker));
        // With 8 or 9 on either side nobody draws, so both draw flags stay false. The next branch
        // therefore only meets hands of 6 or 7.
        if (p >= 8 || b >= 8)
            info = info with { isNatural = true };
        else if (p >= 6 && b >= 6)
            info = info with { isSixSeven = true };
        else
        {
            // Zero when there is no third card. It only counts when the player has drawn, at 5 or
            // less.
            var third = player.ElementAtOrDefault(2).point;
            // A player who stands on 6 or 7 leaves the banker to draw on 5 or less. Otherwise the
            // banker's draw depends on the player's third card: with 3 he stands against an 8 and
            // draws against the rest, with 5 he draws against a 4 but not against a 3.
            info = info with
            {
                isPlayerOut = p <= 5,
                isBankerOut =
                    p >= 6
                        ? b <= 5
                        : b switch
                        {
                            <= 2 => true,
                            3 => third != 8,
                            4 => third is >= 2 and <= 7,
                            5 => third is >= 4 and <= 7,
                            6 => third is 6 or 7,
                            _ => false,
                        },
            };
        }

        response._GameInfo = info;
    }

    /// <summary>
    /// Sorts each bet place by its prize: above zero wins, anything else loses. It adds to the
    /// lists without clearing them, so it must run only once per response.
    /// </summary>
    public static void SetPosition(Baccarat_GameResponse response)
    {
        var prizes = response._playerTotalPrize.win_condition ?? [];
        for (var i = 0; i < prizes.Length; i++)
        {
            var isPair = IsOnPair(i);
            (
                prizes[i] > 0
                    ? isPair
                        ? response._PairWinPosition
                        : response._WinPosition
                    : isPair
                        ? response._PairLosePosition
                        : response._LosePosition
            ).Add(i);
        }
    }

    /// <summary>Who comes in the middle reads the count at once; else it runs down card by card.</summary>
    static void ShowCount(Baccarat_GameResponse response)
    {
        // The first burnt card's residue is counted after it has left, so one is added to show the
        // shoe as it was before: 400 left gives 401.
        if (Table.Status == TableStatus.begin)
        {
            if (Table.IsFirstGetTableInfo && response._burn_Seq.Length > 0)
                Baccarat_UIController.Instance.ShowCardsCount(response._burn_Seq[0].residue + 1);
        }
        else if (!Table.IsFirstGetTableInfo && GetCardCount(response) is > 0 and var left)
            Baccarat_UIController.Instance.ShowCardsCount(left);
    }

    /// <summary>
    /// Compares values only, not suits. The cut card is dropped first, so 5, cut, 5 is a pair;
    /// fewer than two cards are none.
    /// </summary>
    static bool IsPair(Baccarat_GamePlayerInfo[] hand) =>
        hand.Where(static card => card.value != Baccarat_GamePlayerInfo.Cut).Take(2).ToArray() is [var first, var second]
        && first.value == second.value;

    /// <summary>
    /// Only the last digit counts: 7 and 8 make 15, so 5.
    /// </summary>
    static int PointsOf(Baccarat_GamePlayerInfo[] hand) => hand.Take(2).Sum(static card => card.point) % 10;

    /// <summary>The entry that ends the list is no card of the round.</summary>
    static int CutOf(Baccarat_GameResponse response)
    {
        // FindLastIndex gives -1 when there is no cut card, which becomes 0; a cut card at index 2
        // becomes 3.
        var place = response._round_Seq.SkipLast(1).ToList().FindLastIndex(static card => card.value == Baccarat_GamePlayerInfo.Cut) + 1;
        // A place beyond the round's number of cards counts as no cut card: place 3 stays with 4
        // cards, but becomes 0 with 2.
        return place > response._round_Num ? 0 : place;
    }
}
