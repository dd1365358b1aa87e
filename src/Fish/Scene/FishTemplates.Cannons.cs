/// <summary>The cannons of all bets and weapons.</summary>
static partial class FishTemplates
{
    /// <summary>
    /// The clips stand above the controllers that use them, because static fields are initialised
    /// in written order. A fade from 0 to 0 keeps the flash dark while the cannon pops up.
    /// </summary>
    static readonly Clip Coming = new Clip(0.22f)
        .Move(Motions.Pop(0.5f))
        .Move("Flash", Motions.Fade(0, 0))
        .At<CannonControl>(0, static cannon => cannon.LockForRotation());

    /// <summary>
    /// The plain cannons' own exit; special weapons build theirs in Weapon, with a track for the
    /// strike.
    /// </summary>
    static readonly Clip Going = Leave();

    /// <summary>
    /// The barrel jumps back while the flash grows and dies, all within the same 0.16 s.
    /// </summary>
    static readonly Clip Recoil = new Clip(0.16f)
        .Move(Motions.Slide(0, -13))
        .Move("Flash", Motions.Fade(1, 0))
        .Move("Flash", Motions.Scale(0.5f, 1.3f));

    /// <summary>
    /// For cannons that fire ordinary bullets. "Fire" names no state to come from, so a quick next
    /// shot starts the recoil again instead of waiting for its end.
    /// </summary>
    static readonly Controller Firing = new Controller()
        .State("Come", Coming)
        .State("Ready", Dark(1))
        .State("Fire", Recoil)
        .State("Gone", Going)
        .AtEnd(from: "Come", to: "Ready")
        .AtEnd(from: "Fire", to: "Ready")
        .On("Fire", to: "Fire")
        .On("FadeOut", to: "Gone");

    /// <summary>A special weapon shows itself before it can be fired.</summary>
    static readonly Clip Arming = new Clip(0.5f)
        .Move(Motions.Pop(0.2f))
        .Move("Flash", Motions.Fade(1, 0))
        .Move("Strike", Motions.Fade(0, 0))
        .At<CannonControl>(0.01f, static cannon => cannon.LockForRotation())
        .At<CannonControl>(0.49f, static cannon => cannon.SetReadyOn());

    /// <summary>The nozzle burns; what is in the flame is claimed.</summary>
    static readonly Controller Burning = Weapon(
        new Clip(0.6f)
            .Move("Strike", Motions.Scale(0.4f, 1, Eases.Out), length: 0.15f)
            .Move("Strike", Motions.Fade(0.2f, 1), length: 0.1f)
            .Move("Strike", Motions.Fade(1, 0), 0.35f, 0.24f)
            .Move(Motions.Shake(4, 10))
            .At<SpecialWeaponInputController>(0.2f, static input => input.RequestSpecialWeaponWithSetting())
    );

    /// <summary>
    /// The whirl itself moves and turns elsewhere; here the cannon only shakes, and the claim goes
    /// out halfway through.
    /// </summary>
    static readonly Controller Whirling = Weapon(
        new Clip(0.6f)
            .Move(Motions.Shake(3, 8))
            .At<SpecialWeaponInputController>(0.3f, static input => input.RequestSpecialWeaponWithSetting())
    );

    /// <summary>
    /// The times hang together: at 0.01 s the load vanishes from the cannon and the shell sets off,
    /// and its glide of 0.68 s ends at 0.69. At 0.7 the blast begins and _OnResetCannon is raised,
    /// which BombCannon answers with the boom and the shaking. The claim follows at 0.8. Whoever
    /// changes one of these must move the others and the Glide's Seconds.
    /// </summary>
    static readonly Controller Bombing = Weapon(
        Explode(new Clip(1.8f), 0.7f)
            .Move("Strike", Motions.Fade(1, 1))
            .Move("Shell", Motions.Spin(540), length: 0.7f)
            .Move("Shell", Motions.Fade(1, 0), 0.68f, 0.06f)
            .At(0.01f, static item => item.FindObject("Load")!.Active = false)
            .At<Glide>(0.01f, static way => way.Go())
            .At<CannonControl>(0.7f, static cannon => cannon._OnResetCannon.Raise())
            .At<SpecialWeaponInputController>(0.8f, static input => input.RequestSpecialWeaponWithSetting())
    );

