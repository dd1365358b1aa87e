/*
 * Runs the main spins, the free games and the three games behind the door. Play sends each request
 * on by its game and the player's choice. What must last between requests travels in the Darkroom:
 * Spin stores the given picture that Enlarge needs, and Tell stores the picks from which TurnPrint
 * and OpenCan know what is left. The film needs none of this, as WenkiroFilm plays it in one go.
 * PriceAgain reads the told rounds by property name, so it depends on the shape that Tell gives
 * them.
 */
using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.WenkiroSheet;

namespace Zelk.PlayServer;

/// <summary>
/// The enlarger grows over its reel, light turns negatives into pictures, and a picture that was chosen for the free
/// games takes whole reels. Behind the door the player chooses what he looks through.
/// </summary>
sealed class WenkiroRules : SlotRules<WenkiroRules.Darkroom>
{
    const int LightOnceIn = 130;

    const double Grows = 0.09;

    /// <summary>What was picked, and what it has brought.</summary>
    /// <param name="Result">By which the game knows it.</param>
    /// <param name="Silver">What is gathered in the bath by now.</param>
    public sealed record Pick(int Select, int Result, long Win, long SilverWin = 0, long Silver = 0, long EndWin = 0);

    public sealed record Darkroom
    {
        /// <summary>The picture that the free games are about.</summary>
        public int Given { get; init; }

        public Pick[] Picks { get; init; } = [];
    }

    public override SlotSheet Sheet => WenkiroSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(base.Moments)
        {
            ["enlarger"] = static result => result.Win > 0 && Is(result, SlotReply.WildGrows),
            ["light"] = static result => Is(result, SlotReply.Becomes),
            ["door"] = static result => result.Choices.Length > 0,
        };

