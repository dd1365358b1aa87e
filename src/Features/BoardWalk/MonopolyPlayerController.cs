/*
 * Builds the shore with its scrolling view and token, and turns what MonopolyProxy holds into the
 * token's position, its steps and events for whatever shows them. InitPlayerSite places the token
 * first; after a roll, SetPlayerGOData must copy the result before PlayerMove starts Walk, because
 * Walk takes its number of steps from that copy. Each step passes through Put and _OnPlayMoving,
 * which Build has tied to the view and the sound, and the walk ends in Arrive. The token's own
 * index stays behind Proxy.Place until the steps have been shown.
 */
using Zelk.Sheets;

/// <summary>The player's token: where it stands, which way it looks, and what its steps have brought.</summary>
public sealed class MonopolyPlayerController : Component
{
    /// <summary>What begins where the token comes to stand on a place of that kind.</summary>
    public sealed class SiteTypeAndMoveEndEvent(string type)
    {
        /// <summary>
        /// Arrive compares this with the Type of the place the server names, so it must be spelled
        /// as the server spells it.
        /// </summary>
        public string Type { get; } = type;

        public readonly SceneEvent OnMoveEnd = new();
    }

    /// <summary>
    /// Place i lies at Edge + Step * i, so place 2 is at 110 + 300 = 410. Build, InitPlayerSite and
    /// Put all count on the same numbers; a change to one of them moves places, planks and token
    /// together.
    /// </summary>
    const float Step = 150,
        Edge = 110,
        Wide = 1100;

    /// <summary>
    /// The server's own words: the first two are compared with its direction, the last with its
    /// PlayerStatus.
    /// </summary>
    const string _ascKey = "asc",
        _descKey = "desc",
        TakeOver = "takeOver";

    /// <summary>
    /// The hop's 0.3 is shorter than the 0.34 that Build gives _moveWait, which leaves time to come
    /// back to Rest before the next step plays it again.
    /// </summary>
    static readonly Controller Hopping = new Controller()
        .State("Rest")
        .State("Hop", new Clip(0.3f).Move("Face", Motions.Slide(0, 34, ease: Eases.Hump), length: 0.28f))
        .AtEnd(from: "Hop", to: "Rest");

    public required MonopolySiteController Sites { get; init; }

    public required MonopolyCanvasMoveController Canvas { get; init; }

    public required SceneObject _playerItem { get; init; }

    /// <summary>For all that is heard on the way.</summary>
    public required AudioSource Voice { get; init; }

    /// <summary>Seconds of each step.</summary>
    public float _moveWait;

    /// <summary>By the kinds of places that have something of their own.</summary>
    public SiteTypeAndMoveEndEvent[] _siteTypeAndMoveEndEvents { get; init; } = [];

    /// <summary>What a roll has brought, told before the steps that lead there are seen.</summary>
    public readonly StringEvent _OnPlayerStatus = new(),
        _OnOwnTime = new(),
        _OnToolfeedback = new(),
        _OnTollUid = new(),
        _OnTollAvator = new(),
        _OnTollNickname = new();

    public readonly IntEvent _OnPayFee = new(),
        _OnDistance = new(),
        _OnOriDistance = new();

    public readonly BoolEvent _OnNeedPay = new(),
        _OnBankruptcySellLandEvent = new(),
        _OnBankruptcy = new();

    public readonly MonopolyRewardEvent _OnPlayerReward = new();

    /// <summary>With "asc" or "desc".</summary>
    public readonly StringEvent _OnPlayerDirection = new();

    public readonly StringEvent _OnStartStationName = new(),
        _OnEndStationName = new();

    public readonly SceneEvent _OnStartMove = new(),
        _OnMoving = new();

    /// <summary>The token has come to a place that has no event of its own.</summary>
    public readonly SceneEvent _OnEndMove = new();

    /// <summary>With the place to which each step leads.</summary>
    public readonly IntEvent _OnPlayMoving = new();

    public readonly IntEvent _OnResetStartPoint = new();

    /// <summary>The place where the token stands.</summary>
    public readonly StringEvent _OnSiteName = new(),
        _OnSittObject = new(),
        _OnSiteType = new(),
        _OnOnwer = new();

    public readonly IntEvent _OnPrice = new(),
        _OnTolls = new();

    public readonly BoolEvent _OnCanBuy = new(),
        _OnOwnerSelf = new();

