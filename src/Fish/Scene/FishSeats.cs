/*
 * Builds one seat of the fish table: a cannon that can turn, an information panel beside it, an
 * aim mark with its ray, and a figure. Build creates the controls in order of need, puts most of
 * them on the seat's own object, and links those that refer to each other afterwards. ShowPlayer
 * and ShowWeapon then subscribe labels and pictures to events of the view, the control and the
 * status, so that later changes arrive through events. Seats on the far side are turned around, so
 * what hangs on the seat object has to be turned back to be readable, while what hangs on the
 * scene is mirrored by the factor up.
 */
using SkiaSharp;

/// <summary>The four places at the edges of the sea: a cannon that turns, who plays it, and what he has.</summary>
static class FishSeats
{
    /// <summary>
    /// Distance from the cannon's centre to the panel's. The panel is 196 wide, so its near edge
    /// lies 212 - 98 = 114 from the cannon.
    /// </summary>
    const float Beside = 212;

    /// <summary>
    /// The Cheer trigger also leads from Cheer to itself, so a new cause for joy during the clip
    /// starts it over; at its end the figure returns to its idle pulse.
    /// </summary>
    static readonly Controller Hopping = new Controller()
        .State("Here", new Clip(2.6f, loops: true).Move(Motions.Pulse(0.05f)))
        .State("Cheer", new Clip(1.1f).Move(Motions.Bounce(26), length: 0.8f).Move(Motions.Swing(14)))
        .On("Cheer", to: "Cheer")
        .AtEnd(from: "Cheer", to: "Here");

    /// <summary>Closes around the fish with every shot at it; one after another when the cannon shoots by itself.</summary>
    static readonly Controller Aiming = new Controller()
        .State("Turn", new Clip(4, loops: true).Move(Motions.Spin(360)))
        .State("Fire", new Clip(0.18f).Move(Motions.Scale(1.5f, 1, Eases.Out)).Move(Motions.Fade(0.4f, 1)))
        .State(
            "AutoFire",
            new Clip(0.36f)
                .Move(Motions.Scale(1.7f, 1, Eases.Out))
                .Move(Motions.Spin(90))
                .Move(Motions.Color(new SKColorF(2.2f, 1.6f, 1), new SKColorF(1, 1, 1)))
        )
        .On("Fire", to: "Fire")
        .On("AutoFire", to: "AutoFire")
        .AtEnd(from: "Fire", to: "Turn")
        .AtEnd(from: "AutoFire", to: "Turn");

    /// <summary>Turns while the cannon follows fish, and flares up at each ray.</summary>
    static readonly Controller Locking = new Controller()
        .Parameter("Fire")
        .State("Turn", new Clip(4, loops: true).Move(Motions.Spin(360)))
        .State("Fire", new Clip(0.25f, loops: true).Move(Motions.Pulse(0.35f)))
        .When("Fire", Compare.Equal, 1, to: "Fire", from: "Turn")
        .When("Fire", Compare.Equal, 0, to: "Turn", from: "Fire");

