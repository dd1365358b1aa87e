/// <summary>All that the machine takes from its pools by name.</summary>
static partial class FishTemplates
{
    /// <summary>Figures that stand beside the cannons.</summary>
    static readonly string[] Figures = ["🐙", "🐢", "🦀", "🐧"];

    /// <summary>
    /// The triggers go both ways, so an icon that has faded out can be brought back and used again.
    /// Here loops until FadeOut comes.
    /// </summary>
    static readonly Controller Waiting = new Controller()
        .State("Here", new Clip(1.6f, loops: true).Move(Motions.Pulse(0.08f)))
        .State("Gone", new Clip(0.2f).Move(Motions.Fade(1, 0)))
        .On("FadeOut", to: "Gone")
        .On("FadeIn", to: "Here");

    /// <summary>
    /// Drives KeepScorePlayer from start to removal. SetKeepScore comes at 0.25 seconds and the
    /// count in Board is given 0.9, so it is through at 1.15, before PlayEnd and the pulse of
    /// Amount at 1.3. The fade ends with the clip at 2.7, and RemoveItem comes just before that.
    /// </summary>
    static readonly Controller Counting = new Controller().State(
        "Play",
        new Clip(2.7f)
            .Move(Motions.Pop(0.4f), length: 0.3f)
            .Move(Motions.Fade(1, 0), 2.4f, 0.3f)
            .Move("Amount", Motions.Pulse(0.12f), 1.3f, 0.4f)
            .At<KeepScorePlayer>(0, static board => board.SetInitScore())
            .At<KeepScorePlayer>(0.25f, static board => board.SetKeepScore())
            .At<KeepScorePlayer>(1.3f, static board => board.PlayEnd())
            .At<KeepScorePlayer>(2.69f, static board => board.RemoveItem())
    );

    /// <summary>
    /// Count is a clock more than a picture: it loops every 0.09 seconds and calls ScorePlay each
    /// time, until FadeOut leads to Gone. Remove comes at 0.39, when the fade is nearly through.
    /// </summary>
    static readonly Controller Announcing = new Controller()
        .State("Count", new Clip(0.09f, loops: true).At<CannonTitleObject>(0, static title => title.ScorePlay()))
        .State("Gone", new Clip(0.4f).Move(Motions.Fade(1, 0)).At<CannonTitleObject>(0.39f, static title => title.Remove()))
        .On("FadeOut", to: "Gone");

    /// <summary>
    /// The request goes out at 0.3 seconds, the temporary response is removed at 0.8, and the net
    /// is played at 1.09, just before the end. The calls go to two components by type, and Mine
    /// puts both on the same item as the state machine.
    /// </summary>
    static readonly Controller Exploding = new Controller().State(
        "Play",
        Explode(new Clip(1.1f), 0)
            .At<SpecialWeaponInputController>(0.3f, static blast => blast.RequestSpecialWeaponWithoutSetting())
            .At<SpecialWeaponInputController>(0.8f, static blast => blast.RemoveTmpResponse())
            .At<SpecialBulletCollider>(1.09f, static blast => blast.NormalNetPlay())
    );

    /// <summary>
    /// A bolt gives itself back to the pool at 0.59 seconds, so Lightning does not have to keep
    /// track of it.
    /// </summary>
    static readonly Controller Striking = new Controller().State(
        "Play",
        new Clip(0.6f).Move(Motions.Fade(1, 0), 0.35f).At(0.59f, static thunder => thunder.Despawn())
    );

