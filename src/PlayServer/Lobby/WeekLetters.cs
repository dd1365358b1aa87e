namespace Zelk.PlayServer;

/// <summary>Once a week the house writes to whoever was here before: in one week to take part in its questions, in the next to bring a friend.</summary>
static class WeekLetters
{
    const int JoinTickets = 3,
        Stones = 2;

    /// <summary>Whoever comes in is written to.</summary>
    /// <returns>No theme of its own.</returns>
    [AddsTo("/api/theme/list", "letters")]
    static object Write(Call call)
    {
        var week = Seasons.WeekOf(call.Now);
        if (call.Player.Created >= week.Begins || call.Store.Load<Written>(call.Uid).Week == week.Number)
            return false;
        call.Store.Save(call.Uid, new Written { Week = week.Number });
        Mails.Send(
            call,
            call.Uid,
            week.Number % 2 == 0
                ? new Letter("invite.title", "invite.text")
                {
                    Kind = "special",
                    Picture = "question",
                    Page = "bets",
                    JoinTickets = JoinTickets,
                }
                : new Letter("invite.friend", "invite.friendText") { Code = GiftCodes.ForFriendOf(call, call.Uid), Stones = Stones }
        );
        return false;
    }

    sealed record Written : IKept
    {
        public static string KeptAs => "WeekLetters.Written";

        public long Week { get; init; }
    }
}