    /// <summary>
    /// Prices only the last pick, since a round's win is that pick alone and not the sum so far.
    /// </summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        if (result.Round is null)
            return 0;
        if (spin.Game == SlotGame.Choice)
            return WenkiroFilm.PriceAgain(spin, result.Round);
        // Serialized without options, so the names are the ones written in Tell; a renamed
        // property there makes GetProperty throw.
        var last = JsonSerializer.SerializeToElement(result.Round).GetProperty("data").EnumerateArray().Last();
        var found = last.GetProperty("result").GetProperty("result").GetInt32();
        // Results below the number of films are films and are priced from the sheet. The numbers
        // for silver and fog must lie beyond them. What silver and a whole reel brought is read
        // from the round.
        return spin.SelectType == Prints
            ? Pictures[found].Times * spin.Bet
            : (found < Films.Length ? Films[found] * spin.Bet : 0)
                + last.GetProperty("result").GetProperty("jpWin").GetInt64()
                + last.GetProperty("result").GetProperty("endWin").GetInt64();
    }

    /// <summary>
    /// A choice other than the lamps only clears the picks, so that prints or cans start afresh,
    /// and leaves a round to play. The given picture stays.
    /// </summary>
    protected override SlotResult Play(SlotSpin spin, Darkroom room) =>
        spin.Game switch
        {
            SlotGame.Main => Spin(spin, room),
            SlotGame.Free => Enlarge(spin, room.Given),
            SlotGame.Choice when spin.SelectType == Lamps => WenkiroFilm.Play(spin),
            SlotGame.Choice => new()
            {
                RoundsLeft = 1,
                Memory = room with { Picks = [] },
                Record = new { },
            },
            _ => spin.SelectType == Prints ? TurnPrint(spin, room) : OpenCan(spin, room),
        };

    /// <summary>
    /// Marks count only if a second script follows the one that carries them.
    /// </summary>
    static bool Is(SlotResult result, int mark) =>
        result.Scripts.Length > 1 && Array.Exists(result.Scripts[0].Scheme, word => (word & mark) != 0);

    /// <summary>
    /// Tries the outcomes in a fixed order: the light, free games, the door, and last the growing
    /// wilds, which therefore never meet a feature.
    /// </summary>
    SlotResult Spin(SlotSpin spin, Darkroom room)
    {
        var (chance, bet) = (spin.Chance, spin.Bet);
        if (chance.Next(LightOnceIn) == 0)
            return SwitchOn(spin);
        SlotOutcome script;
        do script = SlotMaths.Spin(Sheet, chance, bet, isFree: false);
        while (script.Features.Length > 1); // one thing after the other
        // Asked before the door, because any feature that is left after this one opens it. The
        // picture is told to the game and also kept, since the free games come as later requests.
        if (script.FreeGames > 0)
        {
            var given = Sheet.NumberOf(Developed[chance.Weighted(GivenWeights)].Picture);
            return new(script with { Sp = new() { ["obj"] = given } }) { Memory = room with { Given = given } };
        }

        if (script.Features.Length > 0)
            return new(script) { Choices = [.. Enumerable.Range(0, Sheet.BonusScenes).Select(static door => new { door })] };
        return SlotMaths.GrowWilds(Sheet, script, chance, Grows, bet);
    }

    /// <summary>All negatives become the pictures that they are of.</summary>
    SlotResult SwitchOn(SlotSpin spin)
    {
        SlotOutcome fallen;
        // Falls again until the scatters bring nothing, so the light never comes together with a
        // feature.
        do fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree: false);
        while (SlotMaths.Scatters(Sheet, fallen.Window, spin.Bet).Any());
        // Each negative may stand in the list only once, or ToDictionary throws.
        var pictures = Developed.ToDictionary(pair => Sheet.NumberOf(pair.Negative), pair => Sheet.NumberOf(pair.Picture));
        var cells = Enumerable
            .Range(0, Sheet.Cells)
            .Where(cell => pictures.ContainsKey(fallen.Window[cell]))
            .ToDictionary(static cell => cell, cell => pictures[fallen.Window[cell]]);
        return SlotMaths.Change(fallen, cells, SlotReply.Becomes, changed => SlotMaths.Pay(Sheet, changed, spin.Bet, 1));
    }

    /// <summary>
    /// A free game pays as it has fallen, and once more when the given picture has grown over its reels.
    /// </summary>
    SlotResult Enlarge(SlotSpin spin, int given)
    {
        var script = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, isFree: true) with { Sp = new() { ["obj"] = given } };
        // All cells of each reel that shows the picture at least once. The reels needn't be side
        // by side.
        int[] cells =
        [
            .. Enumerable
                .Range(0, Sheet.Reels)
                .Select(reel => SlotMaths.Column(Sheet, reel))
                .Where(column => column.Any(cell => script.Window[cell] == given))
                .SelectMany(static column => column),
        ];
        // Each such reel adds all its rows, so this compares reels: with three rows and a fewest
        // of 3, two reels give 6 cells, less than 9, and nothing grows.
        if (script.WholeWindow is not null || cells.Length < Sheet.Fewest * Sheet.Rows)
            return new(script);
        var grown = SlotMaths.PayGiven(Sheet, SlotMaths.Put(script, cells, given), given, spin.Bet);
        // Both scripts keep their wins: the first what fell, the second what the grown picture
        // pays.
        return new(
            script with
            {
                Scheme = [.. script.Window.Select(static _ => SlotReply.Rolls)],
            },
            SlotMaths.Mark(grown, cells, SlotReply.Expands, turns: false)
        );
    }

    /// <summary>One of the prints that lie face down.</summary>
    SlotResult TurnPrint(SlotSpin spin, Darkroom room)
    {
        // What is still face down of each picture is its weight, so a print never comes twice. A
        // picture that lies there 3 times and was turned once weighs 2.
        int[] left = [.. Pictures.Select((picture, result) => picture.Count - room.Picks.Count(pick => pick.Result == result))];
        var result = spin.Chance.Weighted(left);
        Pick[] picks =
        [
            .. room.Picks,
            new(PlaceOf(spin, room.Picks, Pictures.Sum(static picture => picture.Count)), result, Pictures[result].Times * spin.Bet),
        ];
        // In order of place, not of turning, to match the ones in the list of places. Place 4 with
        // result 2, then place 1 with result 0, gives 0, 2.
        int[] places = [.. picks.OrderBy(static pick => pick.Select).Select(static pick => pick.Result)];
        // Result 0 is the one that ends it, when it has been turned BlackOnes times.
        return Tell(spin, room, picks, picks.Count(static pick => pick.Result == 0) == BlackOnes) with
        {
            Record = new
            {
                game2 = new
                {
                    selectedItemList = Enumerable
                        .Range(0, Pictures.Sum(static picture => picture.Count))
                        .Select(place => Array.Exists(picks, pick => pick.Select == place) ? 1 : 0),
                    itemList = places,
                },
            },
        };
    }

    /// <summary>One of the cans on a shelf. A fogged film ends it, and so does a whole reel of one kind.</summary>
    static SlotResult OpenCan(SlotSpin spin, Darkroom room)
    {
        var (picks, bet) = (room.Picks, spin.Bet);
        // The picks on the shelf that is open now. With 5 to a shelf, 7 picks leave the last 2;
        // after 5 or 10 none are left and a full shelf begins.
        var opened = picks[^(picks.Length % PerShelf)..];
        List<int> shelf = [.. Shelf];
        // Works on a copy and takes out one can for each one opened, so a kind that is there twice
        // can still come once more. The shelf must hold at least PerShelf cans, or the draw would
        // run out.
        foreach (var pick in opened)
            shelf.Remove(pick.Result);
        var result = shelf[spin.Chance.Next(shelf.Count)];
        // The bath as the last pick left it. Silver pays it out and sets it back to the start; any
        // other can adds to it. If it began at 10 bets and grew by 1, silver in the third can
        // would bring 12.
        var silver = picks.Length > 0 ? picks[^1].Silver : SilverAtFirst * bet;
        // Counts over all shelves, not only the open one. This can isn't among the picks yet,
        // hence one less.
        var isWhole = result < Films.Length && picks.Count(pick => pick.Result == result) == WholeReel - 1;
        var place = PlaceOf(spin, opened, Shelf.Length);
        return Tell(
            spin,
            room,
            [
                .. picks,
                result == Silver
                    ? new(place, result, 0, silver, SilverAtFirst * bet)
                    : new(
                        place,
                        result,
                        result == Fogged ? 0 : Films[result] * bet,
                        0,
                        silver + SilverGrows * bet,
                        isWhole ? WholeReelPays * bet : 0
                    ),
            ],
            isWhole || result == Fogged
        );
    }

    /// <summary>
    /// Takes the player's place if it exists and is still closed, otherwise the first closed one.
    /// As uint a negative number becomes huge and fails the first test. With no closed place left,
    /// First throws.
    /// </summary>
    static int PlaceOf(SlotSpin spin, Pick[] opened, int places) =>
        (uint)spin.SelectItem < places && !Array.Exists(opened, pick => pick.Select == spin.SelectItem)
            ? spin.SelectItem
            : Enumerable.Range(0, places).First(place => !Array.Exists(opened, pick => pick.Select == place));

    /// <summary>
    /// Makes the answer for prints and cans alike. The picks must end with the new one: it alone is
    /// the win of this round, while the totals and the data cover all of them. One round is left
    /// until it is over, and the picks are stored for the next request.
    /// </summary>
    static SlotResult Tell(SlotSpin spin, Darkroom room, Pick[] picks, bool isOver)
    {
        static long WinOf(Pick pick) => pick.Win + pick.SilverWin + pick.EndWin;
        var won = picks.Sum(WinOf);
        return new()
        {
            Round = new
            {
                gameNo = spin.SelectType,
                times = picks.Length,
                bgWin = won,
                total_win = won,
                next = isOver ? 0 : 1,
                data = picks.Select(static pick => new
                {
                    select = pick.Select,
                    win = WinOf(pick),
                    result = new
                    {
                        result = pick.Result,
                        win = pick.Win,
                        jpWin = pick.SilverWin,
                        jpScore = pick.Silver,
                        endWin = pick.EndWin,
                    },
                }),
                item_collect = Enumerable.Range(0, 5).Select(result => picks.Count(pick => pick.Result == result)),
                sp = new { screen_score = won },
            },
            RoundWin = WinOf(picks[^1]),
            RoundsLeft = isOver ? 0 : 1,
            Memory = room with { Picks = picks },
        };
    }
}
