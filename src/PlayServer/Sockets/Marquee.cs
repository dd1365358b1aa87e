using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Lines that run across the players' screens.</summary>
static class Marquee
{
    const int Soon = 1,
        Sometime = 5;

    /// <param name="words">What stands in the text's places.</param>
    public static void Tell(Turn turn, string uid, string key, params string[] words) =>
        turn.Push(
            TopicNames.OfPlayer(turn, uid),
            new
            {
                action = "marquee",
                time = turn.Now,
                data = new
                {
                    type = "white",
                    priority = Soon,
                    message = InAll(language => string.Format(Texts.In(key, language), words)),
                },
            }
        );

    /// <summary>All players hear of a big win.</summary>
    public static void Praise(Turn turn, string uid, string nickname, string avatar, Game game, int room, long win) =>
        Praise(turn, uid, nickname, avatar, $"game{game.Id}", room, win);

    /// <param name="place">The text that names where it was won.</param>
    public static void Praise(Turn turn, string uid, string nickname, string avatar, string place, int room, long win) =>
        turn.Push(
            TopicNames.Everyone,
            new
            {
                type = "marquee",
                data = new
                {
                    type = "white",
                    priority = Sometime,
                    room,
                    playerInfo = new
                    {
                        uid,
                        nickname,
                        avatar = Players.PictureOf(turn.House, avatar),
                    },
                    message = InAll(language =>
                        string.Format(Texts.In("marquee.win", language), nickname, $"{win:N0}", Texts.In(place, language))
                    ),
                },
            }
        );

    static Dictionary<string, string> InAll(Func<string, string> text) => Texts.Languages.ToDictionary(static language => language, text);
}