    /// <summary>The lance flies about, and claims what it has pierced now and then.</summary>
    static readonly Controller Lancing = Weapon(
        Enumerable
            .Range(1, 10)
            .Aggregate(new Clip(3.3f), static (clip, i) =>
                clip.At<SpecialWeaponInputController>(i * 0.3f, static input => input.RequestSpecialWeaponWithSetting())
            )
            .At<CannonControl>(3.28f, static cannon => cannon.specialBullet?.Active = false)
    );

    /// <summary>
    /// The strike is empty, as a draw sweeps over nothing, but Weapon needs a clip for its "Catch"
    /// state.
    /// </summary>
    static readonly Controller Drawing = Weapon(new Clip(0.3f));

    /// <summary>
    /// Exactly one full turn in each loop, so there is no jump where it begins again.
    /// </summary>
    static readonly Controller Turning = new Controller().State(
        "Turn",
        new Clip(0.9f, loops: true).Move(Motions.Spin(-360)).Move(Motions.Pulse(0.1f))
    );

    /// <summary>
    /// Builds a new clip at each call, so that Weapon can add its strike track without touching
    /// Going. The cannon is removed 0.01 s before the end, when it has all but faded; without that
    /// step it would stay there unseen.
    /// </summary>
    static Clip Leave() =>
        new Clip(0.18f)
            .Move(Motions.Fade(1, 0))
            .Move("Flash", Motions.Fade(0, 0))
            .At<CannonControl>(0.17f, static cannon => cannon.Remove());

    /// <summary>
    /// Has nothing to move but holds the flash at 0, so that no rest of a shot stays lit while the
    /// cannon waits.
    /// </summary>
    static Clip Dark(float seconds) => new Clip(seconds, loops: true).Move("Flash", Motions.Fade(0, 0));

    /// <summary>
    /// Breathes gently while waiting, and keeps both flash and strike dark until a shot or a claim
    /// lights them.
    /// </summary>
    static Clip Idle() =>
        new Clip(1.2f, loops: true).Move(Motions.Pulse(0.04f)).Move("Flash", Motions.Fade(0, 0)).Move("Strike", Motions.Fade(0, 0));

    /// <summary>
    /// The common course of the special weapons: each brings only its strike, which runs in
    /// "Catch". "Fire" is taken from "Ready" alone, so a shot can't cut short the arming or a
    /// running strike, whereas "Catch" may break off the recoil or start a strike over. "FadeOut"
    /// is bound to no state.
    /// </summary>
    static Controller Weapon(Clip strike) =>
        new Controller()
            .State("Come", Arming)
            .State("Ready", Idle())
            .State("Fire", new Clip(0.2f).Move(Motions.Slide(0, -10)).Move("Flash", Motions.Fade(1, 0)).Move("Strike", Motions.Fade(0, 0)))
            .State("Catch", strike)
            .State("Gone", Leave().Move("Strike", Motions.Fade(0, 0)))
            .AtEnd(from: "Come", to: "Ready")
            .AtEnd(from: "Fire", to: "Ready")
            .AtEnd(from: "Catch", to: "Ready")
            .On("Fire", to: "Fire", from: "Ready")
            // A shot may be granted while the weapon is put up anew: it strikes once that is ready.
            .On("Catch", to: "Catch", from: "Ready")
            .On("Catch", to: "Catch", from: "Fire")
            .On("Catch", to: "Catch", from: "Catch")
            .On("FadeOut", to: "Gone");

