using System.Text.Json;
using System.Text.Json.Nodes;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What is different from one table game to the next. All else is the same round.</summary>
abstract class TableRules
{
    /// <summary>Seconds in which one reads what has come, and sees his money.</summary>
    const int QuickPayout = 3;

    static readonly Lazy<Dictionary<string, TableRules>> All = new(static () =>
        typeof(TableRules)
            .Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(TableRules)) && !type.IsAbstract)
            .Select(static type => (TableRules)Activator.CreateInstance(type)!)
            .ToDictionary(static rules => rules.Sheet.Id)
    );

    public abstract TableSheet Sheet { get; }

    /// <summary>What can be wished for, to see it at once.</summary>
    public virtual Dictionary<string, Func<Drawn, bool>> Moments => [];

    public static TableRules Of(string gameId) => All.Value[gameId];

    /// <summary>Draws a round. What the table remembers, such as its shoe, is kept only by <see cref="Keep"/>.</summary>
    public abstract Drawn Draw(Turn turn, TablePlace place, Table table);

    /// <summary>Takes a drawn round into what the table remembers.</summary>
    public abstract void Keep(Turn turn, TablePlace place, Drawn drawn);

    /// <summary>What has been drawn there, as the game's own history reads it.</summary>
    public abstract object History(Turn turn, TablePlace place);

    /// <summary>Whether a step of the round has nothing to do this time.</summary>
    public virtual bool Skips(Turn turn, TablePlace place, Table table, string status) => status == Table.Jackpot && table.Won is null;

    /// <summary>What a player gets back, with his stakes in it. Below zero he has lost more than them.</summary>
    public virtual long WinOf(Table table, string uid, long[] stakes) => table.Result!.WinsOf(stakes).Sum();

    /// <summary>A step of the round has begun.</summary>
    public virtual void Entered(Turn turn, TablePlace place, Table table) { }

    /// <summary>
    /// A step must last as long as its show. Where no player has won much there is nothing to celebrate, and the next bets
    /// begin soon. Nobody waits for the joy of made-up ones.
    /// </summary>
    public virtual int SecondsOf(TablePhase phase, Table table) =>
        phase.Status == Sheet.PaysIn && table.Won is null && !table.Paid.Any(static paid => paid.Value.IsBig && !Cast.Has(paid.Key))
            ? QuickPayout
            : phase.Seconds;

    /// <summary>What the game hears of a round.</summary>
    public virtual JsonObject Tell(Drawn drawn, TablePrizes prizes)
    {
        var result = drawn.Facts.DeepClone().AsObject();
        var script = result["script"] as JsonObject ?? [];
        script["player_prize"] = JsonSerializer.SerializeToNode(prizes.BySeat);
        script["prize"] = JsonSerializer.SerializeToNode(prizes.All);
        result["script"] = script;
        return result;
    }

    /// <summary>What the game hears between the rounds.</summary>
    public virtual JsonObject? TellBefore(Turn turn, TablePlace place) => null;

    /// <summary>What the game tells of its table besides, in every snapshot.</summary>
    public virtual object? Tell(Turn turn, TablePlace place) => null;

    /// <summary>Adds what a round's result says of the players.</summary>
    public virtual void TellMore(Turn turn, Table table, List<Sitter> people, JsonObject result) { }

    /// <summary>What a player has of the round, for tables with a line of their own.</summary>
    public virtual JsonNode? TellOf(Table table, string uid) => null;

    /// <summary>What is open to all at such a table by now, for who comes in the middle of a round.</summary>
    public virtual object? TellOpen(Turn turn, TablePlace place, Table table) => null;

    /// <summary>A player has laid his cards.</summary>
    public virtual object? Sort(Call call, TablePlace place, Table table) => null;

    /// <summary>A made-up player has cards to lay. Is asked every second.</summary>
    public virtual void Lay(Turn turn, TablePlace place, Table table, string uid) { }

    /// <summary>Whether that player may tell the others what he does with the cards.</summary>
    public virtual bool MayShow(Table table, string uid) => false;

    /// <summary>The round after a player has done that with his cards.</summary>
    public virtual Table After(Table table, string uid, Fields gesture) => table;

    /// <summary>What a made-up player does with the cards where others would tell it.</summary>
    public virtual IEnumerable<object> Gestures(Random chance) => [];

    /// <summary>Seconds of the betting in which nobody sees the places yet.</summary>
    public virtual int Covered => 0;

    /// <summary>Where a made-up player likes to bet.</summary>
    public virtual int Favourite(Random chance) => chance.Next(Sheet.Spots.Length);

    /// <summary>Whether a place is closed to who has staked so much on the others. The game itself keeps players from it.</summary>
    public virtual bool IsOtherSide(int spot, long[] stakes) => false;

    public Drawn DrawAsWished(Turn turn, TablePlace place, Table table)
    {
        var drawn = Draw(turn, place, table);
        if (turn.House.Wish is not { } wish || !Moments.TryGetValue(wish, out var isGranted))
            return drawn;
        for (var tries = 0; !isGranted(drawn); tries++, drawn = Draw(turn, place, table))
            if (tries == 100_000)
            {
                turn.House.Options.Log($"{Sheet.Name} did not bring '{wish}'");
                break;
            }

        return drawn;
    }
}
