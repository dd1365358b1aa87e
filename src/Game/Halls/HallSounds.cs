/*
 * Composes the background sound of the halls, the club room and the pier out of synthetic notes.
 * The fields at the top are patterns; the builders copy them using "with" and change start, pitch,
 * loudness and side. Helpers such as Steady, Often and Call give whole groups of notes, and Make
 * turns the collected notes into a looping clip. Static fields are set in the order they are
 * written, so the patterns have to stay above OfBets, Club and Pier, which read them at once.
 */
using Note = Zelk.Engine.Tone;

/// <summary>What one hears of each hall behind its music.</summary>
public static class HallSounds
{
    /// <summary>
    /// Length is both how long a clip lasts and the span over which Often spreads its notes. Steady
    /// and the cave's hum count on 24 with fixed numbers (four starts, 6 apart), and so do the
    /// start times in the halls.
    /// </summary>
    const float Length = 24,
        Quiet = -33;

    /// <summary>
    /// Has no Volume of its own; Steady and the winter garden give one. Attack and Release of 3 in
    /// a length of 9 matter to Steady, which starts the next pair after 6.
    /// </summary>
    static readonly Note Air = new(0, 9, 2)
    {
        Wave = Wave.Noise,
        Attack = 3,
        Decay = 0,
        Release = 3,
    };

    /// <summary>
    /// Call replaces start, length and pitch. Attack and Release take 0.042 together, and Call
    /// sounds for 0.7 of its step, so a step under 0.06 would leave a note too short for both.
    /// </summary>
    static readonly Note Chirp = new(0, 0.09f, 3000)
    {
        Attack = 0.012f,
        Decay = 4,
        Release = 0.03f,
        Volume = 0.07f,
    };

    /// <summary>
    /// Used for water behind glass, the fountain and the cave. Each sets its own Pitch, SlideTo and
    /// Volume, and in all three the slide goes upward, which makes the sound a drop.
    /// </summary>
    static readonly Note Drop = new(0, 0.09f, 900)
    {
        SlideTo = 1500,
        Attack = 0.004f,
        Decay = 28,
        Release = 0.03f,
    };

    /// <summary>
    /// The pitch is 0 here because the notes come from the numbers in the winter garden's tunes.
    /// </summary>
    static readonly Note Chime = new(0, 3, 0)
    {
        Bell = true,
        Decay = 1.6f,
        Volume = 0.1f,
        Release = 0.4f,
    };

    /// <summary>
    /// The theatre starts each stroke at 0.985 of its note and slides up to it, about a quarter of
    /// a semitone, which is heard as tuning. The pier plays the same bow much duller, as its ship.
    /// </summary>
    static readonly Note Bow = new(0, 3.4f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.7f,
        Decay = 0,
        Release = 0.9f,
        Dull = 1300,
        Sway = 0.004f,
        Volume = 0.07f,
    };

    /// <summary>
    /// Each use sets its own Length. The fast run in the theatre lasts only 0.2 a note, less than
    /// the 0.12 and 0.3 of Attack and Release here, so it has to shorten both as well.
    /// </summary>
    static readonly Note Reed = new(0, 2.6f, 0)
    {
        Ratio = 2,
        Bend = 1.1f,
        Attack = 0.12f,
        Decay = 0,
        Release = 0.3f,
        Dull = 2600,
        Volume = 0.08f,
    };

    /// <summary>
    /// Shaped in time like Air: 9 long with 3 to rise and 3 to fall. The cave starts a pair every
    /// 6, so one pair fades out while the next fades in.
    /// </summary>
    static readonly Note Hum = new(0, 9, 0)
    {
        Attack = 3,
        Decay = 0,
        Release = 3,
        Volume = 0.2f,
    };

    /// <summary>
    /// Serves both the fire and the cards: scattered it crackles, in quick even rows it sounds like
    /// a shuffle.
    /// </summary>
    static readonly Note Crackle = new(0, 0.018f, 2)
    {
        Wave = Wave.Noise,
        Attack = 0.0005f,
        Decay = 160,
        Thin = 1400,
        Dull = 7000,
    };

    /// <summary>
    /// Talk gives lengths from 0.12 to 0.22, so even the shortest word has room for Attack and
    /// Release (0.1 together). It switches between a low and a high voice every 4 seconds, three
    /// full rounds in a clip.
    /// </summary>
    static readonly Note Word = new(0, 0.16f, 118)
    {
        Wave = Wave.Saw,
        Attack = 0.04f,
        Decay = 2,
        Release = 0.06f,
        Thin = 220,
        Dull = 620,
        Breath = 0.1f,
        Volume = 0.14f,
    };

