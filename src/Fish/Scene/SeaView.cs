/// <summary>The water: five seas of which one is seen, the fish in it, and the wave that brings the next.</summary>
public sealed class SeaView
{
    /// <summary>
    /// AddWave works out the foam's path and the moment of the change from these two, so they can
    /// be altered without touching it.
    /// </summary>
    const float WaveSeconds = 6,
        WaveWidth = 2100;

    /// <summary>
    /// BossTime 1 goes from Calm through the alarm, which ends by itself after 2.4 seconds, to
    /// Boss; 2 goes straight to Boss. The way back by 0 starts from Boss, so a 0 set during the
    /// alarm takes hold once that has run out. The clips find their target by the name "Gloom",
    /// which Water gives to the child.
    /// </summary>
    static readonly Controller Gloom = new Controller()
        .Parameter("BossTime")
        .State("Calm", new Clip(0.6f).Move("Gloom", Motions.Fade(0, 0)))
        .State("Alarm", new Clip(2.4f).Move("Gloom", Motions.Fade(0, 1), length: 0.5f).Move("Gloom", Motions.Pulse(0.06f)))
        .State("Boss", new Clip(5, loops: true).Move("Gloom", Motions.Pulse(0.04f)))
        .When("BossTime", Compare.Equal, 1, to: "Alarm", from: "Calm")
        .When("BossTime", Compare.Equal, 2, to: "Boss", from: "Calm")
        .AtEnd(from: "Alarm", to: "Boss")
        .When("BossTime", Compare.Equal, 0, to: "Calm", from: "Boss");

    static readonly BurstStyle Rising = new()
    {
        Sprite = FishLook.Bubble,
        Size = 17,
        Life = 9,
        Speed = 70,
        Spread = 8,
        Gravity = 4,
        Spin = 0,
        Area = new(1240, 10),
    };
    /// <summary>
    /// It takes the sprite and the missing spin from Rising, so changing those changes both. Static
    /// fields are set in the order of the text: placed above Rising, this would copy from null.
    /// </summary>
    static readonly BurstStyle Foam = Rising with { Size = 46, Life = 1.8f, Speed = 260, Spread = 60, Gravity = 60, Area = new(1500, 760) };

    public required SceneObject Item { get; init; }

    public required TouchEvents Touch { get; init; }

    public required FishSceneProxy Seas { get; init; }

    public required PathProxy Paths { get; init; }

    public required SceneObject Bullets { get; init; }

