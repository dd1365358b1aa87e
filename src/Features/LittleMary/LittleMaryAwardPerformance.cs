/// <summary>Shows a prize in the stall: the one that the light is on, and the one that was won.</summary>
public sealed class LittleMaryAwardPerformance : Component
{
    public GamePlatformParameter Games { get; init; } = LobbyTables.Platform;

    /// <summary>
    /// Picked by the field's index modulo their count: field 7 takes 7 % 3 = 1. A prize from
    /// LittleMarySpinResponse.Award has no index set, so it stands at 0 and takes the first.
    /// </summary>
    public Sprite[] NormalBackgrounds { get; init; } = [LittleMaryLook.Stall(0), LittleMaryLook.Stall(1), LittleMaryLook.Stall(2)];

    public Sprite BigBackground { get; init; } = LittleMaryLook.Stall(3);

    public readonly SceneEvent _OnChipShow = new(),
        _OnFreeSpinShow = new(),
        _OnNormalWin = new(),
        _OnBigWin = new();
    public readonly IntEvent _OnValueSet = new(),
        _freeSpinValueSet = new(),
        _OnRoomSet = new();
    public readonly SpriteEvent _OnIconSet = new(),
        _OnBackgroundSet = new();
    public readonly StringEvent _OnGameName = new();

    /// <summary>
    /// Builds both faces of the stall, chips and free spins, one over the other, and lets the
    /// view's events fill them. The ring's window and the prize window each build one of their own.
    /// </summary>
    public static LittleMaryAwardPerformance Build(SceneObject parent, float x, float y)
    {
        var stall = parent.Child("Stall").At(x, y, 560, 250);
        var ground = stall.Draw(LittleMaryLook.Stall(0));
        var (chips, spins) = (stall.Child("Chips").At(0, -22, 520, 190), stall.Child("Spins").At(0, -22, 520, 190));
        chips.Emoji("🪙", 0, 36, 92, shadow: true);
        var amount = chips.Child("Amount").At(0, -50, 500, 70).Write("", Styles.Title.Sized(50));
        var icon = spins.Child("Icon").At(-180, 12, 104, 104).Add(new Image());
        var name = spins.Child("Name").At(60, 58, 330, 46).Write("", Styles.Golden.Sized(28));
        var count = spins.Child("Count").At(60, 14, 330, 40).Write("", Styles.Text.Sized(25));
        var room = spins.Child("Room").At(60, -26, 330, 34).Write("", Styles.Text.Colored(Palette.PaleGold));
        var worth = spins.Child("Worth").At(0, -74, 500, 32).Write("", Styles.Text.Sized(17));
        // Both stay hidden until AwardPerformanceShow gets an award whose kind it knows.
        foreach (var side in (SceneObject[])[chips, spins])
            side.Active = false;

        var view = stall.Add(new LittleMaryAwardPerformance());
        ground.Follow(view._OnBackgroundSet);
        view._OnChipShow.To(() => (chips.Active, spins.Active) = (true, false));
        view._OnFreeSpinShow.To(() => (chips.Active, spins.Active) = (false, true));
        view._OnValueSet.To(value => (amount.Text, count.Text) = ($"{value:N0}", Wording.Format("mary.spins", value)));
        // Scaled to the width of the icon: a sprite 208 wide on the 104 wide icon gets 0.5. A null
        // sprite skips the division and clears the picture.
        view._OnIconSet.To(icon, static (i, sprite) => i.Sprite = sprite?.Scaled(i.Owner.Size.X / sprite.Size.X));
        view._OnGameName.To(name, static (n, text) => n.Text = text);
        view._OnRoomSet.To(room, static (r, number) => r.Text = HallTypeController.GetHallType(number));
        // Take sets no worth for the fields of the ring, so they come with 0 and empty the line,
        // which would otherwise keep the worth of the award before.
        view._freeSpinValueSet.To(worth, static (w, value) => w.Text = value > 0 ? Wording.Format("mary.worth", $"{value:N0}") : "");
        return view;
    }