    /// <summary>
    /// The cannon's picture is drawn on the item itself, and its machine runs Firing. The caller
    /// gets the control back to hang more on it, as Locking does.
    /// </summary>
    static CannonControl Plain(SceneObject item, PlayerStatusControl.FortStatus status, Sprite look)
    {
        Flash(item, 96);
        item.Draw(look);
        var cannon = item.Add(
            new CannonControl { CannonStatusSetting = status, _animator = item.Add(new StateMachine { Controller = Firing }) }
        );
        // The kind of shot is set on the shared _fortShoot whenever a cannon is initialised, as
        // the one before may have left SpecType there. playController must be set by then.
        cannon._OnInit.To(cannon, static c => c.playController!._fortShoot.CurrentFortType = FortShoot.FortType.NormalType);
        return cannon;
    }

    /// <summary>Carries the picture of what it looks for.</summary>
    static void Locking(SceneObject item, PlayerStatusControl.FortStatus status, Sprite look)
    {
        var cannon = Plain(item, status, look);
        var sight = item.Child("Sight").At(0, 0, 54, 54);
        sight.Draw(FishLook.Disc(isOn: true));
        // Switched off until there is a target, so that the sight doesn't show an empty picture.
        var target = sight.Child("Target").Fill(10, 10, 10, 10).Add(new Image { KeepsShape = true, Enabled = false });
        // No sprite means no target: the picture is then switched off along with it.
        cannon._OnTargetGroupSprite.To(target, static (image, sprite) => (image.Sprite, image.Enabled) = (sprite, sprite is not null));
        cannon._OnResetCannon.To(target, static image => image.Enabled = false);
    }

    /// <summary>
    /// A special weapon that shoots like a plain cannon: it uses Firing, sets NormalType, and has
    /// no Sweep, so no area is claimed. Its shots go out through RequestSpecialBulletShoot.
    /// </summary>
    static void FreeBullets(SceneObject item, PlayerStatusControl.FortStatus status)
    {
        var (cannon, input) = Special(item, status, FishWeapons.FreeBullets, Firing);
        cannon._OnInit.To(cannon, static c => c.playController!._fortShoot.CurrentFortType = FortShoot.FortType.NormalType);
        cannon._OnFire.To(input, static (i, shot) => i.RequestSpecialBulletShoot(shot));
    }

    static void FireCannon(SceneObject item, PlayerStatusControl.FortStatus status, FishParts parts)
    {
        // Has to be made before Special is called, which would otherwise add an empty "Strike" of
        // its own.
        var strike = item.Child("Strike").At(0, 390, 300, 620);
        strike.Draw(FishLook.Strike(FishWeapons.Find(FishWeapons.FireCannon)!)).IsLight = true;
        var (cannon, input) = Special(item, status, FishWeapons.FireCannon, Burning);
        // The collider sits on the cannon itself, so the swept area turns with it.
        Sweep(cannon, input, item, SpecialBulletCollider.Sweep, parts, FishSounds.Fire);
    }

