/// <summary>Tells more of what a good brings besides gold: a chest, a VIP level, or free spins.</summary>
public sealed class SampleItem_GiveItem : Component
{
    public enum ContentType
    {
        none,
        treasure,
        vip,
        dimond,
        freeSpin,
    }

    public required VIPLevelParameter _VIPLevelParameter { get; init; }

    /// <summary>What rooms and games are called.</summary>
    public MultiLanguageTextParameter _RoomTypeParameter = new(),
        _GameIDParameter = new();

    /// <summary>The text that says where free spins can be played.</summary>
    public string _freeSpinContentKey = "";

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();
    public readonly StringEvent _TitleEvent = new(),
        _Description = new(),
        _TresureContent = new(),
        _VipContent = new(),
        _freeSpinRoom = new(),
        _freeSpinGameType = new(),
        _freeSpinCount = new();
    public readonly SpriteEvent _TresureImage = new(),
        _VipImage = new();
    public readonly IntEvent _freeSpinRoomID = new();

    /// <summary>
    /// Remembers which setter was called last, and so which branch ShowValue takes. It starts as
    /// none, for which nothing is raised.
    /// </summary>
    ContentType _ContentType;
    Dictionary<string, object?> _treasure = [],
        FreeSpin = [];
    int NextVipLevel = 1;

    /// <summary>
    /// Like the other two setters, this stores the data together with its kind and raises nothing.
    /// The new content is seen only after OpenPanel or ShowValue, and the last setter called wins.
    /// </summary>
    public void SetTreasure(Dictionary<string, object?> treasure) => (_treasure, _ContentType) = (treasure, ContentType.treasure);

    public void SetNextVipLevel(int level) => (NextVipLevel, _ContentType) = (level, ContentType.vip);

    public void SetFreeSpinObject(Dictionary<string, object?> freeSpin) => (FreeSpin, _ContentType) = (freeSpin, ContentType.freeSpin);

    public void SetTreasureImage(Sprite? image) => _TresureImage.Raise(image);

    /// <summary>
    /// Values are raised after _OpenPanel, so a listener may clear its labels on opening without
    /// losing them.
    /// </summary>
    public void OpenPanel()
    {
        _OpenPanel.Raise();
        ShowValue();
    }

    public void ClosePanel() => _ClosePanel.Raise();

    public void ShowValue()
    {
        switch (_ContentType)
        {
            case ContentType.treasure:
                _TitleEvent.Raise(_treasure.Text("title"));
                _Description.Raise(Wording.Of("06043"));
                _TresureContent.Raise(TextFilter.Lines(_treasure.Text("content")));
                break;
            case ContentType.vip:
                // MemberName is a wording key and is translated before it goes into the title. For
                // level 3 the description is looked up under "BuyTipVIP3"; if that gives no text,
                // the general "BuyTipVIP" is filled with hold time, chip bonus and present of the
                // level.
                var level = _VIPLevelParameter.GetVipLevel(NextVipLevel);
                _VipImage.Raise(level.Icon);
                _TitleEvent.Raise(Wording.Format("BuyTip001", Wording.Of(level.MemberName)));
                _Description.Raise(Wording.Of("BuyTip002"));
                // Servers may say more of a level than its numbers do.
                _VipContent.Raise(
                    Wording.Of($"BuyTipVIP{NextVipLevel}") is { Length: > 0 } words
                        ? words
                        : Wording.Format("BuyTipVIP", level.HoldMachineTime, level.CollectChipBonusPercent, level.GivePresent)
                );
                break;
            case ContentType.freeSpin:
                var room = _RoomTypeParameter.RoomOf(FreeSpin);
                // The id is raised only if the data names a room, so a missing one is not
                // announced as a number. The room's name goes out below in either case.
                if (FreeSpin.Has("room"))
                    _freeSpinRoomID.Raise(FreeSpin.Int("room"));
                _TitleEvent.Raise(Wording.Of("13017"));
                _Description.Raise(Wording.Of("06043"));
                // Free spins use the same event as the VIP text, so a listener to _VipContent gets
                // the sentence of either kind. The wording behind the key is filled with the
                // room's name.
                _VipContent.Raise(Wording.Format(_freeSpinContentKey, room));
                _freeSpinRoom.Raise(room);
                _freeSpinGameType.Raise(_GameIDParameter.GameOf(FreeSpin));
                _freeSpinCount.Raise(Wording.Format("14004", FreeSpin.Int("count")));
                break;
        }
    }
}
