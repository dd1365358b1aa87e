/*
 * Bets tickets on the lobby's daily question and follows the bets up to the mail that pays them.
 * Both tests run an Evening, a stage that plays against its own server: they move the clock to the
 * next day, open the panel, press what a player would press and wait until the replies have
 * reached GamblingProxy.Instance. That proxy is the state that panels and assertions share, so a
 * check needs its wait first. The second test also works on the server directly, to give tickets
 * and to read the letters it has sent.
 */
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class TicketEveningTests
{
    [Fact]
    public void A_bet_is_on_the_question_whose_answer_was_pressed_whichever_has_come_into_sight()
    {
        using var evening = new Evening().EnterLobby();
        evening.SkipToTomorrow(new TimeSpan(12, 0, 0));
        evening.Press("Tickets");
        evening.WaitFor("the answers", static () => GamblingProxy.Instance.GetGamblingDetailData.BetLists.Length == 4);
        // Both are taken before the first turn: the id is what the later waits compare with, and
        // the same button serves for each turn.
        var (today, next) = (
            GamblingProxy.Instance.GetGamblingDetailData.Id,
            evening.Stage.World.Scenes.FindAll<GamblingMainPanel>()[0].Next
        );
        next.Click();
        // No wait stands between the two clicks, so the form opens from an answer of today's
        // question while yesterday's is still on its way. With a wait here, the test would bet on
        // the other one.
        evening.Stage.World.Scenes.FindAll<GamblingBetListItem>()[0].Bet.Click();
        evening.WaitFor("yesterday’s question", () => GamblingProxy.Instance.GetGamblingDetailData.Id != today);
        evening.Stage.World.Scenes.FindAll<GamblingBetController>()[0].SendBet();
        evening.WaitFor("the bet", static () =>
            GamblingProxy.Instance.GetGamblingListData.Me.Tickets.Sum(static ticket => ticket.Count) == 1
        );
        next.Click();
        evening.WaitFor("today’s question", () => GamblingProxy.Instance.GetGamblingDetailData.Id == today);
        // The bet was sent when the proxy already held yesterday's question. The 1 found here
        // shows that it went to the question it was opened from.
        Assert.Equal(1, GamblingProxy.Instance.GetGamblingDetailData.BetLists[0].MeCount);
        // Whoever could not turn over still reads on the button where it leads.
        evening.Server.Faults.Plan("/api/gambling/detail", Fault.Refuse("599.001", "Not now"));
        next.Click();
        evening.WaitFor("Not now");
        evening.WaitFor("the old words", () => next.TextOf().Text == "Yesterday’s answer", 1);
    }

    [Fact]
    public void Tickets_are_bet_on_every_answer_and_the_right_one_pays_by_mail()
    {
        // Later steps need other bettors than the player: the list of another answer has to differ
        // from the first, and the best wins must be more than 10.
        using var evening = new Evening(
            server: Evening.StartServer(Directory.CreateTempSubdirectory("tickets").FullName, guests: 14)
        ).EnterLobby();
        // Late on the next day: whatever the time is, bets are open, and soon decided.
        evening.SkipToTomorrow(new TimeSpan(23, 49, 0));
        // With 8 given and 10 shown, he had 2 before. The loop below spends 2 + 1 + 1 + 1 = 5 of
        // them.
        evening.Server.House.Do(static turn => Tickets.Give(turn, PlayerProxy.Instance.Id, 8, "quest.title"));
        evening.Press("Tickets");
        evening.WaitFor("10 to bet");
        evening.WaitFor("the answers", static () => GamblingProxy.Instance.GetGamblingDetailData.BetLists.Length == 4);
        Assert.Equal(10, evening.Stage.World.Scenes.FindAll<GamblingDetailPanel>()[0].GetTicket().Sum(static ticket => ticket.Count));
        Look(evening, "question");
        // Whoever turns over and back at once stands where he was.
        var next = evening.Stage.World.Scenes.FindAll<GamblingMainPanel>()[0].Next;
        next.Click();
        next.Click();
        // The replies to both clicks get time to come in. Checked at once, the id could be right
        // merely because nothing had arrived.
        evening.Live(1);
        Assert.Equal(GamblingProxy.Instance.GetGamblingListData.Lists[0].Id, GamblingProxy.Instance.GetGamblingDetailData.Id);
        // What he has turned to comes also when what he has left was refused.
        evening.Server.Faults.Plan("/api/gambling/detail", Fault.Refuse("599.001", "Not now"));
        string[] questions = [.. GamblingProxy.Instance.GetGamblingListData.Lists.Select(static one => one.Id)];
        GamblingProxy.Instance.GetDetail(questions[0]);
        GamblingProxy.Instance.GetDetail(questions[1]);
        evening.WaitFor("the other question", () => GamblingProxy.Instance.GetGamblingDetailData.Id == questions[1]);
        evening.Press("OK");
        GamblingProxy.Instance.GetDetail(questions[0]);
        evening.WaitFor("the first again", () => GamblingProxy.Instance.GetGamblingDetailData.Id == questions[0]);
        for (var answer = 0; answer < 4; answer++)
        {
            // The count from before the bet is kept here, while the wait below reads the list
            // anew. It ends when the first answer has gained 2, or another answer 1.
            var bet = GamblingProxy.Instance.GetGamblingDetailData.BetLists[answer];
            evening.Stage.World.Scenes.FindAll<GamblingBetListItem>()[answer].Bet.Click();
            evening.WaitFor("How many tickets?");
            if (answer == 0)
            {
                evening.Press("+");
                evening.WaitFor("2,000 in the pot");
                Look(evening, "form");
            }

            evening.Stage.World.Scenes.FindAll<GamblingBetController>()[0].SendBet();
            evening.WaitFor("the bet", () =>
                GamblingProxy.Instance.GetGamblingDetailData.BetLists[answer].MeCount == bet.MeCount + (answer == 0 ? 2 : 1)
            );
        }

        evening.WaitFor("5 to bet");
        evening.Press("Who bets?");
        evening.WaitFor("who bets", static () => GamblingProxy.Instance.GetLeaderboardBetMeData is not null);
        var bettors = evening.Stage.World.Scenes.FindAll<GamblingLeaderboardBetPanel>()[0];
        var first = GamblingProxy.Instance.GetLeaderboardBetData;
        bettors.OpenDropDown();
        evening.Press(GamblingProxy.Instance.GetGamblingDetailData.BetLists[0].BetName);
        evening.WaitFor("those of another answer", () => !GamblingProxy.Instance.GetLeaderboardBetData.SequenceEqual(first));
        Look(evening, "who");
        bettors.Get<Dialog>()!.Close();
        // His own row leads nowhere.
        var opened = new List<string>();
        GamblingProxy.Instance._OnOpenProfile.Add(opened.Add);
        var row = evening.Stage.World.Scenes.FindAll<GamblingLeaderboardBetItem>()[0];
        // The row is turned to his own place by hand, so the check doesn't hang on the rank he
        // happens to have.
        row.SetIndex(Array.FindIndex(GamblingProxy.Instance.GetLeaderboardBetData, static one => one.Uid == PlayerProxy.Instance.Id));
        row.OpenProfile();
        Assert.Empty(opened);
        evening.Server.House.Do(static turn => Tickets.Give(turn, PlayerProxy.Instance.Id, 1, "quest.title", kind: 2));
        // This goes past the form and asks for 6 of type 1 where 10 − 5 = 5 are left. The new
        // ticket of type 2 must not fill the gap.
        GamblingProxy.Instance.SendBet([new(1, 6)]);
        evening.WaitFor("You have no more tickets.");
        evening.Press("OK");
        // Those of another type are bet by themselves.
        evening.WaitFor("6 to bet");
        evening.Stage.World.Scenes.FindAll<GamblingBetListItem>()[0].Bet.Click();
        evening.Press("Type 1: 5");
        evening.Press("Type 2: 1");
        Look(evening, "types");
        evening.Stage.World.Scenes.FindAll<GamblingBetController>()[0].SendBet();
        evening.WaitFor("5 to bet");
        // The one ticket of type 2 is spent, and its type leaves the list instead of staying with
        // a count of 0.
        Assert.Equal([new(1, 5)], GamblingProxy.Instance.GetGamblingListData.Me.Tickets);

        // Twelve minutes from 23:49 lead past midnight, so the question he has bet on becomes
        // yesterday's and is decided.
        evening.Skip(TimeSpan.FromMinutes(12));
        evening.Stage.World.Scenes.Find("Dialog bet.all")!.Get<Dialog>()!.Open();
        Look(evening, "all");
        var (question, ids) = (evening.Stage.World.Scenes.FindAll<GamblingItem>()[0], new List<string>());
        question._OnOpen.Add(ids.Add);
        question.Open();
        Assert.Equal([GamblingProxy.Instance.GetGamblingListData.Lists[0].Id], ids);
        question.SendIndex();
        evening.Press("Yesterday’s answer");
        evening.WaitFor("Each ticket on it won");
        Look(evening, "answer");
        evening.Press("Today’s question");
        evening.WaitFor("Closes in 23:4");
        evening.Press("My bets");
        // The right answer is another one each day, and the first has been bet on twice.
        evening.WaitFor("the answer", static () =>
            GamblingProxy.IsExist() && GamblingProxy.Instance.GetMeHistoriesData.Count(static bet => bet.Win > 0) is 1 or 2
        );
        Look(evening, "history");
        evening.Press("Best wins");
        evening.WaitFor("winners", static () => GamblingProxy.Instance.GetLeaderboardBigWinData.Length > 10);
        evening.Press("My tickets");
        // This is his stake of two on the first answer, written with a true minus sign; a hyphen
        // wouldn't be found.
        evening.WaitFor("−2");
        Look(evening, "tickets");
        var mailed = evening.Server.House.Store.All<string>($"SELECT letter FROM mail WHERE letter LIKE '%bet.won%'");
        Assert.Equal(GamblingProxy.Instance.GetMeHistoriesData.Count(static bet => bet.Win > 0), mailed.Count());
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Time goes on for 0.8 seconds before the picture is saved, so that movements can settle;
    /// whoever adds a call also moves the evening on.
    /// </summary>
    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.8);
        evening.Stage.SavePicture($"out/tickets-{name}.png");
    }
}
