/// <summary>
/// Turns the screen upright and back, and fits the machine to its shape. What it holds is laid out for a screen of 9 by
/// 16.
/// </summary>
public sealed class Kovo_SlotZoneManager : Component
{
    /// <summary>
    /// How much larger its things are on a screen that is narrower than planned, and on one that is wider.
    /// </summary>
    public readonly record struct CanvasRatioScaleGroup(float smallMagnification, float bigMagnification, params SceneObject?[] childRect);

    /// <summary>A thing as it was laid out.</summary>
    public readonly record struct KovoZoneManager(float thisSmall, float thisBig, Vector3 pos, Vector3 scale, SceneObject childRect);

    /// <summary>The player's own wish outlives the scene: free games stand as the machine stood.</summary>
    sealed class Wish
    {
        public bool IsUpright;
    }

    /// <summary>Before a turn is over.</summary>
    public float _DelayTime;

    /// <summary>True when the screen is being turned, false when it has been.</summary>
    public readonly BoolEvent OnRotate = new();

    /// <summary>Has the shape of the screen; by default the outermost object.</summary>
    public SceneObject? canvasRect;

    /// <summary>Lies as it did at first, unless the screen is wider than planned.</summary>
    public SceneObject? _canvasObject;

    public CanvasRatioScaleGroup[] _CanvasRatioScaleGroup = [new(0, 0)];

    readonly List<SuperRetinaCanvasRatio> _sceneSuperRetina = [];
    readonly List<CanvasRatioManager> _sceneCanvasRatio = [];
    readonly RoutineSlot _check;
    bool _isVerticalScreen;

    public Kovo_SlotZoneManager() => _check = new RoutineSlot(this);

    /// <summary>All its things as they were laid out.</summary>
    public List<KovoZoneManager> zoneManagers { get; } = [];

    /// <summary>Width to height.</summary>
    public float normalRatio { get; init; } = 0.5625f;

    public float screenRatio { get; private set; }

    public float size { get; private set; } = 1;

    /// <summary>The scene begins as the player has turned the one before.</summary>
    public static bool IsWishedUpright => World.Current.Of<Wish>().IsUpright;

    static bool IsUpright => World.Size.Y > World.Size.X;

    /// <summary>Remembers how everything lies.</summary>
    public void SetInfo()
    {
        zoneManagers.Clear();
        foreach (var group in _CanvasRatioScaleGroup)
        foreach (var item in group.childRect)
            if (item is not null)
                zoneManagers.Add(new(group.smallMagnification, group.bigMagnification, item.AnchoredPosition3D, item.LocalScale, item));
    }

    /// <summary>The screen turns upright: everything is fitted now, and once more when it has turned.</summary>
    public void ScreenRotate(bool check)
    {
        if (!check)
            return;
        SetScreen();
        _check.Replace(FitWhenTurned());
    }

    /// <summary>Fits everything from where it is now.</summary>
    public void SetScreen()
    {
        Measure();
        if (screenRatio == normalRatio)
            return;
        foreach (var group in _CanvasRatioScaleGroup)
        foreach (var item in group.childRect)
            if (item is not null)
                Fit(
                    item,
                    item.AnchoredPosition3D,
                    item.LocalScale,
                    size * (screenRatio > normalRatio ? group.bigMagnification : group.smallMagnification)
                );
    }

    /// <summary>Fits everything from where it was laid out.</summary>
    public void SetInfoScreen()
    {
        Measure();
        foreach (var zone in zoneManagers)
            Fit(
                zone.childRect,
                zone.pos,
                zone.scale,
                screenRatio > normalRatio ? size * zone.thisBig
                    : screenRatio < normalRatio ? size * zone.thisSmall
                    : 1
            );
        if (screenRatio <= normalRatio && _canvasObject is { } whole)
            (whole.AnchoredPosition3D, whole.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    public void SecondResetRatio()
    {
        foreach (var ratio in _sceneCanvasRatio)
            ratio.SecondSetScreen();
        foreach (var ratio in _sceneSuperRetina)
            ratio.SecondSetScreen();
    }

    public void SecondResetScreen()
    {
        SecondResetRatio();
        SetInfoScreen();
    }

    /// <summary>
    /// Turns the screen upright, or back when it stands so already and the player does not leave for another upright
    /// scene.
    /// </summary>
    public void ScreenPortrait()
    {
        OnRotate.Raise(true);
        if (!IsUpright)
            Turn(isVertical: true);
        else if (!_isVerticalScreen)
            ScreenLandscapeLeftRight();
    }

    public void ScreenLandscapeLeftRight() => Turn(isVertical: false);

    public void CloseRotate() => Run(Wait.Seconds(_DelayTime).Then(() => OnRotate.Raise(false)));

    public void NextSceneIsVertical() => _isVerticalScreen = true;

    protected override void Created()
    {
        canvasRect ??= Owner.Root;
        _sceneSuperRetina.AddRange(Owner.Root.FindAll<SuperRetinaCanvasRatio>(hiddenToo: true));
        _sceneCanvasRatio.AddRange(Owner.Root.FindAll<CanvasRatioManager>(hiddenToo: true));
        SetInfo();
    }

    static void Turn(bool isVertical)
    {
        World.Current.Of<Wish>().IsUpright = isVertical;
        ScreenProcessor.Instance.Screenorientation(isVertical);
    }

    static void Fit(SceneObject item, Vector3 place, Vector3 scale, float by) =>
        (item.LocalScale, item.AnchoredPosition3D) = (scale * by, new Vector3(place.X * by, place.Y * by, place.Z));

    void Measure()
    {
        screenRatio = canvasRect!.Size.X / canvasRect.Size.Y;
        size = normalRatio / screenRatio;
    }

    IEnumerator<Wait> FitWhenTurned()
    {
        do yield return Wait.Seconds(1);
        while (canvasRect!.Size.X >= canvasRect.Size.Y);
        SecondResetScreen();
    }
}

/// <summary>Tells developers which shape the screen has taken.</summary>
public sealed class Kovo_OrientationListener : Component
{
    protected override void Created() => Owner.Resized.To(this, static l => Debug.LogFormat("Orientation {0}", l.Owner.Size));
}
