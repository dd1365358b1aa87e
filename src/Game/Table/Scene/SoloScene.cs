using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>What stands around a machine without reels, before its own part is added.</summary>
public sealed record SoloParts
{
    public required SceneObject Scene { get; init; }

    public required Managers Managers { get; init; }

    public required GameEntryProxy Entry { get; init; }

    /// <inheritdoc cref="ScenePlaces.Side"/>
    public Entrances Side { get; set; } = null!;

    /// <summary>Below, with the player's credit and win.</summary>
    public required SceneObject Bar { get; init; }

    /// <summary>What the last play has won.</summary>
    public required DoubleCounter Win { get; init; }

    public required BetAudioManager Sounds { get; init; }

    /// <summary>While it says so, the player may not leave: something is under way.</summary>
    public Func<bool> IsBusy { get; set; } = static () => false;

    /// <summary>The player is asked whether he wants more of a win that is his already. He may also go.</summary>
    public Func<bool> IsAsking { get; set; } = static () => false;

    /// <summary>What was begun is not over, and can be ended another time.</summary>
    public Func<bool> CanWait { get; set; } = static () => false;
}

/// <summary>
/// A game without reels that one plays alone. Whoever derives from it in the project of the tables has put it into the
/// casino.
/// </summary>
public abstract class SoloGame
{
    public abstract MachineSheet Sheet { get; }

    protected abstract Palette Palette { get; }

    protected abstract AudioClip Music { get; }

    /// <inheritdoc cref="TableTheme.Bells"/>
    protected virtual float Bells => 1;

    protected virtual (string Key, AudioClip Clip)[] Sounds => [];

    /// <summary>What is painted while the player is on his way to the machine, beside the place itself.</summary>
    protected virtual IEnumerable<Sprite> Pictures => [];

    /// <summary>Adds the machine itself. The entry's reply brings what the server has for it.</summary>
    protected abstract void Build(SoloParts parts);

    protected abstract void PaintPlace(SKCanvas canvas);

    /// <summary>For the lobby's tiles: 200 wide around the middle.</summary>
    protected abstract void PaintFigure(SKCanvas canvas);

    Sprite Place => Look.Get($"place {Sheet.Id}", () => new Sprite(1280, 720, PaintPlace));

    public void AddTo(World world)
    {
        GamePictures.Give(Sheet.Id, (canvas, width, height) =>
        {
            canvas.Cover(Place, width, height, 0.5f);
            canvas.ToFigure(width, height);
            PaintFigure(canvas);
        });
        world.Scenes.Add(GameTables.Games.Find(Sheet.Id)!.BundleName, BuildScene, _ =>
        {
            Sprite.Prepare([Place, .. Pictures]);
            TableSounds.Prepare();
            Music.Prepare();
        });
    }

    void BuildScene(SceneObject scene)
    {
        scene.Child("Backdrop").Fill().Draw(Place).GoesOn = true;
        var managers = Managers.Build(scene, opensAtStart: false);
        var entry = scene.Child("Entry").Add(new GameEntryProxy { RpcRequester = managers.Requester });
        entry.OnReply.To(reply => GameEntryProxy.AddBets(reply, Sheet));
        managers.Starter.OnStart.To(entry, static e => e.GameEntry());
        entry.OnGameEntryRawData.To(managers.Curtain, static (c, _) => c.Open());
        entry.OnRefused.To(managers.Caller, static c => c.GoToMachineBundleName(PlayerProxy.Instance._PlayerMachineInfo.GameId));

        var bar = scene.Child("Bar").Fill();
        (bar.AnchorMax, bar.Pivot) = (new Vector2(1, 0), new Vector2(0.5f, 0));
        bar.Size = new Vector2(bar.Size.X, 92);
        bar.Draw(Look.Bar(Palette, lineBelow: false));
        var credit = Box(bar, "slot.balance", -500, 200, Styles.Text.Sized(26)).Counted(0.5f);
        bar.Add(new SlotModule.CreditView()).OnCredit.To(credit, static (c, value) => c.PlayPurse(value));
        var parts = new SoloParts
        {
            Scene = scene,
            Managers = managers,
            Entry = entry,
            Bar = bar,
            Win = Box(bar, "slot.win", -280, 210, Styles.Golden.Sized(30)).Counted(0.5f),
            Sounds = TableSounds.Build(scene, Music, Bells, Sounds),
        };
        managers.Starter.OnStart.To(parts.Sounds, static s => s.PlayLoopCustomizedAudio("music"));
        Head(parts);
        Build(parts);
        var rules = RulesPaper.Build(scene, Sheet.Id, (Sheet as BetMachineSheet)?.Spots ?? [], place: 0);
        rules.OnOpen.To(() => rules.Run(CloseForPlay(rules, parts)));
    }

    /// <summary>Nobody shall miss a play for it, and who thinks about his cards may read.</summary>
    static IEnumerator<Wait> CloseForPlay(TablePaper rules, SoloParts parts)
    {
        yield return Wait.Until(() => !parts.IsBusy());
        yield return Wait.Until(() => parts.IsBusy());
        rules.Close();
    }

    void Head(SoloParts parts)
    {
        var (scene, managers) = (parts.Scene, parts.Managers);
        var header = PlayerHeader.Build(scene, Palette);
        var top = PlayerHeader.Top(header);
        parts.Side = TableScene.Side(scene);
        new ScenePlaces
        {
            Scene = scene,
            Managers = managers,
            Header = header,
            Top = top,
            Side = parts.Side,
            Kind = MeLightProxy.eMenuType.eGame,
        }.Open();
        scene.Child("Title").At(0, 263, 700, 44).Write("", Styles.Golden.Sized(32)).Speak($"game{Sheet.Id}");
        var exit = SeatExit.Build(scene, managers);
        var door = top.Owner.IconButton("🚪", 0, 0, 34);
        // Between two automatic rounds the next one is under way already.
        exit.IsBusy = () => (parts.IsBusy() || Singles.Find<IAutoPlay>() is { isInAutoSpinState: true }) && !parts.IsAsking();
        exit.Note = () => parts.CanWait() ? Wording.Of("machine.waits") : "";
        door.OnClick.To(exit, static e => e.ExitMachineToMachineHall());
        SeatExit.Mark(door);
        LevelUpEffect.Build(scene, managers.Notices);
        scene
            .Child("Idle")
            .Add(new GameIdleProxy { methods = ["/api/heartbeat/do", WebRequestErrorLog.Path] })
            .OnKickEvent.To(exit, static e => e.ExitMachineByKick());
    }

    protected static Label Box(SceneObject bar, string key, float x, float width, TextStyle style)
    {
        var box = bar.Child(key).At(x, 0, width, 72);
        box.Draw(Look.Well);
        box.Child("Name").At(0, 21, width - 16, 20).Write("", Styles.Small.Sized(14)).Speak(key);
        return box.Child("Value").At(0, -9, width - 16, 40).Write("0", style);
    }
}
