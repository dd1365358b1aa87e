/*
 * Moves the scenery around the reels: lamps, robot, beams, belt and the attack. Created builds the
 * objects, behind the machine under Backdrop and in front under the effect root of Wins, and has
 * to run before the rest is used. Show sets a state at once, while Shoot, BeltIn, BeltOut, Attack
 * and Count are sequences that advance only as the caller waits on them. Beams and punch come from
 * the pool under the names that AddEffects registers. KrudoAttack plays Attack and then Count;
 * Strength must be set by then.
 */
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The works around the machine: the robot, the lamps that tell what is on, the belt and the laser.</summary>
sealed class KrudoStage : Component
{
    /// <summary>
    /// Plate is the distance from one plate to the next, not its width: the picture is 14 narrower,
    /// which leaves the gap.
    /// </summary>
    const float Plate = 118,
        BeltHeight = 62;

    /// <summary>An attack that pays so many bets leaves coins behind.</summary>
    const int ShowersFrom = 10;

    /// <summary>
    /// AddEffects registers under these names and Take asks for them, so both must use the same
    /// constants.
    /// </summary>
    const string Beam = "KrudoBeam",
        Punch = "KrudoPunch";

    static readonly Controller Breathing = new Controller().State(
        "Breathe",
        new Clip(2.6f, loops: true).Move(Motions.Scale(1, 1.015f, Eases.Hump))
    );

    /// <summary>What comes past on the belt, again and again.</summary>
    static readonly int[] Plates =
    [
        .. Enumerable.Range(0, 24).Select(static place => (int[])[2, 3, 2, 5] is var all ? all[place % all.Length] : 0),
    ];

    /// <summary>
    /// Holds the running beams, hits and punches together; Shoot and Attack wait for its Ended
    /// before they change the robot back.
    /// </summary>
    readonly CellEffects _beams = new();
    /// <summary>
    /// Stays empty in the free games, where Show then changes only the robot.
    /// </summary>
    readonly List<(int State, Image Lamp)> _lamps = [];
    Image _robot = null!;
    SceneObject _belt = null!,
        _plates = null!;

    public required SceneObject Backdrop { get; init; }

    public required WinShow Wins { get; init; }

    SceneObject Above => Wins.EffectRoot;

    /// <summary>How strong the next attack is: the more bets it pays, the larger the robot comes.</summary>
    public int Strength { get; set; }

    /// <summary>In the free games it never sleeps.</summary>
    public required bool IsFreeGame { get; init; }

    /// <summary>Lights the lamp of what the works will be at; the robot wakes for its own.</summary>
    public void Show(int state)
    {
        // States above KrudoSheet.Robot have no lamp here and keep the robot's lit, so the order
        // of these numbers matters; belt and laser need an exact match.
        foreach (var (lamp, picture) in _lamps)
            picture.Sprite = KrudoHall.Lamp(lamp, isLit: lamp == state || (lamp == KrudoSheet.Robot && state > KrudoSheet.Robot));
        _robot.Sprite = KrudoRobot.Standing(IsFreeGame || state >= KrudoSheet.Robot);
    }

    /// <summary>From the robot's eye to each cell that it burns.</summary>
    public IEnumerator<Wait> Shoot(SlotModule_SlotsResponse response)
    {
        // The robot's pivot is at his foot, from where Eye is measured.
        var eye = _robot.Owner.Position + new Vector3(KrudoRobot.Eye, 0);
        _robot.Sprite = KrudoRobot.Standing(isAwake: true);
        foreach (var cell in response.Cells(Scheme.Wild_Rand))
        {
            var goal = SlotsMachine.Instance.SymbolAt(cell).Owner;
            if (_beams.Take(Beam, goal, null) is not { } beam)
                yield break;
            // Take has put the beam on the symbol, so its position is the target. The ray is then
            // stretched to the distance, centred halfway and turned: a way of (300, 400) gives
            // length 500, an offset of (150, 200) and 53 degrees.
            var way = beam.Owner.Position - eye;
            beam.Owner.Size = new Vector2(way.Length(), 40);
            beam.Owner.Position = eye + way / 2;
            beam.Owner.Angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
            _beams.Play(beam, cell);
            if (_beams.Take(WinEffects.Hit, goal, null) is { } hit)
                _beams.Play(hit, cell);
            // Shorter than the half second that a beam lasts, so consecutive beams overlap.
            yield return Wait.Seconds(0.24f);
        }

        yield return _beams.Ended;
        _robot.Sprite = KrudoRobot.Standing(IsFreeGame);
    }

