/*
 * Assembles the title on top of RingTitle: its sheet, its theme, the features around the reels and
 * the bonus games. Build puts the growing enlarger and the developing light into the chain of
 * players ahead of WindowChangePlayer. In the free games Enlarge adds the drawn picture, Uncover
 * lets the player turn it over first, and ShowWins swaps in the players that pay and dance for it.
 * BuildChoice and BuildBonus lead from the doors to the ring of lamps, the prints or the cans.
 */
using SkiaSharp;
using Zelk.Sheets;
using static BonusGameNewProxy;

namespace SlotModule;

/// <summary>
/// What only the darkroom has: an enlarger that grows over its reel, light that turns negatives into pictures, a
/// picture that the free games are about, and the games behind its door.
/// </summary>
sealed class WenkiroTitle : RingTitle
{
    /// <summary>
    /// The name under which Build registers the effect that covers a whole reel. The enlarger and
    /// the drawn picture both ask for it by this name.
    /// </summary>
    const string Grown = "Wenkiro grown";

    /// <summary>By the places of the doors.</summary>
    public static readonly BonusGameType[] Kinds = [BonusGameType.ClickSelect, BonusGameType.ClickSelect, BonusGameType.LittleMary];

    public override SlotSheet Sheet => WenkiroSheet.Sheet;

    protected override BonusGameType[] BonusKinds => Kinds;

    protected override LampRing Ring => WenkiroSheet.Film;

    protected override SlotTheme MakeTheme() => new WenkiroTheme();

    /// <summary>One of the cameras that have brought them leads to the games.</summary>
    public override FeatureGamePlayer MakeFeatures(SceneObject effects) =>
        new SpecificFeatureGamePlayer
        {
            _EffectRoot = effects,
            _duration = 0.4f,
            _costumAfterEffectIndex = "1",
            _costumAfterEffectName = WinEffects.Win,
        };

    public override ServerSlotsMachineBackend MakeBonusBackend(RpcRequester requester) =>
        new BonusSlotMachineBackend { RpcRequester = requester };

