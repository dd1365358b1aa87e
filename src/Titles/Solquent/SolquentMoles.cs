/*
 * Sets up the features in which moles fill reels with wilds and light multiplier lamps. AddEffects
 * files the animations in the effect pool by name, and the players made in Dig and Light refer to
 * them by those names, so they must be registered before a player needs them. Events then tie each
 * player to sounds, the camera shake, the window and the lamps. Both players stop their effects
 * when the animation is skipped.
 */
namespace SlotModule;

/// <summary>What moles do at the machine: they come up through whole reels, and light lamps deep down.</summary>
static class SolquentMoles
{
    /// <summary>
    /// These names identify effects in the pool. Some of them read like the picture names in
    /// SolquentGarden, but the pool is filled separately in AddEffects.
    /// </summary>
    public const string Colony = "Solquent colony",
        Grown = "Solquent grown";

    const string Shaft = "Solquent shaft",
        Pair = "Solquent pair";

    /// <summary>Earth flies, and the reel below can't be seen from the middle on.</summary>
    static readonly BurstStyle Earth = BurstStyles.Sparks with
    {
        Colors = [Palette.Of(0xA87444), Palette.Of(0x6A4222)],
        IsLight = false,
        Size = 20,
    };

    public static void AddEffects(SlotParts parts)
    {
        // A shaft is one cell wide and as high as all rows; the colony takes the size of the
        // object named Reels, which must exist by now.
        Vector2 reel = new(SlotTheme.Cell.X, SlotTheme.Cell.Y * parts.Sheet.Rows),
            window = parts.Window.Owner.FindObject("Reels")!.Size;
        // Starting at minus the reel's height puts the picture below its place, so it rises; the
        // pair starts above and comes down.
        Add(Shaft, SolquentGarden.Shaft(reel), Motions.Slide(0, -reel.Y, 0, 0), 1.3f);
        // Two of them meet: they come down from the grass.
        Add(Pair, SolquentGarden.Shaft(reel), Motions.Slide(0, reel.Y, 0, 0), 1.3f);
        Add(Colony, SolquentGarden.Colony(window), Motions.Slide(0, -window.Y, 0, 0), 1.9f);
        SpreadPlayer.AddEffect(parts, Grown, reel, Palette.Of(0xA8E04A));

        // The picture arrives at 0.55 seconds, with earth flying at 0.15 and 0.5, and Cover is
        // called at 0.6, when it is in place. The last 0.3 seconds fade it out: from 1.0 for a
        // length of 1.3, from 1.6 for the colony. A length under 0.9 would start the fade before
        // Cover.
        void Add(string name, Sprite picture, Motion comes, float seconds) =>
            ReelEffect.Add(
                parts.EffectPool,
                name,
                picture,
                Earth,
                new Clip(seconds)
                    .Move(ReelEffect.Picture, comes, length: 0.55f)
                    .At(0.15f, ReelEffect.Burst)
                    .At(0.5f, ReelEffect.Burst)
                    .At<AnimationEffect>(0.6f, ReelEffect.Cover)
                    .Move(Motions.Fade(1, 0), seconds - 0.3f, 0.3f)
            );
    }