    /// <summary>A whirl of water follows the pointer.</summary>
    static void WaterCannon(SceneObject item, PlayerStatusControl.FortStatus status, FishParts parts)
    {
        var (cannon, input) = Special(item, status, FishWeapons.WaterCannon, Whirling);
        // Two objects: the outer one is moved and carries the collider, the inner one only turns
        // and pulses. In one object the turning would act on the collider too.
        var whirl = item.Child("Whirl").At(0, 0);
        var picture = whirl.Child("Picture").At(0, 0, 330, 330);
        picture.Draw(FishLook.Strike(FishWeapons.Find(FishWeapons.WaterCannon)!));
        picture.Add(new StateMachine { Controller = Turning });
        // Hidden until a target is set, by this player or by another.
        whirl.Active = false;
        // Placed on the whirl and not on the cannon, so that what is claimed is where the whirl
        // has got to.
        Sweep(cannon, input, whirl, SpecialBulletCollider.Circle, parts, FishSounds.Water);
        (input._SpecAtkObj, input._move) = (whirl, item.Add(new GameObjectMove { _object = whirl, _speed = 14 }));
        // Once shown, the whirl belongs to the sea, so it doesn't swing round with the barrel.
        item.Add(new Companion { Item = whirl, Home = parts.Sea.Bullets });
        cannon._OnTargetSet.To(input, static (i, shot) => i.DoCheckPosition(shot));
        cannon._OnTargetSet.To(whirl, static (w, _) => w.Active = true);
        // Another player's whirl takes its place from his shot, not from the pointer here.
        cannon._OnSpecialWeaponOtherFire.To(input, static (i, shot) => i.OtherSpecialWeaponTargetSet(shot));
        cannon._OnSpecialWeaponOtherFire.To(whirl, static (w, _) => w.Active = true);
        cannon._OnSpecialWeaponTargetSet.To(input, static (i, shot) => i.OtherSpecialWeaponTargetPlay(shot));
        // The strike's clip doesn't hide the whirl; this does, when the play is over.
        cannon._OnFinishSpecailPlay.To(whirl, static (w, _) => w.Active = false);
    }

    /// <summary>Goes off in the middle of the sea, over all that is in sight.</summary>
    static void BombCannon(SceneObject item, PlayerStatusControl.FortStatus status, FishParts parts)
    {
        var strike = item.Child("Strike").At(0, 60, 110, 110);
        DrawBlast(strike);
        strike.Child("Shell").Fill().Draw(FishLook.Icon(FishWeapons.Find(FishWeapons.Bomb)!));
        var (cannon, input) = Special(item, status, FishWeapons.Bomb, Bombing);
        // The bomb as it lies on the cannon, apart from the shell that flies. Bombing hides it
        // when the shell is thrown.
        var load = item.Child("Load").At(0, 5);
        load.Draw(FishLook.Load);
        // Bombing has switched it off, so each new start has to show it again.
        cannon._OnInit.To(load, static l => l.Active = true);
        // The bomb goes to the middle wherever one points, so the cannon need not turn.
        cannon.IsLockRotation = true;
        // From each corner it is thrown into the middle.
        var way = item.Add(new Glide { Item = strike, Seconds = 0.68f });
        // The glide leaves the strike in the middle of the sea. It has to be back at the cannon
        // before the next throw.
        cannon._OnInit.To(strike, static s => s.AnchoredPosition = new(0, 60));
        cannon._OnInit.To(cannon, static c => c._screenCenterRoot = c.playController!.ScreenRootCenter);
        // The goal comes with this event. Until then the Glide has none, and Go does nothing.
        cannon._OnRootTrans.To(way, static (w, middle) => w.Goal = middle);
        // The shot's sound is for the throw only; the boom waits for _OnResetCannon, which Bombing
        // raises at 0.7 s.
        Sweep(cannon, input, item, SpecialBulletCollider.Screen, parts, FishSounds.Shot);
        cannon._OnResetCannon.To(() => parts.Sounds.Play(FishSounds.Boom));
        cannon._OnResetCannon.To(static () => HandHeldShakeTool.Instance.DoHandShakeOnce());
    }

    static void FireLance(SceneObject item, PlayerStatusControl.FortStatus status, FishParts parts)
    {
        var (cannon, input) = Special(item, status, FishWeapons.FireLance, Lancing);
        // The same object is kept as specialBullet, because Lancing switches it off through that
        // at 3.28 s, after the last of its ten claims at 3 s.
        var lance = cannon.specialBullet = item.Child("Lance").At(0, 0);
        lance.Draw(FishLook.Lance);
        // The collider of the bullet itself hits nothing; the claims come from the circle that
        // Sweep puts on the lance.
        lance.Add(new DontDestroyBulletCollider { isCanHitFish = false, _speed = 11 });
        lance.Add(new Burst(BurstStyles.Sparks with { StaysBehind = true }, 80)).Stream(50);
        lance.Active = false;
        item.Add(new Companion { Item = lance, Home = parts.Sea.Bullets });
        // Burst, bullet and circle all sit on the lance, so they move and vanish together.
        Sweep(cannon, input, lance, SpecialBulletCollider.Circle, parts, FishSounds.Fire);
    }

