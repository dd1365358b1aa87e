using SlotModule;

/// <summary>How the screen stands.</summary>
public enum ScreenOrientation
{
    Portrait = 1,
    LandscapeLeft = 3,
}

/// <summary>Changes the scene behind the loading screen, once from each scene.</summary>
public sealed class ShortCuter : MonoSingleton<ShortCuter>
{
    /// <summary>Lays the scene out for one shape of the screen.</summary>
    public sealed class OrientationEvent
    {
        public ScreenOrientation orientations;
        public readonly SceneEvent orientationEvent = new();
    }

    /// <summary>The first that fits counts, and a wide layout fits any screen.</summary>
    public OrientationEvent[] orientationEvents = [];

    public readonly StringEvent _AddressableLoadSceneEvent = new();

    /// <summary>A picture of the bonus or free games that the player goes to.</summary>
    public readonly SpriteEvent _SetGameInfoSprite = new();

    /// <summary>Follows that picture.</summary>
    public readonly SceneEvent _CheckLoadingPassingStatus = new();

    public SpriteParameter _SpriteParameter = new();

    public required LoadingControl _loadingControl { get; init; }

    public required SceneLoad _SceneLoad { get; init; }

    static IAnnouncedGame? Announced => Singles.Find<IAnnouncedGame>();

    /// <summary>The player is on his way to the next scene.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Off, the next scene waits behind the loading screen for <see cref="SceneLoad.AllowSceneActivation"/>.</summary>
    public bool GoToSceneImmediately { get; set; } = true;

    /// <summary>Covers the scene while the screen is turned; the scene takes it away.</summary>
    public SceneObject? RotationMask { get; set; }

    /// <summary>The screen has the scene's shape.</summary>
    public bool IsRotation { get; set; }

    protected override void Created()
    {
        base.Created();
        CheckOrientation();
    }

    public void CheckOrientation()
    {
        IsRotation = false;
        var current = World.Size.Y > World.Size.X ? ScreenOrientation.Portrait : ScreenOrientation.LandscapeLeft;
        Array
            .Find(orientationEvents, layout => layout.orientations is ScreenOrientation.LandscapeLeft || layout.orientations == current)
            ?.orientationEvent.Raise();
    }

    /// <summary>While one scene is on its way, another cannot be.</summary>
    public void GoTo(string sceneName) => GoTo(sceneName, _AddressableLoadSceneEvent.Raise);

    /// <param name="load">Loads the scene behind the loading screen.</param>
    public void GoTo(string sceneName, Action<string> load)
    {
        if (!IsRunning)
        {
            _loadingControl.SetSceneData(World.Scenes.ActiveName, sceneName);
            _SceneLoad.allowSceneActivation = GoToSceneImmediately;
        }

        _loadingControl.DoLeaveEvent();
        Load(sceneName, load);
    }

    /// <summary>
    /// What is still owed, or was never seen, a machine hears when it is entered. Whoever is told why reads that first, and it may lead him
    /// elsewhere.
    /// </summary>
    public void EnterAgain(string gameId)
    {
        if (WindowManager.Instance.IsAsking)
            Run(Wait.Until(static () => !WindowManager.Instance.IsAsking).Then(Enter));
        else
            Enter();

        void Enter()
        {
            if (RpcRequester.isChangeScene)
                return;
            WindowManager.Instance.TakeAlong();
            GoTo(GameTables.Games.Find(gameId)!.BundleName);
        }
    }

    public void BootGoToLobby(string sceneName) => GoTo(sceneName);

    public void MachineHallGoToGame(string sceneName) => GoTo(sceneName);

    public void Load(string sceneName) => Load(sceneName, _AddressableLoadSceneEvent.Raise);

    void Load(string sceneName, Action<string> load)
    {
        if (IsRunning)
            return;
        IsRunning = true;
        load(sceneName);
    }

    /// <summary>Makes a scene ready while this one goes on. The player may still leave for any other.</summary>
    public void PreLoadScene(string sceneName)
    {
        if (IsRunning)
            return;
        _loadingControl.SetSceneData(World.Scenes.ActiveName, sceneName);
        _SceneLoad.allowSceneActivation = false;
        _AddressableLoadSceneEvent.Raise(sceneName);
    }

    /// <summary>Leaves for the scene that is ready. <see cref="SceneLoad.AllowSceneActivation"/> lets it in.</summary>
    public void GoToPreLoadScene()
    {
        _loadingControl.DoLeaveEvent();
        GoToSceneImmediately = true;
    }

    public void ShowLoadingUI() => LoadingSpriteProxy.Instance.ShowLoadingSprite();

    public void SetSpriteParameter(SpriteParameter parameter) => _SpriteParameter = parameter;

    public void SetBonusGameInfoSprite(int index) => SetInfoSprite(index, _SpriteParameter.GetGameBonusGameInfoSprite(index));

    public void SetGameInfoSprite() => SetBonusGameInfoSprite(0);

    public void SetFreeGameInfoSprite(int index) => SetInfoSprite(index, _SpriteParameter.GetGameFreeGameInfoSprite(index));

    /// <summary>Says to which games the loading screen leads, as a value of <see cref="LoadingData"/>.</summary>
    public void SetLoadingType(int type)
    {
        if (Announced is { } game)
            game.SetLoadingData(type, game.LoadingDatas.selectIndex);
    }

    public void ResetSetLoadingType() => SetLoadingType(LoadingData.None);

    public void SetPassingDataSprite()
    {
        if (Announced?.LoadingDatas is not { PassingTypeInLoading: not LoadingData.None } data)
            return;
        if (data.PassingTypeInLoading == LoadingData.BonusGame)
            SetBonusGameInfoSprite(data.selectIndex);
        else
            SetFreeGameInfoSprite(data.selectIndex);
        _CheckLoadingPassingStatus.Raise();
    }

    void SetInfoSprite(int index, Sprite? picture)
    {
        Announced?.LoadingDatas.selectIndex = index;
        if (picture is not null)
            _SetGameInfoSprite.Raise(picture);
    }
}
