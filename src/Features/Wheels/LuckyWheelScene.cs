/// <summary>The lucky wheel at its fair: its six faces, the way to a turn, and who was lucky before.</summary>
public static class LuckyWheelScene
{
    public const string Name = "LuckyWheel";

    /// <summary>
    /// Both discs, their painted backs and the sixteen pair positions count with this number, so
    /// one place is 360 / 16 = 22.5 degrees wide. Prepare paints the backs for the same number, and
    /// a different one in Build would ask for pictures that were not prepared.
    /// </summary>
    public const int Places = 16;

    public const float Radius = 262;

    const float Height = -60;

    /// <summary>Opens the next face from the hub outwards.</summary>
    static readonly Controller Opening = new Controller()
        .Parameter("RankUpdate")
        .Parameter("Reward")
        .Parameter("TargetFrame", 1)
        .State("Rest")
        .State("Change", new Clip(0.6f).Move("Next", Motions.Scale(0.22f, 1), length: 0.5f))
        .On("Change", to: "Change")
        .AtEnd(from: "Change", to: "Rest");

    /// <summary>The way there, in the lobby.</summary>
    public static void InLobby(ScenePlaces places) =>
        places.Foot!.Hang("🎡", "wheel.short", "luckyWheel").Button.OnClick.To(places.Managers.Caller, static c => c.OpenLuckyWheel());

    /// <summary>Paints what takes a while.</summary>
    public static void Prepare(Preparation preparation) =>
        Sprite.Prepare([
            FairLook.Backdrop,
            WheelLook.Ring,
            WheelLook.Lamps(0),
            WheelLook.Lamps(1),
            WheelLook.Gift(Places),
            .. WheelLook.Backs.Select(static back => WheelLook.Back(back, Places)),
        ]);

    /// <summary>
    /// The order matters: the wheel comes before its manager, which takes the wheel's parts, and
    /// the manager before the choice and the board, which listen to it. Enter ties the first
    /// requests to all of them, and only then does the scene open.
    /// </summary>
    public static void Build(SceneObject scene)
    {
        scene.Child("Backdrop").Fill().Draw(FairLook.Backdrop).GoesOn = true;
        World.Current.Mixer.Enter(new Reverb(0.4f), WheelSounds.Key);
        scene
            .Child("Music")
            .Add(
                new AudioSource
                {
                    Group = HouseSounds.MusicGroup,
                    Clip = WheelSounds.Waltz,
                    Loops = true,
                    PlaysWhenShown = true,
                }
            );
        var header = PlayerHeader.Build(scene, FairLook.Colors);
        // Nothing opens at the start here. The two addresses given to OpenAfter are those whose
        // answers are waited for.
        var managers = Managers.Build(scene, opensAtStart: false);
        // The second answer brings the wheels.
        managers.OpenAfter("/api/luckyWheel/entry", "/api/game/slot/entry");
        var back = scene.Arrow(toLeft: true, -571, 249);
        back.Key = Key.Escape;
        back.OnClick.To(managers.Caller, static c => c.OnOpenLobby());
        scene.Child("Title").At(-386, 249, 290, 60).Write("", Styles.Title.Sized(40) with { Across = Align.Start }).Speak("wheel.title");

        // The manager is built after the wheel, so the wheel gets a question instead of the
        // manager itself. It looks for the instance at each call and answers null, an empty place,
        // while there is none.
        var wheel = PaintedWheel.Build(scene, 0, Height, Radius, Places, static place =>
            LuckyWheelManager.IsExist() ? LuckyWheelManager.Instance.PrizeAt(place) : null
        );
        var wheels = BuildManager(scene, wheel);
        Effects.Build(scene, new Vector2(100, 100));
        SeatDoors.Build(scene, managers);
        var places = new ScenePlaces
        {
            Scene = scene,
            Managers = managers,
            Header = header,
            Top = PlayerHeader.Top(header),
            Kind = MeLightProxy.eMenuType.eLuckyWheel,
        };
        var choice = WheelChoice.Build(scene, 476, -64, managers.Requester, wheels);
        var board = WheelBoard.Build(scene, -476, -64, managers.Requester, wheels);
        WheelTurn.Build(places, wheel, wheels, choice, board);
        Enter(managers, wheels, choice);
        places.Open();
        if (DeveloperTools.AreOn)
            WheelTools.Build(scene, wheels, board);
    }