    /// <summary>
    /// From back to front: the room of the base game, a red glow, the camera. The glow is laid
    /// around (0, 0), so ToFigure has to set up the canvas before it.
    /// </summary>
    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(WenkiroRoom.Picture(false), width, height, 0.5f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -80, 160, 160), 80, WenkiroSymbols.Red.WithAlpha(170), 26);
        canvas.Thing(4, 2, 1.25f, -4, WenkiroSymbols.Ink, WenkiroSymbols.Camera);
    }

    /// <summary>
    /// The features go into the chain before base.Build is called. ShowWins looks up the
    /// GiveSymbolPlayer there, and Enlarge is what adds it.
    /// </summary>
    public override void Build(SlotParts parts)
    {
        var (own, above, ranks) = (parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot, RandEngineProxy.ServerSymbolRank(Sheet));
        var item = parts.Scene.Child("Darkroom").Fill();
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        // One cell wide and as high as all rows, so that it covers a full reel.
        SpreadPlayer.AddEffect(parts, Grown, new(SlotTheme.Cell.X, SlotTheme.Cell.Y * Sheet.Rows), Palette.Of(0xFFE0B0));

        var expand = item.Add(new Wenkiro_ExpandPlayer { _EffectRoot = above, _ExpandData = [new(Rank('W'), Grown)] });
        expand._OnReel.To(source, (s, _) => s.PlayOnce(own["grow"]));
        // The enlarger, the light and, in the free games, the drawn picture are all put before the
        // same player, so their order among themselves hangs on the order of these calls.
        parts.Chain.Before<WindowChangePlayer>(expand);

        // One lamp for the whole scene, made inactive. It is switched on when developing starts
        // and off when it stops, so both events have to stay wired.
        var flash = parts.Scene.Child("Lamp").Fill().Draw(Look.Light);
        (flash.IsLight, flash.Alpha, flash.Owner.Active) = (true, 0.4f, false); // the pictures can still be seen
        // Each pair in Developed turns the rank of a negative into the rank of its picture; a new
        // pair in the sheet is picked up here and in Enlarge without further change.
        var develop = item.Add(
            new ChangeRankToOthers
            {
                SchemeType = Scheme.Symbol_Change,
                _effectRoot = above,
                _audioClip = own["light"],
                _changeRankToOtherRank =
                [
                    .. WenkiroSheet.Developed.Select(pair => new ChangeRankToOthers.ChangeRankToOtherRank(
                        Rank(pair.Negative),
                        Rank(pair.Picture)
                    )),
                ],
            }
        );
        develop._playingChangeAudio.To(source, static (s, clip) => s.PlayOnce(clip));
        develop._OnEffectStart.To(item, (_, _) => flash.Owner.Active = true);
        develop._OnStop.To(item, (_, _) => flash.Owner.Active = false);
        parts.Chain.Before<WindowChangePlayer>(develop);
        // The drawn picture needs parts.FreeGames, so it is built in the free games alone; the
        // other case hangs the lamp.
        if (parts.IsFreeGame)
            Enlarge(parts, item, source);
        else
            WenkiroLight.Hang(parts.Scene);
        base.Build(parts);

        // Symbol numbers count from 1 and the array from 0: number 1 reads ranks[0]. A letter with
        // number 0 would throw.
        SlotModule_SymbolRank Rank(char letter) => ranks[Sheet.NumberOf(letter) - 1];
    }

    /// <summary>The picture that the free games are about hangs beside the machine, and takes whole reels.</summary>
    void Enlarge(SlotParts parts, SceneObject item, AudioSource source)
    {
        var (own, above) = (parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        // The rays and the print share the place (-542, 130) and have to be moved together.
        var rays = parts.Scene.Child("Rays").At(-542, 130, 300, 300).Draw(Look.Sunburst);
        rays.IsLight = true;
        rays.Owner.Add(new Rotate { speedZ = 20 });
        var print = parts.Scene.Child("Given").At(-542, 130, 150, 168);
        print.Draw(WenkiroPictures.Blank);
        print.Child("Peg").At(0, 82, 14, 40).Draw(WenkiroPictures.Peg);
        // Has no sprite yet; Uncover ties it to the choice, which fills it.
        var picture = print.Child("Picture").At(0, 8, 118, 118).Add(new Image { KeepsShape = true });
        Uncover(parts, picture);

        var ranks = RandEngineProxy.ServerSymbolRank(Sheet);
        // Any developed picture can be the one that is drawn, so each gets an entry, with the same
        // reel effect in all three places.
        var give = item.Add(
            new GiveSymbolPlayer
            {
                _EffectRoot = above,
                _IdleDuration = 0, // the game is quick enough
                _GiveSymbolPara = new([
                    .. WenkiroSheet.Developed.Select(pair => new GiveSymbol(ranks[Sheet.NumberOf(pair.Picture) - 1], Grown, Grown, Grown)),
                ]),
            }
        );
        parts.Chain.After<PayTableProducer>(item.Add(new global::GiveSymbolPayTable()));
        give._OnStart.To(item, (_, _) => parts.Audio.Run(Motions.Pulse(0.25f).Over(print, 0.6)));
        give._OnGiveSymboAudio.To(source, s => s.PlayOnce(own["grow"]));
        parts.Chain.Before<WindowChangePlayer>(give);
    }

    /// <summary>
    /// The free games pay lines through GiveSymbolPayResult instead of the LinePayResultsPlayer,
    /// and the dance of the drawn picture follows the scatter wins. The base game keeps the
    /// inherited way.
    /// </summary>
    protected override void ShowWins(SlotParts parts)
    {
        if (!parts.IsFreeGame)
        {
            base.ShowWins(parts);
            return;
        }

        var (game, show) = (parts.Machine.Owner, parts.Window.Show);
        parts.Chain.Replace<LinePayResultsPlayer>(game.Add(new GiveSymbolPayResult { Show = show, Lines = parts.Window.Lines }));
        var dance = game.Add(
            new GiveSymbolWinPlayer
            {
                _EffectRoot = show.EffectRoot,
                _WinPlayType = WinPlayType.WinBet,
                _WinBetAudios = ClassicWins.Sounds(parts),
            }
        );
        parts.Chain.After<ScatterPayResultsPlayer>(dance);
        // The picture that was drawn dances however little it has paid.
        parts.Spin._OnStart.To(dance, static (d, _) => d._theSmallestWinBet = ClassicWins.Danced);
        // The limit is set to Danced at the start of each spin and drops to -1, below any win,
        // once the drawn picture comes into play. Without the reset, one such spin would leave the
        // low limit to all later ones.
        parts.Chain.Get<GiveSymbolPlayer>()._OnStart.To(dance, static (d, _) => d._theSmallestWinBet = -1);
    }

    /// <summary>Before the first game the player turns over the picture that was drawn.</summary>
    void Uncover(SlotParts parts, Image picture)
    {
        // Expects free games to be there, which holds because Build reaches this through Enlarge
        // in that case alone.
        var (games, ranks) = (parts.FreeGames!, RandEngineProxy.ServerSymbolRank(Sheet));
        var choice = SymbolChoice.Build(
            parts.Scene,
            parts.Machine.SlotModule_SymbolIdentities,
            [.. WenkiroSheet.Developed.Select(pair => ranks[Sheet.NumberOf(pair.Picture) - 1])],
            WenkiroSheet.Developed.Length,
            parts.Theme.Palette,
            WenkiroPictures.Back
        );
        // Holds the first spin back until StopSpinBefore is called. That happens when no picture
        // was drawn, when the choice returns and when it ends; a new way out of the choice has to
        // call it, too.
        games.IsSpinBeforeStop = true;
        games._OnSpinBefore.To(choice, (c, _) =>
        {
            // Where no picture was drawn, all cards would be empty.
            if (GameProxy.Instance.SlotModule_Response is { } spin && GiveSymbolPlayer.GivenTo(spin) == 0)
                games.StopSpinBefore();
            else
                Check(c, GameProxy.Instance.FreeGameTotalCount, GameProxy.Instance.FreeGameCurrentCount);
        });
        // A game that was cut off is shown once more before the next one is asked for, and its picture hangs there, too.
        parts.Reconnect.LastRollEvent.To(choice, static (c, before) =>
        {
            // ShownAgain goes first, and the roll from the event stands in when there is none.
            var lastRoll = ReconnectProxy.Instance.ShownAgain ?? before;
            // The "is var" parts always match and just name the values; the test is total != left.
            // With 10 of 10 left no game has been played, so the cards are still to come and
            // nothing is done here; with 7 of 10 left the choice is checked at once.
            if (lastRoll.Int("fgTotalTimes") is var total && lastRoll.Int("fgRemainder") is var left && total != left)
                Check(c, total, left);
        });
        // The print beside the machine takes on whatever symbol the choice reports.
        picture.Follow(choice._OnSymbol);
        var click = parts.Audio.AddSource("Uncovered", HouseSounds.SoundGroup);
        // Every card plays the last of the scatter sounds, so the theme needs at least one.
        foreach (var item in choice._choiceItems)
            item._OnAudio.To(click, s => s.PlayOnce(parts.Theme.Sounds.Scatters[^1]));
        choice._OnReturn.To(games, static (g, _) => g.StopSpinBefore());
        choice._OnEnd.To(games, static g => g.StopSpinBefore());

        // Serves both the normal start and the reconnect. It hands over the drawn symbol before it
        // checks the count; without a response that step is left out.
        static void Check(ChoiceManager choice, int total, int left)
        {
            if (GameProxy.Instance.SlotModule_Response is { } spin)
                choice.SetSpObj(GiveSymbolPlayer.GivenTo(spin));
            choice.CheckTotalTimes(total, left);
        }
    }

    public override void BuildChoice(ChoiceParts parts, SlotType games)
    {
        // The scene must hold an object named "Game", since the result is used as not null.
        Remember(parts.Scene.FindObject("Game")!, parts.Reconnect);
        PutOutTheLight(parts.Scene);
        WenkiroDoors.Build(parts, Sheet.BonusScenes);
    }

    /// <summary>
    /// Lamps has reels and goes to RingTitle, Prints has its own builder, and any other number ends
    /// up with the cans. A further game needs a branch before the last else.
    /// </summary>
    public override void BuildBonus(BonusParts parts, int number)
    {
        PutOutTheLight(parts.Scene);
        if (number == WenkiroSheet.Lamps)
        {
            base.BuildBonus(parts, number);
            // Looked up after base.BuildBonus, when the ring game has been built.
            var rounds = parts.Machine.Owner.Get<WheelBonusGameController>()!;
            // The page with test spins is added just where the developer tools are on.
            if (DeveloperTools.AreOn)
                parts.Machine.Owner.Add(
                    new ToolPage
                    {
                        Title = "tools.mary",
                        Fill = page =>
                        {
                            page.Button("tools.start", Tone.Green, 0, 40, 260, 60).OnClick.To(rounds, static r => r.TestSpin());
                            page.Button("tools.tenSpins", Tone.Blue, 0, -40, 260, 60).OnClick.To(rounds, static r => r.FreeSpin10());
                        },
                    }
                );
            return;
        }

        Remember(parts.Machine.Owner, parts.Reconnect);
        LuckyTimePanelManager.Build(parts);
        if (number == WenkiroSheet.Prints)
            WenkiroPrints.Build(parts);
        else
            WenkiroCans.Build(parts);
    }

    /// <summary>
    /// Null means a bonus game without reels. The lamps alone get a machine, and Surround counts on
    /// its window.
    /// </summary>
    public override SlotsMachine? MakeBonusMachine(ServerSlotsMachineBackend backend, int number) =>
        number == WenkiroSheet.Lamps ? base.MakeBonusMachine(backend, number) : null;

    /// <summary>
    /// A lamp without pays gets the default value here instead of an exception.
    /// </summary>
    protected override Sprite Lamp(char letter, bool isLit) =>
        WenkiroFilm.Frame(letter, Ring.Lamps[Ring.PlaceOf(letter)].Pays.FirstOrDefault(), isLit, Theme);

    protected override Vector2 PlaceOf(int lamp) => WenkiroFilm.PlaceOf(lamp);

    /// <summary>
    /// Lays the loop of film behind the reels, then shrinks the window to 0.96 and centers it to
    /// fit inside. Null because no door controller is made here.
    /// </summary>
    protected override DoorController? Surround(BonusParts parts, SceneObject back, SceneObject front)
    {
        back.Child("Film").At(0, 0, 1080, 560).Draw(WenkiroFilm.Loop);
        (parts.Window!.Owner.LocalScale, parts.Window.Owner.AnchoredPosition) = (new Vector3(0.96f), Vector2.Zero);
        return null;
    }

    /// <summary>Only the free games are played in the light; all other games have the room to themselves.</summary>
    static void PutOutTheLight(SceneObject scene) => scene.FindObject("Backdrop")!.Get<Image>()!.Sprite = WenkiroRoom.Bare;
}
