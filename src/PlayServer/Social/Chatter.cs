using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Made-up players talk now and then while somebody listens, and answer who speaks to them.</summary>
sealed class Chatter
{
    const string Purpose = "chatter",
        Text = "talk.";
    const int ShortestPause = 20,
        LongestPause = 80,
        PastExchanges = 6,
        PastSeconds = 1500;

    static readonly string[] Openers =
    [
        .. Texts.All.Keys.Where(static key =>
            key.StartsWith(Text, StringComparison.Ordinal) && char.IsAsciiDigit(key[Text.Length]) && char.IsAsciiDigit(key[^1])
        ),
    ];
    static readonly string[] Greetings =
        "hello hi hey evening morning hola buenas buenos 你好 你们好 你們好 大家好 嗨 哈喽 哈囉 晚上好 下午好 午安 早安 早上好".Split(' ');

    /// <summary>What they answer with whatever a player has said, good news or bad.</summary>
    static readonly string[] Faces = "😀 😍 🤩 🥳 😇 👋 👍 💪 🤞 🫶".Split(' ');

    /// <summary>What was said last does not come again soon.</summary>
    readonly Queue<string> _last = new();

    long _next;

    [Every(1)]
    static void Live(Turn turn) => turn.House.Of<Chatter>().Step(turn);

    /// <summary>They speak as whoever has asked the house for something last: a player who changes his language hears the new one at once.</summary>
    static string Say(Turn turn, string key) => Texts.In(key, turn.House.Of<SpokenLanguages>().Last);

    /// <summary>Who comes into an empty room finds that others have talked before him.</summary>
    public IEnumerable<Said> MakeUpPast(Turn turn)
    {
        if (turn.House.Options.Guests == 0)
            return [];
        var pause = PastSeconds / PastExchanges;
        return Enumerable
            .Range(1, PastExchanges)
            .Reverse()
            .SelectMany(number => Exchange(turn, turn.Now - number * pause + turn.Chance(Purpose).Next(pause / 2)));
    }

    /// <summary>A player has said something to all.</summary>
    public void Hear(Call call, string type, string message)
    {
        if (KindOf(type, message) is { } kind)
            Answer(call, kind, call.Player.Nickname);
        else if (call.Chance(Purpose).Next(2) == 0)
            Soon(call, turn =>
            {
                var face = Array.IndexOf(Emojis.Pages[0], Faces[turn.Chance(Purpose).Next(Faces.Length)]);
                Chat.TellAll(turn, new Said(Cast.AnyHere(turn, Purpose).Uid, Chat.Face, $"0_{face}", turn.Now));
            });
    }

    /// <summary>A player has written to one of them.</summary>
    public void HearPrivately(Call call, string member, string type, string message) =>
        Write(
            call,
            member,
            call.Uid,
            KindOf(type, message) switch
            {
                null => IsThanks(type, message) ? "thanked" : "own",
                "asked" => "askedAlone",
                var kind => kind,
            }
        );

    /// <summary>A player has made one of them his friend.</summary>
    public void Thank(Turn turn, string member, string player) => Write(turn, member, player, "friend");

    void Step(Turn turn)
    {
        if (turn.House.Options.Guests == 0 || _next > turn.Now || !turn.House.Sockets.IsHeard(TopicNames.ChatLobby))
            return;
        var isFirst = _next == 0;
        _next = turn.Now + turn.Chance(Purpose).Next(ShortestPause, LongestPause);
        // Nobody speaks at the very moment at which somebody comes in.
        if (isFirst)
            return;
        foreach (var said in Exchange(turn, turn.Now))
            SaidLater.Add(turn, said.At, later => Chat.TellAll(later, said with { At = later.Now }));
    }

    /// <summary>Two of them: one begins, the other answers, and now and then the first has the last word.</summary>
    IEnumerable<Said> Exchange(Turn turn, long at)
    {
        var (chance, opener) = (turn.Chance(Purpose), Pick(turn, Openers));
        var first = Cast.AnyHere(turn, Purpose).Uid;
        var second = Cast.AnyHere(turn, Purpose, except: first).Uid;
        var games = Games.All.Where(static game => game.Kind == GameKind.Slot).ToArray();
        var game = Say(turn, $"game{games[chance.Next(games.Length)].Id}");
        foreach (var (key, uid) in ((string, string)[])[(opener, first), ($"{opener}a", second), ($"{opener}b", first)])
        {
            if (!Texts.All.ContainsKey(key))
                yield break;
            yield return new Said(uid, Chat.Words, string.Format(Say(turn, key), game), at);
            at += chance.Next(4, 12);
        }
    }

    /// <summary>What a greeting or a question is answered with; null for all else.</summary>
    static string? KindOf(string type, string message) =>
        type != Chat.Words ? null
        : IsGreeting(message) ? "hello"
        : message.TrimEnd().EndsWith('?') || message.TrimEnd().EndsWith('？') ? "asked"
        : null;

    static bool IsThanks(string type, string message) =>
        type == Chat.Words
        && Texts
            .All["service.thanksWords"]
            .SelectMany(static words => words.Split(' '))
            .Any(word => message.Contains(word, StringComparison.OrdinalIgnoreCase));

    static bool IsGreeting(string message)
    {
        var words = message
            .ToLowerInvariant()
            .Split([' ', ',', '.', '!', '¡', '?', '¿', '，', '！'], StringSplitOptions.RemoveEmptyEntries);
        return Greetings.Any(greeting =>
            char.IsAscii(greeting[0]) ? words.Contains(greeting) : message.Contains(greeting, StringComparison.Ordinal)
        );
    }

    void Answer(Turn turn, string kind, string name)
    {
        var text = string.Format(Say(turn, PickOf(turn, kind)), name);
        Soon(turn, later => Chat.TellAll(later, new Said(Cast.AnyHere(later, Purpose).Uid, Chat.Words, text, later.Now)));
    }

    void Write(Turn turn, string member, string player, string kind)
    {
        var text = string.Format(Say(turn, PickOf(turn, kind)), Players.NameOf(turn, player));
        Soon(turn, later => Chat.Tell(later, member, player, Chat.Words, text));
    }

    static void Soon(Turn turn, Action<Turn> say)
    {
        if (turn.House.Options.Guests > 0)
            SaidLater.Add(turn, turn.Now + turn.Chance(Purpose).Next(3, 8), say);
    }

    string PickOf(Turn turn, string kind) =>
        Pick(turn, [.. Enumerable.Range(1, 9).Select(number => $"{Text}{kind}{number}").TakeWhile(Texts.All.ContainsKey)]);

    string Pick(Turn turn, string[] keys)
    {
        var fresh = keys.Except(_last.Where(keys.Contains).TakeLast(keys.Length / 2)).ToArray();
        var key = fresh[turn.Chance(Purpose).Next(fresh.Length)];
        _last.Enqueue(key);
        if (_last.Count > Openers.Length)
            _last.Dequeue();
        return key;
    }
}