    /// <summary>
    /// In the order of HallPlaces.Paintings, so one number finds both picture and sound. All four
    /// clips are made together when the class is initialised, not when a hall is entered.
    /// </summary>
    static readonly AudioClip[] OfBets = [Orangery(), WinterGarden(), Theatre(), CrystalCave()];

    /// <summary>A fire, cards that are shuffled, and people who talk at other tables.</summary>
    public static AudioClip Club { get; } = Make("club room", [.. Steady(0.1f, 60, 260), .. Fire(), .. Cards(), .. Talk()]);

    /// <summary>Water behind glass, and a ship far out.</summary>
    public static AudioClip Pier { get; } =
        Make(
            "pier",
            [
                .. Steady(0.3f, 90, 480),
                .. Often(60, 3, static (start, chance) =>
                    Drop with
                    {
                        Start = start,
                        Pitch = 260 + chance * 340,
                        SlideTo = 480 + chance * 520,
                        Volume = 0.1f,
                        Pan = chance * 1.4f - 0.7f,
                    }
                ),
                .. Synth.Tune("-31 -24", 0, Bow with { Start = 15, Dull = 420, Volume = 0.16f, Pan = 0.5f }),
            ]
        );

    /// <param name="room">The number of the hall.</param>
    public static AudioClip Of(int room) => OfBets[Math.Clamp(room, 0, OfBets.Length - 1)];

    /// <summary>A fountain, and four birds that each have a call of their own.</summary>
    static AudioClip Orangery() =>
        Make(
            "orangery",
            [
                .. Steady(0.07f, 900, 4200),
                .. Often(90, 1, static (start, chance) =>
                    Drop with
                    {
                        Start = start,
                        Pitch = 700 + chance * 900,
                        SlideTo = 1100 + chance * 1300,
                        Volume = 0.03f,
                        Pan = chance - 0.5f,
                    }
                ),
                .. Call(2.1f, 3, 0.16f, 3300, 2700, -0.8f),
                .. Call(5.4f, 7, 0.07f, 4300, 4700, 0.6f),
                .. Call(9.2f, 2, 0.3f, 2300, 2050, 0.2f),
                .. Call(12.8f, 4, 0.16f, 3300, 2700, -0.8f),
                .. Call(14.1f, 9, 0.07f, 4300, 4700, 0.6f),
                .. Call(18.9f, 2, 0.3f, 2300, 2050, 0.2f),
                .. Call(21.3f, 5, 0.11f, 3700, 3000, -0.4f),
            ]
        );

    /// <summary>Chimes of glass in a soft wind.</summary>
    static AudioClip WinterGarden() =>
        Make(
            "winter garden",
            [
                .. Steady(0.12f, 160, 520),
                Air with
                {
                    Start = 7,
                    Thin = 300,
                    Dull = 900,
                    Volume = 0.2f,
                    Pan = -0.4f,
                },
                Air with
                {
                    Start = 17,
                    Pitch = 3,
                    Thin = 300,
                    Dull = 900,
                    Volume = 0.16f,
                    Pan = 0.5f,
                },
                .. Synth.Tune("32 27 36", 0.31f, Chime with { Start = 1.2f, Pan = -0.5f }),
                .. Synth.Tune("39 . 34 32 . 27", 0.23f, Chime with { Start = 9.4f, Pan = 0.4f }),
                .. Synth.Tune("36 34", 0.42f, Chime with { Start = 15.3f, Pan = -0.2f }),
                .. Synth.Tune("27 32 . 39 36", 0.19f, Chime with { Start = 19.6f, Pan = 0.6f }),
            ]
        );

    /// <summary>The oboe gives its note, the strings look for it and their other strings, and a flute tries its runs.</summary>
    static AudioClip Theatre() =>
        Make(
            "theatre",
            [
                .. Steady(0.05f, 100, 700),
                .. Synth.Tune("0", 0, Reed with { Start = 0.5f, Length = 4.5f }),
                .. new[] { (3.2f, 0, -0.6f), (3.9f, -12, 0.5f), (4.6f, 0, -0.3f), (7, -7, -0.5f), (8.1f, 7, -0.7f), (9.3f, -14, 0.3f) }
                    .Concat([(10.2f, -19, 0.6f), (12, 0, -0.4f), (13.1f, -7, 0.2f), (15.4f, -12, 0.6f)])
                    .Select(static one =>
                        Bow with
                        {
                            Start = one.Item1,
                            Pitch = Synth.Note(one.Item2) * 0.985f,
                            SlideTo = Synth.Note(one.Item2),
                            Pan = one.Item3,
                        }
                    ),
                .. Synth.Tune(
                    "0 2 4 5 7 9 11 12 . 7 4 0",
                    0.13f,
                    Reed with
                    {
                        Start = 11.2f,
                        Length = 0.2f,
                        Attack = 0.03f,
                        Release = 0.06f,
                        Breath = 0.15f,
                        Pan = 0.4f,
                    }
                ),
                .. Synth.Tune("0", 0, Reed with { Start = 18.5f, Length = 3, Pan = -0.1f }),
            ]
        );

