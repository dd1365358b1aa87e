/*
 * Calls each route of the server with random fields, some fitting and some absurd, and collects
 * whatever throws anything but a Refusal. Before each call Sit places a funded player somewhere,
 * and Make builds body and query from words found in the server's own assembly, so new field names
 * are tried without a list to keep up. A separate test checks that half a surrogate pair is
 * refused when a message is opened.
 */
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using MessagePack;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

/// <summary>Sends every call what no game would send.</summary>
public sealed class GarbageTests : ServerTest
{
    /// <summary>A hundred find a little more.</summary>
    const int Rounds = 5;
    /// <summary>
    /// Sit writes both as players before each call, so a call that names either can find him.
    /// </summary>
    const string Ann = "10000001",
        Bob = "10000002";

    /// <summary>
    /// Each entry is raw JSON, pasted in as it stands, so texts bring their own quotes. 1e400 is
    /// beyond a double, 9223372036854775807 is the largest long, and three thousand nines fit no
    /// integer type.
    /// </summary>
    static readonly string[] Odd =
    [
        .. "null true -1 1.5 1e400 2147483647 -2147483648 9223372036854775807 [] [null] [[]] [1,1] [-1,99] {} {\"a\":{}} [{}]".Split(' '),
        "\"\"",
        "\"~,:;/%_'\\u0000\"",
        $"\"{new string('9', 3000)}\"",
    ];

    /// <summary>What lets a call go on to its next check.</summary>
    static readonly string[] Plain = [.. $"0 1 2 3 10 100 1000 \"1\" \"{Ann}\" \"{Bob}\" \"add\"".Split(' ')];

    /// <summary>
    /// A fixed seed makes the same calls on each run, so a fault can be found again; one more draw
    /// anywhere changes all that follow.
    /// </summary>
    readonly Random _chance = new(1);

    [Fact]
    public void No_call_breaks_on_what_it_is_sent()
    {
        var (house, words, broken) = (Host.House, Words(), new SortedSet<string>());
        // Routes are sorted by key, so that each meets the same random numbers on each run.
        for (var round = 0; round < Rounds; round++)
            foreach (var ((verb, _), route) in Routes.All.OrderBy(static route => route.Key))
            {
                var seat = Sit(house);
                // Body and query are made apart, so a field can be right in one and wrong or
                // missing in the other.
                var (body, query) = (Make(words, seat), Make(words, seat));
                var line = verb == "SAY" ? new Line(house, null!, "") : null;
                // The session is made by hand for Ann, so no login stands between the garbage and
                // the route.
                var call = new Call(house, route.Name, body, query) { Session = new Session("s", "d", Ann, "", false), Line = line };
                try
                {
                    // The answer is sealed as well, unless it is a Page, so that one which can't
                    // be packed also counts as broken.
                    house.Do(call, () =>
                        route.Answer(call) is var answer and not Page
                            ? Envelope.Seal(route.Name, query, Extras.Join(call, answer), call.Purse)
                            : null
                    );
                }
                catch (Refusal)
                {
                    // A "no" is an answer.
                }
                catch (Exception fault)
                {
                    // Only the first step in Zelk's code is kept, so the same fault in a later
                    // round falls together with the first in the set.
                    broken.Add($"{route}: {fault.Message}{fault.StackTrace!.Split('\n').First(static step => step.Contains("Zelk."))}");
                }
            }

        // Faults are gathered and checked at the end, so one run names all the routes it broke.
        Assert.Empty(broken);
    }

    /// <summary>No text can hold it, and each step that reads the text would fail.</summary>
    [Fact]
    public void Half_a_character_is_refused_at_the_door()
    {
        // Both halves together are one character and must pass unharmed.
        Assert.Equal("😀", Open("{\"a\":\"\\ud83d\\ude00\"}").Text("a"));
        // The half stands once as a value inside a list and once as a field's name, so looking at
        // plain values alone is not enough.
        foreach (var half in (string[])["{\"a\":[\"\\ud83d\"]}", "{\"\\ud83d\":1}"])
            Assert.Equal("400", Assert.Throws<Refusal>(() => Open(half)).Code);
    }

    static Fields Open(string json) => Envelope.Open(MessagePackSerializer.Serialize(json));

    /// <summary>Ann has all that she could need, and sits somewhere else each time.</summary>
    Seat Sit(House house)
    {
        var game = Games.All[_chance.Next(Games.All.Length)];
        // Room is 0 or 1 and number 1 to 3; only table and fish games get chair 1, others 0.
        var (room, number, chair) = (_chance.Next(2), _chance.Next(1, 4), game.Kind is GameKind.Table or GameKind.Fish ? 1 : 0);
        house.Do(turn =>
        {
            // An earlier call may have changed or removed the players, so their rows are written
            // anew.
            foreach (var uid in (string[])[Ann, Bob])
                turn.Store.Run(
                    $"INSERT OR REPLACE INTO player (uid, regType, nickname, avatar, created, level, vip) VALUES ({uid}, 'AN', {uid}, '', 0, 90, 6)"
                );
            // Give adds and doesn't set, so Ann grows richer with each call and doesn't run dry.
            foreach (var currency in (Currency[])[Currency.Chip, Currency.Gold, Currency.Diamond])
                turn.WalletOf(Ann).Give(currency, 1_000_000, "test");
            Seats.Take(turn, Ann, game, room, number, chair);
        });
        return new Seat(game.Kind, game.Id, room, number, chair, Ann, null, 0, null);
    }

    /// <summary>Some calls are wrong in all, some in little, and some lack a field.</summary>
    Fields Make(string[] words, Seat seat)
    {
        // Half of the objects get an odd value in every second field on average, the others in one
        // of twelve.
        var oddOnes = _chance.Next(2) == 0 ? 2 : 12;
        // Next(8) is 0 once in eight, and then the word is left out.
        return Open($"{{{string.Join(',', words.Where(_ => _chance.Next(8) > 0).Select(word => $"\"{word}\":{ValueOf(word)}"))}}}");

        // Fields that name a place mostly get the seat Ann has just taken, so calls get past the
        // question where she sits.
        string ValueOf(string word) =>
            _chance.Next(oddOnes) == 0
                ? Odd[_chance.Next(Odd.Length)]
                : word switch
                {
                    "gameId" => $"\"{seat.GameId}\"",
                    "room" or "roomId" => $"{seat.Room}",
                    "number" or "slotMacNumber" or "tableNumber" => $"{seat.Number}",
                    "tableId" => $"{seat.TableId}",
                    "seatNumber" => $"{seat.Chair}",
                    _ => Plain[_chance.Next(Plain.Length)],
                };
    }

    /// <summary>All words that stand in the server's program: its fields' names are among them.</summary>
    static string[] Words()
    {
        using var file = new PEReader(File.OpenRead(typeof(House).Assembly.Location));
        var (reader, words) = (file.GetMetadataReader(), new HashSet<string>());
        // Walks the assembly's string literals from the first entry until the next handle is nil.
        // Short words of letters and digits with a small first letter stay: gameId does, a path
        // with slashes does not.
        for (var place = MetadataTokens.UserStringHandle(1); !place.IsNil; place = reader.GetNextHandle(place))
            if (
                reader.GetUserString(place) is { Length: > 0 and < 30 } word
                && char.IsAsciiLetterLower(word[0])
                && word.All(char.IsAsciiLetterOrDigit)
            )
                words.Add(word);
        return [.. words];
    }
}