    /// <summary>
    /// The order in which children are added is the order in which they lie over one another:
    /// waters, fish, dying fish, bullets, then the waves over all of them.
    /// </summary>
    public static SeaView Build(SceneObject scene, FishSounds sounds)
    {
        var item = scene.Child("Sea").Fill();
        var seas = item.Add(new FishSceneProxy());
        // ToArray builds the waters now; left lazy, they would be made later, over the fish, and
        // anew at each reading.
        var waters = FishSea.All.Select((sea, i) => Water(item, sea, i)).ToArray();
        item.Add(new Done_DestroyByBoundary());
        var touch = item.Add(new TouchEvents { HearsKeys = true });
        // Large ones swim behind small ones, so that these can be hit too; a boss is before all.
        var (large, small, boss) = (item.Child("Large fish").Fill(), item.Child("Small fish").Fill(), item.Child("Boss").Fill());
        // By place in the list, 1 is the layer of large fish, 5 that of the boss, and 0, 2, 3 and
        // 4 share the small one.
        var paths = item.Add(
            new PathProxy
            {
                _DirectorRoot = small,
                _ListDirectorRoot = [small, large, small, small, small, boss],
                _DeadPlayRoot = item.Child("Dying").Fill(),
            }
        );
        var bullets = item.Child("Bullets").Fill();
        seas._sceneBackgroundData._sceneDataList =
        [
            .. FishSea.All.Select(
                (sea, i) =>
                    new FishSceneProxy.SingleBackgroundData
                    {
                        index = i,
                        sceneName = sea.Key,
                        _sceneObject = waters[i],
                        _BackGroundMusic = [waters[i].Get<AudioSource>()!],
                    }
            ),
        ];
        var surge = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Clip = FishSounds.Surge }); // ends with the scene
        // The list must be filled by now, as AddWave writes the wave and its player back into each
        // entry. All waves share the one surge sound.
        foreach (var sea in seas._sceneBackgroundData._sceneDataList)
            AddWave(item, seas, sea, surge);
        // The first sea is seen before the server has said which it is, but not heard.
        paths._OnSecenInit.To(_ => waters[0].Get<AudioSource>()!.PlaysWhenShown = true);
        paths._OnSecenInit.To(seas, static (s, name) => s.SetSceneDataInit(name));
        paths._OnSceneChange.To(seas, static (s, seconds, name) => s.SceneChange(seconds, name));
        paths._OnBossArrive.To(seas, static (s, isInit) => s.SceneBossComing(isInit));
        // The current sea is looked up when the event comes, as it changes over time; before the
        // first is set there is none, and nothing happens.
        foreach (var calm in (SceneEvent[])[seas._OnPrepareSceneChange, seas._OnSceneChange])
            calm.To(() => seas.CurrentSceneBGData?._sceneAnimator?.Set("BossTime", 0));
        seas.OnShown.To((_) => seas.CurrentSceneBGData?._sceneAnimator?.Set("BossTime", 0));
        // The index is the sea's place in FishSea.All, the same number by which Water chose its
        // music.
        seas.OnShown.To((_) => sounds.Place = seas.CurrentSceneBGData!.index);
        return new SeaView
        {
            Item = item,
            Touch = touch,
            Seas = seas,
            Paths = paths,
            Bullets = bullets,
        };
    }

    static SceneObject Water(SceneObject item, FishSea sea, int number)
    {
        var water = item.Child(sea.Key).Fill();
        water.Draw(global::Seas.Of(sea.Key));
        // Two lights sway against each other, since one reach is negative, and at 17 and 23
        // seconds they meet in the same pose again after 391 seconds, so the eye finds no repeat.
        foreach (var (reach, seconds) in (ReadOnlySpan<(float, float)>)[(90, 17), (-70, 23)])
        {
            var light = water.Child("Light").At(0, 150, 1480, 420);
            var picture = light.Draw(FishLook.Caustics);
            (picture.IsLight, picture.Alpha) = (true, 0.5f);
            light.Add(new Drift { Reach = reach, Seconds = seconds });
        }

        water.Child("Bubbles").At(0, -380).Add(new Burst(Rising, 60)).Stream(4);
        // The negative margins let it stand 40 units over each edge, so that no bright rim shows
        // while it pulses.
        var gloom = water.Child("Gloom").Fill(-40, -40, -40, -40).Draw(FishLook.Gloom);
        gloom.Alpha = 0.9f;
        water.Add(new StateMachine { Controller = Gloom });
        water.Add(
            new AudioSource
            {
                Group = HouseSounds.MusicGroup,
                Clip = FishSounds.MusicOf(number),
                Loops = true,
                PlaysWhenShown = number > 0,
            }
        );
        // One sea is in view from the start; the others wait for a change of scene.
        water.Active = number == 0;
        return water;
    }

    /// <summary>Foam runs across the screen; behind it the water is another.</summary>
    static void AddWave(SceneObject item, FishSceneProxy seas, FishSceneProxy.SingleBackgroundData sea, AudioSource surge)
    {
        var wave = item.Child($"Wave to {sea.sceneName}").Fill();
        wave.Add(new SceneChangeItem());
        var foam = wave.Child("Foam").At(-WaveWidth, 0, WaveWidth, 760);
        foam.Draw(FishLook.Wave);
        foam.Add(new Burst(Foam, 160)).Stream(80);
        var show = new Timeline(WaveSeconds);
        // The foam goes from -2100 at the start through 0 at 3 seconds to 2100 at 6, so it begins
        // and ends outside the screen.
        show.Tracks["Foam"] = static (item, time) =>
            item.AnchoredPosition = new Vector2((float)(time / WaveSeconds * 2 - 1) * WaveWidth, 0);
        show.Marks.Add((0.1, _ => surge.Play()));
        // Half of the time is when the foam stands at 0 and covers the view, which hides the
        // exchange. If the path is changed, this mark must move with it.
        show.Marks.Add((WaveSeconds / 2, _ => seas.ChangeBackgroundScene()));
        var player = wave.Add(new TimelinePlayer { Asset = show });
        // The name must be that of the track above, or the foam stays where it is.
        player.Bind("Foam", foam);
        // A wave that has run puts itself away, ready to be shown again the next time its sea
        // comes.
        player.OnStopped.To(wave, static (w, _) => w.Active = false);
        (sea._scenePlayBG, sea._sceneDirector) = (wave, player);
        wave.Active = false;
    }
}

/// <summary>Sways to and fro.</summary>
public sealed class Drift : Component, IFrame
{
    public float Reach,
        Seconds;

    /// <summary>
    /// A sine of the clock, with the height left alone. At a reach of 90 and 17 seconds it is at 90
    /// after 4.25 seconds and back at 0 after 8.5. Seconds must not be 0.
    /// </summary>
    public void EachFrame() =>
        Owner.AnchoredPosition = new Vector2(Reach * MathF.Sin((float)Clock.Now * MathF.Tau / Seconds), Owner.AnchoredPosition.Y);
}
