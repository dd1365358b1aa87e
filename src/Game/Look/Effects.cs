using SkiaSharp;

/// <summary>
/// The effects that every game can play, by the names under which they are asked for. A frame stays until whoever played
/// it gives it back; the others go back by themselves when they have ended.
/// </summary>
public static class Effects
{
    /// <summary>Around a winning symbol.</summary>
    public const string Frame = "Frame";

    /// <summary>Coins jump out.</summary>
    public const string CoinBurst = "CoinBurst";

    /// <summary>Paper in all colours, shot up.</summary>
    public const string Confetti = "Confetti";

    /// <summary>A moment of stars.</summary>
    public const string Sparkle = "Sparkle";

    /// <summary>An amount jumps up and fades.</summary>
    public const string PopText = "PopText";

    /// <summary>A coin flies somewhere.</summary>
    public const string CoinFlight = "CoinFlight";

    const string Over = "Over",
        Landed = "Landed";

    static readonly Clip Nothing = new Clip(0).Move(Motions.Fade(0, 0));

    static readonly Controller Shining = new Controller().State(
        "Shine",
        new Clip(1.1f, loops: true).Move("Edge", Motions.Pulse(0.05f)).Move("Light", Motions.Pulse(0.2f)),
        Telling
    );

    static readonly Controller Jumping = Once(
        new Clip(1.9f)
            .Move("Flash", Motions.Scale(0.2f, 1.5f), length: 0.4f)
            .Move("Flash", Motions.Fade(1, 0), length: 0.45f)
            .At<Burst>(0, static coins => coins.Emit(40))
            .At<Burst>(0.12f, static coins => coins.Emit(25))
    );

    static readonly Controller Raining = Once(
        new Clip(4.4f).At<Burst>(0, static paper => paper.Emit(160)).At<Burst>(0.25f, static paper => paper.Emit(120))
    );

    static readonly Controller Twinkling = Once(
        new Clip(1.2f)
            .Move("Flash", Motions.Scale(0.3f, 1), length: 0.3f)
            .Move("Flash", Motions.Fade(1, 0), length: 0.4f)
            .At<Burst>(0, static stars => stars.Emit(16))
            .At<Burst>(0.15f, static stars => stars.Emit(10))
    );

    static readonly Controller Popping = Once(
        new Clip(1.5f)
            .Move("Text", Motions.Pop(0.2f), length: 0.35f)
            .Move("Text", Motions.Slide(0, 0, 0, 46), 0.35f)
            .Move("Text", Motions.Fade(1, 0), 1.1f)
            .Move("Light", Motions.Scale(0.4f, 1.2f), length: 0.6f)
            .Move("Light", Motions.Fade(0.8f, 0), length: 0.9f)
    );

    static readonly Controller Flying = new Controller()
        .State(
            "Fly",
            new Clip(0.5f, loops: true)
                .Move("Coin", Motions.Flip())
                .Move("Flash", Motions.Fade(0, 0))
                .At<Burst>(0, static trail => trail.Stream(70)),
            static () => new EffectStateEnter()
        )
        .State(
            Landed,
            new Clip(0.35f)
                .Move("Coin", Motions.Scale(1, 0))
                .Move("Flash", Motions.Scale(0.2f, 1))
                .Move("Flash", Motions.Fade(1, 0))
                .At<Burst>(0, static trail => trail.Stream(0)),
            static () => new EffectStateExit()
        )
        .State(Over, Nothing)
        .On(Landed, from: "Fly", to: Landed)
        .AtEnd(from: Landed, to: Over);