    /// <summary>
    /// Gives the wheel a second disc and hands both to the manager: the one that is seen and the
    /// one that opens over it when the wheel changes. The wheel must be complete, as its disc,
    /// roller and owner are taken from it.
    /// </summary>
    public static LuckyWheelManager BuildManager(SceneObject scene, PaintedWheel wheel)
    {
        wheel.Owner.Name = "WheelCanvas";
        var next = PaintedWheel.BuildDisc(wheel.Owner, Radius, Places);
        // The clip in Opening moves a child of this name. With another name the new disc would no
        // longer grow from the hub.
        next.Panel.Name = "Next";
        // BuildDisc puts the new disc above the lamps and the pointer, as it is the last child.
        // Here it goes directly above the first disc, so that lamps and pointer stay in front of
        // both.
        next.Panel.SiblingIndex = wheel.Disc.Panel.SiblingIndex + 1;
        var pools = scene.Child("Prizes");
        pools
            .Child("Amounts")
            .Add(new Pool { Template = "PrizeSample", Build = item => LuckyWheelPrizeItem.BuildAmount(item, WheelGift.Pictures) });
        pools
            .Child("Gifts")
            .Add(new Pool { Template = "SpecialPrizeSample", Build = item => LuckyWheelPrizeItem.BuildGift(item, WheelGift.Pictures) });
        pools.Add(new GameObjectSubPool { SubPools = [pools] });
        // These are directions between two neighbouring places, for gifts that lie on both. They
        // have no reach, so all are in the middle and differ only in angle: pair 0-1 has 0.5 *
        // 22.5 = 11.25 degrees, and the last, 15-0, closes the circle with 348.75.
        var pairs = scene.Child("Pairs");
        var ((gifts, stars), (nextGifts, nextStars)) = (AddGifts(wheel.Disc), AddGifts(next));
        // Fields with Next in their name belong to the second disc and the others to the first,
        // and each pair must be built alike. The 0.55 seconds for changing the panel lie between
        // the 0.5 seconds in which Opening makes the disc grow and the 0.6 of its whole clip, so
        // look at both when one is changed.
        var wheels = wheel.Owner.Add(
            new LuckyWheelManager
            {
                _winPrizeDuration = 0.4f,
                _changeRankBoardDuration = 0.1f,
                _changeWheelPanelDuration = 0.55f,
                _wheelShiningDuration = 0.1f,
                _animator = wheel.Owner.Add(new StateMachine { Controller = Opening }),
                _wheelRollController = wheel.Roller,
                _wheelItems = wheel.Disc.Places,
                _wheelNextItems = next.Places,
                _normalRoot = wheel.Disc.Face,
                _bigAwardRoot = gifts,
                _curBackImages = [wheel.Disc.Back],
                _entityAwardCurBack = stars,
                _nextNormalRoot = next.Face,
                _nextBigAwardRoot = nextGifts,
                _nextBackImages = [next.Back],
                _entityAwardNextBack = nextStars,
                _bigWinImages = [Look.Chest(0, true), Look.Chest(1, true), Look.Chest(2, true)],
                _bigWinRankText = ["50K", "500K", "5000K"],
                _bigRank = scene.Child("Rank").At(-256, -304, 120, 26).Write("", Styles.Golden.Sized(20)),
                _posParameter = new()
                {
                    _ObjPosition =
                    [
                        .. Enumerable
                            .Range(0, Places)
                            .Select(i => new PositionParameter.ObjPosition(
                                $"LuckyWheelRoot{i}-{(i + 1) % Places}",
                                PaintedWheel.PlaceAt(pairs, i + 0.5f, Places, 0)
                            )),
                    ],
                },
                _spriteAwardBackParameter = new()
                {
                    SpriteList = WheelLook.Backs.ToDictionary(static name => name, static name => WheelLook.Back(name, Places)),
                },
            }
        );
        // The second disc is seen only between the start and the end of a change. It is made
        // active before the machine is told to move it, and would otherwise cover the first disc
        // all the time.
        next.Panel.Active = false;
        wheels._OnChangeStart.To(next.Panel, static panel => panel.Active = true);
        wheels._OnChangeStart.To(wheels._animator, static a => a.Trigger("Change"));
        wheels._OnChangeEnd.To(next.Panel, static panel => panel.Active = false);
        return wheels;
    }

    /// <summary>Where gifts lie, and the stars of a wheel that has some.</summary>
    static (SceneObject Gifts, SceneObject Stars) AddGifts(WheelDisc disc)
    {
        var (gifts, stars) = (disc.Face.Child("Gifts").Fill(), disc.Face.Child("Stars").Fill());
        // Index 0 is the back, so gifts lie on it but below the pegs and the places. The stars
        // keep their position as the last child and are drawn above them.
        gifts.SiblingIndex = 1;
        stars.Draw(WheelLook.Stars);
        return (gifts, stars);
    }

    /// <summary>Fetches the wheels, and shows the one that was seen last.</summary>
    static void Enter(Managers managers, LuckyWheelManager wheels, WheelChoice choice)
    {
        var item = wheels.Owner.Child("Entry");
        var (request, entry) = (
            item.Add(new LuckyWheelRequest { _requester = managers.Requester }),
            item.Add(new GameEntryProxy { RpcRequester = managers.Requester })
        );
        // The way in is a chain: the start opens the manager, its _OnStart lets the request ask,
        // and the address and type from that answer let the entry ask for the wheels.
        managers.Starter.OnStart.To(wheels, static w => w.OpenLuckyWheel());
        wheels._OnStart.To(request, static r => r.InitializeEntry());
        request._OnGameEntry.To(entry, static (e, address, type) => e.GameLuckyWheelEntry(address, type));
        // Without an entry there is nothing to play, so a refusal of either request leads back to
        // the lobby.
        request.OnRefused.To(managers.Caller, static c => c.OnOpenLobby());
        request._OnGameUriSet.To(choice.Spin, static (s, address) => s.GameEndPoint = address);
        // The list has to be set before the other handlers of this answer, since they look up
        // wheels in it. Initialze then picks the wheel, SetPrizeItem follows, and the free turns
        // are told last.
        entry.OnGameEntry.To(wheels, static (w, reply) => w.SetLuckyWheelAwardList(reply));
        // Reads the level that was stored last and raises it. WheelChoice turns it into a wheel of
        // the list and may move on to one with a free turn.
        entry.OnGameEntry.To(choice.Wager, static w => w.Initialze());
        entry.OnGameEntry.To(wheels, static w => w.SetPrizeItem());
        entry.OnGameEntry.To(_ => choice.ShowFreeTurns());
        entry.OnRefused.To(managers.Caller, static c => c.OnOpenLobby());
    }
}