    /// <summary>
    /// The seat number indexes the forts and the seat colors, so it must be valid for both. The
    /// bullets' layer is passed in because it belongs to the sea and is shared by the seats.
    /// </summary>
    public static PlayController Build(SceneObject scene, int seat, SceneObject bullets, FishGameEntryProxy entry)
    {
        var (place, turned) = FishSheet.Forts[seat];
        // Vertical offsets in the scene are multiplied by up so that they point toward the middle
        // of the sea; isLeft decides on which side of the cannon the panel goes.
        var (up, isLeft) = (turned == 0 ? 1 : -1, place.X < 0);
        var item = scene.Child($"Seat {seat}").At(place.X, place.Y);
        // Turns every child of the seat along with it, so a positive local y points toward the sea
        // at each seat.
        item.Angle = turned;
        item.Child("Plinth").At(0, -14).Draw(FishLook.Plinth(seat));
        // A strong cannon shines from below.
        var strength = item.Glow("Strength", 190, 190, FishLook.SeatColors[seat].Lighter(0.4f));
        // Dark until the status reports a powerful cannon; the two subscriptions at the end of
        // this method switch it.
        strength.Active = false;
        var cannon = item.Child("Cannon").At(0, 0);
        // A child of the cannon, so the point where bullets start swings around with the barrel.
        var muzzle = cannon.Child("Muzzle").At(0, 84);
        // Hangs on the scene, not on the turned seat, and so stays upright. It lies on the outer
        // side: a seat at x -400 would get its panel at -612.
        var panel = scene.Child($"Panel {seat}").At(place.X + (isLeft ? -Beside : Beside), place.Y + 2 * up, 196, 66);
        panel.Draw(FishLook.Plate(seat));

        var status = item.Add(
            new PlayerStatusControl
            {
                _cannonRoot = cannon,
                _cannonParameter = FishBook.Plain,
                _cannonStatusParameter = FishBook.Cannons,
                _cannonNormalParameter = FishBook.Levels,
            }
        );
        // Made here and not in ShowPlayer, because RewardTargetRoots below needs it too.
        var score = Write(panel, "Score", 0, -13, Styles.Golden.Sized(25));
        // The control and its FortShoot refer to each other, so the control is created first and
        // receives _fortShoot, aim, figure and view as they are made.
        var control = item.Add(
            new PlayController
            {
                ClientSeatIndex = seat,
                SeatDirectType = turned == 0 ? 0 : 1,
                _controlTransform = cannon,
                _PlayerStatusControl = status,
                _entryProxy = entry,
                ClickDuration = 0.25f,
                _FortSetting = [Pace(FortShoot.FortType.NormalType, 0.2f), Pace(FortShoot.FortType.SpecType, 0.75f)],
            }
        );
        var fort = control._fortShoot = item.Add(
            new FortShoot
            {
                _PlayController = control,
                _BulletRoot = bullets,
                _RotateRoot = cannon,
                _BulletStartRoot = muzzle,
                _FireRoot = muzzle,
                _prefabNameParameter = FishBook.Weapons,
                _TitleRoot = scene.Child($"Title {seat}").At(place.X, place.Y + 176 * up),
            }
        );
        item.Add(new AreaCollisionCheck());
        item.Add(new FrotTargetSystem());
        control._PowerCannonControl = item.Add(new PowerCannonControl { _fortShoot = fort });
        control._DrawResultControl = item.Add(new DrawResultControl());
        // Above, the buttons at the edge are near.
        var (outer, shown) = up > 0 ? (74, 3) : (30, 2);
        // Slots run from the panel's outer end inward, 48 apart. An upright seat on the right has
        // three at x 74, 26 and -22, a turned one has two at 30 and -18; on the left the signs
        // flip.
        SceneObject[] slots =
        [
            .. Enumerable.Range(0, shown).Select(i => panel.Child($"Weapon {i}").At((outer - i * 48) * (isLeft ? -1 : 1), 58 * up, 44, 44)),
        ];
        control._IconInLineController = item.Add(new IconInLineController { _parameter = FishBook.Icons, _trans = slots });
        // Needs the finished fort, since the aim control is placed on the same object.
        control._AimControl = Aim(scene, seat, fort);
        // Stands at the panel's inner end, on the side away from the first weapon slot. It must be
        // set before ShowPlayer, which uses it at once.
        control._RoleController = Role(panel, isLeft ? 66 : -66, 60 * up);
        (control.RewardRoot, control.IconRoot, control.ActivityRewardRoot) = (panel, panel, panel);
        // Index 0 is safe to take because both kinds of seat have at least two slots.
        control.RewardTargetRoots = [score.Owner, slots[0]];

        var view = control._Player2DControl = item.Add(new Player2DView { _playController = control, FortShootObj = fort });
        ShowPlayer(scene, panel, item, score, view, control, up);
        ShowWeapon(item, turned, status, fort, view, control);
        status._OnPowerFortStatusEvent.To(strength, static s => s.Active = true);
        status._OnNotPowerFortStatusEvent.To(strength, static s => s.Active = false);
        return control;
    }

    /// <summary>
    /// Both kinds of weapon share the forced shot and its tip; they differ in the wait between
    /// shots, 0.2 seconds against 0.75.
    /// </summary>
    static FortSetting Pace(FortShoot.FortType type, float seconds) =>
        new()
        {
            _type = type,
            _shootWaitTime = seconds,
            _forceShootTime = 10,
            _forceShootTipTime = 5,
        };

    /// <summary>
    /// The width of 184 leaves 6 on either side of the panel; ShowPlayer narrows name and score
    /// afterwards to make room for the photo.
    /// </summary>
    static Label Write(SceneObject panel, string name, float x, float y, TextStyle style) =>
        panel.Child(name).At(x, y, 184, 34).Write("", style);