    /// <summary>Builds the scene's pool of effects.</summary>
    /// <param name="parent">Fills the screen.</param>
    /// <param name="symbol">The size of a symbol, for what is put around one.</param>
    /// <param name="own">Adds the effects that only this game has.</param>
    public static EffectPool Build(SceneObject parent, Vector2 symbol, Recipe? own = null)
    {
        var root = parent.Child("Effects").Fill();
        Add(root, Frame, item => Surround(item, symbol));
        Add(root, CoinBurst, static item => Shower(item, BurstStyles.Coins, Jumping, flash: 260));
        Add(root, Confetti, static item => Shower(item, BurstStyles.Confetti, Raining, flash: 0));
        Add(root, Sparkle, static item => Shower(item, BurstStyles.Sparks, Twinkling, flash: 150));
        Add(root, PopText, ShowAmount);
        Add(root, CoinFlight, static item => Fly(item, Look.Coin));
        own?.Invoke(root);
        return root.Add(new EffectPool());
    }

    public static Pool Add(SceneObject root, string name, Recipe build) =>
        root.Child($"Pool {name}").Fill().Add(new Pool { Template = name, Build = build });

    static void Surround(SceneObject item, Vector2 symbol)
    {
        item.Size = symbol;
        item.Glow("Light", symbol.X * 1.5f, symbol.Y * 1.5f, Palette.Of(0x8A4A00));
        item.Child("Edge").Fill().Draw(Look.WinFrame);
        item.Add(new StateMachine { Controller = Shining });
        item.Add(new AnimationEffect());
    }

    static void Shower(SceneObject item, BurstStyle style, Controller controller, float flash)
    {
        item.Add(new Burst(style));
        if (flash > 0)
            item.Glow("Flash", flash, flash, Palette.Of(0xFFD98A));
        item.PlayOnce(new AnimationEffect { IsOrnament = true }, controller);
    }

    internal static void ShowAmount(SceneObject item)
    {
        item.Glow("Light", 420, 180, Palette.Of(0xFF9A20));
        var text = item.Child("Text").At(0, 0, 420, 90).Write("", Styles.Title.Sized(62));
        item.PlayOnce(new DynamicEffect { IsOrnament = true }, Popping)
            .OnDouble.To(text, static (label, value) =>
            {
                label.Text = value.ToString("N0");
                KeepOnScreen(label.Owner.Parent!, label.Wanted().X);
            });
    }

    /// <summary>Beside the screen's edge a long amount moves inwards, to be read as a whole.</summary>
    static void KeepOnScreen(SceneObject item, float width)
    {
        var (place, half, screen) = (item.Position, width / 2 + 8, World.Current.Size.X);
        if (place.X < half || place.X > screen - half)
            item.Position = place with { X = Math.Clamp(place.X, half, Math.Max(half, screen - half)) };
    }

    internal static void Fly(SceneObject item, Sprite picture)
    {
        item.Add(new Burst(BurstStyles.Trail));
        item.Child("Coin").At(0, 0, 46, 46).Draw(picture);
        item.Glow("Flash", 130, 130, Palette.Of(0xFFD98A));
        var coin = item.PlayOnce(new DynamicEffect { IsOrnament = true }, Flying);
        coin._OnMoveStop.To(coin, static c => c.Animator.Trigger(Landed));
    }

    /// <summary>Plays a clip once, and tells when it begins and ends.</summary>
    public static Controller Once(Clip clip) =>
        new Controller().State("Play", clip, Telling).State(Over, Nothing).AtEnd(from: "Play", to: Over);

    static StateBehaviour Telling() => new EffectState();

    /// <summary>Gives the object an effect that goes back to its pool when it has ended.</summary>
    public static T PlayOnce<T>(this SceneObject item, T effect, Controller controller)
        where T : Effect
    {
        item.Add(new StateMachine { Controller = controller });
        item.Add(effect).OnStopEffect.To(static e => e.Despawn());
        return effect;
    }

    public static SceneObject Glow(this SceneObject item, string name, float width, float height, SKColor color, float x = 0, float y = 0)
    {
        var light = item.Child(name).At(x, y, width, height).Draw(Look.Light);
        light.Color = color;
        light.IsLight = true;
        return light.Owner;
    }
}
