using System.Text.RegularExpressions;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>Many windows tell of a day, a week or a month. Whoever has them open meanwhile must not go by the old one.</summary>
public sealed partial class MidnightTests
{
    const int MostTabs = 7;

    [Fact]
    public void A_window_that_was_open_over_midnight_shows_what_one_does_that_is_opened_after_it()
    {
        using var evening = new Evening().EnterLobby();
        var now = evening.Server.Clock.Now;
        // A month ends that evening, and with it a week.
        var last = Enumerable
            .Range(2, 12)
            .Select(month => new DateTime(now.Year + 1, month, 1))
            .First(static day => day.DayOfWeek == DayOfWeek.Monday);
        evening.Skip(new DateTimeOffset(last.AddMinutes(-20)) - now);
        evening.HearOfNewWeek();
        var old = new List<string>();
        for (var tab = 0; tab < MostTabs; tab++)
        {
            foreach (var game in (string[])["1011", "1012", "1013"])
                evening.Count(new Play(game, 0, 100, 200, IsFree: false), 40);
            evening.Stage.Run(1);
            OpenAll(tab);
            var windows = Windows().ConvertAll(static window => window.Owner.Name);
            evening.Skip(TimeSpan.FromMinutes(21));
            evening.Stage.Run(4);
            var seen = Read();
            var news = evening.Stage.World.Scenes.FindAll<AnnouncementPanel>().Single();
            var read = news._CurContentID;
            Windows().ForEach(static window => window.Close());
            evening.Stage.Run(1);
            OpenAll(tab);
            // Opened anew, the window begins with the latest news; he was at others, which may be on still.
            news.ShowActivityContent(read);
            old.AddRange(seen.Except(Read()));
            Assert.True(windows.Count > 10);
            Windows().ForEach(static window => window.Close());
            evening.Skip(TimeSpan.FromDays(1) - TimeSpan.FromMinutes(21));
        }

        Assert.True(old.Count == 0, string.Join("\n", old));
        Assert.Empty(evening.Stage.Errors);

        List<Dialog> Windows() => evening.Stage.World.Scenes.FindAll<Dialog>().FindAll(static window => window.Owner.ActiveInTree);

        void OpenAll(int tab)
        {
            foreach (var entrance in evening.Stage.World.Scenes.FindAll<Entrance>().FindAll(IsAsked))
                entrance.Button.Click();
            evening.Stage.Run(2);
            foreach (var window in Windows())
                window
                    .Owner.FindAll<Engine.Toggle>()
                    .Where(static one => one.Owner is { ActiveInTree: true, Parent.Name: "Tabs" })
                    .ElementAtOrDefault(tab)
                    ?.Click();
            evening.Stage.Run(2);
        }

        string[] Read() =>
            [
                .. from window in Windows()
                from label in window.Owner.FindAll<Engine.Label>()
                where label.Owner.ActiveInTree
                select $"{window.Owner.Name}: {Clocks().Replace(label.Text, "")}",
            ];
    }

    /// <summary>What was done is paid by then, and nobody is left to knock at little Mary's.</summary>
    [Fact]
    public void No_entrance_still_calls_for_what_the_old_day_has_left()
    {
        using var evening = ThemeEveningTests.InWeekOf(Seasons.Siege);
        string[] entrances = ["To siege.short", "To theme.short", "To mary.short"];
        var midnight = DateTimeOffset.FromUnixTimeSeconds(Seasons.DayOf(evening.Server.Clock.Now.ToUnixTimeSeconds()).Ends);
        evening.Skip(midnight.AddMinutes(-5) - evening.Server.Clock.Now);
        evening.Count(new Play("1011", 0, 100, 200, IsFree: false), 40);
        evening.WaitFor("what calls", () => Array.TrueForAll(entrances, Calls));
        evening.Skip(midnight.AddSeconds(-1) - evening.Server.Clock.Now);
        // The server has looked at its clock just before midnight.
        evening.Server.Clock.Advance(TimeSpan.FromMinutes(-1));
        evening.Server.Clock.Advance(TimeSpan.FromMinutes(1));
        evening.Live(6);
        Assert.DoesNotContain(entrances, Calls);

        bool Calls(string entrance) =>
            evening.Stage.World.Scenes.Find(entrance)?.Get<Entrance>() is { Owner.ActiveInTree: true, Dot.Active: true };
    }

    /// <summary>
    /// The wheel and the chips have no window, little Mary has gone home by then, the pack was for new players only, and what is said has
    /// no day.
    /// </summary>
    static bool IsAsked(Entrance entrance) =>
        entrance.Owner
            is {
                ActiveInTree: true,
                Name: not (
                    "To wheel.short"
                    or "To chips.collect"
                    or "To menu"
                    or "To mary.short"
                    or "To pack.short"
                    or "To community.title"
                )
            };

    [GeneratedRegex(@"\d+:\d\d(:\d\d)?|\d+ (d|h|min|s)\b")]
    private static partial Regex Clocks();
}
