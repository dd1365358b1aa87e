using System.Numerics;
using SlotModule;
using Zelk.App;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;
using Zelk.Tests;

namespace Zelk.Game.Tests;

/// <summary>
/// The whole game with its own server, played as a player does: what can be pressed is found by the words on it.
/// </summary>
sealed class Evening : IDisposable
{
    readonly string _folder;
    (Vector3 Place, string? Window) _pressed;

    /// <param name="folder">That of an earlier evening, to come back on the next.</param>
    public Evening(string? folder = null, PlayServerHost? server = null)
    {
        _folder = folder ?? Directory.CreateTempSubdirectory("evening").FullName;
        Server = server ?? StartServer(_folder);
        Servers.GateUrl = Server.GateUrl;
        Stage = new Stage(_folder) { Utc = Server.Clock.Now, Zone = TimeZoneInfo.Local };
        Stage.World.Device.Culture = new System.Globalization.CultureInfo("en-US");
        Stage.World.Http.Reachable = true;
        Stage.World.Http.LineSlack = 20;
        Stage.World.Fit(Window);
        SceneList.AddTo(Stage.World);
        Stage.World.Scenes.Load("Boot");
    }

    /// <summary>In which the game is seen, where that matters.</summary>
    public static Vector2 Window { get; set; }

    public Stage Stage { get; }

    public PlayServerHost Server { get; }

    public string Folder => _folder;

    public string Scene => Stage.World.Scenes.ActiveName;

    public static PlayServerHost StartServer(
        string folder,
        int guests = 0,
        int seed = 1,
        int port = 0,
        bool hasTools = false,
        bool greets = false
    )
    {
        var server = PlayServerHost
            .Start(
                new()
                {
                    DataFolder = folder,
                    Machine = new TestTime(),
                    Seed = seed,
                    Port = port,
                    Guests = guests,
                    HasTools = hasTools,
                    Greets = greets,
                }
            )
            .GetAwaiter()
            .GetResult();
        // For a run of all evenings with a server of the older kind.
        server.Faults.HidesPurse = server.Faults.RepeatsCalls = Environment.GetEnvironmentVariable("OLDER_SERVER") is not null;
        return server;
    }

    /// <summary>A server whose first spin of that game, for the lowest bet, is such a one.</summary>
    public static PlayServerHost ServerWhere(string gameId, Func<SlotOutcome, bool> wanted) =>
        StartServer(Directory.CreateTempSubdirectory("server").FullName, seed: SeedWhere(gameId, wanted));

    public static int SeedWhere(string gameId, Func<SlotOutcome, bool> wanted)
    {
        var sheet = SlotSheets.Find(gameId)!;
        return Enumerable
            .Range(1, 100_000)
            .First(seed => wanted(SlotMaths.Spin(sheet, House.ChanceOf(seed, $"slot {gameId}"), 100, isFree: false)));
    }

    /// <summary>A new player's way into the lobby.</summary>
    public Evening EnterLobby()
    {
        Press("Play now");
        Press("I agree");
        WaitForScene("Lobby");
        return this;
    }

    /// <summary>From the lobby to a title's machines, wherever it stands there.</summary>
    public Evening EnterHall(string title = "Dunmora")
    {
        var sheet = Array.Find(SlotSheets.All, sheet => sheet.Name == title)!;
        CallerProxy.Instance.Analysis($"/machine/{sheet.Id}");
        WaitForScene(sheet.IsOnIslands ? "MachineHall_Island" : "MachineHall_Slot");
        return this;
    }

    /// <summary>Takes a new player to a machine.</summary>
    public Evening Sit(string title = "Dunmora", string number = "05")
    {
        EnterLobby().EnterHall(title);
        if (Islands.All[0].PlaceOf(Array.Find(SlotSheets.All, sheet => sheet.Name == title)!.Id) is > 0 and var place)
        {
            WaitFor("01 / 02");
            Stage.World.Scenes.FindAll<IslandMachineList>()[0].OpenMachineInfoUI(Islands.All[0].Id);
            number = $"1-{place}";
        }

        Press(number);
        WaitForScene($"{title}_MainGame");
        return this;
    }

