/*
 * Checks how calls are passed on: by index to an entry, after a delay, once several tasks are
 * done, or to a random button. Heard attaches a recorder to an object, with an optional prefix
 * such as "b." for its events. AssertHeard then compares the events since the last assertion, in
 * order, as one line of text.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class InvokeTests : PartTests
{
    [Fact]
    public void An_index_reaches_the_first_entry_of_that_number()
    {
        IndexInvokeController.IndexAndInvoke Entry(int index, string name) =>
            Heard(new IndexInvokeController.IndexAndInvoke { Index = index }, name);
        var control = Heard(
            new IndexInvokeController
            {
                _indexAndInvokes = [Entry(7, "a."), Entry(9, "b."), Entry(9, "c.")],
                _indexInvokeGroups =
                [
                    Heard(new IndexInvokeController.IndexInvokeGroup { GroupName = "G", IndexAndInvokes = [Entry(2, "g.")] }, "G."),
                ],
            }
        );
        // Two entries carry the number 9 and the first one answers. Start and default event are
        // raised around it, and also where no entry matches, as for 8.5, which arrives as 8.
        control.Play(9);
        AssertHeard("_OnStartEvent(9) b.Invoke(9) _defaultEvent(9)");
        // The second argument chooses the entry's event: 2 raises Invoke2, while 5 fits none and
        // leaves start and default alone.
        control.Init(7, 2);
        AssertHeard("_OnStartEvent(7) a.Invoke2(7) _defaultEvent(7)");
        control.Init(7, 5);
        AssertHeard("_OnStartEvent(7) _defaultEvent(7)");
        control.Play(8.5);
        AssertHeard("_OnStartEvent(8) _defaultEvent(8)");
        // Here the entries get their position, 0 to 2, instead of their Index, and the outer
        // events get the count of 3.
        control.PlayAll();
        AssertHeard("_OnStartEvent(3) a.Invoke(0) b.Invoke(1) c.Invoke(2) _defaultEvent(3)");
        control.PreSelectIndex(7);
        control.PlayPreSelectIndex();
        AssertHeard("_OnPreSelect(7) _OnStartEvent(7) a.Invoke(7) _defaultEvent(7)");

        // No group is chosen yet, and "g" is not "G", so both calls stay silent.
        control.GroupPreSelectIndex(2);
        control.PlayGroup(2, "g");
        AssertHeard("");
        control.SetGroupName("G");
        control.PlayGroup(1);
        AssertHeard("G.GroupStartEvent(1) G.GroupDefaultEvent(1)");
        control.GroupPreSelectIndex(2);
        control.GroupPlayPreSelectIndex();
        AssertHeard("G.PreSelect(2) G.GroupStartEvent(2) g.Invoke(2) G.GroupDefaultEvent(2)");
        control.PlayGroupAll();
        AssertHeard("G.GroupStartEvent(1) g.Invoke(0) G.GroupDefaultEvent(1)");
    }

    [Fact]
    public void What_is_no_longer_wanted_is_not_shown()
    {
        // The second Initialize restarts the half second, so the event comes between 0.6 and 0.9
        // seconds.
        var show = On(Heard(new DelayShow { delayTime = 0.5f }));
        show.Initialize();
        _stage.Run(0.3);
        show.Initialize();
        _stage.Run(0.3);
        AssertHeard("");
        _stage.Run(0.3);
        AssertHeard("_OnStartEvent");
        show.Initialize();
        show.End();
        _stage.Run(1);
        AssertHeard("_OnEndEvent");
    }

    /// <summary>An animation may say twice that it is over.</summary>
    [Fact]
    public void Who_waits_for_several_things_waits_for_each_of_them()
    {
        var flying = new Underway();
        var (one, other) = (flying.Begin(), flying.Begin());
        one();
        one();
        Assert.False(flying.IsOver);
        other();
        Assert.True(flying.IsOver);
        flying.Begin();
        Assert.False(flying.IsOver);
    }

    [Fact]
    public void Chance_presses_only_what_the_player_could()
    {
        var pressed = new List<int>();
        _stage.Show(scene =>
        {
            for (var i = 0; i < 4; i++)
            {
                // The lambda needs its own copy; a for loop shares i, and every button would
                // report 4.
                var number = i;
                scene.Child("Choice").Child("Button").Add(new Button { Usable = i == 2 }).OnClick.To(() => pressed.Add(number));
            }
        });
        var choices = _stage.World.Scenes.On[0].Root.Children.Select(static item => item.Add(new Image())).ToArray();
        for (var i = 0; i < 5; i++)
            RandomPress.Among(choices);
        Assert.Equal([2, 2, 2, 2, 2], pressed);
        // With the one usable button out of sight nothing may be pressed, so the count stays at 5.
        choices[2].Owner.Active = false;
        RandomPress.Among(choices);
        Assert.Equal(5, pressed.Count);
    }
}
