/*
 * Turns bets into marks on the table, and heavy bets on horses into avatars.
 * VantrossaPlayerBetTips collects the mark images of every seat once, then switches them on and
 * off as bets arrive, change or are cleared. The other classes pass a result on through events:
 * the controller sorts its entries by lane, HoursePlayerAvatar gives the player a place of his own
 * and the others numbered slots, and HoursePlayerAvatarItem splits one entry into portrait and
 * frame.
 */
using BetModule;

namespace BetGameModule;

/// <summary>Marks at every seat on which places its player has bet.</summary>
public sealed class VantrossaPlayerBetTips : Component
{
    /// <param name="indexs">The marks of a place, counted from 1 among all that a seat has.</param>
    public readonly record struct BetImages(int[] indexs);

    /// <summary>
    /// The first index is the seat's position in playerObjects, looked up by player.Index. Empty
    /// until Created has run, so showing and hiding do nothing before that.
    /// </summary>
    Image[][] _marks = [];

    /// <summary>By the seats on the screen.</summary>
    public required SceneObject[] playerObjects { get; init; }

    /// <summary>
    /// Indexed by place, like player.Bet. A place beyond the end gives a default BetImages whose
    /// indexs is null, which Show takes as no marks.
    /// </summary>
    public required BetImages[] betImages { get; init; }

    /// <summary>
    /// Read anew from the proxy at each use, so a replaced player list is seen at once.
    /// </summary>
    static PlayerInfo[] Players => BetGameProxy.Instance._playerInfo;

    public void UpdatePlayerBetTisp()
    {
        // Show can only switch marks on, so without this a place whose bet is gone would keep its
        // mark.
        ClearTips();
        foreach (var player in Players)
            for (var place = 0; place < player.Bet.Length; place++)
                if (player.Bet[place] > 0)
                    Show(player, place);
    }

    public void ClearTips()
    {
        foreach (var seat in _marks)
            Hide(seat);
    }

    /// <summary>
    /// Clears one seat. An unknown id, or a player whose Index has no seat here, changes nothing.
    /// </summary>
    public void ClearTips(string playid)
    {
        if (Of(playid) is { } player && _marks.ElementAtOrDefault(player.Index) is { } seat)
            Hide(seat);
    }

    /// <summary>
    /// Adds the marks of one new bet and leaves those already shown. A filled locArray replaces
    /// loc; with locArray null or empty and loc 3, place 3 alone is marked.
    /// </summary>
    public void CheckBetTisp(BetInfo bet)
    {
        if (Of(bet.PlayerID) is not { } player)
            return;
        foreach (var place in bet.locArray is { Length: > 0 } places ? places : [bet.loc])
            Show(player, place);
    }

    /// <summary>
    /// Hide deactivates the marks' owners, so the search has to include hidden ones. The order
    /// found here is what indexs counts by.
    /// </summary>
    protected override void Created() =>
        _marks = Array.ConvertAll(playerObjects, static seat => seat.FindAll<Image>(hiddenToo: true).ToArray());

    static PlayerInfo? Of(string uid) => Array.Find(Players, player => player.PlayerID == uid);

    static void Hide(Image[] marks) => Array.ForEach(marks, static mark => mark.Owner.Active = false);

    void Show(PlayerInfo player, int place)
    {
        // With indexs of 1 and 3, the images at 0 and 2 light up. A number outside the seat's
        // images is passed over.
        if (_marks.ElementAtOrDefault(player.Index) is { } seat)
            foreach (var mark in betImages.ElementAtOrDefault(place).indexs ?? [])
                seat.ElementAtOrDefault(mark - 1)?.Owner.Active = true;
    }
}

/// <summary>Somebody who has staked much on a horse.</summary>
public sealed record PlayerTopBetData(string uid, string avatar, string color, int track);

public sealed class PlayerTopBetDataEvent : SceneEvent<PlayerTopBetData>;

/// <summary>Brings every horse those who believe in it.</summary>
public sealed class HoursePlayerAvatarController : Component
{
    public readonly SceneEvent _OnResetEvent = new();

    /// <summary>With those who have staked much on the horse of each lane.</summary>
    public readonly PlayerTopBetDataEvent[] _OnPlayerAvatarEvent =
    [
        .. Enumerable.Range(0, 6).Select(static _ => new PlayerTopBetDataEvent()),
    ];

    public void Initialize(Dictionary<string, object?> result)
    {
        // Goes out before the first entry, so a listener that clears itself on it doesn't lose
        // what follows.
        _OnResetEvent.Raise();
        foreach (var bet in result.Maps("playerTopBet"))
            _OnPlayerAvatarEvent
                .ElementAtOrDefault(bet.Int("track") - 1)
                ?.Raise(new(bet.Text("uid"), bet.Text("avatar"), bet.Text("color"), bet.Int("track")));
    }
}

/// <summary>Those who believe in one horse. The player himself stands apart.</summary>
public sealed class HoursePlayerAvatar : Component
{
    /// <summary>
    /// Sets the length of both slot arrays and the limit in SetAvatar, which keeps Count a valid
    /// index there.
    /// </summary>
    const int Slots = 2;

    public readonly PlayerTopBetDataEvent _OnSelfAvatarEvent = new();
    public readonly BoolEvent _OnSelfStatusEvent = new();
    public readonly PlayerTopBetDataEvent[] _OnPlayerAvatarEvent =
    [
        .. Enumerable.Range(0, Slots).Select(static _ => new PlayerTopBetDataEvent()),
    ];
    public readonly BoolEvent[] _OnAvatarStatusEvent = [.. Enumerable.Range(0, Slots).Select(static _ => new BoolEvent())];

    /// <summary>How many of the others are shown.</summary>
    public int Count { get; private set; }

    /// <summary>
    /// The player's own entry takes no slot. The first two others get slots 0 and 1, and a third is
    /// dropped until Reset sets Count back to 0.
    /// </summary>
    public void SetAvatar(PlayerTopBetData data)
    {
        if (data.uid == PlayerProxy.Instance.Id)
        {
            _OnSelfStatusEvent.Raise(true);
            _OnSelfAvatarEvent.Raise(data);
        }
        else if (Count < Slots)
        {
            _OnAvatarStatusEvent[Count].Raise(true);
            _OnPlayerAvatarEvent[Count++].Raise(data);
        }
    }

    public void Reset()
    {
        _OnSelfStatusEvent.Raise(false);
        foreach (var slot in _OnAvatarStatusEvent)
            slot.Raise(false);
        Count = 0;
    }
}

public sealed class HoursePlayerAvatarItem : Component
{
    public BasicSpriteParameter _basicSpriteParameter = new();
    public readonly StringEvent _OnAvatarEvent = new();
    public readonly SpriteEvent _OnFrameEvent = new();

    /// <summary>
    /// The avatar text goes out as it came, while the colour is the key by which the frame's sprite
    /// is found.
    /// </summary>
    public void Initialize(PlayerTopBetData data)
    {
        _OnAvatarEvent.Raise(data.avatar);
        _OnFrameEvent.Raise(_basicSpriteParameter.GetSprite(data.color));
    }
}