    /// <summary>This evening ends without a word; the next one finds only what lay on the disk.</summary>
    public Evening ComeBackAfterPowerCut() => new(CutPower(), Server);

    /// <summary>The same, and the player goes on at another computer of his.</summary>
    /// <param name="folder">What he has left there on an earlier evening; nothing, if he has never played there.</param>
    /// <param name="left">What lies on the disk of this one.</param>
    public Evening GoOnElsewhere(string? folder, out string left)
    {
        var uid = PlayerProxy.Instance.Id;
        left = CutPower();
        var next = new Evening(folder, Server);
        if (folder is not null)
            return next;
        next.WaitFor("Play now");
        Server.House.Do(turn => turn.Store.Run($"UPDATE device SET guest = {uid}"));
        next.Press("Play now");
        next.Press("I agree");
        return next;
    }

    /// <summary>Ends the evening, and tells where that lies which was on the disk.</summary>
    string CutPower()
    {
        var folder = TempFolders.AfterPowerCut(_folder);
        Stage.Dispose();
        return folder;
    }

    /// <summary>Both clocks go on; what falls due meanwhile happens at once.</summary>
    public void Skip(TimeSpan time)
    {
        Server.Clock.Advance(time);
        Stage.Utc += time;
    }

    /// <summary>Until the player's clock shows that time tomorrow. The night between may be an hour shorter or longer than others.</summary>
    public void SkipToTomorrow(TimeSpan time)
    {
        var now = Server.Clock.Now;
        Skip(new DateTimeOffset(now.LocalDateTime.Date.AddDays(1) + time) - now);
    }

    /// <summary>Game and server live through that time side by side, as where somebody sits at a table.</summary>
    public void Live(double seconds)
    {
        const double Step = 0.05;
        var start = Server.Clock.Now;
        for (var passed = Step; passed < seconds + Step / 2; passed += Step)
        {
            Stage.Run(Step);
            // What the server says in this moment is heard in the next, however busy the machine is.
            SpinWait.SpinUntil(() => !Stage.World.MainThread.IsExpecting, TimeSpan.FromSeconds(2));
            Thread.Sleep(1);
            var left = start + TimeSpan.FromSeconds(passed) - Server.Clock.Now;
            if (left > TimeSpan.Zero)
                Server.Clock.Advance(left);
        }
    }

    /// <summary>A week may have begun meanwhile, and what it brings is told before all else.</summary>
    public void HearOfNewWeek()
    {
        Stage.Run(3);
        if (Sees("New this week"))
            Press("OK");
    }

    /// <summary>Off for players who stake their wins; all others take them as soon as they are asked.</summary>
    public bool TakesWins { get; set; } = true;

    /// <summary>Off for players who look at a seat first; all others sit down as soon as they have chosen one.</summary>
    public bool SitsDown { get; set; } = true;

    public void WaitFor(string what, Func<bool> condition, double seconds = 120)
    {
        if (
            Stage.RunUntil(
                () =>
                {
                    if (
                        TakesWins
                        && SlotsMachine.IsExist()
                        && SlotsMachine.Instance.Owner.Get<SlotModule.CommonScorePlayer>() is { IsOffered: true }
                    )
                        Stage.World.Scenes.FindAll<GameControlPanel>()[0].ClickNormalGetScoreButton();
                    return condition();
                },
                seconds
            )
        )
            return;
        FailWaiting(what);
    }

    /// <summary>Says what the player sees instead.</summary>
    public void FailWaiting(string what)
    {
        Stage.SavePicture("out/stuck.png");
        Assert.Fail(
            $"waited in vain for {what} in {Scene}. Seen: {string.Join(" | ", Words())}\nErrors: {string.Join('\n', Stage.Errors)}"
        );
    }

    public void WaitFor(string word, double seconds = 120) => WaitFor($"'{word}'", () => Find(word) is not null, seconds);

    /// <summary>The scene is there, and nothing covers it any more.</summary>
    public void WaitForScene(string name) => WaitFor($"the scene {name}", () => IsIn(name));

    public bool IsIn(string name) =>
        Scene == name && Stage.World.Scenes.FindAll<LoadingCurtain>().TrueForAll(static curtain => !curtain.Screen.Owner.ActiveInTree);

