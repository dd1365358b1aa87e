/*
 * Builds the scene where the player picks one of several doors, with a game behind each. The place
 * of a door, counted from 0, is the key that ties everything together: it indexes the game list,
 * the positions, the door effects, the press events and the texts. A press stops the clock, tells
 * the chooser, plays a sound and starts Enter, which waits and then asks the short cut to go on.
 * The short cut answers with a game's name, which is turned back into an index for parts.Choose.
 * The static members below Build draw a door and what lies on it.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>Behind the door: three things that wait in the dark, and the player says which one he takes up.</summary>
static class WenkiroDoors
{
    /// <summary>
    /// Hang is registered under this name and the select controller asks for its buttons by it, so
    /// both must use the same one.
    /// </summary>
    const string Door = "Wenkiro door";

    /// <summary>
    /// "Thing" and "Light" are looked up by name among the children that Hang makes, and the burst
    /// at 0.2 seconds needs the one Hang puts under "Sparks". Rename them in both places or the
    /// animation finds nothing to move. No transition leads back to "Idle".
    /// </summary>
    static readonly Controller Waiting = new Controller()
        .State("Idle", new Clip(2.6f, loops: true).Move("Thing", Motions.Swing(3)))
        .State(
            "Select",
            new Clip(1.2f)
                .Move("Thing", Motions.Pop(0.35f), length: 0.4f)
                .Move("Light", Motions.Scale(0.5f, 1.5f), length: 0.5f)
                .At(0.2f, static item => item.Find<Burst>()!.Emit(60))
        )
        .State("NotSelected", new Clip(0.4f).Move(Motions.Scale(1, 0.85f)).Move(Motions.Fade(1, 0.35f)))
        .On("Select", to: "Select")
        .On("NotSelected", to: "NotSelected");

    /// <summary>
    /// The game list must hold at least as many entries as there are doors, because games[place] is
    /// read for each place from 0 to doors - 1.
    /// </summary>
    public static void Build(ChoiceParts parts, int doors)
    {
        var (scene, own) = (parts.Scene, parts.Theme.Sounds.Own);
        var games = GameTables.Games.Find(parts.Sheet.Id)!.BonusGameBundleInfo;
        // Places are spread evenly around the middle: with three doors, x becomes -372, 0 and 372.
        // A card is 340 wide, so 32 stays free between neighbours.
        ClickGameParameter things = new()
        {
            ItemObject =
            [
                .. Enumerable
                    .Range(0, doors)
                    .Select(place => new ItemObject(new((place - (doors - 1) / 2f) * 372, -20), Thing(place), games[place].GameBundleName)),
            ],
        };
        scene.Child("Shade").Fill().Draw(Look.Shade).Alpha = 0.5f;
        scene.Child("Title").At(0, 282, 1100, 80).Write("", Styles.Title.Sized(50)).Speak("wenkiro.choose");
        Effects.Build(scene, SlotTheme.Cell, static root => Effects.Add(root, Door, Hang));
        var source = scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        var wall = scene.Child("Doors").Fill();
        var screen = wall.Add(
            new BonusGameSelectController
            {
                _buttonCount = doors,
                _buttonEffectName = Door,
                _effectRoot = wall,
                bonusSelectEvent = [.. Enumerable.Range(0, doors).Select(static place => new BonusSelectEvent(NameOf(place), new()))],
            }
        );
        var (choice, shortCut) = (wall.Add(new Wenkiro_BonusSelectGame()), wall.Add(new WenkiroShortCut { _parameter = things }));
        var clock = PickClock.Build(scene);
        clock.OnOver.To(choice, static c => c.RandButtomClick());
        // The doors are read from bonusSelectEffects only after OnInitial, and get their position,
        // picture and text there. The clock begins last, so no time is lost while the doors are
        // being laid out.
        parts.OnChoices.To(() =>
        {
            screen.OnInitial();
            foreach (var (place, door) in screen.bonusSelectEffects.Index())
            {
                door.Owner.AnchoredPosition = things.ItemObject[place].Position;
                door.Get<SymbolPicture>()!.Show(things.ItemObject[place].Sprite);
                door.Owner.FindObject("About")!.Get<Label>()!.Speak($"{NameOf(place)}Text");
            }

            clock.Begin();
        });
        // The loop variables are new in each turn, so a handler keeps the place of its own door.
        foreach (var (place, door) in screen.bonusSelectEvent.Index())
            door.indexEvent.To(() =>
            {
                // Stopped first, so that time cannot run out on a choice already made.
                clock.Stop();
                // BonusID is set before ButtonClick and GoToScene are called on the same chooser.
                choice.BonusID = place;
                choice.ButtonClick(place);
                choice.GoToScene();
                source.PlayOnce(own["shutter"]);
                choice.Run(Enter(place));
            });
        choice._GoToFeatureScene.To(static name => World.Current.Scenes.Prepare(name));
        // The names come from this same list, so the search leads back to the door's place; of two
        // equal names the first would win.
        shortCut._OnGoto.To(name => parts.Choose(games.FindIndex(game => game.GameBundleName == name)));

        // The wait is as long as the "Select" clip, 1.2 seconds, so the animation can run out
        // before the scene is left. The selection is stored before the wait and is therefore in
        // place when GotoNextBonusGame is called.
        IEnumerator<Wait> Enter(int place)
        {
            BonusGameNewProxy.Instance.BonusGameSelect = place;
            yield return Wait.Seconds(1.2);
            shortCut.GotoNextBonusGame();
        }
    }

    /// <summary>The key of a game's name.</summary>
    public static string NameOf(int place) => $"wenkiro.game{place}";

    static void Hang(SceneObject item)
    {
        item.Size = new(340, 440);
        item.Glow("Light", 420, 460, WenkiroSymbols.Red.WithAlpha(120));
        item.Child("Card").Fill().Draw(Card);
        var button = item.Add(new Button());
        button.Style = button.Style with { UnusableColor = button.Style.Color }; // the chosen one stays bright
        // The picture starts without a sprite; Build fills it through Show once the choices are
        // there.
        item.Add(new SymbolPicture { Image = item.Child("Thing").At(0, 66, 230, 230).Add(new Image { KeepsShape = true }) });
        var name = item.Child("Name").At(0, -84, 310, 50).Write("", Styles.Golden.Sized(32));
        item.Add(new EventProcessor())._onString.To(name, static (label, title) => label.Speak(title));
        item.Child("About").At(0, -152, 296, 90).Write("", Styles.Reading.Sized(22));
        item.Child("Sparks").Add(new Burst(BurstStyles.Sparks));
        item.PlayOnce(new AnimationEffect(), Waiting);
    }

    static Sprite Card => Look.Get("Wenkiro card", static () => new Sprite(340, 440, static canvas =>
            {
                var area = SKRect.Create(340, 440);
                canvas.Glow(area, 20, SKColors.Black.WithAlpha(170), 12);
                canvas.FillDown(area, 20, Palette.Of(0xB84038), Palette.Of(0x5A1014), Palette.Of(0x24040A));
                canvas.FillDown(SKRect.Inflate(area, -10, -10), 13, Palette.Of(0x4A0A10), Palette.Of(0x160206));
                // This frame surrounds the game's picture: its middle lies at 170, 154 in the
                // card, which is where Hang puts "Thing", 66 above the card's middle at 220.
                canvas.LineGlow(SKRect.Create(24, 24, 292, 260), 10, WenkiroSymbols.Red.WithAlpha(140), 4, 3);
            }) { Margin = 26 });

    static Sprite Thing(int place) => Look.Get($"Wenkiro game {place}", () => new Sprite(230, 230, canvas =>
            {
                // Moves the origin to the middle, since the drawings below are laid out around 0,
                // 0.
                canvas.Translate(115, 115);
                switch (place)
                {
                    case WenkiroSheet.Prints:
                        foreach (
                            var (turn, picture) in (ReadOnlySpan<(float, Sprite)>)
                                [(-16, WenkiroPictures.Print(4)), (9, WenkiroPictures.Back)]
                        )
                        {
                            // Without saving and restoring, the second print would also carry the
                            // turn of the first. The turn shifts the sheet sideways too: -16 puts
                            // its left edge at -101.2 and 9 puts it at -46.2, so the two fan out.
                            canvas.Save();
                            canvas.RotateDegrees(turn);
                            canvas.Cover(picture, SKRect.Create(-66 + turn * 2.2f, -74, 132, 148));
                            canvas.Restore();
                        }

                        break;
                    case WenkiroSheet.Cans:
                        canvas.Thing(0, 6, 1.45f, 0, WenkiroSymbols.Ink, WenkiroCans.Can);
                        break;
                    default:
                        canvas.Thing(0, 6, 1.4f, 0, WenkiroSymbols.Ink, static c => WenkiroSymbols.Paint(c, 'B'));
                        break;
                }
            }));
}