    /// <summary>
    /// The index is written by Put alone and tells what the player has seen, not what the server
    /// knows. The count is the Distance of the last copied roll.
    /// </summary>
    int _currentMapSiteIndex,
        _currentMoveCount;
    /// <summary>
    /// Empty until the first Turn; Walk takes whatever isn't "asc" as the falling way.
    /// </summary>
    string _currentDirection = "";
    /// <summary>
    /// A copy made by SetPlayerGOData. Before that it is a default struct whose strings are null,
    /// hence the fallbacks where they are raised.
    /// </summary>
    MonopolyProxy.Go _playerGo;

    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    public static MonopolyPlayerController Build(SceneObject panel, Action<string> open)
    {
        var shore = panel.Child("Shore").At(0, 46, Wide, 390);
        shore.Draw(WalkLook.Shore);
        var window = shore.Child("Window").Fill();
        window.Add(new Group { Clips = true, Rounding = 14 });
        var content = window.Child("Content").At(0, 0, Wide, 390);
        var (pier, places) = (content.Child("Pier").Fill(), content.Child("Places").Fill());
        var token = MonopolySiteItem.Hang(content, "Token", 0, 0, 70, 90);
        var face = token.Child("Face").At(0, 0, 64, 64);
        var heading = face.Child("Heading").At(0, 0, 30, 30);
        heading.Draw(Look.Arrow(toLeft: false));
        face.Draw(Look.Knob);
        var inside = face.Child("Inside").At(0, 0, 54, 54);
        inside.PlayerPhoto(54).FollowPlayer();
        token.Add(new StateMachine { Controller = Hopping });
        // Comes before the board, since both the board and its canvas mover are handed this same
        // controller.
        var controller = shore.Add(
            new MonopolySiteController
            {
                BuildItem = i =>
                {
                    // Planks and place get the same x from i, so that they stay under each other
                    // however long the map is.
                    var planks = MonopolySiteItem.Hang(pier, "Planks", Edge + Step * i, 300, Step, 34);
                    planks.Draw(WalkLook.Planks);
                    return MonopolySiteItem.Build(places, Edge + Step * i, planks, open);
                },
            }
        );
        var view = new ScrollView
        {
            Content = content,
            Across = true,
            Down = false,
        };
        var board = shore.Add(
            new MonopolyPlayerController
            {
                Sites = controller,
                _playerItem = token,
                _moveWait = 0.34f,
                _siteTypeAndMoveEndEvents = [new(BoardSite.Chance)],
                Voice = shore.Add(new AudioSource { Group = HouseSounds.SoundGroup }),
                Canvas = shore.Add(
                    new MonopolyCanvasMoveController
                    {
                        View = window.Add(view),
                        _controller = controller,
                        _leftCheck = 0.2f,
                        _rightCheck = 0.8f,
                        _speed = 6,
                    }
                ),
            }
        );
        // These run at the end of each step, in the wake of Walk. The sound alternates by the
        // place's index: place 4 plays Steps[0], place 5 plays Steps[1].
        board._OnPlayMoving.To(board.Canvas, static (c, index) => c.CheckNextObjPos(index));
        board._OnPlayMoving.To(board.Voice, static (v, index) => v.PlayOnce(WalkSounds.Steps[index % 2]));
        board._OnResetStartPoint.To(board.Canvas, static (c, index) => c.ResetScreen(index));
        board._OnPlayerDirection.To(heading, static (h, way) =>
        {
            // Whatever isn't "desc", an empty direction included, shows the arrow to the right.
            var isLeft = way == _descKey;
            h.AnchoredPosition = new Vector2(isLeft ? -40 : 40, 0);
            h.Get<Image>()!.Sprite = Look.Arrow(isLeft);
        });
        return board;
    }

    /// <summary>Puts the token where the server has it.</summary>
    public void InitPlayerSite()
    {
        // The content gets its length before the token is put and looked for, because the view
        // scrolls within that length. Nine places need 220 + 150 * 8 = 1420; six would need 970
        // and get the full 1100.
        var walk = Proxy.GetMapDetailData;
        // Place is -1 when the current site isn't in the list. The token is then hidden, and its
        // index still becomes 0 so that later sums stay in range.
        _playerItem.Active = Proxy.Place >= 0;
        // The shore is as long as the way.
        Canvas.View.Content.Size = new Vector2(Math.Max(Wide, Edge * 2 + Step * (walk.SiteList.Length - 1)), 390);
        Put(Math.Max(0, Proxy.Place));
        // The view jumps only if the token would be out of sight; otherwise the player keeps the
        // stretch he was looking at.
        if (!Canvas.IsInSight(_currentMapSiteIndex))
            ResetStartPoint();
        Turn(walk.CurrentData.Direction ?? "");
        // An empty list yields a default Site here, whose null strings NameOf turns into empty
        // ones.
        _OnStartStationName.Raise(NameOf(walk.SiteList.FirstOrDefault()));
        _OnEndStationName.Raise(NameOf(walk.SiteList.LastOrDefault()));
    }

    public void ResetStartPoint() => _OnResetStartPoint.Raise(_currentMapSiteIndex);

    public void SetPlayerGOData()
    {
        // Taken once, so that a later reply can't change the numbers while the steps of this roll
        // are still being shown.
        _playerGo = Proxy.GetGoData;
        _currentMoveCount = _playerGo.Distance;
        _OnPlayerStatus.Raise(_playerGo.PlayerStatus);
        _OnPayFee.Raise(_playerGo.Tolls);
        _OnOriDistance.Raise(_playerGo.OriDistance);
        // OwnTime is divided by 3600 before it goes into the text: 5400 gives 1.5.
        _OnOwnTime.Raise(Wording.Format("b213", _playerGo.OwnTime / 3600));
        _OnDistance.Raise(_playerGo.Distance);
        _OnPlayerReward.Raise(_playerGo.Reward);
        _OnToolfeedback.Raise(_playerGo.ToolFeedback);
        _OnTollUid.Raise(_playerGo.TollPlayerData.Uid);
        _OnTollAvator.Raise(_playerGo.TollPlayerData.Avatar);
        _OnTollNickname.Raise(_playerGo.TollPlayerData.Nickname);
        _OnNeedPay.Raise(_playerGo.MustPay);
        _OnBankruptcySellLandEvent.Raise(_playerGo.bankruptcySellLand);
        _OnBankruptcy.Raise(_playerGo.Bankruptcy);
    }