    /// <summary>The player sees what the server has for him, in the strip above too, once all has been told and counted.</summary>
    /// <param name="server">One that has taken the first one's place.</param>
    public void AssertSameAsServer(PlayServerHost? server = null)
    {
        double[] own = [];
        (server ?? Server).House.Do(turn =>
        {
            var purse = turn.WalletOf(PlayerProxy.Instance.Id).Purse;
            own = [purse["gold"] + purse["chip"], purse["diamond"], purse["mai"], purse["vipExp"]];
        });
        Stage.RunUntil(() => Seen().SequenceEqual(own), 5);
        Assert.Equal(own, Seen());

        double[] Seen()
        {
            var player = PlayerProxy.Instance;
            double[] record = [player.PlayerScoreCredit, player.Dimond, player.Mai, player.VipExp];
            if (Stage.World.Scenes.FindAll<PlayerView>().Find(static view => view.Owner.ActiveInTree) is not { } strip)
                return record;
            double[] above =
            [
                .. strip.Owner.FindAll<DoubleCounter>().Select(static counter => counter.GetCurrentValue()),
                player.Mai,
                player.VipExp,
            ];
            return above.SequenceEqual(own) ? record : above;
        }
    }

    /// <summary>The server counts these plays as the player's, as if he had been at the machines.</summary>
    public void Count(Play play, int times = 1)
    {
        var call = new Call(Server.House, "plays", Fields.None, Fields.None)
        {
            Session = new Session("", "", PlayerProxy.Instance.Id, "", IsOver: false),
        };
        Server.House.Do(call, () =>
        {
            for (var i = 0; i < times; i++)
                Plays.Tell(call, play);
            return true;
        });
    }

    /// <summary>The machine waits for the player.</summary>
    public bool IsReady =>
        GameProxy.IsExist() && GameProxy.Instance.IsInMainGame && Stage.World.Scenes.FindAll<SpinButton>() is [{ State: SpinButton.Spin }];

    /// <summary>Starts a game by the button or, on a cabinet without one, as a single automatic game.</summary>
    public void Spin()
    {
        if (Sees("SPIN"))
        {
            Press("SPIN");
            return;
        }

        var auto = AutoSpiner.Instance;
        (auto.isStopAtCount, auto.StopAtCount, auto.SkipType) = (true, 1, AutoSpiner.Normal);
        auto.StartAutoSpin();
    }

    /// <summary>What the next spins bring, on a server with tools.</summary>
    /// <param name="game">"mg", or "fg" for free games.</param>
    public void Order(string game, string wish) => Order(game, "wish", wish);

    /// <summary>A window row by row, as the server counts symbols.</summary>
    public void Order(string game, int[] window) => Order(game, "roll", window.Select(static symbol => (object?)symbol).ToList());

    void Order(string game, string kind, object what)
    {
        var isThere = false;
        Stage
            .World.Scenes.FindAll<RpcRequester>()[0]
            .Request(
                "/hacker/slot/result",
                "POST",
                new()
                {
                    ["game"] = game,
                    ["input"] = new Dictionary<string, object?> { [kind] = what },
                },
                null,
                _ => isThere = true,
                static _ => { }
            );
        WaitFor($"the order of a {kind}", () => isThere);
    }

    public bool Sees(string word) => Find(word) is not null;

    public Vector3? PlaceOf(string word) => Find(word)?.Owner.Position;

