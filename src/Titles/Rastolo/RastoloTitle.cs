/*
 * Wires the free games of the travel machine: the choice of a trip, and the place where its games
 * are then played. A trip is an index into RastoloSheet.Times, and the same index picks the
 * picture, the stamp and the stored choice. BuildChoice lets the player choose among posters and
 * stores the trip through Rastolo_FreeGameTimesCheck. Build, for the free games, reads it back
 * when the scene is shown and follows the multiplier in later responses. Almost everything runs
 * through events, so listeners are attached before the event that starts them can be raised.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the travel bureau has: posters, one of which becomes the place of the free games.</summary>
sealed class RastoloTitle : SlotTitle
{
    static readonly BurstStyle Smoke = new()
    {
        Sprite = Look.Puff,
        Colors = [SKColors.White.WithAlpha(90), Palette.Of(0xE8F0F4).WithAlpha(70)],
        Size = 46,
        Life = 3.4f,
        Speed = 26,
        Angle = 70,
        Spread = 24,
        Gravity = 9,
        Spin = 0,
    };

    static readonly Controller Stamping = new Controller()
        .State("Rest")
        .State("Stamp", new Clip(0.5f).Move(Motions.Scale(1.8f, 1), length: 0.16f).Move(Motions.Shake(5), 0.16f, 0.25f))
        .On("Stamp", to: "Stamp")
        .AtEnd("Stamp", "Rest");

    /// <summary>
    /// Shared by the clip that enlarges the place and by the wait before parts.Choose, so that the
    /// games begin just when the picture has reached full size.
    /// </summary>
    const float Departure = 1.1f;

    /// <summary>
    /// Wait keeps the place at zero opacity. It fills the scene above the posters from the moment
    /// it is made, and would hide them otherwise.
    /// </summary>
    static readonly Controller Departing = new Controller()
        .State("Wait", new Clip(0).Move(Motions.Fade(0, 0)))
        .State("Go", new Clip(Departure).Move(Motions.Scale(0.3f, 1, Eases.Out)).Move(Motions.Fade(0, 1), length: 0.5f))
        .State("There")
        .On("Go", to: "Go")
        .AtEnd("Go", "There");

    public override SlotSheet Sheet => RastoloSheet.Sheet;

    protected override SlotTheme MakeTheme() => new RastoloTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(RastoloPlaces.Picture(0), width, height, 0.72f);
        // From here on positions are given around the figure's origin. The glow goes down before
        // the suitcase and so shines from behind it.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-90, -60, 180, 140), 60, Palette.Of(0xFFF2C0).WithAlpha(150), 26);
        canvas.Thing(0, 4, 1.32f, -4, RastoloSymbols.Ink, RastoloSymbols.Suitcase);
    }

    public override void Build(SlotParts parts)
    {
        var backdrop = parts.Scene.FindObject("Backdrop")!;
        // The ordinary game gets only smoke; all that follows belongs to the free games.
        if (!parts.IsFreeGame)
        {
            backdrop.Child("Smoke").At(560, 70).Add(new Burst(Smoke)).Stream(3);
            return;
        }

        var stamp = parts.Scene.Child("Passport").At(-538, 190, 150, 150);
        var mark = stamp.Draw(Rastolo_FreeGameTimesCheck.Stamp(0));
        var machine = stamp.Add(new StateMachine { Controller = Stamping });
        var source = stamp.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var check = parts.Scene.Child("Trip").Add(new Rastolo_FreeGameTimesCheck());
        var world = parts.Scene.Child("World").Fill();
        // Directly above the backdrop, so the places cover it but stay beneath whatever already
        // lay over it.
        world.SiblingIndex = backdrop.SiblingIndex + 1;
        // One entry for each multiplier, in the order of RastoloSheet.Times, because
        // SetDataByIndex is given the trip's number as index.
        var places = world.Add(
            new SlotMachineDisplayController { _slotMachineDisplayData = [.. RastoloSheet.Times.Select((_, trip) => Place(world, trip))] }
        );
        check._OnSelectType.To(places.SetDataByIndex);
        check._OnSelectType.To(mark, static (m, trip) => m.Sprite = Rastolo_FreeGameTimesCheck.Stamp(trip));
        // CheckGoTo raises _OnSelectType with the stored trip, which shows both place and stamp.
        // Until then the places are inactive and the stamp is that of trip 0.
        parts.Reconnect.OnShown.To(check, static c => c.CheckGoTo());
        // If a response carries the multiplier of another trip, CheckTimes stores that trip and
        // switches place and stamp. A multiplier missing from RastoloSheet.Times changes nothing.
        parts.Chain.Get<PayTableProducer>()._OnPass.To(check, static (c, response) => c.CheckTimes(response));
        foreach (var step in parts.Chain.All<LinePayResultsPlayer>())
        {
            step._OnStart.To(machine, static (m, _) => m.Trigger("Stamp"));
            step._OnStart.To(source, (s, _) => s.PlayOnce(parts.Theme.Sounds.Own["stamp"]));
        }
    }

    /// <summary>Where the trip leads. Whichever is shown last lies above the others.</summary>
    static SlotMachineDisplayController.DisplayData Place(SceneObject world, int trip)
    {
        var place = world.Child($"Place {trip}").Fill();
        place.Draw(RastoloPlaces.Picture(trip)).GoesOn = true;
        place.Active = false;
        var shown = new SceneEvent();
        // The order changes only among the children of World, so a place brought to the front
        // still doesn't cover the machine.
        shown.To(place, static p => p.SiblingIndex = int.MaxValue);
        return new(place, [], shown);
    }

    public override void BuildChoice(ChoiceParts parts, SlotType games)
    {
        var (scene, own) = (parts.Scene, parts.Theme.Sounds.Own);
        var source = scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        scene.Child("Title").At(0, 268, 1000, 80).Write("", Styles.Title.Sized(54)).Speak("rastolo.choose");
        var horn = scene
            .Child("Horn")
            .Add(
                new Rastolo_FeatureGameAudio
                {
                    _FreeGameAudio = [.. RastoloSheet.Games.Keys.Select(count => new FeatureGameAudio(count, own[$"{count}"]))],
                }
            );
        horn._PlayAudioClip.To(source, static (s, clip) => s.PlayOnce(clip));
        var check = scene.Child("Trip").Add(new Rastolo_FreeGameTimesCheck());
        // Posters are made only when CheckGoTo finds no free games under way. With a total of 1 or
        // more it raises _GotoFreeGame instead, and none of this is built.
        check._GotoSelect.To(() =>
        {
            var posters = Rastolo_ButtonController.Build(scene);
            var travel = scene.Child("Travel").Add(new Rastolo_SelectGamePlayer());
            var place = scene.Child("Place").Fill();
            var view = place.Draw(RastoloPlaces.Picture(0));
            view.GoesOn = true;
            var departure = place.Add(new StateMachine { Controller = Departing });
            // The horn is heard from travel's Started, so this listener has to be attached in the
            // same go as travel is made.
            travel._OnStart.To(horn, static h => h.Play());
            // Setting SelectType also writes the trip to the store, where the free game scene
            // finds it. The picture is changed now, while the place is still invisible.
            posters._CallAPI.To(trip => (check.SelectType, view.Sprite) = (trip, RastoloPlaces.Picture(trip)));
            posters._OnFinish.To(source, s => s.PlayOnce(own["stamp"]));
            // The chain after a press: the posters wait, travel raises _OnSelectFinish, the place
            // grows, and after Departure the choice is handed to parts.
            posters._OnStartChangeScene.To(travel, static t => t.SelectFreeGmae());
            travel._OnSelectFinish.To(departure, static d => d.Trigger("Go"));
            travel._OnSelectFinish.To(source, s => s.PlayOnce(own["depart"]));
            // The poster has become the place when the games begin there.
            travel._OnSelectFinish.To(travel, t => t.Run(Wait.Seconds(Departure).Then(() => parts.Choose(check.SelectType))));
        });
        parts.OnChoices.To(check, static c => c.CheckGoTo());
    }
}
