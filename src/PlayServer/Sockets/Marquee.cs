/*
 * Pushes running lines to the players' games. Tell reaches one player on his own topic and marks
 * the message by its action, while Praise and Mention reach everyone through the private Praise
 * and mark it by its type. The text is sent in all languages at once, since one push to everyone
 * meets players of different languages.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Lines that run across the players' screens.</summary>
static class Marquee
{
    /// <summary>
    /// The priorities sent along: 1 with a line for one player, 5 with a line for everyone.
    /// </summary>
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

    /// <summary>All players hear of a great win, with the winner's picture.</summary>
    /// <param name="place">The text that names where it was won.</param>
    public static void Praise(Turn turn, Player winner, string place, int room, long win) =>
        Praise(turn, "gold", winner.Uid, winner.Nickname, winner.Avatar, place, room, win);

    /// <summary>A line about a made-up player's win.</summary>
    public static void Mention(Turn turn, string uid, string nickname, Game game, int room, long win) =>
        Praise(turn, "white", uid, nickname, Faces.PathOf(uid), $"game{game.Id}", room, win);

    /// <summary>
    /// The place is the key of a text, not the text itself, because it is looked up again for each
    /// language before it goes into the sentence. The win is written with grouped digits and no
    /// decimals, 1234567 as 1,234,567 where the culture groups by commas.
    /// </summary>
    static void Praise(Turn turn, string type, string uid, string nickname, string avatar, string place, int room, long win) =>
        turn.Push(
            TopicNames.Everyone,
            new
            {
                type = "marquee",
                data = new
                {
                    type,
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

    /// <summary>
    /// Calls the function once for each language and keys the result by it, so a text used here has
    /// to be there in all of them.
    /// </summary>
    static Dictionary<string, string> InAll(Func<string, string> text) => Texts.Languages.ToDictionary(static language => language, text);
}
