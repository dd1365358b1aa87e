/// <summary>What a feature finds in a scene: where it may hang its entrance, and whom it can ask.</summary>
public sealed record ScenePlaces
{
    public required SceneObject Scene { get; init; }

    public required Managers Managers { get; init; }

    public required SceneObject Header { get; init; }

    /// <summary>Which kind of scene it is.</summary>
    public MeLightProxy.eMenuType Kind { get; init; }

    /// <summary>In the header, beside the player's money.</summary>
    public required Entrances Top { get; init; }

    /// <summary>The lobby's lower edge, for what is always there. No other scene has one.</summary>
    public Entrances? Foot { get; init; }

    /// <summary>The lobby's board, for what comes and goes. No other scene has one.</summary>
    public Entrances? Board { get; init; }

    /// <summary>Above a machine, for what helps or calls whoever plays. Free and bonus games hide it, and no other scene has one.</summary>
    public Entrances? Shelf { get; init; }

    /// <summary>At the edge of tables and fish machines, for what goes on there while somebody plays.</summary>
    public Entrances? Side { get; init; }

    /// <summary>Where lines of the lobby's chat cover nothing of a game: their middle and how wide they may be.</summary>
    public (float X, float Y, float Width) Chat { get; init; } = (0, -249, 860);

    /// <summary>What can be pressed in the header beside the entrances.</summary>
    public HeaderDoors Doors => Header.Get<HeaderDoors>()!;

    public MeLightProxy Lights =>
        field ??= Scene.Child("Lights").Add(new MeLightProxy { _RpcRequester = Managers.Requester, curType = Kind });

    /// <summary>What a feature pays flies to the header from there.</summary>
    public CoinFlight Coins => field ??= CoinFlight.Build(Scene, Doors);

    /// <summary>Asks the server only where a feature wants to know.</summary>
    public ThemeListProxy Themes => field ??= AddThemes();

    /// <summary>The line is there, for the first time or again: while it was down nobody could tell of anything new.</summary>
    public SceneEvent? OnLine => Scene.Find<SocketDataBaseProxy>(hiddenToo: true)?.OnConnected;

    /// <summary>Lets the features in, and asks for their red dots once the scene has begun.</summary>
    public ScenePlaces Open()
    {
        GuestList<ScenePlaces>.LetIn(this);
        Managers.Starter.OnStart.To(Lights, static l => l.getLight());
        OnLine?.To(Lights, static l => l.getLight());
        LightAtOnce();
        return this;
    }

    /// <summary>What comes while the scene is seen has its red dot in the same moment.</summary>
    void LightAtOnce()
    {
        var notices = Managers.Notices;
        (SceneEvent Told, string Light)[] all =
        [
            (notices.OnBoxNoticeEvent, "box"),
            (notices.OnBagNoticeEvent, "bag"),
            (notices.OnEntityNoticeEvent, "entity"),
            (notices.OnAchievementEvent, "achievement"),
            (notices.OnMonopolyEvent, "monopoly"),
            (notices.OnMonopolyLogEvent, "monopolyLog"),
            (notices.OnCollectionBookEvent, "collectionBook"),
        ];
        foreach (var (told, light) in all)
            told.To(Lights, l => l.showLight(light));
    }

    ThemeListProxy AddThemes()
    {
        var themes = Scene.Child("Themes").Add(new ThemeListProxy { _RpcRequester = Managers.Requester });
        Managers.Starter.OnStart.To(themes, static t => t.StartGetThemeList());
        themes._CloseBGMEvent.To(static () => HouseSounds.Hush(true));
        themes._OpenBGMEvent.To(static () => HouseSounds.Hush(false));
        Managers.Notices.OnThemeListEvent.To(themes, static t => t.StartGetThemeList());
        OnLine?.To(themes, static t => t.ReloadGetThemeList());
        return themes;
    }
}