    public void AwardPerformanceShow(LittleMaryAwardData award)
    {
        _OnBackgroundSet.Raise(award.bigWin ? BigBackground : NormalBackgrounds[award.Index % NormalBackgrounds.Length]);
        (award.bigWin ? _OnBigWin : _OnNormalWin).Raise();
        // An award of unknown kind gets its background and its win event, but neither face is
        // switched, so the last one stays.
        if (award.Kind == LittleMaryAwardtParameter.AwardType.eChip)
        {
            _OnChipShow.Raise();
            _OnValueSet.Raise(award.value);
        }
        else if (award.Kind == LittleMaryAwardtParameter.AwardType.eFreeSpin)
        {
            _OnFreeSpinShow.Raise();
            _OnValueSet.Raise(award.value);
            _OnRoomSet.Raise(award.room);
            _freeSpinValueSet.Raise(award.freeSpinValue);
            // A game that isn't found gives null, which takes away the icon of the award before.
            _OnIconSet.Raise(Games.Find(award.gameId)?.LoadingIcon);
            _OnGameName.Raise(MultilanguageManager.GetGameName(award.gameId));
        }
    }

    public void ShowReconnectData(LittleMarySpinResponse response) => AwardPerformanceShow(response.Award);

    /// <summary>For developers: free spins, as if they had just been won.</summary>
    public void Test() =>
        AwardPerformanceShow(
            new()
            {
                type = LittleMaryProxy.FreeSpin,
                gameId = Zelk.Sheets.Games.Dunmora,
                room = 1,
                value = 10,
                freeSpinValue = 5000,
            }
        );
}

/// <summary>What a month card adds to the chips of a run.</summary>
public sealed class LittleMaryVIPBonus : Component
{
    LittleMarySpinResponse _result = new();

    /// <summary>The player's level while his card adds something, otherwise -1.</summary>
    public int _nowVIP { get; private set; } = -1;

    public required SceneObject StartPosition { get; init; }

    public readonly IntEvent _OnSetVIP = new(),
        _OnBaseChip = new(),
        _OnBonusChip = new(),
        _OnBonusPercent = new(),
        _OnTotalChip = new();
    public readonly ObjectDoubleMoveEvent _OnFlyChip = new();

    /// <summary>
    /// Keeps the response for SetTotalChip and GetChip, which read their chips from it, so it has
    /// to be called before them.
    /// </summary>
    public void SetBonusData(LittleMarySpinResponse response)
    {
        _result = response;
        _OnBonusPercent.Raise(response.VipBonusPercent);
        _OnBaseChip.Raise(response.BaseChip);
        // Multiplied as float, so that a large base can't overflow an int on the way; the cast
        // drops the fraction. 333 chips at 10 percent give 33.3, so 33.
        _OnBonusChip.Raise((int)((float)response.BaseChip * response.VipBonusPercent / 100));
    }

    public void SetTotalChip() => _OnTotalChip.Raise(_result.chip);

    /// <summary>
    /// The prize window's collect button asks _nowVIP: from 0 up the chips leave through GetChip,
    /// at -1 the button flies them itself. It sets -1 again afterwards.
    /// </summary>
    public void SetVip(int vip) => _OnSetVIP.Raise(_nowVIP = vip);

    public void GetChip() => _OnFlyChip.Raise(StartPosition, _result.chip);
}

/// <summary>The way to Little Mary is there while a run waits for the player.</summary>
public sealed class LittleMaryLobbyControl : Component
{
    public readonly SceneEvent _OnLittleMaryOn = new(),
        _OnLittleMaryOff = new();
    public readonly AnimatorCtrlInfoEvent _OnLittleMaryAnimatorOn = new(),
        _OnLittleMaryAnimatorOff = new();

    /// <summary>With the seconds until she leaves.</summary>
    public readonly IntEvent _OnLittleMaryTime = new();

    /// <summary>
    /// Only -1 means that she is away. Another number opens the entrance and starts the clock with
    /// it, 0 too.
    /// </summary>
    public void CheckLittleMaryStart(int cdTime)
    {
        if (cdTime == -1)
        {
            Close();
            return;
        }

        // First: a clock that nobody sees does not start.
        Open();
        _OnLittleMaryTime.Raise(cdTime);
    }

    public void Open() => _OnLittleMaryOn.Raise();

    public void Close() => _OnLittleMaryOff.Raise();

    /// <summary>
    /// The Calling controller of LittleMaryPanel compares this "Act" with 1 to start swinging and
    /// with 0 to rest, so key and values must match there.
    /// </summary>
    public void OpenAnimator() => _OnLittleMaryAnimatorOn.Raise(new() { key = "Act", value = 1 });

    public void CloseAnimator() => _OnLittleMaryAnimatorOff.Raise(new() { key = "Act", value = 0 });
}
