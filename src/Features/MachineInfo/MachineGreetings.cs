/// <summary>
/// Shows the pictures that players left at a machine, and sends new ones. MachineGreetings asks the
/// server for a machine's list, keeps it as GreetItem records and fills either the wide or the
/// upright MachineGreetingItem rows, one a frame. MachineUploadGreetings works the other way: a
/// jackpot or a large enough win starts a routine that waits for StartScreenShot, captures the
/// screen, shrinks it and posts it. The two share the "h" and "v" of imgType, which tell the shape
/// on sending and choose the rows on showing.
/// </summary>
public sealed class GreetItem
{
    public string AvatarPicUrl = "",
        PlayerName = "",
        ScreenShotPicUrl = "";
}

/// <summary>One picture that somebody left at a machine.</summary>
public sealed class MachineGreetingItem : Component
{
    public required Label _playerNameText { get; init; }

    /// <summary>With the address of a picture; empty when it is not seen any more.</summary>
    public readonly StringEvent _settingAvatarPicUrl = new(),
        _settingScreenShotPicUrl = new();

    public void SetItem(string avatarPicUrl, string playerName, string screenShotPicUrl)
    {
        _settingAvatarPicUrl.Raise(avatarPicUrl);
        _playerNameText.Text = playerName;
        _settingScreenShotPicUrl.Raise(screenShotPicUrl);
    }

    /// <summary>
    /// Only the pictures are given up. The name stays as it is until SetItem writes the next one.
    /// </summary>
    protected override void Hidden()
    {
        _settingAvatarPicUrl.Raise("");
        _settingScreenShotPicUrl.Raise("");
    }
}

/// <summary>The pictures of large wins that players left at a machine. Some were taken on a phone and stand upright.</summary>
public sealed class MachineGreetings : Component
{
    public required RpcRequester _rpcRequester { get; init; }

    /// <summary>For wide pictures, and for upright ones.</summary>
    public required MachineGreetingItem[] _machineGreetingItems { get; init; }

    public required MachineGreetingItem[] _machineGreetingItemsV { get; init; }

    public required SceneObject _noItemTextGameObject { get; init; }

    /// <summary>Whether wide pictures are seen, and upright ones.</summary>
    public readonly BoolEvent _OnHRoot = new(),
        _OnVRoot = new();

    /// <summary>
    /// Holds one filling at a time, so a new list replaces a filling that is still under way.
    /// </summary>
    readonly RoutineSlot _fill;
    GreetItem[] _greetItems = [];
    /// <summary>
    /// One shape holds for the whole list: "h" for wide and "v" for upright.
    /// </summary>
    string _imgType = "h";
    int _machineIndex = -1;

    Ask Greetings => field ??= new(_rpcRequester, "/api/slotMac/greetings", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    public MachineGreetings() => _fill = new RoutineSlot(this);

    public bool NeedReload { get; set; }

    /// <summary>
    /// Clears the view, then shows the kept list if it is the same machine and no reload is wanted,
    /// or else asks the server. The text for an empty list stands during the wait.
    /// </summary>
    public void GetGreetings(int index)
    {
        Clear();
        _noItemTextGameObject.Active = true;
        if (index == _machineIndex && !NeedReload)
        {
            SetGreetingItems();
            return;
        }

        (NeedReload, _machineIndex, _greetItems) = (false, index, []);
        var seat = PlayerProxy.Instance;
        // On failure the index goes back to -1, so the same machine will be asked for again. The
        // text is hidden too, since it is not known that nobody left a picture.
        Greetings.Send(
            new()
            {
                ["gameId"] = seat._PlayerMachineInfo.GameId,
                ["room"] = seat.BetLevel,
                ["slotMacNumber"] = index,
            },
            reply =>
            {
                _greetItems =
                [
                    .. reply
                        .Maps("data")
                        .Select(static left => new GreetItem
                        {
                            AvatarPicUrl = left.Text("avatar"),
                            PlayerName = left.Text("nickname"),
                            ScreenShotPicUrl = left.Text("snapshotUrl"),
                        }),
                ];
                // The last entry decides for all: if it says "v", every picture goes to the
                // upright rows.
                _imgType = reply.Maps("data").LastOrDefault().Text("imgType");
                SetGreetingItems();
            },
            failed: () => (_machineIndex, _noItemTextGameObject.Active) = (-1, false)
        );
    }

    public void SetGreetingItems()
    {
        _noItemTextGameObject.Active = _greetItems.Length == 0;
        // With any other shape both roots stay off and the routine gets no rows to fill.
        var (isWide, isUpright) = (_imgType == "h", _imgType == "v");
        _OnHRoot.Raise(_greetItems.Length > 0 && isWide);
        _OnVRoot.Raise(_greetItems.Length > 0 && isUpright);
        if (_greetItems.Length > 0)
            _fill.Replace(
                Fill(
                    isWide ? _machineGreetingItems
                    : isUpright ? _machineGreetingItemsV
                    : []
                )
            );
    }

    /// <summary>
    /// The list itself is kept, so coming back to the same machine needs no new question.
    /// </summary>
    protected override void Hidden() => Clear();

    void Clear()
    {
        // The filling is stopped first. Otherwise it could switch on a row after all had been
        // hidden.
        _fill.Stop();
        _OnHRoot.Raise(false);
        _OnVRoot.Raise(false);
        foreach (var item in _machineGreetingItems.Concat(_machineGreetingItemsV))
            item.Owner.Active = false;
    }

    /// <summary>One picture after the other.</summary>
    IEnumerator<Wait> Fill(MachineGreetingItem[] items)
    {
        yield return Wait.EndOfFrame;
        for (var i = 0; i < items.Length; i++)
        {
            // Goes through all rows, not only those with a picture. With five rows and three
            // pictures, three are filled a frame apart and the other two are switched off without
            // a wait.
            items[i].Owner.Active = i < _greetItems.Length;
            if (i >= _greetItems.Length)
                continue;
            var left = _greetItems[i];
            items[i].SetItem(left.AvatarPicUrl, left.PlayerName, left.ScreenShotPicUrl);
            yield return Wait.EndOfFrame;
        }
    }
}

/// <summary>Leaves a picture of a jackpot or a very large win at the machine.</summary>
public sealed class MachineUploadGreetings : Component
{
    /// <summary>
    /// The sides of the picture that is sent: 256 by 128 when wide, 128 by 256 when upright.
    /// </summary>
    const int Long = 256,
        Short = 128;