    /// <summary>Has nothing to fire: its draw begins as soon as it is there.</summary>
    static void DrawCannon(SceneObject item, PlayerStatusControl.FortStatus status, string spec)
    {
        var (cannon, input) = Special(item, status, spec, Drawing);
        (cannon.IsLockRotation, cannon.isOtherOnlyTitle, cannon._cannonTitleControl) = (
            true,
            true,
            item.Add(new CannonTitleControl { _titlePrefabName = "Title_Draw" })
        );
        // The request goes out when the cannon reports itself ready, without a shot. This is why
        // there is no Sweep here.
        cannon._OnReadyEvent.To(input, static i => i.RequestSpecialWeaponDrawWithSetting());
        // Another player's draw may have begun before his cannon is seen here.
        cannon._OnOthersCannonInit.To(cannon, static c =>
        {
            // Only if the draw is already running is the title put up at once.
            if (c.playController!._DrawResultControl.IsInCoroutine())
                c.SetCannonTile();
        });
    }

    /// <summary>
    /// What all special weapons share: flash, strike, barrel, input and control, wired to each
    /// other. The caller adds what is its own, and brings a controller that suits the weapon. The
    /// spec must be one that FishWeapons knows.
    /// </summary>
    static (CannonControl, SpecialWeaponInputController) Special(
        SceneObject item,
        PlayerStatusControl.FortStatus status,
        string spec,
        Controller controller
    )
    {
        var weapon = FishWeapons.Find(spec)!;
        item.Glow("Flash", 180, 180, FishLook.ColorOf(weapon));
        // The clips move a "Strike" whether the weapon has a picture for it or not, so an empty
        // one is put in where the caller made none.
        if (item.FindObject("Strike") is null)
            item.Child("Strike");
        item.Child("Barrel").At(0, 5).Draw(FishLook.Special(weapon));
        var input = item.Add(new SpecialWeaponInputController { _specialWeaponParameter = FishBook.Weapons });
        // The type is the number of the weapon's action, except for a draw, which goes by 1. Input
        // and control are returned together, as the callers bind the one's events to the other.
        var cannon = item.Add(
            new CannonControl
            {
                CannonStatusSetting = status,
                WeaponType = weapon.Action == FishAction.Draw ? 1 : (int)weapon.Action,
                WeaponIndex = weapon.Number,
                SpecialWeaponController = input,
                _animator = item.Add(new StateMachine { Controller = controller }),
            }
        );
        // The input is switched on only with the cannon's start, not when it is built.
        cannon._OnInit.To(input, static i => i.IsCanControl = true);
        return (cannon, input);
    }

    /// <summary>Asks for each shot, and claims what the weapon sweeps over.</summary>
    static void Sweep(
        CannonControl cannon,
        SpecialWeaponInputController input,
        SceneObject place,
        int area,
        FishParts parts,
        AudioClip sound
    )
    {
        // Only the swept area has a path to draw, and only with the tools on. The trace lies in
        // the sea, so it doesn't move with the cannon.
        if (area == SpecialBulletCollider.Sweep && FishMachineToolSetting.AreToolsOn)
            place.Add(Traced(parts.Sea.Bullets));
        // The place decides what the area follows: the cannon for fire and bomb, the moving object
        // for whirl and lance. The area's number goes in as _weaponIndex, which is not the
        // weapon's own number.
        input._specialBulletCollider = place.Add(
            new SpecialBulletCollider
            {
                _specialType = 1,
                _weaponIndex = area,
                _playersGroupControl = parts.Players,
                FinalRadius = 2,
            }
        );
        cannon._OnInit.To(input, static i => i.Init());
        cannon._OnInit.To(cannon, static c => c.playController!._fortShoot.CurrentFortType = FortShoot.FortType.SpecType);
        // Bound to the player's own cannon alone; the other starting steps are for everyone's.
        cannon._OnSelfCannonInit.To(cannon, static c => c.SetWaittingData(true));
        cannon._OnFire.To(input, static (i, shot) => i.RequestSpecialShoot(shot));
        cannon._OnFire.To(cannon, static (c, _) => c.CannonFire());
        // One's own shot is played plainly through Play. Others' go through PlayAnew at 0.3, where
        // several in one frame are heard as one.
        cannon._OnFire.To(_ => parts.Sounds.Play(sound));
        // Others' weapons are heard from afar.
        cannon._OnOtherFireEvent.To(() => parts.Sounds.PlayAnew(sound, 0.3f, 0));
    }

