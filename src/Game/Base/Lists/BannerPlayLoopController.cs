/// <summary>Pages in an endless row, one at a time: they turn by themselves, or under the player's finger.</summary>
public sealed class BannerPlayLoopController : Touchable, IFrame
{
    public SceneObject? PageRoot;

    /// <summary>As wide as a page.</summary>
    public SceneObject? SampleWidth;
    public float SpacingWidth;
    public float PageChangeDuration = 0.2f;
    public float NewsPlayDuration = 5;
    public float MouseClickRange = 15;

    /// <summary>Makes a light for each page; that of the current page is lit. Without it, those are taken that stand there.</summary>
    public Pool? LightSampleItem;

    /// <summary>Where the lights are.</summary>
    public SceneObject? PageLightRoot;

    /// <summary>Stands behind each light, lit or not.</summary>
    public Pool? LightBackSampleItem;

    public SceneObject? PageLightBackRoot;
    public readonly IntEvent OnPage = new();

    readonly RoutineSlot _slide;
    SceneObject[] _pages = [];
    SceneObject[] LightBacks = [];
    SceneObject? _first,
        _last;
    int _Page;
    float? _gripped;
    double timer_f;

    public BannerPlayLoopController() => _slide = new RoutineSlot(this);

    float Step => SampleWidth!.Size.X + SpacingWidth;

    public override bool TakesDrag => _pages.Length > 1;

    protected override bool Follows(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y);

    /// <summary>The page that is seen; null while there are none.</summary>
    public SceneObject? Current => _pages.Length == 0 ? null : _pages[(_Page + _pages.Length) % _pages.Length];

    public Image[] Light { get; private set; } = [];

    public int Page
    {
        get => _Page;
        set
        {
            if (_pages.Length == 0)
                return;
            if (value < -1 || value > _pages.Length)
                value -= GoHome();
            _Page = value;
            Lit((value + _pages.Length) % _pages.Length);
            timer_f = 0;
            if (_pages.Length > 1)
                _slide.Replace(Slide());
        }
    }

    /// <summary>Takes the row's children as its pages.</summary>
    public void OnInitial()
    {
        Reset();
        _pages = [.. PageRoot!.Children];
        if (_pages.Length == 0)
            return;
        for (var i = 0; i < _pages.Length; i++)
            Place(_pages[i], i);
        if (_pages.Length > 1)
        {
            // The row runs on past both ends onto a likeness of the page that comes next there.
            _first = Likeness(_pages[0], _pages.Length);
            _last = Likeness(_pages[^1], -1);
        }

        if (LightBackSampleItem is not null)
            LightBacks = [.. _pages.Select(_ => LightBackSampleItem.Spawn(PageLightBackRoot))];
        Light = LightSampleItem is not null
            ? [.. _pages.Select(_ => LightSampleItem.Spawn(PageLightRoot).Get<Image>()!)]
            : [.. (PageLightRoot?.FindAll<Image>() ?? []).Take(_pages.Length)];
        Show(0);
        Lit(0);
    }

    public void Reset()
    {
        _slide.Stop();
        _first?.DestroyNow();
        _last?.DestroyNow();
        (_first, _last, _pages, _Page, timer_f, _gripped) = (null, null, [], 0, 0, null);
        foreach (var back in LightBacks)
            back.Despawn();
        LightBacks = [];
        if (LightSampleItem is not null)
            foreach (var light in Light)
                light.Owner.Despawn();
        Light = [];
    }

    public void EachFrame()
    {
        if (_pages.Length < 2)
            return;
        timer_f = _slide.IsRunning || _gripped is not null ? 0 : timer_f + Clock.Delta;
        if (timer_f >= NewsPlayDuration)
            Page++;
    }

    /// <summary>Whoever comes back finds a whole page, also where the row was hidden on its way to one.</summary>
    protected override void Shown() => Page = _Page;

    protected override void Hidden() => _gripped = null;

    protected override void DragBegin(Vector2 point) => OnPointerDown();

    protected override void DragEnd(Vector2 point) => OnPointerUp();

    /// <summary>Takes hold of the row. One page alone has nowhere to go.</summary>
    public void OnPointerDown()
    {
        if (!TakesDrag)
            return;
        _slide.Stop();
        GoHome();
        _gripped = PageRoot!.AnchoredPosition.X;
    }

    /// <summary>A whole page further it has turned, and the finger has to take hold anew.</summary>
    protected override void Drag(Vector2 point, Vector2 delta)
    {
        if (_gripped is not { } start)
            return;
        var x = PageRoot!.AnchoredPosition.X + delta.X;
        PageRoot.AnchoredPosition = new Vector2(Math.Clamp(x, -Step * (_Page + 1), -Step * (_Page - 1)), 0);
        if (Math.Abs(x - start) >= Step)
            OnPointerUp();
    }

    /// <summary>Goes on to the next page in the way of the finger, from wherever the row was.</summary>
    public void OnPointerUp()
    {
        if (!TakesDrag)
            return;
        var x = PageRoot!.AnchoredPosition.X;
        var (moved, page) = (x - (_gripped ?? x), -x / Step);
        _gripped = null;
        Page = (int)(
            Math.Abs(moved) < MouseClickRange ? MathF.Round(page)
            : moved < 0 ? MathF.Ceiling(page)
            : MathF.Floor(page)
        );
    }

    IEnumerator<Wait> Slide()
    {
        var from = PageRoot!.AnchoredPosition.X;
        yield return Wait.For(
            Motions.Over(PageChangeDuration, t => PageRoot.AnchoredPosition = new Vector2(from + (-Step * _Page - from) * t, 0))
        );
        GoHome();
        OnPage.Raise(_Page);
    }

    /// <summary>Goes from a likeness to the page that it stands for, unseen, and says by how many pages that was.</summary>
    int GoHome()
    {
        var page = (_Page + _pages.Length) % _pages.Length;
        var way = _Page - page;
        PageRoot!.AnchoredPosition += new Vector2(Step * way, 0);
        _Page = page;
        return way;
    }

    void Show(int page) => PageRoot!.AnchoredPosition = new Vector2(-Step * page, 0);

    void Lit(int page)
    {
        for (var i = 0; i < Light.Length; i++)
            Light[i].Enabled = i == page;
    }

    void Place(SceneObject page, int at) => page.AnchoredPosition = new Vector2(Step * at, 0);

    SceneObject Likeness(SceneObject page, int at)
    {
        var copy = PageRoot!.Child("Likeness");
        copy.Add(new Mirror { Source = page });
        Place(copy, at);
        return copy;
    }
}