    /// <summary>The shape of the picture that is sent.</summary>
    public ePhotoShareType _shareType;

    /// <summary>The smallest win, in bets, that earns a picture.</summary>
    public double _minScoreTimes = 500;

    /// <summary>Of the picture that is sent.</summary>
    public int _quality = 75;

    public readonly SceneEvent _prepareTakePhoto = new(),
        _tookPhoto = new();

    readonly RoutineSlot _upload;
    /// <summary>
    /// The first makes the next check of a win pass unheeded after a jackpot. The second remembers
    /// a win that was large enough until ScoreTimesSnapShot uses it up.
    /// </summary>
    bool _afterJackpot,
        _passCheckScoreTimes;

    public MachineUploadGreetings() => _upload = new RoutineSlot(this);

    public required RpcRequester _rpcRequester { get; init; }

    /// <summary>The win's show is at its best.</summary>
    public bool StartScreenShot { get; set; }

    /// <summary>
    /// Once passed, the check stays passed: with the limit at 500, a win of 620 followed by one of
    /// 30 still earns a picture. The check right after a jackpot picture adds nothing, so that win
    /// isn't taken twice.
    /// </summary>
    public void CheckScoreTimes(double scoreTimes)
    {
        if (!_afterJackpot)
            _passCheckScoreTimes |= scoreTimes >= _minScoreTimes;
        _afterJackpot = false;
    }

    public void ScoreTimesSnapShot()
    {
        if (!_passCheckScoreTimes)
            return;
        // Cleared before the picture is taken, so one pass gives one picture.
        _passCheckScoreTimes = false;
        Take();
    }

    public void JackpotSnapShot()
    {
        _afterJackpot = true;
        Take();
    }

    void Take()
    {
        // Must be lowered before the routine starts. Left raised from an earlier win, it would let
        // the capture go ahead without waiting for this show.
        StartScreenShot = false;
        _prepareTakePhoto.Raise();
        // The show that an earlier picture waits for may never have come.
        _upload.Replace(Upload());
    }

    IEnumerator<Wait> Upload()
    {
        yield return Wait.Until(() => StartScreenShot);
        var info = PlayerProxy.Instance._PlayerMachineInfo;
        PhotoShareProxy.Instance.CaptureGreetingsScreen(screen =>
        {
            // Raised as soon as the screen is in hand, without waiting for the resizing or the
            // server.
            _tookPhoto.Raise();
            var isWide = _shareType == ePhotoShareType.eHorizontal;
            // Every shape but eHorizontal counts as upright. The same flag sets the size and the
            // imgType below, which keeps the two in agreement.
            screen.Resize(isWide ? Long : Short, isWide ? Short : Long, small =>
            {
                // The full screen is no longer needed once the small picture exists. The small one
                // is let go right after the request has been made, which is early enough because
                // its bytes are already in the text that is sent.
                screen.Dispose();
                using (small)
                    _rpcRequester.Request(
                        "/api/slotMac/uploadGreetings",
                        "POST",
                        new() { ["snapshot"] = $"data:image/jpeg;base64,{Convert.ToBase64String(small.ToJpeg(_quality))}" },
                        new()
                        {
                            ["gameId"] = info.GameId,
                            ["room"] = $"{info.Room}",
                            ["slotMacNumber"] = $"{info.Number}",
                            ["imgType"] = isWide ? "h" : "v",
                        },
                        static _ => Singles.Find<IGuideFinger>()?.IsGreetings = true,
                        null,
                        // The player celebrates, and has not asked for it.
                        isQuiet: true
                    );
            });
        });
    }
}