    /// <summary>
    /// Registers a named recipe for everything that is later asked for by name. Nothing but the
    /// name ties a request to its recipe, so the two spellings must agree, as with Thunder here and
    /// in Lightning.
    /// </summary>
    public static void Build(FishParts parts)
    {
        var root = parts.Scene.Child("Templates");
        // The pools hang below an inactive root, so what they hold takes no part in the scene
        // until it is taken out.
        root.Active = false;
        var pools = new List<SceneObject>();
        Add("PathDirector", static item => item.Add(new DirectorControl { CurrentDirector = item.Add(new TimelinePlayer()) }));
        foreach (var kind in FishKinds.All)
            Add(kind.Type, item => Fish(item, kind, parts));
        Add("Bullet_Normal", item => Bullet(item, FishBook.Bullets, parts));
        Add("Bullet_PowerCannon", item => Bullet(item, FishBook.StrongBullets, parts));
        // Bullet returns its collider for this line, which sets one flag more on an otherwise
        // strong bullet.
        Add("Bullet_Special_FreeSpin", item => Bullet(item, FishBook.StrongBullets, parts).isSpecialFreeSpin = true);
        for (var seat = 0; seat < FishSheet.Seats; seat++)
        {
            // A for loop has one variable for all its rounds, so a recipe that runs later would
            // see its final value. The copies s and l give each recipe its own seat and level. The
            // foreach loops need none, since their variable is new in each round.
            var s = seat;
            for (var level = 0; level < FishSheet.CannonLevels; level++)
            {
                var l = level;
                AddCannon(FishBook.StatusOf(s, l), (item, status) => Plain(item, status, FishLook.Cannon(s, l)));
            }

            // Adds the seat to the first member of a run, so the members after each Red one must
            // follow in seat order. Cannons that lock take picture 3, and the strong one without a
            // lock takes picture 2.
            AddCannon(PlayerStatusControl.FortStatus.NormalLockFort_Red + s, (item, status) =>
                Locking(item, status, FishLook.Cannon(s, 3))
            );
            AddCannon(PlayerStatusControl.FortStatus.NormalPowerFort_Red + s, (item, status) =>
                Plain(item, status, FishLook.Cannon(s, 2, isStrong: true))
            );
            AddCannon(PlayerStatusControl.FortStatus.NormalPowerLockFort_Red + s, (item, status) =>
                Locking(item, status, FishLook.Cannon(s, 3, isStrong: true))
            );
            // Figures has four entries, so with more than four seats the recipe of the fifth would
            // throw when it runs.
            Add($"{FishBook.Role}{s}", item => item.Draw(Look.Emoji(Figures[s], 50, shadow: true)));
        }

        AddCannon(PlayerStatusControl.FortStatus.SpecialFortFireCannon, (item, status) => FireCannon(item, status, parts));
        AddCannon(PlayerStatusControl.FortStatus.SpecialFortWaterCannon, (item, status) => WaterCannon(item, status, parts));
        AddCannon(PlayerStatusControl.FortStatus.SpecialFortBombCannon, (item, status) => BombCannon(item, status, parts));
        AddCannon(PlayerStatusControl.FortStatus.SpecialFortFreeBullet, FreeBullets);
        AddCannon(PlayerStatusControl.FortStatus.SpecialFortFireLance, (item, status) => FireLance(item, status, parts));
        AddCannon(PlayerStatusControl.FortStatus.SpecialFortBonusGame1, static (item, status) =>
            DrawCannon(item, status, FishWeapons.Pixiu)
        );
        AddCannon(PlayerStatusControl.FortStatus.SpecialFortBonusGame2, static (item, status) =>
            DrawCannon(item, status, FishWeapons.Transformations)
        );
        foreach (var weapon in FishWeapons.All)
        {
            Add(FishBook.Icon + weapon.Spec, item => Icon(item, weapon));
            Add(FishBook.Board + weapon.Spec, item => Board(item, weapon, parts));
        }

        Add(FishBook.Blast + FishWeapons.Mine, item => Mine(item, parts));
        Add("Title_Draw", Title);
        Add("Thunder", static item =>
        {
            // As large as the world, since the ends of a bolt may lie anywhere in it. They are set
            // by Strike once the bolt has been taken from the pool.
            item.Size = World.Current.Size;
            item.Add(
                new Polyline
                {
                    Width = 4,
                    Glow = 14,
                    Color = Palette.Of(0xD8F4FF),
                }
            );
            item.Add(new ThunderLine { displacement = 60, detail = 6 });
            item.Add(new StateMachine { Controller = Striking });
        });
        Add("Lock_Fish_Img_Item", LockPanel.Item);
        // Copies the list, so this must stay after the last Add; a pool added later would not be
        // found through it.
        parts.Scene.Add(new GameObjectSubPool { SubPools = [.. pools] });

        // Makes the node, gives it a pool with the recipe, and notes it for the collection above.
        // The name serves both as the node's name and as the key of the template.
        void Add(string name, Recipe build)
        {
            var item = root.Child(name);
            item.Add(new Pool { Template = name, Build = build });
            pools.Add(item);
        }

        // The key ends in the number of the status, not its name, so renaming an enum member is
        // harmless but renumbering it changes the key.
        void AddCannon(PlayerStatusControl.FortStatus status, Action<SceneObject, PlayerStatusControl.FortStatus> build) =>
            Add($"{FishBook.Cannon}{(int)status}", item => build(item, status));
    }

