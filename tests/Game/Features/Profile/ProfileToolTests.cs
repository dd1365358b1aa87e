/*
 * Checks the tools behind a player's profile and the settings: pictures, records of plays and
 * purchases, switches, links, versions and names. No server takes part, as the managers are built
 * with isOnline false and records are filled from made-up data or by hand. Parts are built in
 * code, on a scene where they need one, and are called directly while listeners write down what
 * they tell. Much of the state lies in shared proxies such as PlayerProxy and RecordProxy, so a
 * test first builds those it needs on its stage.
 */
using SkiaSharp;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>
/// The test runner makes a new instance for every case, so each has a stage of its own and disposes
/// of it afterwards.
/// </summary>
public sealed class ProfileToolTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(4, 4, 1, 1)]
    [InlineData(1, 4, 0, 1)]
    [InlineData(5, 2, 1, 0)]
    public void A_picture_stays_in_the_middle_of_its_new_canvas(int width, int height, int x, int y)
    {
        using var picture = new Texture(2, 2);
        picture.Fill(SKColors.Red);
        using var canvas = ProfileInfoUpdateRequest.ResizeCanvas(picture, width, height);
        Assert.Equal((width, height, SKColors.Red), (canvas.Width, canvas.Height, canvas[x, y]));
        // The offset is half the difference: a width of 4 or 5 gives 1 for a picture of 2, and 1
        // gives 0. Counting the red points shows that nothing is stretched or lost beyond the cut:
        // 4 by 4 keeps 4 of them, while 1 by 4 keeps 2.
        var seen = Enumerable.Range(0, width * height).Count(place => canvas[place % width, place / width] == SKColors.Red);
        Assert.Equal(Math.Min(width, 2) * Math.Min(height, 2), seen);
    }

    [Fact]
    public void Plays_that_are_added_push_the_first_ones_out()
    {
        var record = new ProfileGameRecord { recordDateLimitCount = 6, useFakeData = true };
        _stage.Show(scene => Managers.Build(scene, isOnline: false).Caller.Owner.Add(record));
        record.GetGameRecordAPI();
        Assert.Equal(5, PlayerProxy.Instance.GameRecordDates.Length);
        // Five plays are there and six are allowed. This one fills the last place, and the fake
        // one after it pushes the first out, so the list begins with 1002 and the two new plays,
        // which have no id, stand at its end.
        record.AddGameSpinRecord(
            new()
            {
                ["totalBet"] = 20L,
                ["totalWin"] = 30L,
                ["time"] = 5L,
            }
        );
        record.AddFakeSpinRecord();
        // Goes to the newest play alone, and 1234.4 is written as a whole number.
        record.AddScoreToLastRecord(1234.4);
        Assert.Equal(["1002", "1003", "1004", "1005", "", ""], PlayerProxy.Instance.GameRecordDates.Select(static play => play.GameId));
        Assert.Equal(
            ("20", "30", "1234"),
            (
                PlayerProxy.Instance.GameRecordDates[4].Bet,
                PlayerProxy.Instance.GameRecordDates[4].Win,
                PlayerProxy.Instance.GameRecordDates[5].Win
            )
        );
    }

    [Fact]
    public void A_profile_lays_the_chosen_tab_over_the_others_and_sends_a_phones_number_whole()
    {
        string[] names = ["account", "games", "lucky"];
        _stage.Show(scene =>
        {
            var tabs = Array.ConvertAll(names, name => scene.Child(name));
            var panel = scene.Add(
                new PlayerProfilePanel
                {
                    AccountBtn = tabs[0],
                    GameRecordBtn = tabs[1],
                    LuckyTimeRecordBtn = tabs[2],
                }
            );
            // The chosen tab becomes the last child and so lies on top. Choosing 0 gives games,
            // lucky, account; 1 gives lucky, account, games; 3 belongs to no tab and changes
            // nothing.
            foreach (var chosen in (int[])[0, 1, 3])
                panel.ChangeButtonLayoutOrder(chosen);
            Assert.Equal(["lucky", "account", "games"], scene.Children.Select(static tab => tab.Name));

            // The two state texts are not touched by the calls below, so null will do for them.
            var (info, sent) = (new PlayerProfileInfoPanel { PhoneConfrimkStateText = null!, AccountIdentifyText = null! }, "");
            info.OnCellPhoneNumerSend.To(number => sent += number);
            info.OnCellPhoneCodeSend.To(code => sent += $" {code}");
            (info.CellPhoneCountryNumerText, info.CellPhoneNumerText, info.CellPhoneCodeText) = ("+886", "912345678", "4711");
            // The code of the country and the number are joined into one text here; the code that
            // the player received is sent by the second call.
            info.GetPhoneCode();
            info.SendPhoneCode();
            Assert.Equal("+886912345678 4711", sent);
        });
    }

    [Fact]
    public void A_knob_slides_to_its_place_and_a_press_meanwhile_does_not_count()
    {
        var control = new SettingPanelUIControl { RpcRequester = new() };
        _stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            scene.Add(control);
            control.AudioButton = scene.Child("Knob").At(-21, 0);
        });
        var before = SharedInformationProxy.Instance.IsMusic;
        control.AudioButtonPlace(21);
        // One step starts the slide without finishing it, which is the moment in which a press has
        // to be ignored.
        _stage.Step();
        control.SwitchAudioButton();
        Assert.Equal((true, before), (control.OnAudioButtonMoving, SharedInformationProxy.Instance.IsMusic));
        // By now the slide is over: the knob stands exactly at 21, and a press switches the music
        // again.
        _stage.Run(0.3);
        Assert.Equal((false, 21), (control.OnAudioButtonMoving, control.AudioButton!.AnchoredPosition.X));
        control.SwitchAudioButton();
        Assert.NotEqual(before, SharedInformationProxy.Instance.IsMusic);

        var told = new List<string>();
        control.OpenAudio.To(() => told.Add("on"));
        control.CloseAudio.To(() => told.Add("off"));
        // State 1 tells on and 0 tells off, while a number that is neither tells nothing.
        foreach (var state in (int[])[1, 0, 2])
            control.AudioButtonState(state);
        Assert.Equal(["on", "off"], told);
    }

    [Fact]
    public void Developers_see_a_stay_at_the_fish_machines_as_a_server_would_tell_it()
    {
        var record = new ProfileFishGameRecord { RpcRequester = new(), testStr = """{"data":[{"game":"Reef","totalFire":12}]}""" };
        _stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            scene.Add(record);
        });
        // Reads testStr as if it were a reply. It has no time, which becomes an empty text and not
        // null.
        record.Test();
        Assert.Equal(
            [("Reef", 12, "")],
            PlayerProxy.Instance.FishGameRecordDatas.Select(static stay => (stay.GameName, stay.TotalFire, stay.Time))
        );
        var isClosed = false;
        record._OnClose.To(() => isClosed = true);
        record.Close();
        // Nobody has asked a server.
        Assert.Equal((true, false), (isClosed, record.IsGetAPIDone));
    }

    /// <summary>
    /// With useFakeData set the log fills itself with four purchases, and the count that it tells
    /// has to agree with the records kept.
    /// </summary>
    [Fact]
    public void Developers_see_purchases_that_nobody_has_made()
    {
        var (log, told) = (new DepositRecordRequest { RpcRequester = new(), useFakeData = true }, 0);
        _stage.Show(scene =>
        {
            scene.Add(new RecordProxy());
            scene.Add(log);
        });
        log.OnCount.To(count => told = count);
        log.VipInfoUpdate();
        Assert.Equal((4, 4), (told, RecordProxy.Instance.DepositDatas.Count));
    }

    [Fact]
    public void What_diamonds_came_from_is_told_in_words_and_the_first_records_give_way()
    {
        _stage.Show(static scene =>
        {
            Managers.Build(scene, isOnline: false);
            scene.Add(new RecordProxy { recordDataLimit = 5 });
        });
        var records = RecordProxy.Instance;
        // Seven records meet a limit of five, so the first two, mail and lvup, are gone in the
        // end. An unknown reason such as news falls under other, a missing one gives an empty
        // text, and 7 leads to no pet's name, so that place stays empty.
        foreach (
            var (reason, about) in ((string?, string)[])
                [("mail", ""), ("lvup", "25"), ("ac", "1011"), ("petSoon", "7"), ("walk", ""), ("news", ""), (null, "3")]
        )
            records.AddDiamondRecord(new() { ["class1"] = reason, ["param1"] = about });
        Assert.Equal(
            [
                Wording.Format("gem.medal", records.GetGameMultilanguageName("1011")),
                Wording.Format("gem.petSoon", ""),
                Wording.Of("walk.title"),
                Wording.Of("gem.other"),
                "",
            ],
            records.DiamondDatas.Select(static record => record.Detail)
        );
    }

    /// <summary>
    /// Four kinds of rows are checked together. They read from two shared proxies, which have to be
    /// filled before a row is asked for its place.
    /// </summary>
    [Fact]
    public void A_row_shows_the_record_of_its_place_and_stays_as_it_is_past_the_end()
    {
        _stage.Show(static scene =>
        {
            Managers.Build(scene, isOnline: false);
            scene.Add(new RecordProxy());
        });
        var told = new List<string>();
        var (bought, gems, fish, game) = (
            new DepositRecordBoardItem(),
            new DiamondRecordBoardItem(),
            new FishMachineRecordBoardItem(),
            new GameRecordBoardItem()
        );
        foreach (var text in (StringEvent[])[bought.OnTradeSerialText, gems.OnGetText, fish.OnGameNameText, game.OnBetText])
            text.To(told.Add);
        var records = RecordProxy.Instance;
        DepositRecordRequest.SetFakeData();
        records.AddDiamondRecord(new() { ["value"] = 50L, ["action"] = "gain" });
        PlayerProxy.Instance.FishGameRecordDatas =
        [
            new()
            {
                GameName = "Reef",
                Mac = "",
                SpecId = "",
                Time = "",
            },
        ];
        // Adds to the shared plays, so a new record that belongs to no scene is enough here.
        new ProfileGameRecord().AddFakeData();
        // Each kind has a record at place 0, and none reaches as far as 9. The second round must
        // neither fail nor tell anything, so four texts are heard and not eight.
        foreach (var index in (int[])[0, 9])
        {
            bought.GetDate(index);
            gems.GetDate(index);
            fish.GetDate(index);
            game.GetDate(index);
        }

        Assert.Equal(["TEST-1", "50", "Reef", "100"], told);
    }

    /// <summary>
    /// Music, shock and chat keep their state as 0 or 1 in SharedInformationProxy, and this runs
    /// all three through the same steps.
    /// </summary>
    [Fact]
    public void Settings_show_how_they_stand_and_keep_what_is_switched()
    {
        _stage.Show(static scene => Managers.Build(scene, isOnline: false));
        var (shared, told) = (SharedInformationProxy.Instance, new List<string>());
        var (music, shock, chat) = (
            new FeatureMainUI_Setting_Music(),
            new FeatureMainUI_Setting_Shock(),
            new FeatureMainUI_Setting_ChatLite()
        );
        foreach (
            var (name, on, off) in ((string, SceneEvent, SceneEvent)[])
                [
                    ("music", music.AudioMusicOn, music.AudioMusicOff),
                    ("shock", shock.ShockOn, shock.ShockOff),
                    ("chat", chat.ChatLiteOn, chat.ChatLiteOff),
                ]
        )
        {
            on.To(() => told.Add($"{name} on"));
            off.To(() => told.Add($"{name} off"));
        }

        // Switching both stores the value and tells it at once. The checks that follow tell the
        // stored value a second time, which explains the doubled entries expected below.
        music.SwitchAudioButton(false);
        shock.SwitcButton(true);
        chat.SwitcChatLiteButton(false);
        Assert.Equal((0, 1, 0), (shared.IsMusic, shared.IsShock, shared.IsChatLite));
        music.CheckAudioButtonState();
        shock.CheckButtonState();
        chat.CheckChatLiteButtonState();
        // These tell the given state whatever is stored. The 2 for the chat is neither on nor off,
        // so eight entries are heard and not nine.
        music.AudioButtonState(1);
        shock.ButtonState(0);
        chat.ChatLiteButtonState(2);
        Assert.Equal(["music off", "shock on", "chat off", "music off", "shock on", "chat off", "music on", "shock off"], told);
    }

    [Fact]
    public void The_settings_lead_to_the_terms_and_ask_before_an_account_is_linked_or_parted()
    {
        _stage.Show(static scene => Managers.Build(scene, isOnline: false));
        var (control, told) = (new SettingPanelUIControl { RpcRequester = new() }, new List<string>());
        control._OpenTermsofServices.To(told.Add);
        control.OpenConnectComfirm.To(told.Add);
        control.OpenDisConnectComfirm.To(() => told.Add("part"));
        control.OpenTermsofServices();
        Assert.EndsWith("papers/terms?from=game&lang=en", Assert.Single(told));
        // Of the three kinds of account one leads to the question about linking, a later one to
        // the question about parting, and one to no question. The text given is passed on with the
        // first.
        foreach (var kind in (int[])[0, 1, 2])
        {
            PlayerProxy.Instance.class1 = kind;
            control.ConnectFBOrNot("link");
        }

        // The first entry is the address of the terms from above.
        Assert.Equal(["link", "part"], told.Skip(1));
    }

    /// <summary>
    /// Nothing is sent: resetting merely tells the name and the intro that PlayerProxy holds, so
    /// that the fields can show them again.
    /// </summary>
    [Fact]
    public void What_was_written_and_not_saved_gives_way_to_what_is_known()
    {
        var (update, told) = (new ProfileInfoUpdateRequest { RpcRequester = new() }, new List<string>());
        _stage.Show(static scene => Managers.Build(scene, isOnline: false));
        update.OnUpdateNickName.To(told.Add);
        update.OnUpdateInfro.To(told.Add);
        (PlayerProxy.Instance.Name, PlayerProxy.Instance.Intro) = ("Ann", "Hello");
        update.ResetNickName();
        update.ResetIntro();
        Assert.Equal(["Ann", "Hello"], told);
    }

    [Fact]
    public void A_build_tells_its_version_and_kind()
    {
        var (told, plain) = ("", "");
        _stage.World.Device.AppVersion = "play_1.2.3";
        _stage.Show(scene =>
        {
            // The listeners are added while the scene is being built, so they are there before the
            // parts tell their version.
            scene.Add(new AppVersion()).Version.To(text => plain = text);
            var version = scene.Add(new ApplicationVersion { VersionCodeType = scene.Child("Kind").Write("") });
            // The label is read at the very moment the version is told, so the kind has to be
            // written before the event is raised. Here the part before the underscore is dropped
            // from the version, while AppVersion above keeps it and adds a number.
            version._OnVersion.To(text => told = $"{text} {version.VersionCodeType!.Text}");
        });
        Assert.Equal(("1.2.3.600150001 Version : 1.2.3.600150001.apk", "play_1.2.3.1"), (told, plain));
    }

    [Fact]
    public void A_players_level_has_a_name_and_a_list_a_row_for_each_of_his_games()
    {
        _stage.Show(static scene => Managers.Build(scene, isOnline: false));
        var scene = _stage.World.Scenes.On[0].Root;
        var name = scene.Child("Name").Write("");
        var badge = new VIPLevelImageControl { TargetImage = new(), TargetMultilanguageKey = name.Speak("").Get<MultiLanguageFetcher>() };
        Assert.Equal(1, badge.VIPLevel);
        // The highest level is used, since a new badge already stands at 1 and its name could not
        // show a change.
        badge.VIPLevelName(GameTables.VipLevels.VIPLevels[^1].Level);
        Assert.Equal(Wording.Of(GameTables.VipLevels.VIPLevels[^1].MemberName), name.Text);

        // A name of his own stays.
        var named = new VIPLevelImageControl
        {
            TargetImage = new(),
            TargetName = name,
            TargetMultilanguageKey = badge.TargetMultilanguageKey,
        };
        // The lowest level is asked for, yet the label keeps the name of the highest. With
        // TargetName set, the key must not be written over it.
        named.VIPLevelName(GameTables.VipLevels.VIPLevels[0].Level);
        Assert.Equal(Wording.Of(GameTables.VipLevels.VIPLevels[^1].MemberName), name.Text);

        new ProfileGameRecord().AddFakeData();
        var rows = scene.Rows<int>(0, 0, 400, 300, 50, "", static _ => static _ => { });
        var account = new ProfileAccount { VIPLevelParameter = GameTables.VipLevels, ButtonText = name };
        account.SetItemCount(rows.List);
        // The list takes its length from the shared plays, five of them after AddFakeData.
        Assert.Equal(5, rows.List.ElementCount);
        account.OpenProfileAccount();
        Assert.Equal(SKColors.White, name.Style.Color);
        var games = new ProfileGameRecord { ButtonText = name };
        // The three tabs share one label. Each round closes one, which dims the label, and then
        // opens the games, which makes it white again, so the next round starts from a change that
        // can be seen.
        foreach (
            var close in (Action[])
                [
                    account.CloseProfileAccount,
                    games.CloseProfileGameRecord,
                    new ProfileLuckyTimeRecord { RpcRequester = new(), ButtonText = name }.CloseProfileLuckyTimeRecord,
                ]
        )
        {
            close();
            Assert.Equal(new SKColor(241, 174, 254, 150), name.Style.Color);
            games.OpenProfileGameRecord();
            Assert.Equal((SKColors.White, true), (name.Style.Color, games.IsGetAPIDone));
        }
    }

    [Fact]
    public void A_reward_that_developers_look_at_is_shown_as_collected()
    {
        var (task, seen) = (new AchievementTask(), 0);
        task.OnEffectEvent.To(() => seen++);
        task.Initialize(new() { isComplete = 1 });
        // Shows the reward's effect once and marks the task as collected, without any reply from a
        // server.
        task.TestHeart();
        Assert.Equal((1, 1), (seen, task.AchievementTaskData.isCollect));

        var best = new AchievementBest { BestState = AchievementBest.eBestState.eShow };
        var group = new AchievementElement { AchievementElementState = AchievementElement.eAchievementElementState.eSpecial };
        // The lists of state events come with the part, and these places are fixed: the first of
        // the one is for eShow, the second of the other for eSpecial.
        Assert.Equal((best.OnStateEvents[0].Status, group.OnStateEvents[1].State), (best.BestState, group.AchievementElementState));
    }

    [Fact]
    public void A_lucky_time_is_written_in_its_row_as_the_server_tells_it()
    {
        _stage.Show(static scene => Managers.Build(scene, isOnline: false));
        var (pictures, told) = (new SpriteParameter(), new List<string>());
        var row = new ProfileLuckyTimeRecordText
        {
            SpriteParameter = new(),
            WinText = new(),
            TextBackColor = new(),
            NameText = "Big win",
            WinTicketText = "5",
            TimeText = "0",
            OpenLightColor = true,
        };
        // Replaces the pictures given when the row was made, which is why the same object is
        // expected at the end.
        row.SetSpriteParameter(pictures);
        row.SetGameNameText.To(told.Add);
        row.SetWinTicketText.To(told.Add);
        // Nothing is told until this call, which also turns on the coloured back because
        // OpenLightColor is set.
        row.ShowText();
        Assert.Equal(["Big win", "5"], told);
        Assert.Equal((pictures, true), (row.SpriteParameter, row.TextBackColor.Enabled));
    }

    [Fact]
    public void The_settings_open_at_the_page_that_is_asked_for_and_answer_one_question_at_a_time()
    {
        var scene = _stage.Show(static scene => Managers.Build(scene, isOnline: false));
        var (window, told) = (new FeatureMainUI(), new List<string>());
        // The window gets an entry for every page before one is opened, as a built window would
        // have.
        foreach (var page in Enum.GetValues<FeatureMainUI.eFeatureState>())
            window.StateEvents.Add(new() { UIState = page });
        foreach (var tag in (string[])["QA", "SerialNumber", "anything"])
        {
            // The tag is matched with a page's name, and one that matches none opens the page
            // Setting.
            window.OpenSpecialPanel(tag);
            told.Add($"{window.CurrentState}");
        }

        Assert.Equal(["QA", "SerialNumber", "Setting"], told);

        FeatureMainUI_QA.Build(scene.Child("Questions"), 400, 300);
        var questions = scene.Find<FeatureMainUI_QA>()!;
        questions.OpenPanel();
        var rows = questions.ScrollRect.Content.FindAll<FeatureMainUI_QA_Sample>();
        // A row's index is its place in the questions' data, counted from zero, with one row for
        // each question.
        Assert.Equal(Enumerable.Range(0, questions.SettingQAParameter.QAData.Length), rows.Select(static row => row.QAIndex));
        rows[0].ClickThis();
        // One answer at most is open: a press on another row moves the focus there, and a second
        // press on the same row takes it away.
        rows[1].ClickThis();
        Assert.Same(rows[1], questions.NowFocusSample);
        rows[1].ClickThis();
        Assert.Null(questions.NowFocusSample);

        var code = new FeatureMainUI_SerialNumber
        {
            RpcRequester = new(),
            Scene = scene,
            LoadingWaitPanel = scene.Child("Wait"),
        };
        code.OpenPanel();
        // A panel that was left waiting must not block the page when it is opened anew.
        Assert.False(code.LoadingWaitPanel.Active);
    }

    /// <summary>
    /// Pairs each method that a button calls with the event it should raise, so that a mix-up
    /// between sound and closing would be noticed.
    /// </summary>
    [Fact]
    public void Each_button_of_the_settings_is_heard_by_its_own_name()
    {
        var (window, account) = (new FeatureMainUI(), new FeatureMainUIDelAccount());
        var phone = new PhoneBindManager { verifyingText = new("Verifying") };
        foreach (
            var (heard, press) in ((SceneEvent, Action)[])
                [
                    (window.OnClickAudio, window.ClickAudio),
                    (window.OnCloseAudio, window.CloseAudio),
                    (account.OnCloseEvent, account.CloseUI),
                    (phone.OnClosePanel, phone.ClosePanel),
                    (phone.OnClickAudio, phone.ClickAudio),
                    (phone.OnCloseAudio, phone.CloseAudio),
                ]
        )
        {
            // Made anew in each round, so that a listener counts for its own button. One press has
            // to be heard exactly once.
            var count = 0;
            heard.To(() => count++);
            press();
            Assert.Equal(1, count);
        }
    }
}
