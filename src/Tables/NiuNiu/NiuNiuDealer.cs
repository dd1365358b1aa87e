/*
 * Draws and moves the dealer, and shows the ribbon that tells how a round ended. The dealer's
 * methods only set triggers; the state machine picks the clip, and the clip moves the parts that
 * Build has named. Near its end the collecting clip raises OnCollected. The result view works
 * apart from him: Play starts a routine that fills the ribbon, pops it up, leaves it to be read,
 * shrinks it and raises OnEnd. Neither calls the other, so whoever uses both sets their order,
 * with the two events to go by.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>The ox who deals. He rakes lost stakes in, pays the others, and is only human when it comes to losing.</summary>
public sealed class NiuNiuDealer : Component
{
    /// <summary>
    /// Build gives these names to the children and the clips find their parts by them, so both
    /// sides must use the same ones.
    /// </summary>
    const string Head = "Head",
        Left = "Left arm",
        Right = "Right arm";

    static readonly SKColor Hide = Palette.Of(0x8A5230),
        Horn = Palette.Of(0xF4E6C4),
        Shirt = Palette.Of(0xF6F0E4),
        Silk = Palette.Of(0x1E6A5A);

    /// <summary>
    /// One controller serves all dealers, which is why the event in the collecting clip is handed
    /// its dealer instead of capturing one. Collect and Rest can start from any state, but Pay,
    /// Glad and Sorry only from Rest, so a Pay that is set while he collects has to wait until
    /// AtEnd leads back. The event lies at 0.88 of a clip of 0.9 seconds, just before that.
    /// Opposite angles make the two arms mirror each other.
    /// </summary>
    static readonly Controller Moods = new Controller()
        .State("Rest", new Clip(2.8f, loops: true).Move(Head, Motions.Slide(0, 0, 0, -3, Eases.Hump)))
        .State(
            "Collect",
            new Clip(0.9f)
                .Move(Motions.Slide(0, 0, 0, -12, Eases.Hump))
                .Move(Left, Sweep(62))
                .Move(Right, Sweep(-62))
                .At<NiuNiuDealer>(0.88f, static dealer => dealer.OnCollected.Raise())
        )
        .State("Pay", new Clip(0.8f).Move(Left, Sweep(-48)).Move(Right, Sweep(48)).Move(Head, Motions.Slide(0, 0, 0, -6, Eases.Hump)))
        .State(
            "Glad",
            new Clip(1.5f).Move(Motions.Slide(0, 0, 0, 12, Eases.Hump), length: 0.4f).Move(Left, Sweep(-130)).Move(Right, Sweep(130))
        )
        .State("Sorry", new Clip(1.5f).Move(Head, Motions.Swing(9)).Move(Motions.Slide(0, 0, 0, -7, Eases.Hump)))
        .On("Rest", to: "Rest")
        .On("Collect", to: "Collect")
        // One thing after the other.
        .On("Pay", from: "Rest", to: "Pay")
        .On("Glad", from: "Rest", to: "Glad")
        .On("Sorry", from: "Rest", to: "Sorry")
        .AtEnd("Collect", "Rest")
        .AtEnd("Pay", "Rest")
        .AtEnd("Glad", "Rest")
        .AtEnd("Sorry", "Rest");

    /// <summary>All that was lost lies before him.</summary>
    public readonly SceneEvent OnCollected = new();

    public required StateMachine Machine { get; init; }

    public static NiuNiuDealer Build(SceneObject item)
    {
        item.Add(new Group { Touchable = false });
        item.LocalScale = new Vector3(0.88f);
        item.Child("Body").At(0, -26, 124, 76).Draw(Body);
        item.Child(Head).At(0, 26, 116, 92).Draw(Face);
        foreach (var (name, side) in ((string, int)[])[(Left, -1), (Right, 1)])
        {
            var arm = item.Child(name).At(side * 43, -18, 26, 56);
            // The turning point lies near the top of the arm, at the shoulder, so that Sweep
            // swings the hand and not the whole arm about its middle.
            arm.Pivot = new Vector2(0.5f, 0.9f);
            arm.Draw(Arm);
        }

        // Added after the body and the arms, so that it lies in front of them.
        item.Child("Tray").At(0, -60, 148, 34).Draw(Tray);
        // The inner Add runs first, because the dealer cannot be made without his machine; both
        // end up on the same object.
        return item.Add(new NiuNiuDealer { Machine = item.Add(new StateMachine { Controller = Moods }) });
    }

    public void Collect() => Machine.Trigger("Collect");

    public void Pay() => Machine.Trigger("Pay");

    /// <summary>What is the player's joy is his grief.</summary>
    public void React(bool isPlayerGlad) => Machine.Trigger(isPlayerGlad ? "Sorry" : "Glad");

    public void Rest()
    {
        // Cleared first: a Pay that is still waiting for Rest would otherwise start as soon as he
        // gets there.
        Machine.ResetTrigger("Pay");
        Machine.Trigger("Rest");
    }

    /// <summary>Out to one side and back again.</summary>
    static Motion Sweep(float degrees) => (pose, share) => pose.Turn(degrees * Eases.Hump(share));

    static Sprite Body => Look.Get("niu dealer", static () => new Sprite(124, 76, static canvas =>
            {
                // Puts zero on the middle line, 34 below the top, so that each half can be drawn
                // once and mirrored. The shapes end at 42, which is the lower edge of the 76.
                canvas.Translate(62, 34);
                canvas.Shape("M-58 42 C-60 2 -38 -20 0 -20 C38 -20 60 2 58 42 Z", Shirt, Palette.Of(0xC8BCA4));
                canvas.Twice(static half =>
                    half.Shape("M9 -18 C34 -14 47 4 46 42 H4 L2 22 Z", Silk.Lighter(0.25f), Silk, Silk.Darker(0.4f))
                );
                canvas.Stroke("M9 -17 L2 22 M-9 -17 L-2 22", Palette.Gold, 2.5f);
                canvas.Twice(static half => half.Shape("M0 -13 L17 -21 V-3 Z", Palette.Of(0xE8404A), Palette.Of(0x9A1A28)));
                canvas.Ball(0, -12, 4.5f, Palette.Of(0xC82A38));
                canvas.Ball(0, 30, 3, Palette.Gold);
            }) { Margin = 4 });

    static Sprite Face => Look.Get("niu dealer head", static () => new Sprite(116, 92, static canvas =>
            {
                canvas.Translate(58, 46);
                // Horns and ears come before the head, which then covers their roots.
                canvas.Twice(static half =>
                {
                    half.Shape("M17 -20 C34 -20 46 -28 44 -45 C58 -30 48 -6 24 -8 Z", Horn, Palette.Of(0xB08A54));
                    half.Shape("M25 -8 C38 -16 52 -10 54 1 C44 9 32 7 25 3 Z", Hide, Hide.Darker(0.35f));
                });
                canvas.Shape(
                    "M-30 -10 C-32 -36 32 -36 30 -10 C29 12 22 26 0 28 C-22 26 -29 12 -30 -10 Z",
                    Hide.Lighter(0.2f),
                    Hide,
                    Hide.Darker(0.2f)
                );
                canvas.Shape("M-9 -30 C-4 -22 4 -22 9 -30 C6 -14 -6 -14 -9 -30 Z", Palette.Of(0x4A2A18), Palette.Of(0x6A3E24));
                canvas.Shape("M-25 18 C-27 3 27 3 25 18 C25 38 -25 38 -25 18 Z", Palette.Of(0xF2CDA8), Palette.Of(0xC08E66));
                canvas.Twice(static half =>
                {
                    // The pupil sits one unit further in and down than the white, and mirrored
                    // halves turn both eyes towards the nose.
                    half.Ball(13, -7, 6, SKColors.White);
                    half.Ball(12, -6, 3.4f, Palette.Of(0x1E1410));
                    half.Stroke("M7 -17 C11 -20 17 -19 20 -16", Palette.Of(0x4A2A18), 2.6f);
                    half.Ball(9, 16, 3, Palette.Of(0x6A3A2A));
                });
                canvas.Stroke("M-11 26 C-5 30 5 30 11 26", Palette.Of(0x6A3A2A), 2.4f);
                canvas.Stroke("M-5 19 C-7 27 7 27 5 19", Palette.Gold, 2.6f);
            }) { Margin = 6 });

    /// <summary>Rows of chips in a frame of wood.</summary>
    static Sprite Tray => Look.Get("niu dealer tray", static () => new Sprite(148, 34, static canvas =>
            {
                canvas.Glow(SKRect.Create(2, 8, 144, 26), 8, SKColors.Black.WithAlpha(150), 5);
                canvas.FillDown(SKRect.Create(0, 2, 148, 30), 8, Palette.Of(0x8A5A34), Palette.Of(0x3A2010));
                canvas.Fill(SKRect.Create(6, 7, 136, 20), 5, Palette.Of(0x1C0E08));
                for (var row = 0; row < 5; row++)
                for (var chip = 0; chip < 6; chip++)
                {
                    // One colour for each of the five rows. Rows start 27 apart and chips 3.8
                    // apart, so the last chip starts at 9 + 108 + 19 = 136 and ends at 139.2,
                    // still inside the dark bed that ends at 142.
                    var color = Chips.ColorOf(row);
                    canvas.FillDown(
                        SKRect.Create(9 + row * 27 + chip * 3.8f, 8, 3.2f, 18),
                        1.5f,
                        color.Lighter(0.5f),
                        color,
                        color.Darker(0.5f)
                    );
                }

                canvas.GoldEdge(SKRect.Create(1, 3, 146, 28), 8, 1.5f);
            }) { Margin = 8 });

    /// <summary>
    /// Serves both arms, as it is even about x = 13. The shoulder is at the top and the hand at the
    /// bottom, which the pivot set in Build counts on.
    /// </summary>
    static Sprite Arm => Look.Get("niu dealer arm", static () => new Sprite(26, 56, static canvas =>
            {
                canvas.FillDown(SKRect.Create(4, 0, 18, 42), 9, Shirt, Palette.Of(0xD2C6AE));
                canvas.FillDown(SKRect.Create(3, 34, 20, 8), 3, Palette.PaleGold, Palette.DeepGold);
                canvas.Ball(13, 47, 8.5f, Hide);
            }) { Margin = 4 });
}

/// <summary>Closes a round for the player: what it was to him, in a few words over the empty stakes.</summary>
public sealed class NiuNiuResultView : ShowStep
{
    /// <summary>
    /// Seconds that the ribbon stands still. With 0.3 to pop up and 0.2 to shrink, OnEnd comes
    /// about 1.6 seconds after the ribbon appears.
    /// </summary>
    const double Read = 1.1;

    /// <summary>It has been read.</summary>
    public readonly SceneEvent OnEnd = new();

    public required SceneObject Ribbon { get; init; }

    public required Label Words { get; init; }

    public required Burst Shower { get; init; }

    public static NiuNiuResultView Build(SceneObject scene)
    {
        var ribbon = scene.Child("Round's end").At(0, 34, 500, 92);
        ribbon.Add(new Group { Layer = 11, Touchable = false });
        ribbon.Draw(TableLook.Plate);
        // The view sits on an object of its own, so the ribbon can be switched off while the view
        // that runs the routine stays active.
        var view = scene
            .Child("Closing")
            .Add(
                new NiuNiuResultView
                {
                    Ribbon = ribbon,
                    Shower = ribbon.Add(new Burst(BurstStyles.Confetti)),
                    Words = ribbon.Child("Words").Fill(26, 6, 26, 6).Write("", Styles.Title.Sized(42)),
                }
            );
        ribbon.Active = false;
        return view;
    }

    /// <param name="isWin">1 when the player has won, or when the dealer has lost to those at whom he looks.</param>
    public void Play(int isWin) => Show.Replace(Tell(isWin == 1));

    /// <summary>
    /// Stops the routine before it hides the ribbon, so a message that is cut short does not go on
    /// to raise OnEnd.
    /// </summary>
    public void Hide()
    {
        StopCoro();
        Ribbon.Active = false;
    }

    /// <summary>
    /// A pause ends the message; it is not taken up again afterwards.
    /// </summary>
    protected override void Pause() => Hide();

    IEnumerator<Wait> Tell(bool isWin)
    {
        // Read when the message starts, so the player's bet must still be standing then. Without a
        // bet the words tell of the dealer instead: a win reads as niu.dealerLost.
        var hasBet = BetGameSelfProxy.Instance.PlayerTotalBet > 0;
        Words.Text = Wording.Of(
            (hasBet, isWin) switch
            {
                (true, true) => "niu.won",
                (true, false) => "niu.lost",
                (false, true) => "niu.dealerLost",
                _ => "niu.dealerWon",
            }
        );
        // Set both ways, because the same label serves round after round and would otherwise keep
        // the grey of an earlier loss.
        Words.Style = isWin
            ? Styles.Title.Sized(42)
            : Styles.Title.Sized(42) with
            {
                Color = Palette.Of(0xE4E4F0),
                LowerColor = Palette.Of(0x9494B0),
            };
        // Switched on before the confetti and the motion, which both belong to the ribbon.
        Ribbon.Active = true;
        if (hasBet && isWin)
            Shower.Emit(70);
        yield return Wait.For(Motions.Pop(0.4f).Over(Ribbon, 0.3));
        yield return Wait.Seconds(Read);
        yield return Wait.For(Motions.Scale(1, 0, Eases.In).Over(Ribbon, 0.2));
        // Hidden before the event, so that a listener who starts the next message does not have
        // its ribbon switched off behind it.
        Ribbon.Active = false;
        OnEnd.Raise();
    }
}