    static void ShowPlayer(
        SceneObject scene,
        SceneObject panel,
        SceneObject item,
        Label score,
        Player2DView view,
        PlayController control,
        int up
    )
    {
        var name = Write(panel, "Name", 0, 17, Styles.Text.Sized(16) with { Smallest = 12 });
        var bet = item.Child("Bet").At(0, -30, 88, 28);
        // The seat's angle is applied a second time to cancel the first: for a seat turned by 180,
        // the sum of 360 puts the text upright again.
        bet.Angle = item.Angle;
        bet.Draw(Look.Pill);
        var amount = bet.Child("Amount").Fill(6, 0, 6, 0).Write("", Styles.Text.Sized(17).Colored(Palette.PaleGold));
        view._OnName.To(name, static (label, text) => label.Text = text);
        // Sits at the panel's outer end. On the left it covers x -92 to -48.
        var face = panel.Child("Face").At(panel.AnchoredPosition.X < 0 ? -70 : 70, 0, 44, 44);
        view._OnAvatar.To(face.PlayerPhoto(44), static (p, url) => p.PhotoStickerUrl = url);
        // Shifts both texts beside the photo and keeps their heights. On the left, a width of 136
        // around 22 spans -46 to 90, just clear of the photo.
        foreach (var text in (Label[])[name, score])
        {
            var line = text.Owner;
            (line.Size, line.AnchoredPosition) = (
                new Vector2(136, 34),
                new Vector2(panel.AnchoredPosition.X < 0 ? 22 : -22, line.AnchoredPosition.Y)
            );
        }

        view._OnRole.To(control._RoleController!, static (r, role) => r.SetRole(role));
        view._OnScoreDouble.To(score, static (label, value) => label.Text = value.ToString("N0"));
        // A modified score runs up over 0.3 seconds through this counter, while an immediate
        // update sets the counter's value without the run.
        var counted = score.Counted(0.3f);
        view._OnScoreModifyDouble.To(counted, static (c, value) => c.PlayUp(value));
        control._OnScoreUpdateImmediatelyDouble.To(counted, static (c, value) => c.Value = value);
        view._OnBet.To(amount, static (label, value) => label.Text = value.ToString("N0"));
        // The bet has two sources, the view and the status control; whichever reports last is what
        // the label shows.
        control._PlayerStatusControl._OnStatusBetShow.To(amount, static (label, value) => label.Text = value.ToString("N0"));

        // Whoever has closed the exchange without taking anything finds his way back to it. His coins stay readable.
        var tip = panel.Emoji("🐚", face.AnchoredPosition.X, 0, 40);
        tip.Add(new StateMachine { Controller = new Controller().State("Beat", new Clip(0.7f, loops: true).Move(Motions.Pulse(0.2f))) });
        // The panel's button is looked up at the click, not now, since nothing in this class adds
        // one. The panel must have a Button by then.
        tip.Add(new Button()).OnClick.To(() => panel.Get<Button>()!.Click());
        tip.Active = false;
        control._ExchangeCoinTipShowEvent.To(tip, static (t, isSeen) => t.Active = isSeen);
        // Either score event makes the figure cheer. The lookup relies on Role having put the
        // StateMachine on _RoleRoot itself.
        foreach (var told in (SceneEvent[])[control._OnPlayerScorePlayEvent, control._OnPlayerScoreOtherPlayEvent])
            told.To(control, static c => c._RoleController!._RoleRoot.Get<StateMachine>()!.Trigger("Cheer"));

        // Shares its place with the "free" text below; Show sees to it that no more than one of
        // the two can be read.
        var held = panel.Child("Held").At(0, 0, 184, 40).Write("", Styles.Text.Sized(18));
        var free = panel
            .Child("Free")
            .At(0, 0, 184, 40)
            .Write("", Styles.Text.Sized(18).Colored(new SKColor(255, 255, 255, 150)))
            .Speak("fish.free");
        view._OnSeatUsing.To(() => Show(isUsed: true, ""));
        view._OnSeatEmpty.To(() => Leave(""));
        view._OnHoldSeatInit.To(() => Leave("hall.held"));
        view._OnSelfHoldSeatInit.To(() => Leave("hall.mine"));
        // Gives the seat its empty look before any event has come. Show is used instead of Leave,
        // so the status control is not touched while the seat is being built.
        Show(isUsed: false, "");

        // One's own cannon can be told from afar. What a weapon has won stays readable below the arrow.
        var arrow = scene.Child("You").At(panel.AnchoredPosition.X < 0 ? -290 : 290, item.AnchoredPosition.Y + 150 * up);
        // Moves the arrow from 150 to 200 away from the seat while the board is up: with the seat
        // at y -400 and up = 1, from -250 to -200.
        control._PlayerStatusControl._OnTmpScoreBoard.To(arrow, (a, isSeen) =>
            a.AnchoredPosition = new Vector2(a.AnchoredPosition.X, item.AnchoredPosition.Y + (isSeen ? 200 : 150) * up)
        );
        arrow.Draw(FishLook.You(up > 0));
        arrow.Add(
            new StateMachine
            {
                Controller = new Controller().State("Hop", new Clip(0.7f, loops: true).Move(Motions.Slide(0, 0, 0, 14 * up, Eases.Hump))),
            }
        );
        arrow.Active = false;
        // Goes through the control instead of switching the arrow directly, so that both listeners
        // below are reached: one shows the arrow, the other takes it away after six seconds.
        view._OnSelfSeatInit.To(control, static c => c.YourSeatHintShowEvent(true));
        control._YourSeatHintShowEvent.To(arrow, static (a, isSeen) => a.Active = isSeen);
        control._YourSeatHintShowEvent.To(control, (c, isSeen) =>
        {
            // The wait runs on the control, not on the arrow that it switches off.
            if (isSeen)
                c.Run(Wait.Seconds(6).Then(() => arrow.Active = false));
        });

        var speech = scene
            .Child("Speech")
            .At(panel.AnchoredPosition.X, panel.AnchoredPosition.Y + 84 * up)
            .Add(new CannedMsgPlayer { _emojiSpriteParameter = CannedPanel.Faces });
        if (panel.AnchoredPosition.X < 0)
            speech.SetRightType();
        view._OnCannedMsgDataEvent.To(speech, static (s, message) => s.PlayCannedMsg(message));
        view._OnCannedMsgEvent.To(speech, static (s, name) => s.CannedMessage(name));

        // For a seat nobody plays at: beyond the changed look, the status control is set back to
        // None, so no cannon of the last player remains in its state.
        void Leave(string note)
        {
            Show(isUsed: false, note);
            control._PlayerStatusControl.StatusChange(PlayerStatusControl.FortStatus.None, null);
        }

        // Three looks come from two arguments: used shows the player's parts, unused with a note
        // shows the note, and unused without one shows "free". Show(false, "hall.held") therefore
        // hides both the player and the "free" text.
        void Show(bool isUsed, string note)
        {
            name.Owner.Active = score.Owner.Active = face.Active = bet.Active = isUsed;
            // An empty note is not looked up in the wordings but clears the text directly.
            held.Text = note.Length > 0 ? Wording.Of(note) : "";
            free.Owner.Active = !isUsed && note.Length == 0;
            control._RoleController!._RoleRoot.Active = isUsed;
        }
    }

