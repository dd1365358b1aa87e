/*
 * Turns the game between a wide and an upright layout. Build sets up the zone manager, the black
 * shade shown while turning, and the button, and ties them to the events of the managers. The
 * portrait event calls StandUp, which saves where things lie and moves them to the places in
 * Upright; the landscape event calls LieDown, which puts them back. Both share one list, and
 * whether it is empty tells which layout is in force.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Lays the scene out for an upright screen, and gives the player the button that turns it.</summary>
static class KovoScreen
{
    /// <summary>
    /// Where things lie when the screen stands upright, from its middle or from the bar's; all others stay.
    /// </summary>
    static readonly (string Path, float X, float Y, float Scale)[] Upright =
    [
        ("Title", 30, 264, 1.1f),
        ("Number", 268, 264, 1),
        ("Halls/Button ", -220, 264, 1),
        ("Turn", -330, 264, 1),
        ("Frog", 0, 404, 1),
        ("Sign", -190, -330, 1.2f),
        ("Shelf", -156, 486, 1),
        ("Jackpots", -280, -640, 1),
        ("Jackpot hint", -2, -374, 1),
        ("Header/Money", -40, -66, 1),
        ("Controls/slot.balance", -268, 54, 1),
        ("Controls/slot.win", -15, 54, 1),
        ("Controls/slot.bet", 245, 54, 1),
        ("Controls/slot.freeLeft", -200, -46, 1),
        ("Controls/Button slot.pays", -296, -46, 1),
        ("Controls/Button −", -206, -46, 1.15f),
        ("Controls/Button +", -138, -46, 1.15f),
        ("Controls/Button slot.max", -66, -46, 1.15f),
        ("Controls/Button slot.auto", 26, -46, 1.15f),
        ("Controls/Button slot.spin", 220, -46, 1.15f),
    ];

    /// <summary>
    /// LieDown sets the bar back to 98.
    /// </summary>
    const float BarHeight = 208;

    public static void Build(SlotParts parts)
    {
        var (scene, managers, machine) = (parts.Scene, parts.Managers, parts.Window.Owner);
        // On a wide screen it is as large as all titles have it.
        var (wide, upright) = (machine.LocalScale.X, 0.7f);
        // Comes after wide has been read from the same scale; the other way round the wide size
        // would be lost.
        machine.LocalScale = new Vector3(upright);
        // In a window of another shape than planned there is more room around the machine, and it stays as it is.
        var plan = scene.Child("Plan").At(0, 0, World.Current.Plan.X, World.Current.Plan.Y);
        // The last factor is 1280 / 720 divided by 0.5625, about 3.16, the ratio between the wide
        // and the upright shape. The 0.7 is divided out here as well, so change it in upright
        // alone.
        var zone = scene
            .Child("Zone")
            .Fill()
            .Add(
                new Kovo_SlotZoneManager
                {
                    canvasRect = plan,
                    _DelayTime = 0.4f,
                    _CanvasRatioScaleGroup = [new(1, wide / upright * (1280f / 720 / 0.5625f), machine)],
                }
            );
        // The plan follows World.Current.Plan at each resize, since the manager measures with it
        // as its canvasRect.
        zone.Owner.Resized.To(plan, static p => p.Size = World.Current.Plan);
        zone.Owner.Add(new Kovo_OrientationListener());
        managers.Starter.IsVertical = Kovo_SlotZoneManager.IsWishedUpright;

        // Captured by both handlers below and kept as long as they are.
        var places = new List<(SceneObject Item, Vector2 Place, Vector3 Scale)>();
        // The order matters: the handlers are attached by index, 0 for portrait and 1 for
        // landscape.
        managers.ShortCuter.orientationEvents =
        [
            new() { orientations = ScreenOrientation.Portrait },
            new() { orientations = ScreenOrientation.LandscapeLeft },
        ];
        managers
            .ShortCuter.orientationEvents[0]
            .orientationEvent.To(() =>
            {
                // Things are in their upright places before the zone is told to turn.
                StandUp(scene, places);
                zone.ScreenRotate(true);
            });
        managers.ShortCuter.orientationEvents[1].orientationEvent.To(() => LieDown(scene, places));
        managers.Starter.OnStart.To(zone, static z => z.SecondResetScreen());

        var shade = scene.Child("Turning").Fill();
        shade.Draw(Look.Shade).Color = SKColors.Black;
        shade.Add(new Group { Layer = 60 });
        // Hidden until OnRotate reports that a turn has begun; the same event hides it again.
        shade.Active = false;
        managers.ShortCuter.RotationMask = shade;
        zone.OnRotate.To(shade, static (s, isTurning) => s.Active = isTurning);
        // The detector must already be on the starter's object when Build runs, or the next line
        // fails on null.
        var detector = managers.Starter.Owner.Get<RectTransformDetector>()!;
        detector.OnRecttransformChange.To(zone, static z => z.SecondResetScreen());
        detector.OnRecttransformChange.To(zone, static z => z.CloseRotate());
        parts.Router._OnStop.To(zone, static (z, _) =>
        {
            if (Kovo_SlotZoneManager.IsWishedUpright)
                z.NextSceneIsVertical();
        });

        var button = scene.Child("Turn").At(-92, 263, 40, 40);
        button.Draw(Icon);
        button.Add(new Button()).OnClick.To(zone, static z => z.ScreenPortrait());
    }

    static void StandUp(SceneObject scene, List<(SceneObject Item, Vector2 Place, Vector3 Scale)> places)
    {
        // A second portrait event must not save the upright places as if they were the wide ones.
        if (places.Count > 0)
            return;
        foreach (var (path, x, y, scale) in Upright)
        {
            // A path that leads nowhere is passed over, and then LieDown has nothing to put back
            // for it either.
            if (Find(scene, path) is not { } item)
                continue;
            // The old place is kept before the next line overwrites it.
            places.Add((item, item.AnchoredPosition, item.LocalScale));
            (item.AnchoredPosition, item.LocalScale) = (new Vector2(x, y), new Vector3(scale));
        }

        Cover(scene, 1280f / 720);
        SetBar(scene, BarHeight);
    }

    static void LieDown(SceneObject scene, List<(SceneObject Item, Vector2 Place, Vector3 Scale)> places)
    {
        if (places.Count == 0)
            return;
        foreach (var (item, place, scale) in places)
            (item.AnchoredPosition, item.LocalScale) = (place, scale);
        // Emptying the list marks the wide layout and lets the next StandUp save afresh.
        places.Clear();
        Cover(scene, 1);
        SetBar(scene, 98);
    }

    /// <summary>The forest is as high as the screen, and as wide as it was painted.</summary>
    static void Cover(SceneObject scene, float by)
    {
        // For 1280 / 720 this gives (720 - 2275.6) / 2, about -778: the backdrop reaches that far
        // past each side of a screen 720 wide and keeps its shape at a height of 1280. For 1 there
        // is no overhang.
        var side = by > 1 ? (720 - 1280 * by) / 2 : 0;
        scene.FindObject("Backdrop")!.Fill(side, 0, side, 0);
    }

    static void SetBar(SceneObject scene, float height)
    {
        if (scene.FindObject("Controls") is { } bar)
            bar.Size = new Vector2(bar.Size.X, height);
    }

    /// <summary>
    /// Goes down one level for each name and looks at direct children only. Names must match
    /// exactly, including the space at the end of "Halls/Button ", and the first match wins.
    /// </summary>
    static SceneObject? Find(SceneObject from, string path)
    {
        foreach (var name in path.Split('/'))
        {
            if (from.Children.FirstOrDefault(child => child.Name == name) is not { } next)
                return null;
            from = next;
        }

        return from;
    }

    /// <summary>A screen, and the way that it turns.</summary>
    static Sprite Icon => Look.Get("Kovo turn", static () => new Sprite(40, 40, static canvas =>
            {
                canvas.FillDown(SKRect.Create(1, 1, 38, 38), 19, Palette.Of(0x8AE04A), Palette.Of(0x1E6A2A));
                canvas.Line(SKRect.Create(2, 2, 36, 36), 18, KovoSymbols.Sun, 2);
                canvas.FillDown(SKRect.Create(14, 9, 12, 21), 3, SKColors.White, Palette.Of(0xD0E8D0));
                canvas.Fill(SKRect.Create(16, 12, 8, 13), 1, KovoSymbols.Night);
                canvas.Stroke("M9 26 C7 18 8 13 11 10 M31 14 C33 22 32 27 29 30", SKColors.White, 2.5f);
                canvas.Shape("M7 10 L14 6 L14 13 Z M33 30 L26 34 L26 27 Z", SKColors.White, SKColors.White);
            }));
}
