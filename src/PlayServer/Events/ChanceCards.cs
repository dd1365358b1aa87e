/*
 * Draws one card for a player on the board walk, carries out what it says and returns the answer
 * for the game. Draw takes the places he still owns, has DeckOf put together a deck that suits him
 * and picks one entry at random. The card that moves him is left to BoardWalk.Step, whose answer
 * is returned at once. The others change the BoardWalker in place and note in told what is to be
 * shown, and only then does Draw save him and build the answer.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The cards that lie on the shore, by the names under which the game knows them.</summary>
static class ChanceCards
{
    const string Steps = "chance01",
        Tram = "chance02",
        Gulls = "chance03",
        Storm = "chance04",
        Back = "chance05",
        Rest = "chance06",
        Sale = "chance07",
        Party = "chance08",
        Thing = "chance09",
        Stars = "chance10",
        Rain = "chance11",
        Sun = "chance12";

    const int StormStars = 100,
        PartyStars = 25,
        RestPoints = 10;

    /// <summary>A purse that is found is empty once in so many times.</summary>
    const int EmptyPurse = 12;

    static readonly string[] AboutPlaces = [Sale, Party, Rain, Sun];

    /// <summary>Seldom does a card do nothing: whoever owns no place has one of those that are about places in it, not four.</summary>
    static string[] DeckOf(Call call, BoardWalker walker, Random chance) =>
        [
            Stars,
            Stars,
            Thing,
            Steps,
            Tram,
            Rest,
            Back,
            Storm,
            .. walker.FrozenFor(call) == 0 && walker.Props.Values.Any(static count => count > 0) ? (string[])[Gulls] : [],
            .. walker.Own(call.Now).Length > 0 ? AboutPlaces : [AboutPlaces[chance.Next(AboutPlaces.Length)]],
        ];

    public static Dictionary<string, object?> Draw(Call call, BoardWalker walker)
    {
        var (chance, lands, friend) = (call.Chance("walk"), walker.Own(call.Now), Cast.AnyHere(call, "walk").Nickname);
        // With no place and a bag that is empty or frozen the deck has 8 + 1 = 9 cards, with
        // places and usable things 8 + 1 + 4 = 13. Stars is in it twice.
        var deck = DeckOf(call, walker, chance);
        var card = deck[chance.Next(deck.Length)];
        if (card == Steps)
        {
            // One to three steps, as Next leaves out its upper bound.
            var moved = BoardWalk.Step(call, walker, chance.Next(1, 4));
            moved["chanceProvider"] = card;
            return moved;
        }

        Dictionary<string, object?> told = new() { ["chanceProvider"] = card };
        switch (card)
        {
            case Tram:
                walker.HasTram = true;
                told["selectMap"] = BoardWalk.Maps(call, price: 0);
                break;
            case Gulls:
                walker.FrozenUntil = call.Now + BoardWalker.FreezeSeconds;
                break;
            case Storm:
                (told["bankruptcySellLand"], told["Bankruptcy"]) = BoardWalk.Charge(call, walker, StormStars);
                break;
            case Back:
                (walker.Site, walker.IsRising) = (0, true);
                break;
            case Rest:
                walker.Points += RestPoints;
                break;
            case Sale:
                var (stars, count) = (walker.Stars, lands.Length);
                // Own has made an array, so Sell can remove from walker.Lands during the loop.
                // Prices of 100 and 150 make sellToken 250.
                foreach (var land in lands)
                    walker.Sell(land);
                (told["sellCount"], told["sellToken"]) = (count, walker.Stars - stars);
                break;
            case Party:
                walker.Stars += lands.Length * PartyStars;
                (told["siteCount"], told["rewardToken"]) = (lands.Length, lands.Length * PartyStars);
                break;
            case Thing:
                var (prop, hasBag) = (BoardMaps.Props[chance.Next(BoardMaps.Props.Length)], walker.FrozenFor(call) == 0);
                // With a frozen bag the thing is still named, but not put in.
                if (hasBag)
                    walker.Put(prop);
                (told["success"], told["props"], told["nickname"]) = (hasBag, $"walk.prop.{prop}", friend);
                break;
            case Stars:
                // Next(2, 9) yields 2 to 8, so a full purse holds 20 to 80 stars.
                var given = chance.Next(EmptyPurse) > 0 ? chance.Next(2, 9) * 10 : 0;
                walker.Stars += given;
                (told["success"], told["token"], told["nickname"]) = (given > 0, given, friend);
                break;
            // Only Rain and Sun get here. A place whose end Rain moves to now or earlier no longer
            // counts for Own, though its entry stays in Lands.
            default:
                foreach (var land in lands)
                    walker.Lands[land] += card == Sun ? BoardWalk.OwnSeconds / 6 : -BoardWalk.OwnSeconds / 12;
                told["success"] = lands.Length > 0;
                break;
        }

        walker.Keep(call);
        return BoardWalk.Answer(call, walker, told);
    }
}