    /// <summary>The belt runs along the frame and stops with the multiplier in its middle.</summary>
    public IEnumerator<Wait> BeltIn(int multiplier)
    {
        _belt.Active = true;
        // Where no plate says so much, the first of them is changed before it comes past.
        var goal = Math.Max(14, Array.FindIndex(Plates, 14, plate => plate == multiplier));
        // The search starts at 14 so that enough plates pass first: 2 stops at plate 14, 5 at 15,
        // 3 at 17, and 10, which is not found, gives -1 and thus 14. Setting the picture each time
        // also restores a plate that an earlier run changed, as Plates keeps its number.
        _plates.Children[goal].Get<Image>()!.Sprite = KrudoHall.Plate(multiplier);
        // Plate 14 lies (14 - 11.5) * 118 = 295 right of the strip's middle, so the strip ends at
        // (12 - 14 - 0.5) * 118 = -295 and the plate in the centre. It starts at 12 * 118 = 1416.
        var (from, to) = (Plates.Length / 2 * Plate, (Plates.Length / 2 - goal - 0.5f) * Plate);
        yield return Wait.For(
            Motions.Over(SlotsMachine.Instance.Skip ? 0.4f : 1.7f, share =>
                _plates.AnchoredPosition = new Vector2(from + (to - from) * (1 - MathF.Pow(1 - share, 3)), 0)
            )
        );
        if (EffectPool.Instance.GetEffect(Effects.Sparkle, _belt, Above) is { } stars)
            stars.Play();
        yield return Wait.Seconds(0.3f);
    }

    /// <summary>The belt can be seen.</summary>
    public bool HasBelt => _belt.Active;

    public IEnumerator<Wait> BeltOut()
    {
        // Lets a caller send the belt away without asking whether it is there.
        if (!HasBelt)
            yield break;
        var now = _plates.AnchoredPosition.X;
        // Gathers speed with the square of the share: 275 to the left at half time, 1100 at the
        // end. It starts from where the strip stands, so nothing jumps.
        yield return Wait.For(Motions.Over(0.45f, share => _plates.AnchoredPosition = new Vector2(now - share * share * 1100, 0)));
        _belt.Active = false;
    }

    public IEnumerator<Wait> Attack()
    {
        // The fighter is the same robot, so the standing one is hidden until the punch is over.
        _robot.Owner.Active = false;
        if (_beams.Take(Punch, Above, null) is { } punch)
        {
            _beams.Play(punch);
            // Scales from 0.85 at strength 0 through 1 at 15 to 1.15 at 30, where it is capped.
            punch.Owner.FindObject("Fighter")!.LocalScale = new Vector3(0.85f + Math.Min(Strength, 30) * 0.01f);
        }

        yield return _beams.Ended;
        if (Strength >= ShowersFrom)
            EffectPool.Instance.GetEffect(Effects.CoinBurst, Above, Above).Play();
        _robot.Owner.Active = true;
    }

    public IEnumerator<Wait> Count(double win)
    {
        if (EffectPool.Instance.GetEffect(Effects.PopText, Above, Above) is DynamicEffect amount)
            Wins.Write(amount, win);
        yield return Wait.Seconds(SlotsMachine.Instance.Skip ? 0.3f : 1);
    }