    /// <summary>
    /// Starts with the first sprite of the set; the collider holds both picture and set and can
    /// change what is shown.
    /// </summary>
    static BulletCollider Bullet(SceneObject item, BulletsParameter pictures, FishParts parts)
    {
        var picture = item.Draw(pictures._bulletSprite[0]._sprite);
        var bullet = item.Add(
            new BulletCollider
            {
                _bulletImage = picture,
                _bulletParameter = pictures,
                _bulletRoot = parts.Sea.Bullets,
                _NetColliderInfo = FishBook.Nets,
            }
        );
        bullet._OnBoundaryCollisionHappened.To(item.Add(new Burst(Splashed, 12)), static (splash, _) => splash.Emit(6));
        // A net of the player's own seat sounds at full strength, others at 0.3. The last value is
        // the place across the sea: 0 in the middle, 1 at the right edge, -1 at the left.
        bullet._OnNet.To(bullet, b =>
            parts.Sounds.PlayAnew(
                FishSounds.Net,
                b.OwnerId == parts.Machine.OwnerFortIndex ? 1 : 0.3f,
                b.Owner.LocalPosition.X / FishSheet.Half.X
            )
        );
        return bullet;
    }

    static void Icon(SceneObject item, FishWeapon weapon)
    {
        item.At(0, 0, 44, 44);
        // A faint copy lies under the picture at 0.35. InLineIcon is handed only the upper one, so
        // the outline remains when that is hidden or changed.
        item.Child("Outline").Fill().Draw(FishLook.Icon(weapon)).Alpha = 0.35f;
        var picture = item.Child("Picture").Fill();
        picture.Draw(FishLook.Icon(weapon));
        item.Add(new InLineIcon { _imageObj = picture, animator = item.Add(new StateMachine { Controller = Waiting }) });
    }

    /// <summary>Counts what a weapon has won, beside the seat that fired it.</summary>
    static void Board(SceneObject item, FishWeapon weapon, FishParts parts)
    {
        item.At(0, 0, 300, 116);
        item.Draw(FishLook.Plate(1));
        item.Child("Picture").At(-108, 0, 72, 72).Draw(FishLook.Icon(weapon));
        item.Child("Word").At(34, 27, 200, 34).Write("", Styles.Text.Sized(20)).Speak($"fish.{weapon.Spec}");
        var amount = item.Child("Amount").At(34, -17, 210, 50).Write("0", Styles.Golden.Sized(38));
        // Wraps the label in a counter, which the listeners below use in two ways: _OnScore sets
        // the value at once, and _OnScorePlay lets it run up. The child must be called Amount,
        // since Counting pulses it by that name.
        var count = amount.Counted(0.9f);
        var times = item.Child("Times").At(-108, -38, 96, 30).Write("", Styles.Text.Sized(22).Colored(Palette.PaleGold));
        var board = item.Add(new KeepScorePlayer());
        // A multiple of zero or less leaves the label empty instead of showing ×0.
        board._OnWinBet.To(times, static (label, multi) => label.Text = multi > 0 ? $"×{multi:N0}" : "");
        board._OnScore.To(count, static (c, value) => c.Value = value);
        board._OnScorePlay.To(count, static (c, value) => c.PlayUp(value));
        board._OnScorePlay.To(_ => parts.Sounds.Play(FishSounds.Catches[2]));
        // What has been counted is the player's, while the board still fades.
        board._OnPlayEnd.To(parts.Scores, static (s, seat, id) => s.ScoreBoardPlayEnd(seat, id));
        board._OnResponseEnd.To(parts.Boards.OnBoardEnd.Raise);
        // The clip calls the board at time 0, so the board and its listeners are put in place
        // first.
        item.Add(new StateMachine { Controller = Counting });
        item.Add(new AnimationEffect());
    }

    /// <summary>Needs no cannon: it goes off where the fish that carried it was caught.</summary>
    static void Mine(SceneObject item, FishParts parts)
    {
        // Makes the children Light and Ring, which Exploding moves by name.
        DrawBlast(item);
        item.Add(new StateMachine { Controller = Exploding });
        item.Add(
            new SpecialWeaponInputController
            {
                _specialWeaponParameter = FishBook.Weapons,
                _specialBulletCollider = item.Add(new SpecialBulletCollider { _playersGroupControl = parts.Players }),
            }
        );
        // A pooled mine is built once but enabled at each use, so the sound hangs on enabling and
        // not on this recipe.
        item.Add(new AnimationEnableEvent())._OnEnableEvent.To(() => parts.Sounds.Play(FishSounds.Boom));
    }