    /// <summary>One mole, two that meet, or the whole colony; where that has dug, the last reels are awaited.</summary>
    public static void Dig(SlotParts parts, SceneObject item, SceneObject ground, AudioSource source)
    {
        var own = parts.Theme.Sounds.Own;
        // The number of wild reels chooses the effect: a shaft for one, the pair for two, and
        // confetti with the colony for three. The letters become ranks one by one in the order
        // written, so W and D are listed twice.
        var moles = item.Add(
            new GiveWildSpinPlayer
            {
                _EffectRoot = ground,
                OneWildGoEffect = [new(Shaft)],
                TwoWildGoEffect = [new(Pair)],
                ThreeWildGoEffect = [new(Effects.Confetti), new(Colony)],
                _CloseReelStopAudio = true,
                _listenNeedChangeSymbolFlow = true,
                _listenSymbolFlowParameter = new()
                {
                    ListenReelRanks = [.. "WDHWLD".Select(letter => new SlotModule_SymbolAndAttachementRank(parts.RankOf(letter)))],
                },
            }
        );
        foreach (var few in (SceneEvent[])[moles._PlayOneWildEvent, moles._PlayTwoWildEvent])
            few.To(source, s => s.PlayOnce(own["find"]));
        moles._PlayThreeWildEvent.To(source, s => s.PlayOnce(parts.Theme.Sounds.LargeWin));
        var shake = item.Add(
            new CameraShake
            {
                _targetTransform = parts.Window.Owner,
                _waitTime = 0.04f,
                _quake = 7,
            }
        );
        // Three wilds alone start the shake. It is ended both when the animation finishes and when
        // the player is stopped, so that a stop halfway doesn't leave the machine trembling.
        moles._PlayThreeWildEvent.To(shake, static s => s.StartShack());
        foreach (var end in (SlotModule_SlotsResponseEvent[])[moles._OnAnimationEnd, moles._OnStop])
            end.To(shake, static s => s.EndShack());
        moles._OnRace.To(parts.Window, static (window, reel) => window.Await(reel, true));
        moles._PlayReelListenMusic.To(parts.Audio, static a => a.Play(GameAudioList.ListenReel));
        // After a race the window rests for a while, and nothing is heard to turn then.
        foreach (var turning in (GameAudioList[])[GameAudioList.ListenReel, GameAudioList.SpinReel])
            moles._StopReelListenMusic.To(parts.Audio, a => a.Stop(turning));
        // Skipping has to reach this player as well, or its effects would run on.
        parts.Bridge.OnSkipAnimation.To(moles, static m => m.StopAllEffect());
        parts.WhileTurning(moles);
    }

    /// <summary>Three lamps hang over the machine, and go on one by one.</summary>
    public static void Light(SlotParts parts, SceneObject item, SceneObject ground, AudioSource source)
    {
        var find = parts.Theme.Sounds.Own["find"];
        // The lamps hang 96 apart at 170, 74 and -22 and read ×2, ×4 and ×8, from 2 << place. They
        // are built once into an array, so the player and the handlers below work on the same
        // three objects. They start switched off.
        SceneObject[] lamps =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(place =>
                {
                    var lamp = parts.Scene.Child("Lamp").At(-560, 170 - place * 96, 130, 84);
                    lamp.Glow("Light", 190, 150, Palette.Of(0xFFE06A));
                    lamp.Child("Times").Fill().Write($"×{2 << place}", Styles.Title.Sized(48));
                    lamp.Active = false;
                    return lamp;
                }),
        ];
        var wild = item.Add(
            new GiveWildSpinPlayer2
            {
                _EffectRoot = ground,
                OneWildGoEffect = [new(Shaft)],
                Wildx2Pos = lamps,
            }
        );
        // This reads the player's first effect entry at once, so the entry must exist as soon as
        // the player has been added.
        wild._EffectNames[0]._OnEffectStart.To(source, (s, _) => s.PlayOnce(find));
        // The place is the index into lamps, from 0 to 2. The lamp is switched on before its pop
        // runs, and it stays lit afterwards.
        wild._PlayWildEvent.To(place =>
        {
            lamps[place].Active = true;
            source.PlayOnce(find);
            wild.Run(Motions.Pop(0.3f).Over(lamps[place], 0.35));
        });
        parts.Bridge.OnSkipAnimation.To(wild, static w => w.StopAllEffect());
        // Lamps go dark when the next spin starts, so until then the player can see which
        // multipliers were reached.
        parts.Spin._OnStart.To(item, (_, _) =>
        {
            foreach (var lamp in lamps)
                lamp.Active = false;
        });
        parts.WhileTurning(wild);
    }
}
