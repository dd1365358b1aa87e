/*
 * Checks windows, notices, keyboard focus, the page reader and the window pool by working them as
 * a player would. The constructor builds the managers offline in a first scene; tests that need
 * more objects show another scene and build the managers there again. Open reads what is on the
 * screen as words, the two Press methods click a button by its word or send keys, and Hear makes
 * answers that record themselves in _heard. Opening, closing and focus take time, so the waits
 * between steps are part of what is tested, not mere padding.
 */
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using System.Text;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class WindowTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];

    public WindowTests()
    {
        _stage.Show(static scene => Managers.Build(scene, isOnline: false), "Boot");
        // The expected button words and notices are English, so the language is fixed before any
        // window opens.
        SystemProxy.Instance.LanguageCode = "en";
        _stage.Run(0.5);
    }

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Asked for at each use instead of kept in a field, since many tests build the managers anew.
    /// </summary>
    static WindowManager Manager => WindowManager.Instance;

    /// <summary>The windows and notices on the screen, the first opened first, each with its words.</summary>
    string[] Open()
    {
        // One step lets openings and closings of the last call take effect before the screen is
        // read, so each call also moves time on a little.
        _stage.Step();
        // A group counts when its own object carries a window or a notice and is visible. Empty
        // labels are left out, so a window without a title starts with its message.
        return
        [
            .. _stage
                .World.Scenes.FindAll<Group>()
                .Where(static g => g.Owner.ActiveInTree && (g.Get<Window>() ?? (object?)g.Get<NotificationCtrl>()) is not null)
                .Select(static g => string.Join('|', g.Owner.FindAll<Label>().Select(static l => l.Text).Where(static t => t.Length > 0))),
        ];
    }

    /// <summary>
    /// The index picks among visible buttons with the same word, counted across the open windows
    /// and not within one. Buttons outside a window are ignored.
    /// </summary>
    void Press(string word, int window = 0)
    {
        var buttons = _stage
            .World.Scenes.FindAll<Button>()
            .FindAll(b => b.Owner.ActiveInTree && b.Owner.FindUp<Window>() is not null && b.TextOf().Text == word);
        // Click has to report success, so a button that takes no click fails the test here.
        Assert.True(buttons[window].Click());
    }

    Action Hear(string word) => () => _heard.Add(word);

    [Fact]
    public void Buttons_have_their_words_run_their_answer_once_and_close_their_own_window()
    {
        Manager.Alert("first", Hear("first"));
        Manager.Alert("second", "Fine", Hear("second"));
        Manager.Confirm("sure?", Hear("yes"));
        // The empty word for the second button falls back to "Cancel".
        Manager.Confirm("really?", "Yes", "", "Title", Hear("yes"), Hear("no"));
        Assert.Equal(["first|OK", "second|Fine", "sure?|OK|Cancel", "Title|really?|Yes|Cancel"], Open());

        Press("OK");
        // Two windows have a Cancel button; index 1 is "really?", whose answer is "no". The next
        // press closes "sure?", which was given no answer for Cancel, so nothing is heard.
        Press("Cancel", window: 1);
        Press("Cancel");
        Assert.Equal(["second|Fine"], Open());
        Assert.Equal(["first", "no"], _heard);
        Manager.Alert("third");
        Manager.CloseAllAlert();
        Assert.Empty(Open());
        Assert.Empty(Manager.Alerts);

        // What is forgotten stays on the screen, and its button still answers.
        Manager.Alert("again", Hear("again"));
        // Reset empties the manager's list without closing the window, so Alerts and the screen
        // differ from here on.
        Manager.Reset();
        Assert.Empty(Manager.Alerts);
        Press("OK");
        Assert.Equal(["first", "no", "again"], _heard);
        Assert.Empty(_stage.Errors);
    }

    /// <summary>
    /// The same message with the same button word opens no second window, but its answer is added
    /// to the first, so one press runs both. Another button word makes it a window of its own.
    /// </summary>
    [Fact]
    public void What_is_on_the_screen_already_is_not_said_twice()
    {
        Manager.Alert("lost", Hear("first"));
        Manager.Alert("lost", Hear("second"));
        Manager.Alert("lost", "Again", Hear("third"));
        Assert.Equal(["lost|OK", "lost|Again"], Open());
        Press("OK");
        Assert.Equal(["lost|Again"], Open());
        Assert.Equal(["first", "second"], _heard);
    }

    /// <summary>As where a server refuses without a word.</summary>
    [Fact]
    public void No_window_is_empty()
    {
        Manager.Alert("");
        Manager.Confirm("");
        Manager.Prompt("");
        // An empty message is replaced by these words in all three kinds; a prompt has no button,
        // so it shows them alone.
        const string Words = "That did not work. Please try again.";
        Assert.Equal([$"{Words}|OK", $"{Words}|OK|Cancel", Words], Open());
    }

    [Fact]
    public void An_answer_may_open_the_next_window()
    {
        // The answer runs while its own window is closing, and the window it opens must not be
        // closed along with it.
        Manager.Alert("one", () => Manager.Alert("two", () => Manager.Alert("three")));
        Press("OK");
        Press("OK");
        Assert.Equal(["three|OK"], Open());
    }

    [Fact]
    public void Maintenance_stays_until_all_of_it_is_closed()
    {
        Manager.Maintenance("Back at noon", "Maintenance", Hear("pressed"));
        Manager.Alert("beside");
        // The maintenance window was opened first, so it gets this press. Its answer runs, yet it
        // stays.
        Press("OK");
        Assert.Equal(["pressed"], _heard);
        // This closes the plain alert and spares maintenance; CloseAllNewAlert takes both.
        Manager.CloseAllAlert();
        Assert.Equal(["Maintenance|Back at noon|OK"], Open());
        Manager.CloseAllNewAlert();
        Assert.Empty(Open());
    }

    [Fact]
    public void A_prompt_goes_by_itself_even_when_the_game_stands_still()
    {
        _stage.World.Clock.Scale = 0;
        Manager.Prompt("Copied.");
        // PromptQuest runs its action at once and does not wait for the prompt to go.
        Manager.PromptQuest("Quest", Hear("quest"));
        Assert.Equal(["quest"], _heard);
        _stage.Run(0.8);
        // By now the opening motion must have brought the panel to full size, although the game's
        // clock stands still.
        Assert.Equal(Vector3.One, _stage.World.Scenes.FindAll<Window>()[0].Owner.FindObject("Panel")!.LocalScale);
        // After 2.8 seconds both prompts are still there, and after 3.1 they are gone.
        _stage.Run(2);
        Assert.Equal(2, Open().Length);
        _stage.Run(0.3);
        Assert.Empty(Open());
    }

    [Fact]
    public void Notices_come_one_after_the_other_even_when_the_game_stands_still()
    {
        _stage.World.Clock.Scale = 0;
        // The entry of kind 7 carries no words and must be passed over without holding up the
        // queue. A ticket count of "0" is left out of the text, while "2" is told.
        NotificationProxy.Instance.Enqueue([
            new()
            {
                class1 = 4,
                chip = "5,000",
                ticket = "0",
            },
            new() { class1 = 7 },
            new()
            {
                class1 = 4,
                chip = "5,000",
                ticket = "2",
            },
            new()
            {
                class1 = 5,
                title = "Ann",
                content = "won 9,000",
            },
        ]);
        var seen = new List<string>();
        for (var i = 0; i < 120; i++)
        {
            // A text is noted when it stands alone on the screen and differs from the last one
            // noted, so a notice that stays for several rounds is counted once.
            if (Open() is [var only] && seen.LastOrDefault() != only)
                seen.Add(only);
            _stage.Run(0.1);
        }

        Assert.Equal(["Level up!|🪙 +5,000", "Level up!|🎟️ +2  🪙 +5,000", "Ann|won 9,000"], seen);
    }

    [Fact]
    public void A_notice_is_not_covered_by_anything_and_comes_again_when_nobody_could_read_it()
    {
        Manager.Alert("first");
        NotificationProxy.Instance.Enqueue(new NotificationInfo { class1 = NotificationProxy.News, content = "news" });
        // The alert is open, so the notice waits instead of appearing over or under it.
        _stage.Run(0.5);
        Assert.Equal(["first|OK"], Open());
        Press("OK");
        Assert.Equal(["News|news"], Open());
        // The prompt takes the notice off the screen. Once the prompt has gone, after about three
        // seconds, the notice is shown again.
        Manager.Prompt("Copied.");
        Assert.Equal(["Copied."], Open());
        _stage.Run(3.2);
        Assert.Equal(["News|news"], Open());
        // The notice is cut short by the change of scene and must be shown again there, by the
        // newly built managers.
        _stage.Show(static scene => Managers.Build(scene, isOnline: false), "Lobby");
        _stage.Run(0.5);
        Assert.Equal(["News|news"], Open());
        _stage.Run(4);
        Assert.Empty(Open());
    }

    [Fact]
    public void What_concerns_the_player_waits_while_the_window_is_minimised()
    {
        _stage.World.Notices.Paused.Raise();
        // An automatic run has led on meanwhile.
        _stage.Show(static scene => Managers.Build(scene, isOnline: false), "Lobby");
        // Five notices arrive during the pause and three are told later: the great win of someone
        // else is dropped, and the second "news" merges with the first. The two level notices
        // differ in their tickets, so both stay.
        NotificationInfo[] told =
        [
            new() { class1 = NotificationProxy.News, content = "news" },
            new()
            {
                class1 = 4,
                chip = "5,000",
                ticket = "0",
            },
            new() { class1 = NotificationProxy.GreatWin, uid = "Ann" },
            new() { class1 = NotificationProxy.News, content = "news" },
            new()
            {
                class1 = 4,
                chip = "5,000",
                ticket = "2",
            },
        ];
        NotificationProxy.Instance.Enqueue(told);
        _stage.Run(5);
        Assert.Empty(Open());
        _stage.World.Notices.Resumed.Raise();
        foreach (var next in (string[])["News|news", "Level up!|🪙 +5,000", "Level up!|🎟️ +2  🪙 +5,000"])
        {
            // _enabled is false while a notice is showing and true once the next may come, so the
            // loop waits for one full showing at a time.
            Assert.True(_stage.RunUntil(static () => !NotificationProxy.Instance._enabled));
            Assert.Equal([next], Open());
            Assert.True(_stage.RunUntil(static () => NotificationProxy.Instance._enabled));
        }

        _stage.Run(5);
        Assert.Empty(Open());
    }

    /// <summary>
    /// A notice comes when the level rises above 2 and the scene has no level effect to show it.
    /// Experience without a new level says nothing.
    /// </summary>
    [Theory]
    [InlineData(false, 3, "Level up!|LV 3   🪙 +5,000,000,000   💎 +2")]
    [InlineData(false, 2, "")]
    [InlineData(true, 3, "")]
    public void A_new_level_is_told_in_passing_where_no_game_shows_it(bool hasShow, int level, string told)
    {
        // The chips exceed an int on purpose, so a narrower number on the way to the notice would
        // show.
        var reward = level > 2 ? """, "lvUpgrade": { "chip": 5000000000, "diamond": 2 }""" : "";
        ActionAllDataBaseProxy notices = null!;
        _stage.Show(
            scene =>
            {
                notices = Managers.Build(scene, isOnline: false).Notices;
                if (hasShow)
                    LevelUpEffect.Build(scene, notices);
            },
            "Lobby"
        );
        // The starting level has to be set before the message, since the rise is judged against
        // it.
        PlayerProxy.Instance.Level = 2;
        // With two dollar signs, single braces are plain JSON and just the doubled ones insert a
        // value.
        notices.OnExperience.Raise(JsonText.ReadMap($$"""{ "lv": {{level}}, "lvExp": 1, "lvNextExp": 9{{reward}} }""")!);
        _stage.Run(0.5);
        Assert.Equal(told.Length > 0 ? [told] : [], Open());
        // The player's values are updated in all three cases, whether or not anything is told.
        Assert.Equal((level, 9), (PlayerProxy.Instance.Level, PlayerProxy.Instance.maxExp));
    }

    [Fact]
    public void An_achievement_brings_its_own_picture_and_takes_it_along()
    {
        // The names follow the achievement: kind 0 with value 13 finds "O10", kind 1 its own value
        // "5", and kind 2 "scatter". Value 14 of kind 0 and kind 3 have no picture here and must
        // show none.
        string[] pictures = ["O10", "5", "scatter"];
        _stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                // Each pool offers a bare object under the template's name, enough to tell by name
                // which picture was fetched.
                foreach (var name in pictures)
                    scene.FindObject("Windows")!.Child("Pool").Add(new Pool { Template = $"Picture {name}", Build = static _ => { } });
            },
            "Lobby"
        );
        var toasts = NotificationProxy.Instance;
        toasts._Parameter = new()
        {
            _AchiImage =
            [
                new("1011", [.. pictures.Select(static name => new AchievementSpriteParameter.ImageIdentity(name, $"Picture {name}"))]),
            ],
        };
        (int Kind, int Value)[] won = [(0, 13), (0, 14), (1, 5), (2, 7), (3, 5)];
        toasts.Enqueue([
            .. won.Select(static w => new NotificationInfo
            {
                class1 = 3,
                gameid = "1011",
                achiClass1 = w.Kind,
                refVal = w.Value,
            }),
        ]);
        foreach (var expected in (string[])["Picture O10", "", "Picture 5", "Picture scatter", ""])
        {
            Assert.True(_stage.RunUntil(() => !toasts._enabled));
            // The children's names are joined, so a picture left over from the notice before would
            // show up as well; the empty second entry follows a filled one for that reason.
            Assert.Equal(expected, string.Join(' ', toasts.Owner.FindObject("Picture")!.Children.Select(static c => c.Name)));
            Assert.True(_stage.RunUntil(() => toasts._enabled));
        }

        Assert.Empty(_stage.Errors);

        // A frame of its own has only who names the kind.
        var (many, all) = (
            eNotificationAchievementType.eNotificationAchievementTypeMultiple,
            eNotificationAchievementType.eNotificationAchievementTypeAllRoll
        );
        var framed = new NotificationCtrl { _StateNotificationTypeEvents = [new() { State = many }] };
        (framed.NotificationType, framed.NotificationType) = (many, all);
        // The frame knows a state for the first type alone, so setting the second leaves the type
        // as it was.
        Assert.Equal(many, framed.NotificationType);
    }

    [Theory]
    [InlineData(10, "", true)]
    [InlineData(4, "me", true)]
    [InlineData(4, "", false)]
    [InlineData(9, "Ann", false)]
    public void What_concerns_the_player_waits_for_the_end_of_the_spin(int kind, string uid, bool waits)
    {
        // A notice naming this id concerns the player. Kind 10 waits even without a name, while
        // kind 4 without one and the news of Ann appear during the spin.
        PlayerProxy.Instance.Id = "me";
        var game = _stage.World.Scenes.On[0].Root.Child("Game").Add(new SlotModule.GameProxy { GameId = "" });
        game.SpinSent();
        NotificationProxy.Instance.Enqueue(new NotificationInfo { class1 = kind, uid = uid });
        _stage.Run(0.5);
        Assert.Equal(waits ? 0 : 1, Open().Length);
        game.SpinEnded();
        // One notice is open in every case: the held one has come out, and the other is still
        // showing.
        Assert.Single(Open());
    }

    /// <summary>A click beside the window lets go of the button that had the focus.</summary>
    [Theory]
    [InlineData(Key.Enter, "yes")]
    [InlineData(Key.Escape, "no")]
    public void The_keys_answer_a_question_wherever_was_clicked_before(Key key, string answer)
    {
        Manager.Confirm("sure?", "Yes", "No", Hear("yes"), Hear("no"));
        _stage.Run(0.5);
        var input = _stage.World.Input;
        // The point lies beside the window, so the click takes the focus from the button; Enter
        // and Escape must still reach the question.
        input.Press(20, 20);
        input.Release(20, 20);
        _stage.Step();
        input.KeyDown(key);
        _stage.Step();
        Assert.Equal([answer], _heard);
    }

    [Fact]
    public void Who_goes_by_the_keys_sees_where_he_is_until_he_takes_the_pointer()
    {
        // The frame appears with the first Tab, sits centred on the focused button and is wider
        // than it. A press of the pointer hides it again.
        Manager.Confirm("sure?");
        _stage.Run(0.5);
        _stage.World.Input.KeyDown(Key.Tab);
        _stage.Run(0.3);
        var frame = _stage.World.Scenes.FindAll<FocusFrame>()[0].Frame;
        Assert.Equal(_stage.World.Keys.Focus!.Owner.Position.X, frame.Position.X, 1f);
        Assert.True(frame.ActiveInTree && frame.Size.X > _stage.World.Keys.Focus.Owner.Size.X);
        _stage.SavePicture("out/focus.png");
        _stage.World.Input.Press(20, 20);
        _stage.Run(0.1);
        Assert.False(frame.ActiveInTree);
    }

    [Fact]
    public void Enter_answers_a_window_and_presses_what_has_opened_it_again_only_afterwards()
    {
        _stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            var dialog = Dialog.Build(scene, "", 600, 400);
            var answer = dialog.Panel.Button("", Tone.Green, 0, -100, 200, 50).AsOnlyAnswer();
            answer.OnClick.To(() => _heard.Add("answered"));
            answer.OnClick.To(dialog, static d => d.Close());
            var door = scene.Button("", Tone.Gold, 0, 0, 200, 50);
            door.OnClick.To(() => _heard.Add("opened"));
            door.OnClick.To(dialog, static d => d.Open());
            // The first Enter needs a focused button, and the focus has to come back to this one
            // after the window closes.
            _stage.World.Keys.SetFocus(door);
        });
        // The third press comes too soon to be meant for what lay behind the window.
        foreach (var wait in (double[])[1, 0.1, 1, 1])
        {
            _stage.World.Input.KeyDown(Key.Enter);
            _stage.World.Input.KeyUp(Key.Enter);
            _stage.Run(wait);
        }

        Assert.Equal(["opened", "answered", "opened"], _heard);
    }

    [Fact]
    public void Who_has_gone_on_in_a_window_by_the_keys_is_where_he_was_once_it_is_closed()
    {
        Button[] buttons = [];
        _stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            var dialog = Dialog.Build(scene, "", 600, 400);
            var asks = dialog.Panel.Button("", Tone.Green, 0, -100, 200, 50);
            asks.OnClick.To(() => Manager.Confirm("sure?"));
            dialog.AddClose();
            buttons = [scene.Button("", Tone.Gold, 0, 80, 200, 50), scene.Button("", Tone.Gold, 0, 0, 200, 50), asks];
            buttons[1].OnClick.To(dialog, static d => d.Open());
        });
        // Two Tabs reach the second button and Enter opens the dialog; Tab and Enter there open
        // the question; Tab moves within it and Escape closes it. The focus must return to the
        // dialog's button, not to the one behind.
        Press(Key.Tab, Key.Tab, Key.Enter, Key.Tab, Key.Enter, Key.Tab, Key.Escape);
        Assert.Same(buttons[2], _stage.World.Keys.Focus);
        // Closing the dialog goes one level further back, to the button that had opened it.
        Press(Key.Escape);
        Assert.Same(buttons[1], _stage.World.Keys.Focus);
    }

    [Fact]
    public void Tab_goes_through_a_panel_and_not_onto_all_that_lies_beside_it()
    {
        Button first = null!;
        _stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            // The area around the panel can be clicked, and Escape triggers it, but Tab must pass
            // it by and land on the button.
            scene.Outside().OnClick.To(Hear("closed"));
            first = scene.Button("", Tone.Gold, 400, 0, 200, 50);
        });
        Press(Key.Tab);
        Assert.Same(first, _stage.World.Keys.Focus);
        Press(Key.Escape);
        Assert.Equal(["closed"], _heard);
    }

    /// <summary>A form goes away while it is sent.</summary>
    [Fact]
    public void Who_has_mistyped_something_goes_on_in_his_form_by_the_keys()
    {
        Button send = null!;
        _stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            scene.Button("", Tone.Gold, 0, 160, 200, 50);
            scene.Field("", 0, 80, 200).OnSubmit.To(_ => Manager.Confirm("no number"));
            send = scene.Button("", Tone.Gold, 0, 0, 200, 50);
        });
        // Two Tabs reach the field, Enter submits it and opens the question, and the next Enter
        // answers that. The last Tab moves on to the send button, which shows that the focus had
        // returned to the field.
        Press(Key.Tab, Key.Tab, Key.Enter, Key.Enter, Key.Tab);
        Assert.Same(send, _stage.World.Keys.Focus);
        // A hidden button may not keep the focus. Once it is visible again, the next Enter brings
        // the focus back to it instead of starting from the top.
        send.Owner.Active = false;
        Press(Key.Enter);
        Assert.Null(_stage.World.Keys.Focus);
        send.Owner.Active = true;
        Press(Key.Enter);
        Assert.Same(send, _stage.World.Keys.Focus);
    }

    /// <summary>The word was half written, and goes on where it was.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 1)]
    [InlineData(false, 2)]
    public void Who_is_interrupted_while_he_writes_goes_on_once_all_messages_are_read(bool byKeys, int messages)
    {
        TextField field = null!;
        _stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            field = scene.Field("", 0, 200, 200);
        });
        field.Owner.Parent!.BeginToWrite();
        _stage.World.Input.Type("hel");
        _stage.Run(0.1);
        for (var i = 0; i < messages; i++)
        {
            // The number gives each message its own words, so that two windows really open.
            Manager.Confirm($"news {i}?");
            _stage.Run(0.5);
        }

        if (byKeys)
        {
            // Pressing twice doesn't send it.
            _stage.World.Input.KeyDown(Key.Enter);
            _stage.World.Input.KeyUp(Key.Enter);
            _stage.Run(0.1);
            Press(Key.Enter);
        }
        else
            for (var i = 0; i < messages; i++)
            {
                // The point lies on the question's answer button; the same point serves for each
                // message, so the windows have to open in one place.
                _stage.World.Input.Press(510, 258);
                _stage.World.Input.Release(510, 258);
                _stage.Run(0.5);
            }

        // These letters must join "hel" at its end, which needs both the focus and the writing
        // position back.
        _stage.World.Input.Type("lo");
        _stage.Run(0.1);
        Assert.Equal("hello", field.Text);
    }

    /// <summary>Such as the message with the code that the form asks for.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_form_that_opens_behind_a_message_is_written_into_once_that_is_read(bool byKeys)
    {
        TextField field = null!;
        Dialog dialog = null!;
        _stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            dialog = Dialog.Build(scene, "", 600, 400);
            field = dialog.Panel.Field("", 0, 60, 200);
            // The dialog asks to be written into when it opens, but the question still lies on
            // top, so the request has to wait until that is answered.
            dialog.OnOpen.To(dialog.Panel, static p => p.BeginToWrite());
        });
        Manager.Confirm("the code");
        _stage.Run(0.5);
        dialog.Open();
        _stage.Run(0.5);
        if (byKeys)
            Press(Key.Enter);
        else
        {
            _stage.World.Input.Press(510, 258);
            _stage.World.Input.Release(510, 258);
            _stage.Run(0.5);
        }

        _stage.World.Input.Type("1234");
        _stage.Run(0.1);
        Assert.Equal((false, "1234"), (Manager.IsAsking, field.Text));
    }

    /// <summary>
    /// Each key is followed by half a second, long enough for windows to open and to accept Enter,
    /// which they refuse at first.
    /// </summary>
    void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            _stage.World.Input.KeyDown(key);
            _stage.World.Input.KeyUp(key);
            _stage.Run(0.5);
        }
    }

    [Fact]
    public void Who_presses_enter_twice_does_not_answer_the_question_that_it_has_opened()
    {
        _stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            var door = scene.Button("", Tone.Gold, 0, 0, 200, 50);
            door.OnClick.To(() => Manager.Confirm("sure?", Hear("yes")));
            _stage.World.Keys.SetFocus(door);
        });
        // The first Enter opens the question, the second comes 0.1 seconds later and is ignored,
        // and the third, after another half second, answers it. The check before each press shows
        // that neither of the first two was taken as the answer.
        foreach (var wait in (double[])[0.1, 0.5, 0.1])
        {
            Assert.Empty(_heard);
            _stage.World.Input.KeyDown(Key.Enter);
            _stage.World.Input.KeyUp(Key.Enter);
            _stage.Run(wait);
        }

        Assert.Equal(["yes"], _heard);
    }

    [Fact]
    public void A_wheel_that_is_left_while_it_turns_is_told_of()
    {
        var (notice, window) = (new ReconnectNoticeProxy(), new Window());
        notice._OnSaveSpinInfo.To(_ => _heard.Add("notice"));
        window._OnSaveSpinInfo.To(_ => _heard.Add("window"));
        // Nothing is reported while the wheel stands still, and each object reports once when it
        // turns. The spin checks add nothing in either round.
        foreach (var isRolling in (bool[])[false, true])
        {
            (notice.wheelIsRolling, window.wheelIsRolling) = (isRolling, isRolling);
            notice.CheckDisconnectLuckyWheelInfo(500);
            window.CheckDisconnectLuckyWheelInfo();
            // Nobody sits at a machine.
            notice.CheckDisconnectSpinInfo("1011", 500);
            window.CheckDisconnectSpinInfo();
        }

        notice._OnDelSpinInfo.To(Hear("seen"));
        notice.DelReconnectSpinInfo();
        Assert.Equal(["notice", "window", "seen"], _heard);

        // It can say at once what was won.
        notice.winChips = window.winChips = 500;
        window._ContentSet.To(_heard.Add);
        // Showing raises the amount as the window's content, and confirming runs the answer, hence
        // "500 read" as the last two entries.
        window.Show(WindowType.TypeAlert, notice.winChips, Hear("read"));
        window.Confirm();
        Assert.Equal((500, "500 read"), (window.winChips, string.Join(' ', _heard[^2..])));
    }

    /// <summary>
    /// Six shares bring three words between them, since repeated or close shares bring nothing new.
    /// After the reset a share of 0.9 brings "c" again at once, without the words before it.
    /// </summary>
    [Fact]
    public void Loading_words_come_in_their_order_each_once()
    {
        var page = new LoadingPage { _bootParameter = new() { _LoadingNoticeKey = ["a", "b", "c"] } };
        page._OnNotice.To(_heard.Add);
        foreach (var share in (float[])[0.25f, 0.3f, 0.3f, 0.5f, 0.51f, 1])
            page.DoNoticeByPercent(share);
        page.ResetLoadingInfo();
        page.DoNoticeByPercent(0.9f);
        Assert.Equal(["a", "b", "c", "c"], _heard);
    }

    [Fact]
    public void A_page_s_button_leads_to_an_address_or_to_a_place_in_the_game()
    {
        var (page, links) = (PageReader.Instance.Web, new OnWebViewEvent());
        links.To(page, static (p, url, address, path) => p.OpenWebViewPanel(url, address, path));
        page._GoAppPathFeatures.To(_heard.Add);
        const string url = "http://localhost:1/";
        // With both an address and a path, the address wins and opens in the browser; the page's
        // button stays.
        links.Raise(url, "https://zelk.example/", "/mail");
        page.ClickGO();
        Assert.Equal(["https://zelk.example/"], _stage.World.Device.OpenedLinks);
        Assert.True(page.GoButton!.Active);
        // Without an address the path is handed to the game, and the button goes away.
        links.Raise(url, "", "/mail");
        page.ClickGO();
        Assert.Equal(["/mail"], _heard);
        Assert.False(page.GoButton.Active);
    }

    [Fact]
    public void Where_there_is_no_page_nobody_waits_for_it()
    {
        var reader = PageReader.Instance;
        reader.OnLeave.To(Hear("left"));
        // With no page to load, the reader leaves at once and offers no button, even though a path
        // was given. An address that is no page ends the same way in the second panel.
        reader.Web.OpenWebViewPanel("", "", "/mail");
        Assert.False(reader.Web.GoButton!.Active);
        reader.AddPanel(reader.Owner).OpenWebViewPanel("no such page");
        _stage.Run(0.5);
        Assert.Equal(["left", "left"], _heard);
    }

    /// <summary>It goes to the browser instead.</summary>
    [Theory]
    [InlineData("<form ", 150_000)]
    [InlineData("<!--", 200_000)]
    [InlineData("<meta http-equiv=\"refresh\" content=\"0; url=/\">", 1)]
    public void A_page_without_an_end_keeps_nobody(string part, int times)
    {
        // Port 0 lets the system choose a free port, which is read back when the address is built.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        // The repeated parts make bodies of 900,000 and 800,000 characters that open tags or
        // comments and close none. The refresh page leads to this same server, which answers each
        // request alike, so following it would have no end.
        var page = new StringBuilder().Insert(0, part, times);
        var asked = 0;
        _ = System.Threading.Tasks.Task.Run(async () =>
        {
            while (true)
            {
                using var client = await server.AcceptTcpClientAsync();
                asked++;
                _ = await client.GetStream().ReadAsync(new byte[4096]);
                // The page is plain ASCII, so its number of characters is also the number of bytes
                // announced.
                var reply =
                    $"HTTP/1.1 200 OK\r\nContent-Type: text/html\r\nConnection: close\r\nContent-Length: {page.Length}\r\n\r\n{page}";
                await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes(reply));
            }
        });
        var url = $"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/";
        PageReader.Open(url);
        // The limit is in real seconds, because network and parsing do not run on the stage's
        // clock.
        Assert.True(_stage.RunUntil(() => _stage.World.Device.OpenedLinks.Count > 0, realSeconds: 30));
        Assert.Equal([url], _stage.World.Device.OpenedLinks);
        // The count of requests shows that refreshing stops after a few rounds and not just when
        // the time is up.
        Assert.InRange(asked, 1, 10);
    }

    [Fact]
    public void Templates_are_put_where_they_are_wanted_and_go_when_they_are_told_to()
    {
        var pool = WindowPool.Instance;
        var window = pool.GetGameObject("Prompt", new Vector3(5, 6, 0), Quaternion.Identity, null);
        Assert.Equal(new Vector3(5, 6, 0), window.Position);
        // The delay is half a second: the object is still active after 0.3 seconds and gone after
        // 0.6.
        pool.DesGameObject(window, 0.5f);
        _stage.Run(0.3);
        Assert.True(window.Active);
        _stage.Run(0.3);
        Assert.False(window.Active);
        // An unknown template is reported by an exception, not by null.
        Assert.Throws<KeyNotFoundException>(() => pool.GetGameObject("Nothing", pool.Owner, null));
    }

    [Fact]
    public void A_link_whose_page_the_server_has_not_named_says_so_and_a_window_s_button_goes_by_two_names()
    {
        foreach (var open in (Action[])[new OpenUrl().OpenWebUrl, new OpenUrl().OpenCustomerReportUrl])
        {
            open();
            Assert.Contains(Wording.Of("NetworkError"), Open());
            // The notice must have gone before the second link is tried, or its words could be
            // mistaken for the new ones.
            _stage.Run(4);
            Assert.DoesNotContain(Wording.Of("NetworkError"), Open());
        }

        Manager.Alert("read this", Hear("read"));
        // ConfirmOpen does the same as the button: it runs the answer and takes the window off the
        // manager's list.
        _stage.World.Scenes.FindAll<Window>().Find(static w => w.Content == "read this")!.ConfirmOpen();
        Assert.Equal(["read"], _heard);
        Assert.Empty(Manager.Alerts);
    }
}