    /// <summary>Presses the topmost thing with these words on it, once it is there and stands still. What a list hides is scrolled to.</summary>
    public void Press(string word)
    {
        WaitFor(word);
        if (
            Find(word)?.Owner is { } item
            && item.FindUp<ScrollView>() is { } list
            && (item.Position - list.Owner.Position).Y < 20 - list.Owner.Size.Y / 2
        )
            list.DownPosition = 0;
        Vector3? place = null;
        var (since, still) = (0.0, 0);
        WaitFor($"'{word}' to stand still", () =>
        {
            // While time stands still, everything does.
            if (since == Stage.World.Clock.Real)
                return false;
            (var last, since) = (place, Stage.World.Clock.Real);
            place = PlaceOf(word);
            still = place is { } now && last is { } before && Vector3.Distance(now, before) < 1 ? still + 1 : 0;
            // A window that opens moves only from its second frame on.
            return still == 2;
        });
        // A celebration may lie over it, which ends by itself.
        Stage.RunUntil(() => !IsCovered(word), 5);
        // Whoever reads what has come to lie there is slower than one who presses the same thing twice.
        if (PlaceOf(word) is { } at && Vector3.Distance(at, _pressed.Place) < 10 && WindowAt(at) != _pressed.Window)
            Stage.Run(0.3);
        var isChoosing = !SeesWayIn;
        Press(PlaceOf(word) ?? place!.Value);
        if (SitsDown && isChoosing && SeesWayIn)
            Press(Key.Enter);
    }

    /// <summary>A window about a seat is open, and leads there.</summary>
    bool SeesWayIn =>
        Stage
            .World.Scenes.FindAll<Button>()
            .Exists(static button => button.Owner is { Name: "Button " + SeatFrame.Enter, ActiveInTree: true });

    public void Press(Key key)
    {
        Stage.World.Input.KeyDown(key);
        Stage.Step();
        Stage.World.Input.KeyUp(key);
        Stage.Step();
    }

    public void Press(Vector3 place)
    {
        var input = Stage.World.Input;
        _pressed = (place, WindowAt(place));
        input.Press(place.X, place.Y);
        Stage.Step();
        input.Release(place.X, place.Y);
        Stage.Step();
    }

    /// <summary>Writes into the field with that hint.</summary>
    public void Write(string hint, string text)
    {
        Press(hint);
        Stage.World.Input.Type(text);
        Stage.Step();
    }

    public void Dispose()
    {
        Stage.Dispose();
        Server.Dispose();
    }

    bool IsCovered(string word) =>
        Find(word)?.Owner is { } item
        && Stage.World.Pointer.At(new(item.Position.X, item.Position.Y)) is { } top
        && PartOf(top) != PartOf(item);

    string? WindowAt(Vector3 place)
    {
        var item = Stage.World.Pointer.At(new(place.X, place.Y));
        while (item is not null && item.Get<Group>() is not { Enabled: true, Layer: not null })
            item = item.Parent;
        return item?.Path;
    }

    /// <summary>The part of the scene that it belongs to.</summary>
    static SceneObject PartOf(SceneObject item) => item.Parent is { Parent: not null } above ? PartOf(above) : item;

    IEnumerable<string> Words() => Labels().Select(static label => label.Text).Where(static text => text.Length > 0);

    Label? Find(string word) =>
        Labels().LastOrDefault(label => label.Text == word) ?? Labels().LastOrDefault(label => Says(label.Text, word));

    /// <summary>
    /// A word is not found within a longer one: who looks for "Collect" doesn't mean "Collector". Nor is a machine's number within an
    /// amount or a clock: 05 is no part of 805,120, 05:31 or 56:05:31. But 00:0 is the beginning of 00:07.
    /// </summary>
    static bool Says(string text, string word)
    {
        if (word.Contains(':'))
            return text.Contains(word, StringComparison.Ordinal);
        for (var at = text.IndexOf(word, StringComparison.Ordinal); at >= 0; at = text.IndexOf(word, at + 1, StringComparison.Ordinal))
            if (!IsOneWord(text, at) && !IsOneWord(text, at + word.Length) && !IsWithinNumber(text, at, word.Length))
                return true;
        return false;
    }

    /// <summary>No word ends between this letter and the one before it.</summary>
    static bool IsOneWord(string text, int at) =>
        at > 0 && at < text.Length && char.IsAsciiLetter(text[at - 1]) && char.IsAsciiLetter(text[at]);

    static bool IsWithinNumber(string text, int at, int length) =>
        char.IsDigit(text[at])
        && (at > 0 && (char.IsDigit(text[at - 1]) || text[at - 1] is ',' or ':') || text[(at + length)..].StartsWith(':'));

    IEnumerable<Label> Labels() =>
        Stage.World.Scenes.FindAll<Label>().Where(static label => label.Owner.ActiveInTree && label.Owner.Opacity > 0.5f);
}
