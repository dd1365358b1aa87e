/*
 * Plays the cannon shots as a chain of signals and coroutines. Build wires it up: the player's
 * play signal starts Ready, the cell, target and kind are noted as they arrive, and the kind also
 * sets the light running. When the light stops, Shoot flies the ball to the chosen lantern, drops
 * the lantern and asks the player for the prize, whose signals size and fill the sign through
 * Show. Ready and Shoot both finish with EndWait, which hands control back to the player.
 */
using Zelk.Sheets;

namespace SlotModule;

/// <summary>A drum roll, a light that looks for its lantern, a shot, and a sign with what has come down.</summary>
sealed class HulmazeShots : Component
{
    const string Ball = "HulmazeBall";

    const float SignHeight = 56,
        Digit = 27;

    /// <summary>
    /// Set by the player's signals and read later in Shoot, so both must have arrived before the
    /// light stops.
    /// </summary>
    int _cell,
        _kind;

    public required HulmazeCannonPlayer Cannons { get; init; }

    public required Hulmaze_LanternRun Light { get; init; }

    public required Hulmaze_LanternController Lanterns { get; init; }

    /// <summary>Above the reels and the lanterns.</summary>
    public required SceneObject Sky { get; init; }

    public required AudioSource Voice { get; init; }

    /// <summary>
    /// The indexer throws on a missing key, so roll, shot, hit and gold must all be in here.
    /// </summary>
    public required Dictionary<string, AudioClip> Sounds { get; init; }

    /// <summary>
    /// Built on first use and then reused for every prize; it stays hidden until Show turns it on.
    /// </summary>
    SceneObject Sign => field ??= MakeSign();

    static bool IsHurried => SlotsMachine.Instance.Skip;

    public static void Build(SlotParts parts, HulmazeCannonPlayer cannons, Hulmaze_LanternRun run, Hulmaze_LanternController lanterns)
    {
        Flight.Add(parts.EffectPool, Ball, parts.IsFreeGame ? HulmazeTent.Flower : HulmazeTent.CannonBall);
        var sky = parts.Scene.Child("Shots").Fill();
        sky.Add(new Group { Touchable = false });
        var shots = sky.Add(
            new HulmazeShots
            {
                Cannons = cannons,
                Light = run,
                Lanterns = lanterns,
                Sky = sky,
                Sounds = parts.Theme.Sounds.Own,
                Voice = parts.Audio.AddSource("Cannons", HouseSounds.SoundGroup),
            }
        );
        cannons._OnPlay.To(shots, static s => s.Run(s.Ready()));
        cannons._OnScatterPosition.To(shots, static (s, cell) => s._cell = cell);
        cannons._OnCannonPos.To(run, static (r, place) => r.TargetIndex = place);
        cannons._OnCannonType.To(shots, static (s, kind) => s._kind = kind);
        // The kind starts the light, so the target index has to be in place before it arrives.
        cannons._OnCannonType.To(run, static (r, _) => r.Play(IsHurried));
        run._OnStop.To(shots, static s => s.Run(s.Shoot()));
        // Five digits make a sign 50 + 5 * 27 = 185 wide.
        cannons._OnCannonPrizeDigits.To(shots, static (s, digits) => s.Sign.Size = new Vector2(50 + digits * Digit, SignHeight));
        cannons._OnCannonNormalScore.To(shots, static (s, prize) => s.Show(prize, isGold: false));
        cannons._OnCannonPrizeScore.To(shots, static (s, prize) => s.Show(prize, isGold: true));
    }

    IEnumerator<Wait> Ready()
    {
        Voice.PlayOnce(Sounds["roll"]);
        yield return Wait.Seconds(IsHurried ? 0.2f : 0.8f);
        Cannons.EndWait();
    }

    IEnumerator<Wait> Shoot()
    {
        var (cannon, lantern) = (SlotsMachine.Instance.SymbolAt(_cell), Lanterns._lanternItems[Light.TargetIndex]);
        Voice.PlayOnce(Sounds["shot"]);
        if (EffectPool.Instance.GetEffect(WinEffects.Hit, cannon.Owner, Sky) is { } flash)
            flash.Play();
        // Waiting for the flight keeps the lantern up until the ball has reached it.
        yield return Wait.For(Flight.Play(Ball, cannon.Owner, lantern.Owner, Sky, IsHurried ? 0.25f : 0.45f, arc: 50));
        lantern.Fall();
        Sign.Position = lantern.Owner.Position - new Vector3(0, 10, 0);
        // Digits are asked for before the score, so that the sign has its width before Show writes
        // the number.
        Cannons.SetPrizeDigits();
        if (_kind == HulmazeSheet.Gold)
            Cannons.PlayPrizeScore();
        else
            Cannons.PlayNormalScore();
        yield return Wait.For(Motions.Pop(0.3f).Over(Sign, 0.3));
        // Gold stays for 1.6 seconds and other kinds for 0.6; hurried play halves that to 0.8 and
        // 0.3.
        var time = _kind == HulmazeSheet.Gold ? 1.6f : 0.6f;
        yield return Wait.Seconds(IsHurried ? time / 2 : time);
        Sign.Active = false;
        Cannons.EndWait();
    }

    void Show(double prize, bool isGold)
    {
        Sign.Active = true;
        Sign.Find<Image>()!.Sprite = Look.JackpotPlate(isGold ? Tone.Gold : Tone.Blue);
        Sign.Find<Label>()!.Text = $"{prize:N0}";
        Voice.PlayOnce(Sounds[isGold ? "gold" : "hit"]);
        if (EffectPool.Instance.GetEffect(isGold ? Effects.CoinBurst : Effects.Sparkle, Sign, Sky) is { } burst)
            burst.Play();
    }

    SceneObject MakeSign()
    {
        var sign = Sky.Child("Sign").At(0, 0, 160, SignHeight);
        sign.Draw(Look.JackpotPlate(Tone.Blue));
        sign.Child("Amount").Fill(10, 2, 10, 2).Write("", Styles.Golden.Sized(40));
        sign.Active = false;
        return sign;
    }
}