    /// <summary>Developers see what a weapon has swept over.</summary>
    static AreaCollisionCheck Traced(SceneObject sea)
    {
        // Mark and line both start out hidden, and the returned check holds them both. They are
        // children of the sea, not of the cannon.
        var end = sea.Child("End of the sweep").At(0, 0, 60, 60);
        end.Draw(FishLook.Aim(0));
        end.Add(new DrawCircle());
        end.Active = false;
        var way = sea.Child("Sweep").Fill().Add(new Polyline { Width = 3, Color = FishLook.SeatColors[0] });
        way.Enabled = false;
        return new AreaCollisionCheck { _render = way, _drawEndGameObj = end };
    }

    /// <summary>
    /// For plain cannons; special ones get a glow of the same name. The name matters, since the
    /// clips find the flash by it.
    /// </summary>
    static void Flash(SceneObject item, float y)
    {
        var flash = item.Child("Flash").At(0, y, 90, 90).Draw(Look.Light);
        (flash.Color, flash.IsLight) = (Palette.Of(0xFFE08A), true);
    }
}

/// <summary>Takes a thing to a place, or a part of the way there, in its time.</summary>
public sealed class Glide : Component
{
    public required SceneObject Item { get; init; }

    public required float Seconds { get; init; }

    /// <summary>
    /// The share of the way to cover: 1 goes to the goal itself, 0.5 stops halfway.
    /// </summary>
    public float Part { get; init; } = 1;

    /// <summary>
    /// May be set late or be gone again, so Go looks at it each time.
    /// </summary>
    public SceneObject? Goal { get; set; }

    public void Go()
    {
        // Without a goal the item stays where it is, and no motion is started.
        if (!Goal.Exists())
            return;
        // Both are taken once at the start, so a goal that moves later isn't followed. From (0, 0)
        // to a goal at (0, 400) with a Part of 0.5 the way is (0, 200), and a quarter of the
        // motion puts the item at (0, 50).
        var (start, way) = (Item.Position, (Goal.Position - Item.Position) * Part);
        Run(Motions.Over(Seconds, share => Item.Position = start + way * share));
    }
}

/// <summary>Something that leaves its cannon and moves about the sea by itself, and is gone when the cannon is.</summary>
public sealed class Companion : Component
{
    /// <summary>
    /// Built as a child of the cannon, and moved under Home when the cannon is first shown.
    /// </summary>
    public required SceneObject Item { get; init; }

    public required SceneObject Home { get; init; }

    protected override void Shown()
    {
        // Done only once: if the cannon is shown again, the item is already there. Its old place
        // is not kept, so it takes up its position anew within Home. It isn't switched on here;
        // the weapon does that.
        if (Item.Parent != Home)
            Item.SetParent(Home, keepPlace: false);
    }

    /// <summary>
    /// Under Home it is no longer the cannon's child and wouldn't vanish with it, so it has to be
    /// switched off by hand.
    /// </summary>
    protected override void Hidden() => Item.Active = false;
}