    /// <summary>What a special weapon has won so far, how often it can still be fired, and a warning to who waits with it.</summary>
    static void ShowWeapon(
        SceneObject item,
        int turned,
        PlayerStatusControl status,
        FortShoot fort,
        Player2DView view,
        PlayController control
    )
    {
        var board = item.Child("Running").At(0, 136, 144, 44);
        board.Angle = turned;
        board.Draw(Look.Pill);
        var sum = board.Child("Sum").Fill(12, 0, 12, 0).Write("0", Styles.Golden.Sized(28));
        board.Active = false;
        status._OnTmpScoreBoard.To(board, static (b, isSeen) => b.Active = isSeen);
        status._OnTmpScoreDouble.To(sum, static (label, value) => label.Text = value.ToString("N0"));
        // The view can write the same sum as the status control, but showing and hiding the board
        // is left to the status.
        view._OnTmpScoreDouble.To(sum, static (label, value) => label.Text = value.ToString("N0"));

        var uses = item.Child("Uses").At(54, 40, 44, 32);
        uses.Angle = turned;
        uses.Draw(Look.Badge);
        var left = uses.Child("Left").Fill().Write("", Styles.Text.Sized(20));
        uses.Active = false;
        status._OnUseCountBoard.To(uses, static (u, isSeen) => u.Active = isSeen);
        status._OnUseCount.To(left, static (label, count) => label.Text = $"{count}");
        // The fort reports the remaining shots as well; it changes the number and not whether the
        // badge is seen.
        fort._OnUpdateWPAmount.To(left, static (label, count) => label.Text = $"{count}");

        var blast = item.Child("Blast").At(0, 190, 260, 44);
        blast.Angle = turned;
        var sumOfBlast = blast.Write("", Styles.Golden.Sized(30));
        // This text has no board to hide, so it vanishes by being empty: 0 gives "", and a
        // positive sum is written with group separators.
        foreach (var told in (DoubleEvent[])[view._OnUnsettingTmpScoreDouble, view._OnUnsettingTmpScoreInitDouble])
            told.To(sumOfBlast, static (label, value) => label.Text = value > 0 ? value.ToString("N0") : "");
        view._OnUnsettingTmpScoreFinishDouble.To(sumOfBlast, static (label, _) => label.Text = "");

        var warning = item.Child("Warning").At(-58, 48, 60, 60);
        warning.Angle = turned;
        var seconds = warning.Write("", Styles.Title.Sized(44).Colored(Palette.Of(0xFF8A6A)));
        warning.Add(
            new StateMachine { Controller = new Controller().State("Beat", new Clip(0.5f, loops: true).Move(Motions.Pulse(0.2f))) }
        );
        warning.Active = false;
        control._OnForceShootTipTimeShow.To(warning, static (w, isSeen) => w.Active = isSeen);
        // The countdown may run below zero; a value of -1 is shown as 0.
        control._OnForceShootTipTime.To(seconds, static (label, value) => label.Text = $"{Math.Max(0, value)}");
    }

