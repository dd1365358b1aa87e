/*
 * Lets players write to two made-up agents, who take turns on duty by the clock. Hear picks a
 * reply at once, by words found in the message or as a hint to the colleague on duty, and hands it
 * to SaidLater, which tells it through Chat some seconds on. ChangeShift watches the same clock
 * and tells everyone when the agent on duty changes.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Customer service: agents who take turns, know what players ask most, and point to the house's papers.</summary>
static class Service
{
    const string RegType = "GM",
        Purpose = "service";
    const int ShiftHours = 6;

    /// <summary>
    /// Their order is the order of the shifts, and OnDuty divides by their number.
    /// </summary>
    static readonly Player[] Agents = [Cast.MakeUp("1001", RegType, "Nadia"), Cast.MakeUp("1002", RegType, "Oskar")];

    /// <summary>By the row of words that tells it, and with the paper that says more. The first that fits counts.</summary>
    static readonly (string Key, string Paper)[] Subjects =
    [
        ("service.lost", "rules"),
        ("service.gift", "questions"),
        ("service.chips", "questions"),
        ("service.account", "questions"),
        ("service.privacy", "privacy"),
        ("service.fair", "rules"),
        ("service.thanks", ""),
    ];

    /// <summary>
    /// Null when the uid belongs to no agent.
    /// </summary>
    public static Player? Find(string uid) => Array.Find(Agents, agent => agent.Uid == uid);

    [Get("/api/chat/gm")]
    static object List(Call call) =>
        new
        {
            data = Agents.Select(agent => new
            {
                topicId = Chat.TopicOf(call.Uid, agent.Uid),
                name = agent.Nickname,
                avatar = Players.PictureOf(call.House, agent.Avatar),
                agent.Uid,
                status = agent == OnDuty(call) ? "online" : "offline",
                redDot = Chat.HasNews(call, agent.Uid),
            }),
        };

    [Shines("gmList")]
    public static bool HasNews(Call call) => Agents.Any(agent => Chat.HasNews(call, agent.Uid));

    public static Said Greet(Call call, Player agent) =>
        new(agent.Uid, Chat.Words, string.Format(call.Say("service.greeting"), agent.Nickname), call.Now);

    public static void Hear(Call call, Player agent, string message)
    {
        // The uid is taken out now, since the reply is said in a later turn that is not this
        // player's call. The text is settled now too, so a change of shift in between does not
        // alter it.
        var (player, onDuty) = (call.Uid, OnDuty(call));
        var (text, link) = agent == onDuty ? Answer(call, message) : (string.Format(call.Say("service.away"), onDuty.Nickname), "");
        SaidLater.Add(call, call.Now + call.Chance(Purpose).Next(3, 7), turn => Chat.Tell(turn, agent.Uid, player, Chat.Words, text, link));
    }

    [Every(60)]
    static void ChangeShift(Turn turn)
    {
        var (shift, agent) = (turn.House.Of<Shift>(), OnDuty(turn));
        // The first run has nobody to compare with and only notes who is on duty.
        if (shift.Agent is not null && shift.Agent != agent)
            turn.Push(TopicNames.Everyone, new { type = "gmonline" });
        shift.Agent = agent;
    }

    /// <summary>
    /// Whole divisions turn seconds into hours and hours into shifts: at 28,800 it is hour 8, shift
    /// 1, so the second agent; at 43,200 shift 2 brings back the first.
    /// </summary>
    static Player OnDuty(Turn turn) => Agents[turn.Now / 3600 / ShiftHours % Agents.Length];

    static (string Text, string Link) Answer(Call call, string message)
    {
        // Words are sought anywhere in the message, also inside longer words, and without regard
        // to case. Keep single spaces between the words of a row: a double one makes an empty
        // word, which is found in every message and would hide all later subjects.
        var (key, paper) = Subjects.FirstOrDefault(
            subject =>
                Texts
                    .All[$"{subject.Key}Words"]
                    .SelectMany(static words => words.Split(' '))
                    .Any(word => message.Contains(word, StringComparison.OrdinalIgnoreCase)),
            (Key: "service.other", Paper: "questions")
        );
        return (call.Say(key), paper.Length > 0 ? PrintedPage.AddressOf(call, paper) : "");
    }

    /// <summary>
    /// Kept with the house, so that one run of ChangeShift can compare with the last.
    /// </summary>
    sealed class Shift
    {
        public Player? Agent { get; set; }
    }
}
