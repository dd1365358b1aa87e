/*
 * Builds the scene of the bonus game and ties the rounds, the floor controller and the doors
 * together by events. Build makes the objects first and then subscribes to them. Control runs in a
 * ring: when rounds waits, the doors are enabled; a pick calls rounds.Play; the answer to it runs
 * Answer, which opens the door, climbs a floor or pauses, and hands back through NextRoundResult.
 * Doors are made anew for a floor, while shelves, heads and fog stay and are used again.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The bonus game: from door to door, and in the fog up to the next floor.</summary>
static class NorvuFloors
{
    /// <summary>
    /// The size of one door. The outline in Room is written out for exactly these numbers, 166 wide
    /// and 292 high, so a change here needs new paths there.
    /// </summary>
    static readonly Vector2 Door = new(166, 292);

    public static void Build(BonusParts parts)
    {
        var (scene, rounds, sounds) = (parts.Scene, parts.Rounds, parts.Theme.Sounds);
        var house = scene.Child("House").Fill();
        house.Child("Wall").Fill().Draw(NorvuHouse.Wall).GoesOn = true;
        var (row, source) = (
            house.Child("Doors").At(0, -180),
            scene.Child("Voices").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true })
        );
        var above = house.Child("Above").Fill();
        // The floor at hand is built large on the house, the next one smaller and further up under
        // "Above", so that it can be hidden as a whole. The normal and the final shelf of a floor
        // lie on the same spot, so if both were shown, one would cover the other.
        var controller = scene
            .Child("Floors")
            .Add(
                new NorvyBG2ItemController
                {
                    _currentNormalPanel = Shelf(house, 143, 1050, 152, isFinal: false),
                    _currentFinalPanel = Shelf(house, 143, 680, 152, isFinal: true),
                    _nextNormalPanel = Shelf(above, 319, 450, 66, isFinal: false),
                    _nextFinalPanel = Shelf(above, 319, 300, 66, isFinal: true),
                    CurrentHeadItems = Heads(house, 150, 118),
                    NextHeadItems = Heads(above, 322, 50),
                    MakeDoors = floor => Doors(row, floor),
                }
            );
        var fog = scene.Child("Fog").At(0, -900, 1700, 900);
        fog.Draw(Fog);
        var words = scene.Child("Words").At(0, 12, 900, 60).Write("", Styles.Title.Sized(42));
        var won = Panel(scene, 548, "slot.win").Write("0", Styles.Golden.Sized(34)).Counted();
        var bet = Panel(scene, -548, "norvu.bet").Write("", Styles.Golden.Sized(32));

        parts.LastRollEvent.To(controller, static (c, lastRoll) => c.InitState(lastRoll));
        rounds._OnInit.To(bonus =>
        {
            (won.Value, bet.Text) = (rounds.Won, bonus.Bet.ToString("N0"));
            controller.SetCurrentLevelData();
            controller.SetNextLevelData();
        });
        // These two handlers hide and show the preview of the next floor. SetCurrentLevelData is
        // therefore called before SetNextLevelData, at the start as well as in Climb.
        controller._OnSetCurrentDataEnd.To(above, static a => a.Active = false);
        controller._OnSetNextDataEnd.To(above, static a => a.Active = true);
        // Doors returns a new NorvuDoors for a floor and destroys the old doors, so handlers put
        // on the old object would hear nothing of the new one. That is why they are attached here,
        // after the floor is set, and not once in Build.
        controller._OnSetCurrentDataEnd.To(() =>
        {
            controller.Doors.OnPick.To(place =>
            {
                source.PlayOnce(sounds.Own["knock"]);
                words.Text = "";
                rounds.Play();
                // Answer opens the door at Target, and the coins of a win burst from the same
                // door, so Target has to hold the picked place before either reads it.
                controller.Target = place;
            });
            controller.Doors.OnFound.To(controller, static c =>
            {
                c.HeadShine();
                c.PlayResultAudio();
                c.ShowWinPrize();
            });
        });
        controller._OnDoorStartOpen.To(source, s => s.PlayOnce(sounds.Own["creak"]));
        // The key comes from the controller and is looked up in Own, so a result sound needs an
        // entry there under the same name.
        controller._OnResultAudioKey.To(source, (s, key) => s.PlayOnce(sounds.Own[key]));
        controller._OnWinPrize.To(prize =>
        {
            won.Play(won.Value + prize);
            Say($"+ {prize:N0}");
            controller.Doors.Items[controller.Target].Owner.Child("Coins").Add(new Burst(BurstStyles.Coins)).Emit(30);
        });
        rounds._OnWaitBeforeCallAPI.To(_ =>
        {
            Say(Wording.Of("norvu.knock"));
            controller.DoorEnable();
        });
        rounds._OnPlay.To(bonus => controller.Run(Answer(bonus)));
        rounds._OnFinish.To(_ =>
        {
            words.Text = "";
            parts.Finish();
        });

        void Say(string text)
        {
            words.Text = text;
            controller.Run(Motions.Pop(0.5f).Over(words.Owner, 0.35));
        }

        IEnumerator<Wait> Answer(SlotModule_BonusResponse bonus)
        {
            // The head behind the door is found from the win as a multiple of the bet: a score of
            // 500 at a bet of 100 asks for the head with 5. Math.Max keeps a bet of 0 from
            // dividing by zero; the score itself is then the multiple. Result and prize are set
            // before the door opens, because the handler of OnFound shows them.
            controller.SetResult(controller.HeadWith(bonus.CurrentScore / Math.Max(1, bonus.Bet)));
            controller.SetWinPrize(bonus.CurrentScore);
            yield return Wait.For(controller.DoorOpen(controller.Target));
            // Next is 1 when the game goes up a floor. Otherwise a pause of 0.9 seconds leaves the
            // result in view before the round is handed on.
            if (bonus.BonusChooseData.Next == 1)
                yield return Wait.For(Climb());
            else
                yield return Wait.Seconds(0.9);
            rounds.NextRoundResult();
        }

        // The fog climbs past the window; behind it the next floor has come down.
        IEnumerator<Wait> Climb()
        {
            source.PlayOnce(sounds.Own["fog"]);
            Say(Wording.Of("norvu.up"));
            controller.DoorClose();
            // The fog is 900 high and moves from -900 to 0, where it covers the house; only then
            // is the floor changed, and the second motion takes it from 0 to 900. As the first
            // motion names its own start, fog left at 900 by an earlier climb begins below again.
            yield return Wait.For(Motions.Over(0.8, share => fog.AnchoredPosition = new(0, -900 + 900 * share)));
            controller.SetCurrentLevelData();
            controller.SetNextLevelData();
            yield return Wait.For(Motions.Over(0.8, share => fog.AnchoredPosition = new(0, 900 * share)));
        }
    }

    static SceneObject Shelf(SceneObject parent, float y, float width, float height, bool isFinal)
    {
        var shelf = parent.Child("Shelf").At(0, y, width, height);
        // The key holds the width alone, so shelves of one width must also share height and
        // isFinal. The four in Build keep to this with 1050, 680, 450 and 300.
        shelf.Draw(Look.Get($"Norvu shelf {width}", () => new Sprite(width, height, canvas =>
                {
                    // Corner and rim follow the height: 152 gives a corner of 36.48 and a rim of
                    // 7.6, and the inner field gets the difference, 28.88, so that both curves run
                    // side by side.
                    var (round, rim) = (height * 0.24f, height * 0.05f);
                    canvas.Glow(SKRect.Create(width, height), round, (isFinal ? Palette.Gold : SKColors.Black).WithAlpha(120), 9);
                    if (isFinal)
                        canvas.FillDown(SKRect.Create(width, height), round, Palette.Of(0xFFE68A), Palette.Of(0xB06A14));
                    else
                        canvas.FillDown(SKRect.Create(width, height), round, Palette.Of(0x9A6A4A), Palette.Of(0x4A2A28));
                    canvas.FillDown(
                        SKRect.Create(rim, rim, width - 2 * rim, height - 2 * rim),
                        round - rim,
                        isFinal ? Palette.Of(0x7A3A6A) : NorvuSymbols.Violet,
                        NorvuSymbols.Night
                    );
                }) { Margin = 20 }));
        return shelf;
    }

    /// <summary>
    /// Makes as many heads as the longest floor needs, so that shorter floors can use the same
    /// ones. They start on one spot in the middle, and Max throws if there are no floors.
    /// </summary>
    static HeadItem[] Heads(SceneObject parent, float y, float size) =>
        [
            .. Enumerable
                .Range(0, NorvuSheet.Floors.Max(static floor => floor.Length))
                .Select(_ => HeadItem.Build(parent.Child("Head").At(0, y, size, size))),
        ];

    static NorvuDoors Doors(SceneObject row, NorvyBG2ItemController.ItemAndLevel floor)
    {
        var count = floor.DoorItems.Length;
        // The children are copied to an array first, because destroying them while walking the
        // live collection could upset the loop.
        foreach (var old in row.Children.ToArray())
            old.Destroy();
        var board = row.Child("Floor");
        Button[] doors =
        [
            .. Enumerable
                .Range(0, count)
                .Select(place =>
                {
                    // Centres the row whatever the count: five doors stand at -406, -203, 0, 203
                    // and 406, four at -304.5, -101.5, 101.5 and 304.5. A step of 203 leaves 37
                    // between doors 166 wide.
                    var door = board.Child("Door").At((place - (count - 1) / 2f) * 203, 0, Door.X, Door.Y);
                    door.Draw(Room);
                    door.Child("Guest").At(0, -84, 118, 118).Add(new Image());
                    var leaf = door.Child("Leaf").At(0, -6, NorvuDoors.Width, 268);
                    leaf.Draw(Leaf(place));
                    return door.Add(new Button());
                }),
        ];
        // Where nobody has chosen a head, it is turned round bit by bit, and its candle is out.
        return board.Add(
            new NorvuDoors
            {
                ClockHeight = PickClock.BelowCorner,
                Items = doors,
                Face = head => head < 0 ? floor.DoorItems[~head].DarkImage : floor.DoorItems[head].LightImage,
            }
        );
    }

    /// <summary>
    /// Returns the value field inside the panel, not the panel itself, so that the caller can write
    /// the number into it.
    /// </summary>
    static SceneObject Panel(SceneObject scene, float x, string name)
    {
        var panel = scene.Child("Panel").At(x, 296, 164, 96);
        panel.Draw(Look.Get("Norvu panel", static () => new Sprite(164, 96, static canvas =>
                {
                    canvas.Glow(SKRect.Create(0, 6, 164, 94), 16, SKColors.Black.WithAlpha(160), 7);
                    canvas.FillDown(SKRect.Create(164, 96), 14, Palette.Of(0xB88A6A), Palette.Of(0x5A3028));
                    canvas.FillDown(SKRect.Create(7, 7, 150, 82), 9, NorvuSymbols.Violet, NorvuSymbols.Night);
                }) { Margin = 16 }));
        panel.Child("Name").At(0, 23, 144, 26).Write("", Styles.Small.Sized(17)).Speak(name);
        return panel.Child("Value").At(0, -13, 144, 46);
    }

    /// <summary>What is seen when a door is open.</summary>
    static Sprite Room => Look.Get("Norvu room", static () => new Sprite(Door.X, Door.Y, static canvas =>
            {
                canvas.Glow(SKRect.Create(4, 6, Door.X - 8, Door.Y), 40, SKColors.Black.WithAlpha(170), 9);
                // The control points at -26 lie above the sprite, but the arch itself just touches
                // its top: halfway along, the curve is at (2 * 78 - 6 * 26) / 8 = 0.
                canvas.Shape(
                    "M0 292 L0 78 C0 -26 166 -26 166 78 L166 292 Z",
                    Palette.Of(0xB88AD0),
                    Palette.Of(0x6A4484),
                    Palette.Of(0x3E2456)
                );
                canvas.Shape(
                    "M17 292 L17 84 C17 0 149 0 149 84 L149 292 Z",
                    Palette.Of(0x3A1A20),
                    Palette.Of(0x7A3A1E),
                    Palette.Of(0xC86A1E)
                );
            }) { Margin = 14 });

    static Sprite Leaf(int place) => Look.Get($"Norvu leaf {place}", () => new Sprite(NorvuDoors.Width, 268, canvas =>
            {
                // There are five woods, so place must be 0 to 4; a sixth door would throw here.
                // The place is also in the key, which gives each colour its own sprite.
                var wood = Palette.Of(new uint[] { 0x8A4A2E, 0x3E6A5A, 0x7A3A6A, 0x4A4A8A, 0x8A6A2E }[place]);
                canvas.Shape("M0 268 L0 66 C0 -18 132 -18 132 66 L132 268 Z", wood.Lighter(0.3f), wood, wood.Darker(0.5f));
                canvas.Stroke("M26 12 L26 264 M53 2 L53 264 M80 2 L80 264 M107 12 L107 264", wood.Darker(0.4f), 3.5f);
                canvas.Stroke("M2 90 L64 96 M2 216 L64 210", Palette.Of(0x2A2238), 9);
                canvas.Shape("M50 66 C50 34 82 34 82 66 L82 92 L50 92 Z", Palette.Of(0xFFF4B0), Palette.Of(0xFFA02E));
                canvas.Stroke("M66 44 L66 92 M50 70 L82 70", wood.Darker(0.4f), 4);
                canvas.Ball(104, 158, 9, Palette.Of(0xF0C04A));
                canvas.Stroke("M56 132 a11 11 0 1 0 20 0", Palette.Of(0xF0C04A), 5);
            }));

    public static Sprite Fog => Look.Get("Norvu fog", static () => new Sprite(1700, 900, static canvas =>
            {
                canvas.Glow(SKRect.Create(60, 130, 1580, 640), 60, Palette.Of(0xD8CCEE), 60);
                // The fixed seed makes the puffs fall alike whenever the sprite is painted.
                var chance = new Random(6);
                for (var i = 0; i < 90; i++)
                    canvas.Glow(
                        SKRect.Create(chance.Next(0, 1400), chance.Next(40, 780), chance.Next(180, 420), chance.Next(50, 120)),
                        50,
                        Palette.Of(i % 2 == 0 ? 0xF4EEFFu : 0xB8A8DCu).WithAlpha(110),
                        30
                    );
            }) { Margin = 60 });
}
