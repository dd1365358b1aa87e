/*
 * Assembles the lake's machine: it supplies the sheet and theme, paints the title picture and, in
 * Build, connects the lantern parts to the spin, the pay chain and the sounds. The parts hold no
 * calls to each other here; they are joined by event subscriptions, so Build's wiring is where the
 * flow of a spin can be read. Lanterns are loaded per bet layer, moved when a spin starts, and
 * take the place of the usual scatter step in the chain. In the base game ShowCaught adds a second
 * set that shows the prize again after free games.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the lake has: lanterns that rise with each spin, and wait at the bet that they were set afloat with.
/// </summary>
public sealed class ElsavorTitle : SlotTitle
{
    /// <summary>
    /// The effect is registered and later played by this name, so both uses must share it.
    /// </summary>
    const string Sky = "ElsavorSky";

    /// <summary>
    /// Has to stand above Rising, which copies it during static initialization.
    /// </summary>
    static readonly BurstStyle Lights = new()
    {
        Sprite = ElsavorSymbols.Float(false),
        Size = 54,
        Life = 3.4f,
        Speed = 210,
        Spread = 24,
        Gravity = 40,
        LiesAlong = true,
        Area = new Vector2(1100, 60),
    };

    /// <summary>Lights that leave the water all through the free games.</summary>
    static readonly BurstStyle Rising = Lights with
    {
        Sprite = ElsavorLake.Flying,
        Size = 190,
        Life = 12,
        Speed = 70,
        Spread = 10,
        Gravity = 1,
        Area = new Vector2(1280, 20),
    };

    public override SlotSheet Sheet => ElsavorSheet.Sheet;

    protected override SlotTheme MakeTheme() => new ElsavorTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(ElsavorLake.Picture(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        new Lamp(0, -10, 170, Palette.Of(0xFFA23A)).Paint(canvas, 230);
        // Starts transparent at y = 70, so the water fades into the picture. Of the strips laid on
        // it, the first is 76 wide with alpha 220 and the eighth 20 wide with alpha 94; even ones
        // are centred at 0 and odd ones at 7, which makes the ripple. From an eleventh strip on
        // the width would be negative.
        canvas.FillDown(
            SKRect.Create(-400, 70, 800, 400),
            0,
            Palette.Of(0x2A2062).WithAlpha(0),
            Palette.Of(0x1A1238),
            Palette.Of(0x1A1238)
        );
        // Its light on the water.
        for (var i = 0; i < 8; i++)
            canvas.Glow(
                SKRect.Create(-38 + i * 4 + i % 2 * 7, 106 + i * 9, 76 - i * 8, 4),
                2,
                Palette.Of(0xFFB850).WithAlpha((byte)(220 - i * 18)),
                1.5f
            );
        // The large lantern comes before the small ones, so these lie in front where they overlap.
        canvas.Thing(0, -14, 1.22f, 4, ElsavorSymbols.Night, ElsavorSymbols.Lantern);
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-76, 44, 0.3f), (74, 30, 0.34f), (-66, -70, 0.26f), (70, -82, 0.2f)]
        )
            canvas.Thing(x, y, size, x / 8, ElsavorSymbols.Night, ElsavorSymbols.Lantern);
    }

    public override void Build(SlotParts parts)
    {
        // The parts without a picture go on the Lake object, the lanterns under the reels, and the
        // sky effect under the window's effect root.
        var (item, above, own) = (parts.Scene.Child("Lake"), parts.Window.Show.EffectRoot, parts.Theme.Sounds.Own);
        if (parts.IsFreeGame)
            parts.Scene.FindObject("Backdrop")!.Child("Lights").At(0, -320).AtEdge(0.5f, 0).Add(new Burst(Rising)).Stream(5);
        var reels = parts.Window.Owner.FindObject("Reels")!;
        var water = reels.Child("Lanterns").Fill();
        // Keeps the lantern layer, which fills the reels, from taking touches meant for what is
        // below.
        water.Add(new Group { Touchable = false });
        var lanterns = water.Add(new Elsavor_LanternController { Root = water });
        var pool = item.Child("Pool");
        // The pool's template name is taken from the controller, so that what the controller asks
        // for by name is what is built here.
        pool.Add(new Pool { Template = lanterns._lanternItemName, Build = static lantern => Elsavor_LanternItem.Build(lantern) });
        pool.Add(new GameObjectSubPool { SubPools = [pool] });
        var layers = item.Add(new Elsavor_CustomizedRandEngine());
        layers.Join(parts);
        // Lanterns of the former layer are removed before those of the new one are set out; in the
        // other order the new ones would go too.
        layers._OnInitLoadData.To(lanterns, static (l, layer) =>
        {
            l.DespawnLanterns();
            l.InitLanternItems(layer);
        });
        layers._OnInit.To(lanterns, static (l, _) => l.DespawnLanterns());
        parts.Spin._OnStart.To(lanterns.SetSpinLanternItems);
        lanterns._OnSpinSkip.To(lanterns, static l => l.SkipLanternUp());
        // A skip reaches the lanterns by two ways, their own event and the bridge's; the bridge
        // also reports false, which must not cut the rise short.
        parts.Bridge.OnSpinPlayerSkip.To(lanterns, static (l, isSkipped) =>
        {
            if (isSkipped)
                l.SkipLanternUp();
        });
        if (!parts.IsFreeGame)
            ShowCaught(parts, water, lanterns);
        var lines = parts.Chain.Get<LinePayResultsPlayer>();
        // Lanterns close while the line wins are shown and open again when these stop.
        lines._OnStart.To(lanterns, static (l, _) => l.CloseAllWinLanterns());
        lines._OnStop.To(lanterns, static (l, _) => l.OpenAllWinLanterns());

        var prizes = item.Add(
            new Elsavor_LanternPrizePayResultPlayer
            {
                Lanterns = lanterns,
                Show = parts.Window.Show,
                _effectDelayTime = 0.35f,
            }
        );
        // Takes the scatter step's place in the chain, so scatter wins are presented through the
        // lanterns.
        parts.Chain.Replace<ScatterPayResultsPlayer>(prizes);
        var hint = item.Add(new Elsavor_LanternScatterHint());
        // The hint gets the response at the start of the spin, before the reels stop one by one
        // and ask it about their own index.
        parts.Spin._OnStart.To(hint.SetResponse);
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel.OnSpinStop.To(hint, h => h.CheckReelScatterHint(reel.ReelIndex));

        // Both bursts, at 0.1 and 0.7 s, come from the child named Lights, and the fade finds it
        // by that name. The fade ends at 1.9 + 0.65 = 2.55 s, just inside the clip of 2.6 s.
        Effects.Add(parts.EffectPool, Sky, static sky =>
        {
            sky.Size = new Vector2(900, 500);
            sky.Child("Lights").At(0, -230).Add(new Burst(Lights));
            sky.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(2.6f).At(0.1f, ReelEffect.Burst).At(0.7f, ReelEffect.Burst).Move("Lights", Motions.Fade(1, 0), 1.9f, 0.65f)
                )
            );
        });
        var plate = item.Add(new Elsavor_AllPlateEffectPlayer { _delayTime = 0.7f });
        parts.Chain.Before<KindOfKindPayResultPlayer>(plate);
        var sky = above.Add(new GameEffectPlayer { _EffectName = Sky, _EffectRoot = above });
        // The plate step and the sky wait on each other: the step's start plays the sky, and the
        // sky's stop ends the step's wait. Without the second link the chain would not be told to
        // go on.
        plate._OnStart.To(sky, static (s, _) => s.Play());
        sky._OnStop.To(plate, static p => p.EndWait());
        parts.Chain.Get<KindOfKindPayResultPlayer>()._OnStart.To(plate, static (p, response) => p.AllPlatePlay(response));
        // The sky plays a second time once the full-plate show, started by the kind-of-kind step,
        // has stopped.
        plate._OnAllPlateStop.To(sky, static (s, _) => s.Play());

        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var (small, large) = (parts.Theme.Sounds.Win, parts.Theme.Sounds.LargeWin);
        lines.HasOwnSound = true;
        // The clip is chosen by the prize against the bet, and a prize exactly at the large-win
        // multiple gets the large one. It goes through the plate, whose _OnWinPlayer hands the
        // clip to the source. The shown response must be set by then, as its bet is read here.
        lines._OnPlayerPrize.To(plate, (p, prize) =>
            p.AudioPlay(prize >= SlotAudio.LargeWin * GameProxy.Instance.ShownResponse!.Bet ? large : small)
        );
        plate._OnWinPlayer.To(source, static (s, clip) => s.PlayOnce(clip));
        lanterns._OnLanternUp.To(source, s => s.PlayOnce(own["rise"]));
        hint._OnHint.To(source, s => s.PlayOnce(own["pay"]));
        prizes._OnFireEffect.To(source, s => s.PlayOnce(own["lit"]));
        prizes._OnWinPrize.To(source, (s, _) => s.PlayOnce(own["pay"]));
        plate._OnStart.To(source, (s, _) => s.PlayOnce(own["sky"]));
    }

    /// <summary>Whoever is back from his free games still sees what has brought them, until he spins again.</summary>
    static void ShowCaught(SlotParts parts, SceneObject water, Elsavor_LanternController lanterns)
    {
        // One lantern per cell of the sheet, in cell order, built inactive so that nothing shows
        // until a prize is set.
        var caught = water.Add(
            new Elsavor_LanternPrizeController
            {
                Lanterns = lanterns,
                _items =
                [
                    .. Enumerable
                        .Range(0, parts.Sheet.Cells)
                        .Select(cell =>
                        {
                            var item = Elsavor_LanternItem.Build(water.Child($"Caught {cell}").At(0, 0));
                            item.Owner.Active = false;
                            return item;
                        }),
                ],
            }
        );
        // On entering the game the controller gets the response, and its _OnSymbolInitiated then
        // fills the caught lanterns. The response is read when each event fires, not while
        // building. The next request to the machine hides them.
        parts
            .Machine.Owner.Get<GameProxy>()!
            .GameProxyGameEntry.To(lanterns, static l => l.SetFeatureGameBack(GameProxy.Instance.SlotModule_Response!));
        lanterns._OnSymbolInitiated.To(caught, static (c, _) => c.SetLanternPrize(GameProxy.Instance.SlotModule_Response!));
        parts.Machine._OnAsked.To(caught, static c => c.Hide());
    }
}
