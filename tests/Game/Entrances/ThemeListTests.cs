/*
 * Checks how ThemeListProxy turns a server's answer into on and off events for words, siege and
 * tasks. The test records the events of two requests in order, then the events that mark the start
 * and end of a request.
 */
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class ThemeListTests
{
    [Fact]
    public void Entrances_follow_what_the_server_has_switched_on()
    {
        using var evening = new Evening().EnterLobby();
        var scenes = evening.Stage.World.Scenes;
        var themes = scenes.Find("Managers")!.Child("Themes").Add(new ThemeListProxy { _RpcRequester = scenes.FindAll<RpcRequester>()[0] });
        var told = new List<string>();
        var steps = new List<string>();
        themes._StartGetThemeList.Add(() => steps.Add("start"));
        themes._EndGetThemeList.Add(() => steps.Add("end"));
        themes.OnScrabble.Add(on => told.Add($"words {on}"));
        themes.OnSiege.Add(on => told.Add($"siege {on}"));
        themes.OnTask.Add(on => told.Add($"tasks {on}"));
        themes.OnCheckSiege.Add(() => told.Add("look at the siege"));
        // An entry that the answer leaves out counts as off, so naming the siege alone still
        // brings three events.
        evening.Server.Faults.Plan("/api/theme/list", Fault.Say(new { siege = false }));
        themes.StartGetThemeList();
        evening.WaitFor("an evening without themes", () => told.Count == 3);
        // A null task counts as off as well. The siege that is now on raises a fourth event, which
        // is the last of this answer.
        evening.Server.Faults.Plan("/api/theme/list", Fault.Say(new { siege = true, task = (string?)null }));
        themes.ReloadGetThemeList();
        evening.WaitFor("the siege", () => told.Contains("look at the siege"));
        Assert.Equal(["words False", "siege False", "tasks False", "words False", "siege True", "tasks False", "look at the siege"], told);
        // Two requests have been answered and no end was told: it comes when EndGetThemeList is
        // called.
        Assert.Equal(["start", "start"], steps);
        themes.EndGetThemeList();
        Assert.Equal("end", steps[^1]);
    }
}