    protected override void Created()
    {
        _beams.Root = Above;
        _robot = Backdrop.Child("Robot").At(-540, -262, 200, 372).Draw(KrudoRobot.Standing(IsFreeGame));
        // With the pivot at the foot, breathing stretches him upwards and his tracks stay on the
        // ground.
        _robot.Owner.Pivot = new Vector2(0.5f, 0);
        _robot.Owner.Add(new StateMachine { Controller = Breathing });
        if (!IsFreeGame)
            foreach (var (place, state) in new[] { KrudoSheet.Belt, KrudoSheet.Laser, KrudoSheet.Robot }.Index())
                _lamps.Add((state, Backdrop.Child("Lamp").At(580, 178 - place * 78, 78, 70).Draw(KrudoHall.Lamp(state, isLit: false))));
        _belt = Above.Child("Belt").At(0, 0, KrudoHall.Rubber.Size.X, BeltHeight);
        SlotHud.LayOverName(_belt);
        // Cuts off the strip of plates, 24 * 118 = 2832 long, at the belt's edges.
        _belt.Add(new Group { Clips = true, Rounding = 10 });
        _belt.Child("Rubber").Fill().Draw(KrudoHall.Rubber);
        _plates = _belt.Child("Plates").At(0, 0, Plates.Length * Plate, BeltHeight);
        // Centres the strip on its own middle, from -1357 to 1357; BeltIn reckons its stop from
        // this same layout.
        foreach (var (place, plate) in Plates.Index())
            _plates
                .Child("Plate")
                .At((place - (Plates.Length - 1) / 2f) * Plate, 0, Plate - 14, BeltHeight - 12)
                .Draw(KrudoHall.Plate(plate));
        foreach (var side in (int[])[-1, 1])
        {
            var end = _belt
                .Child("End")
                .At(side * (KrudoHall.Rubber.Size.X - KrudoHall.BeltEnd.Size.X) / 2, 0, KrudoHall.BeltEnd.Size.X, BeltHeight);
            // The picture is drawn for the left end; the right one is mirrored by a scale of -1.
            end.LocalScale = new Vector3(-side, 1, 1);
            end.Draw(KrudoHall.BeltEnd);
        }

        _belt.Child("Mark").At(0, 0, Plate + 6, BeltHeight).Draw(Look.WinFrame);
        _belt.Active = false;
    }

    public static void AddEffects(SceneObject pool)
    {
        Effects.Add(pool, Beam, static item =>
        {
            item.Size = KrudoHall.Ray.Size;
            item.Child("Ray").Fill().Draw(KrudoHall.Ray).IsLight = true;
            item.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(0.5f).Move("Ray", Motions.Fade(1, 0), 0.15f)));
        });
        // Both pictures are painted in code, so that work is done in the background and not on the
        // calling thread.
        Task.Run(static () => Sprite.Prepare([KrudoRobot.Fighter, KrudoRobot.Arm]));
        Effects.Add(pool, Punch, static item =>
        {
            var fighter = item.Child("Fighter").At(0, -236, KrudoRobot.Fighter.Size.X, KrudoRobot.Fighter.Size.Y);
            fighter.Pivot = new Vector2(0.5f, 0);
            fighter.Draw(KrudoRobot.Fighter);
            foreach (var (side, name) in new[] { (-1, "Left"), (1, "Right") })
            {
                var arm = fighter
                    .Child(name)
                    .At(side * KrudoRobot.Shoulder.X, KrudoRobot.Shoulder.Y, KrudoRobot.Arm.Size.X, KrudoRobot.Arm.Size.Y);
                // The arm turns about its upper bolt, which At has placed on the fighter's
                // shoulder.
                arm.Pivot = KrudoRobot.Joint;
                arm.Angle = side * 130;
                arm.Draw(KrudoRobot.Arm);
            }

            item.Glow("Flash", 900, 700, Palette.Of(0xFF5A3A));
            item.Child("Scrap").At(150, 0).Add(new Burst(KrudoHall.Scrap));
            // He arrives by 0.5, strikes with the right arm from 0.5 to 0.9 and with the left from
            // 0.95 to 1.35, and leaves from 1.55 to 2. The bursts at 0.7 and 1.15 fall in the
            // middle of the strikes, so they must move along with them.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(2)
                        .Move("Fighter", Motions.Cross(-1000, 0), length: 0.5f)
                        .Move("Right", Motions.Spin(-95, Eases.Hump), 0.5f, 0.4f)
                        .Move("Left", Motions.Spin(95, Eases.Hump), 0.95f, 0.4f)
                        .Move("Fighter", Motions.Swing(-5), 0.5f, 0.9f)
                        .Move("Fighter", Motions.Cross(0, 0, -1000, ease: Eases.In), 1.55f, 0.45f)
                        .Move("Flash", Motions.Flash(2), 0.7f, 0.9f)
                        .At(0.7f, ReelEffect.Burst)
                        .At(1.15f, ReelEffect.Burst)
                        .At(1.2f, ReelEffect.Burst)
                )
            );
        });
    }
}