    /// <summary>Walks from where the player saw himself last, as far as the roll leads.</summary>
    public Routine? PlayerMove() => Run(Walk());

    IEnumerator<Wait> Walk()
    {
        var count = Proxy.GetMapDetailData.SiteList.Length;
        _OnStartMove.Raise();
        // At either end the token has to turn before it can walk. With 8 places, index 7 turns to
        // "desc" and index 0 to "asc"; the last place is tested first, so a map of one place gives
        // "desc".
        Turn(
            _currentMapSiteIndex + 1 >= count ? _descKey
            : _currentMapSiteIndex < 1 ? _ascKey
            : _currentDirection
        );
        // The direction is handed over once, at the start; from then on each step brings its own
        // isRising, so turns at an end come from BoardMaps.Walk.
        foreach (var (index, isRising) in BoardMaps.Walk(count, _currentMapSiteIndex, _currentDirection == _ascKey, _currentMoveCount))
        {
            // The token is moved at once and hops on its new place; the events follow after the
            // wait, when the step has been seen.
            Put(index);
            _playerItem.Get<StateMachine>()!.Play("Hop");
            yield return Wait.Seconds(_moveWait);
            _currentDirection = isRising ? _ascKey : _descKey;
            _OnPlayMoving.Raise(index);
            _OnMoving.Raise();
        }

        Arrive();
    }

    /// <summary>Begins what the place has for whoever stands there.</summary>
    public void Arrive()
    {
        // Asks for the server's place rather than the token's index. An unknown place gives "",
        // which matches none of the kinds Build lists, and so ends in _OnEndMove.
        var kind = Proxy.Place < 0 ? "" : Proxy.GetMapDetailData.SiteList[Proxy.Place].Type;
        (Array.Find(_siteTypeAndMoveEndEvents, one => one.Type == kind)?.OnMoveEnd ?? _OnEndMove).Raise();
    }

    public void SetCurrentSiteData()
    {
        // If no place matches, Find returns a default Site: its strings are null and its numbers
        // 0, which the fallbacks below turn into empty texts.
        var site = Array.Find(Proxy.GetMapDetailData.SiteList, static one => one.Id == Proxy.GetMapDetailData.CurrentData.CurrentSite);
        // When land of somebody else was taken over, the listed owner is passed over: with Tolls
        // 50 the event says "other", with Tolls 0 it says nobody.
        var isTaken = _playerGo is { PlayerStatus: TakeOver, myLand: false };
        _OnSiteName.Raise(NameOf(site));
        _OnSittObject.Raise(site.iconId ?? "");
        _OnSiteType.Raise(site.Type ?? "");
        _OnOnwer.Raise(
            !isTaken ? site.Owner ?? ""
            : _playerGo.Tolls >= 1 ? "other"
            : ""
        );
        _OnPrice.Raise(site.Price);
        _OnTolls.Raise(site.Tolls);
        _OnCanBuy.Raise(site.CanBuy == 1);
    }

    /// <summary>
    /// Looks at the last copied roll, so SetPlayerGOData has to come first.
    /// </summary>
    public void CheckOwnerSelf() => _OnOwnerSelf.Raise(_playerGo.TollPlayerData.Uid == PlayerProxy.Instance.Id);

    public void SetCurrentDirection() => Turn(_playerGo.CurrentData.Direction ?? "");

    /// <summary>
    /// A direction that is neither of the two, such as the empty one at the start, stays as it is.
    /// </summary>
    public void SetTurnOverDirection() =>
        Turn(
            _currentDirection switch
            {
                _ascKey => _descKey,
                _descKey => _ascKey,
                var other => other,
            }
        );

    /// <summary>
    /// The field is set before the event is raised, so a listener already finds the new direction.
    /// </summary>
    void Turn(string direction) => _OnPlayerDirection.Raise(_currentDirection = direction);

    void Put(int index)
    {
        _currentMapSiteIndex = index;
        // The 35 is half the token's width of 70 and centres it on the place: index 2 gives 110 +
        // 300 - 35 = 375.
        _playerItem.AnchoredPosition = new Vector2(Edge + Step * index - 35, -106);
    }

    /// <summary>
    /// Looks the name up by walk, map and place; the server's title is used only when the settings
    /// don't know the place.
    /// </summary>
    public static string NameOf(MonopolyProxy.Site site) =>
        Proxy.SiteParameter.GetSiteName(Proxy.GetMapDetailData.MonopolyId, Proxy.GetMapDetailData.MapType, site.Id ?? "", site.Title ?? "");
}

public class MonopolyRewardEvent : SceneEvent<MonopolyProxy.Reward>;
