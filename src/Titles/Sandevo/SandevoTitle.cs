/*
 * Assembles the Sandevo title: its sheet and theme, its cover picture, the mirror that grows over
 * a reel, and the choice between the halls. Build registers the growing effect and puts its player
 * into the show's chain. BuildChoice waits for OnChoices, then sets up the stakes, the doors and a
 * clock. A press, by hand or by the clock, stores the hall, opens its door and, after a pause,
 * calls parts.Choose. BuildBonus leaves the hall itself to SandevoHall.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the glass palace has: mirrors that grow, and two halls full of them.</summary>
sealed class SandevoTitle : SlotTitle
{
    /// <summary>
    /// Joins the pooled effect to the expand data in Build, so both must use the same name.
    /// </summary>
    const string Grow = "Sandevo grow";

    /// <summary>
    /// A third of the mirror's height of 450. Growing offsets the mirror by (2 - row) * Row: 150
    /// for row 1, 0 for row 2, -150 for row 3.
    /// </summary>
    const float Row = 150;

    /// <summary>From the row in which the mirror stands.</summary>
    static readonly Controller Growing = Enumerable
        .Range(1, 3)
        .Aggregate(
            new Controller()
                .Parameter(Sandevo_ExpandPlayer.Direction)
                .State("Wait", new Clip(1).Move(Motions.Fade(0, 0)))
                .State("Over", new Clip(0).Move(Motions.Fade(0, 0))),
            static (plan, row) =>
                plan.State(
                        $"Grow {row}",
                        new Clip(1.15f)
                            .Move("Mirror", Rise, length: 0.55f)
                            .Move("Mirror", Motions.Slide(0, (2 - row) * Row), length: 0.55f)
                            .Move("Mirror", Motions.Shake(5), 0.55f, 0.2f)
                            .Move("Light", Motions.Fade(0, 1), length: 0.5f)
                            .Move(Motions.Fade(1, 0), 0.95f)
                            .At(0.5f, static item => item.Find<Burst>()?.Emit(30))
                            .At<AnimationEffect>(0.85f, static effect => effect.AnimationEnd()),
                        static () => new EffectState()
                    )
                    .When(Sandevo_ExpandPlayer.Direction, Compare.Equal, row, to: $"Grow {row}", from: "Wait")
                    .AtEnd($"Grow {row}", "Over")
        );

    public override SlotSheet Sheet => SandevoSheet.Sheet;

    protected override SlotTheme MakeTheme() => new SandevoTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // The backdrop needs the whole canvas, so it comes before ToFigure; what follows is placed
        // around 0, 0.
        canvas.Cover(Theme.Backdrop(false), width, height, 0.1f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -80, 160, 160), 80, SandevoSymbols.Ice.WithAlpha(170), 26);
        canvas.Thing(0, 0, 1.4f, -5, SandevoSymbols.Ink, static c => SandevoSymbols.Mirror(c, SandevoSymbols.Princess));
    }

    public override void Build(SlotParts parts)
    {
        var (item, own, above) = (parts.Scene.Child("Palace"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        Effects.Add(parts.EffectPool, Grow, static effect =>
        {
            effect.Size = new Vector2(162, 450);
            effect.Glow("Light", 300, 560, SandevoSymbols.Ice);
            var inside = effect.Child("Inside").Fill();
            // Cuts off what the mirror shows beyond the reel while it slides and shakes. Light and
            // sparks hang outside this child, so this group does not clip them.
            inside.Add(new Group { Clips = true, Rounding = 8 });
            // Growing finds "Mirror" and "Light" by these names, so a new name here needs the same
            // change there.
            inside.Child("Mirror").Fill().Draw(TallMirror);
            effect.Child("Sparks").Add(new Burst(BurstStyles.Sparks with { Area = new Vector2(140, 400) }));
            // The clip calls AnimationEnd on this AnimationEffect at 0.85 seconds, once the mirror
            // has risen and shaken.
            effect.PlayOnce(new AnimationEffect(), Growing);
        });
        var expand = item.Add(
            new Sandevo_ExpandPlayer
            {
                _ExpandData = [new(SlotModule_SymbolRank.WildAll, Grow, new())],
                _IsPlayEffectAudio = true,
                _EffectRoot = above,
            }
        );
        expand._ExpandData[0].EffectAudio.To(source, s => s.PlayOnce(own["grow"]));
        expand.OnReel.To(source, (s, _) => s.PlayUnhurried(own["look"]));
        parts.Chain.Before<WindowChangePlayer>(expand);
        parts.Chain.After<SpinPlayer>(
            item.Add(
                new Sandevo_WaitSec
                {
                    _WaitForSec = 0.6f,
                    _SymbolRamkNum = 3,
                    _SymbolRank = SlotModule_SymbolRank.ScatterA,
                }
            )
        );
    }

    public override void BuildChoice(ChoiceParts parts, SlotType games)
    {
        var (scene, own) = (parts.Scene, parts.Theme.Sounds.Own);
        var source = scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        scene.Child("Title").At(0, 276, 1100, 80).Write("", Styles.Title.Sized(54)).Speak("sandevo.choose");
        var layout = Sandevo_BonusSelectLayoutInit.Build(scene);
        var halls = SandevoSheet.Mirrors.Length;
        parts.OnChoices.To(() =>
        {
            // The frame's wait also lets the code below subscribe to _OnTimer before Init raises
            // it; otherwise the clock would not begin.
            layout.Run(Wait.Frame.Then(layout.Init)); // the spin is known again when the scene stands
            source.PlayOnce(own["look"]);
            var doors = Sandevo_BonusGameSelectController.Build(scene, halls);
            doors.OnCommon.To(source, s => s.PlayOnce(own["grow"]));
            var way = doors.Owner.Add(new Sandevo_BonusSelectGame());
            // The hall is stored before the doors move, because Enter reads BonusID later to tell
            // which one was chosen.
            foreach (var (hall, door) in doors.bonusSelectEvent.Index())
                door.indexEvent.To(way, w =>
                {
                    w.BonusID = hall;
                    Sandevo_BonusSelectGame.ButtonClick(hall);
                });
            // Begins when the layout raises _OnTimer and stops at a pick. If it runs out first, a
            // door is pressed by chance.
            var clock = PickClock.Build(scene, after: 20);
            clock.OnOver.To(Sandevo_BonusSelectGame.RandButtomClick);
            layout._OnTimer.To(clock, static c => c.Begin());
            doors.OnCommon.To(clock, static c => c.Stop());
            doors.OnCommon.To(way, w => w.Run(Enter(w)));
            way._GoToFeatureScene.To(static name => World.Current.Scenes.Prepare(name));
            doors.OnInitial();
            // Centres the row on 0: two halls stand at -240 and 240, three would stand at -480, 0
            // and 480.
            foreach (var (hall, door) in doors.bonusSelectEffects.Index())
                door.Owner.AnchoredPosition = new Vector2((hall - (halls - 1) / 2f) * Sandevo_BonusGameSelectController.Width, 0);
            // The button replaces the response's feature results with a single bonus game, and
            // makes a response first if there is none.
            if (DeveloperTools.AreOn)
                scene
                    .Child("Tests")
                    .Add(
                        new ToolPage
                        {
                            Title = "tools.tests",
                            Fill = static page =>
                                page.Button("Only a bonus game", Tone.Indigo, 0, 80, 300, 52, 18)
                                    .OnClick.To(Sandevo_BonusSelectGame.TestFeatureBounsID),
                        }
                    );
        });

        // When the door is open, the server leads to the hall, and counts what is won there.
        IEnumerator<Wait> Enter(Sandevo_BonusSelectGame way)
        {
            // As long as the Select clip of the door, so that it is seen to open before the scene
            // changes.
            yield return Wait.Seconds(Sandevo_BonusGameSelectController.Opening);
            // Has the hall's scene prepared before the choice is passed on. If no scene is found
            // for the hall, nothing is prepared, but Choose is still called.
            way.GoToScene();
            parts.Choose(way.BonusID);
        }
    }

    public override void BuildBonus(BonusParts parts, int number) => SandevoHall.Build(parts, number);

    /// <summary>
    /// Starts at a third of the height, 150 of 450 or one row, and eases out to the full height.
    /// </summary>
    static void Rise(Pose pose, float t) => pose.Scale(1, 1 / 3f + 2 / 3f * Eases.Out(t));

    /// <summary>As tall as a reel.</summary>
    static Sprite TallMirror => Look.Get("Sandevo tall mirror", static () => new Sprite(162, 450, static canvas =>
            {
                canvas.FillDown(SKRect.Create(162, 450), 8, Palette.Of(0xFFF4C0), Palette.Of(0xF0B040), Palette.Of(0x9A5A1A));
                canvas.FillDown(SKRect.Create(12, 12, 138, 426), 60, Palette.Of(0xFFF4D0), Palette.Of(0xA8F0FF), Palette.Of(0x3AA8D8));
                // The streaks run from 0 to 162, past the glass, which spans 12 to 150, so they
                // are clipped to it. Restore lifts the clip before the outline, whose outer half
                // would otherwise be cut off.
                canvas.Save();
                canvas.ClipRect(SKRect.Create(12, 12, 138, 426));
                canvas.Shape("M0 200 L162 40 V90 L0 250 Z M0 330 L162 170 V190 L0 350 Z", SKColors.White.WithAlpha(150));
                canvas.Restore();
                canvas.Line(SKRect.Create(12, 12, 138, 426), 60, Palette.Of(0x7A4412), 3);
            }));
}