    static AimControl Aim(SceneObject scene, int seat, FortShoot fort)
    {
        // The mark hangs on the scene so that it can lie on a fish anywhere and does not turn with
        // the seat or its cannon.
        var mark = scene.Child($"Aim {seat}").At(0, 0, 96, 96);
        mark.Draw(FishLook.Aim(seat));
        var closing = mark.Add(new StateMachine { Controller = Aiming });
        mark.Active = false;
        // Spans the whole scene, as a ray may cross it from cannon to fish. The line starts
        // disabled, while its object remains active.
        var ray = scene
            .Child($"Ray {seat}")
            .Fill()
            .Add(
                new Polyline
                {
                    Width = 5,
                    Glow = 16,
                    Color = FishLook.SeatColors[seat].Lighter(0.6f),
                    Enabled = false,
                }
            );
        // Sits on the seat and not on the cannon, so it keeps its place while the barrel turns.
        var sign = fort.Owner.Child("Locks").At(-54, 40, 40, 40);
        sign.Draw(FishLook.Aim(seat));
        var aim = fort.Owner.Add(
            new AimControl
            {
                _fortShoot = fort,
                _targetGroupParameter = FishBook.Groups,
                _Aim = mark,
                _lockTargetFort = sign,
                _controlAnimator = closing,
                Ray = ray,
            }
        );
        var view = fort.Owner.Add(new LockView { _animator = sign.Add(new StateMachine { Controller = Locking }) });
        // Both events carry a bool, and the sign follows that value, not which of the two was
        // raised.
        foreach (var told in (BoolEvent[])[view._OnLockTargetOn, view._OnLockTargetOff])
            told.To(sign, static (s, isOn) => s.Active = isOn);
        sign.Active = false;
        aim.LockDisplay = fort.Owner.Add(new LockTargetControl { _lockView = view });
        // Links aiming to the lock display: the aim control's show event sets the view's lock
        // mode, and the view's own events then drive the sign.
        aim._OnAimShowEvent.To(view, static (v, isOn) => v.IsLockMode = isOn);
        return aim;
    }

    /// <summary>A figure that is glad of every weapon.</summary>
    static RoleControl Role(SceneObject panel, float x, float y)
    {
        var root = panel.Child("Figure").At(x, y, 56, 56);
        var joy = root.Add(new StateMachine { Controller = Hopping });
        // Each seat number gets its own event object, because Select calls new for every entry;
        // one shared object would fire for all numbers at once.
        var role = panel.Add(
            new RoleControl
            {
                _parameter = FishBook.Roles,
                _RoleRoot = root,
                _OnRoleSet = [.. Enumerable.Range(0, FishSheet.Seats).Select(static _ => new SceneEvent())],
                _OnRoleShow = [.. Enumerable.Range(0, FishSheet.Seats).Select(static _ => new BoolEvent())],
            }
        );
        // Every entry leads to the same figure, so it cheers whichever index is raised.
        foreach (var told in role._OnRoleSet)
            told.To(joy, static j => j.Trigger("Cheer"));
        foreach (var told in role._OnRoleShow)
            told.To(root, static (r, isSeen) => r.Active = isSeen);
        return role;
    }
}
