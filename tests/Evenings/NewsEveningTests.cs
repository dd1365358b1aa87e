using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class NewsEveningTests
{
    [Fact]
    public void Notices_run_in_their_order_and_what_is_on_can_be_read_and_reached()
    {
        using var evening = new Evening();
        FirebaseDynamicLinkProxy.Open("zelk://open?linkid=welcome");
        evening.EnterLobby();
        evening.WaitFor("A gift for coming");
        Look(evening, "gift");
        Close(evening);
        var strip = MarqueeProxy.Instance;
        var now = UTC.GetUtcTimeStamp();
        strip.pushNotice(
            new MarqueeData
            {
                type = "white",
                priority = 3,
                message = "third",
                timeStamp = now,
            }
        );
        strip.pushNotice(
            new MarqueeData
            {
                type = "white",
                priority = 0,
                message = "second",
                timeStamp = now,
            }
        );
        strip.pushNotice(
            new MarqueeData
            {
                type = "yellow",
                priority = 8,
                message = "first",
                timeStamp = now,
            }
        );
        strip.pushSelfNotice(
            new MarqueeData
            {
                type = "white",
                message = "too late",
                timeStamp = now - 181,
            }
        );
        foreach (var next in (string[])["first", "second", "third"])
            evening.WaitFor(next, () => strip.Text.Label.Text == next, 60);
        evening.Stage.Run(3);
        Look(evening, "strip");

        evening.Stage.World.Scenes.FindAll<Engine.Button>().First(static button => button.Owner.Name == "To news.title").Click();
        evening.WaitFor("The competition");
        evening.Press("The competition");
        evening.WaitFor("For three days your best single win counts");
        Look(evening, "page");
        evening.Press("Go");
        evening.WaitFor("Competitions");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Whoever_comes_back_in_a_new_week_reads_once_what_is_new()
    {
        using var evening = new Evening().EnterLobby();
        evening.Stage.Run(1);
        Assert.False(evening.Sees("New this week"));
        evening.Skip(TimeSpan.FromDays(7));
        using (var later = evening.ComeBackAfterPowerCut())
        {
            later.WaitForScene("Lobby");
            later.WaitFor("New this week");
            Look(later, "week");
            later.Press("OK");
            later.WaitFor("the window to close", () => !later.Sees("New this week"));
            using var again = later.ComeBackAfterPowerCut();
            again.WaitForScene("Lobby");
            again.Stage.Run(2);
            Assert.False(again.Sees("New this week"));
        }
    }

    static void Close(Evening evening)
    {
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        evening.Stage.Step();
        evening.Stage.World.Input.KeyUp(Engine.Key.Escape);
        evening.Stage.Run(0.5);
    }

    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture($"out/news-{name}.png");
    }
}