    /// <summary>A deep hum, and single drops that come back from the walls.</summary>
    static AudioClip CrystalCave() =>
        Make(
            "crystal cave",
            [
                .. Enumerable
                    .Range(0, 8)
                    .Select(static i => Hum with { Start = i / 2 * 6, Pitch = Synth.Note(i % 2 == 0 ? -28 : -21), Pan = i % 2 - 0.5f }),
                .. new[] { 1.7f, 6.2f, 8.9f, 13.6f, 17.1f, 21.8f }.SelectMany(
                    static (start, i) =>
                        Enumerable
                            .Range(0, 4)
                            .Select(back =>
                                Drop with
                                {
                                    Start = start + back * 0.37f,
                                    Pitch = 800 + i % 3 * 170,
                                    SlideTo = 1500 + i % 3 * 260,
                                    Volume = 0.2f * MathF.Pow(0.45f, back),
                                    Pan = (back % 2 * 2 - 1) * 0.2f * back,
                                }
                            )
                ),
            ]
        );

    /// <summary>
    /// The sixth power keeps most crackles soft with a rare loud one: a chance of 0.5 gives about
    /// 0.043, 0.9 about 0.125, and close to 1 nearly 0.2. Pitch hangs on the same chance, so the
    /// loudest also have the highest.
    /// </summary>
    static IEnumerable<Note> Fire() =>
        Often(130, 5, static (start, chance) =>
            Crackle with
            {
                Start = start,
                Pitch = 2 + chance * 50,
                Volume = 0.04f + 0.16f * MathF.Pow(chance, 6),
                Pan = -0.3f,
            }
        );

    /// <summary>
    /// Three shuffles of 14 cards. A card sounds for 0.03 and the next follows after 0.032, so they
    /// stay apart as single flicks; a shuffle is over in less than half a second.
    /// </summary>
    static IEnumerable<Note> Cards() =>
        from start in new[] { 4.3f, 5.1f, 16.7f }
        from card in Enumerable.Range(0, 14)
        select Crackle with
        {
            Start = start + card * 0.032f,
            Length = 0.03f,
            Pitch = 2 + card,
            Decay = 90,
            Volume = 0.07f,
            Pan = 0.6f,
        };

    /// <summary>Two who answer each other, too far away to be understood.</summary>
    static IEnumerable<Note> Talk() =>
        Often(58, 8, static (start, chance) =>
            Word with
            {
                Start = start,
                Length = 0.12f + chance * 0.1f,
                Pitch = (start % 8 < 4 ? 104 : 168) * (1 + chance * 0.25f),
                SlideTo = (start % 8 < 4 ? 98 : 158) * (1 + chance * 0.2f),
                Pan = start % 8 < 4 ? 0.3f : 0.8f,
            }
        );

    /// <summary>
    /// Repeats one chirp evenly, with silence for the last 0.3 of each step. Call(2.1f, 3, 0.16f,
    /// ...) sings at 2.1, 2.26 and 2.42, each 0.112 long. The pitch falls or rises depending on
    /// whether from or to is higher.
    /// </summary>
    static IEnumerable<Note> Call(float start, int times, float step, float from, float to, float pan) =>
        Enumerable
            .Range(0, times)
            .Select(i => Chirp with { Start = start + i * step, Length = step * 0.7f, Pitch = from, SlideTo = to, Pan = pan });

    /// <summary>Always there: each part fades into the next.</summary>
    static IEnumerable<Note> Steady(float volume, float thin, float dull) =>
        Enumerable
            .Range(0, 8)
            .Select(i =>
                Air with
                {
                    Start = i / 2 * 6,
                    Pitch = 2 + i,
                    Volume = volume,
                    Thin = thin,
                    Dull = dull,
                    Pan = i % 2 == 0 ? -0.7f : 0.7f,
                }
            );

    /// <param name="make">Gets when it begins, and a chance between 0 and 1.</param>
    static IEnumerable<Note> Often(int times, int seed, Func<float, float, Note> make)
    {
        // Made anew whenever the notes are listed, so the same seed gives the same notes each
        // time.
        var chance = new Random(seed);
        // Cuts the clip into equal parts and puts one note at a random place in each, so notes
        // neither crowd together nor leave long holes. With 60 times a part lasts 0.4: the note of
        // i = 10 and a draw of 0.5 starts at 4.2. The second draw goes to make as its chance.
        for (var i = 0; i < times; i++)
            yield return make((i + chance.NextSingle()) * Length / times, chance.NextSingle());
    }

    static AudioClip Make(string name, Note[] notes) => Synth.Clip(name, Length, notes, Quiet, loops: true);
}