    /// <summary>Light and waves of an explosion, see <see cref="Explode"/>.</summary>
    static void DrawBlast(SceneObject blast)
    {
        blast.Glow("Light", 420, 420, Palette.Of(0xFFB060));
        blast.Child("Ring").At(0, 0, 320, 320).Draw(FishLook.Strike(FishWeapons.Find(FishWeapons.Mine)!));
    }

    /// <summary>
    /// Appends the moves of Light and Ring to a clip, shifted by start. From 0, the light grows
    /// until 0.8 and fades from 0.3 to 0.9, while the ring takes the full 1.1. The clip should
    /// therefore last at least start + 1.1, as the one in Exploding does.
    /// </summary>
    static Clip Explode(Clip clip, float start) =>
        clip.Move("Light", Motions.Scale(0.1f, 2.2f, Eases.Out), start, 0.8f)
            .Move("Light", Motions.Fade(1, 0), start + 0.3f, 0.6f)
            .Move("Ring", Motions.Scale(0.1f, 3.4f, Eases.Out), start, 1.1f)
            .Move("Ring", Motions.Fade(1, 0), start, 1.1f);

    /// <summary>What another player's draw has come to.</summary>
    static void Title(SceneObject item)
    {
        item.At(0, 0, 250, 60);
        item.Draw(Look.Pill);
        item.Emoji("🎁", -98, 0, 40);
        var (sum, stage) = (
            item.Child("Sum").At(22, 0, 180, 44).Write("", Styles.Golden.Sized(28)),
            item.Child("Stage").At(22, 42, 180, 30).Write("", Styles.Text.Sized(20).Colored(Palette.Of(0x8AFFE0)))
        );
        // Of cards that are still being turned over nobody else knows anything.
        item.Add(new AnimationEnableEvent())._OnEnableEvent.To(() => (sum.Text, stage.Text) = ("?", ""));
        var title = item.Add(new CannonTitleObject { _titleAnimator = item.Add(new StateMachine { Controller = Announcing }) });
        // The channels 0 and 3 write to the same label, so the one raised last is what stands
        // there; 2 has the smaller line above.
        title._OnScorePlay[0].To(sum, static (label, value) => label.Text = value.ToString("N0"));
        title._OnScorePlay[2].To(stage, static (label, value) => label.Text = $"+{value:N0}");
        title._OnScorePlay[3].To(sum, static (label, value) => label.Text = value.ToString("N0"));
    }
}

/// <summary>Joins an eel with the fish that its lightning strikes.</summary>
public sealed class Lightning : Component
{
    /// <summary>
    /// Fish waiting for their bolt, each with the key of the feature that struck it. Hear adds to
    /// it, and Strike takes out all with its key.
    /// </summary>
    readonly List<(string Uk, SceneObject Fish)> _struck = [];

    public required FishSounds Sounds { get; init; }

    /// <summary>The struck ones are told of before the eel itself.</summary>
    public void Hear(MainShotResultResponse main)
    {
        // Three things must hold: the shot is not the special death itself, it carries a trigger
        // feature, and its fish is still known to the proxy. If one fails, the shot is passed over
        // without an error.
        if (
            main.fishStatus != "specialDead"
            && main._featureResponseList.Find(static feature => feature.Action == ActionType_Special_Trigger) is { } feature
            && FishMachineProxy.Instance.GetFishDataByFishID(main.fishId)?._fishControl is { } fish
        )
            _struck.Add((feature.checkUk, fish.Owner));
    }

    /// <summary>
    /// Draws one bolt from the eel to each fish stored under the same key. Without a match it draws
    /// nothing and plays nothing.
    /// </summary>
    public void Strike(SceneObject eel, ShotResultResponse feature)
    {
        SceneObject[] all = [.. _struck.Where(one => one.Uk == feature.checkUk).Select(static one => one.Fish)];
        foreach (var struck in all)
        {
            // The pool may give nothing, and then this one bolt is left out while the others are
            // still drawn. The start is set before the target.
            var thunder = GameObjectPool.Instance.GetGameObject("Thunder", Vector3.Zero, Quaternion.Identity, Owner)?.Get<ThunderLine>();
            thunder?.StartPosition = eel;
            thunder?.SetTargetObject(struck);
        }

        // One sound for the whole stroke, however many fish it hits.
        if (all.Length > 0)
            Sounds.Play(FishSounds.Thunder);
        // Clears the key even if a bolt could not be had, so a second call with the same feature
        // strikes nobody twice.
        _struck.RemoveAll(one => one.Uk == feature.checkUk);
    }
}
