namespace SlotModule;

/// <summary>What plays in the titles' music. Pitch and start are set where it plays.</summary>
static class Instruments
{
    public static readonly Note Bell = new(0, 1.4f, 0) { Bell = true, Decay = 4.5f, Volume = 0.3f, Release = 0.2f };

    public static readonly Note Vibraphone = new(0, 1.2f, 0) { Decay = 3.2f, Attack = 0.004f, Volume = 0.25f, Sway = 0.002f, Release = 0.2f };

    public static readonly Note Brass = new(0, 0.4f, 0) { Wave = Wave.Saw, Attack = 0.035f, Decay = 0.8f, Dull = 2200, Volume = 0.3f, Sway = 0.005f, Release = 0.06f };

    public static readonly Note Strings = new(0, 3, 0) { Wave = Wave.Saw, Attack = 0.8f, Decay = 0, Dull = 900, Volume = 0.16f, Sway = 0.003f, Release = 1 };

    public static readonly Note Horn = new(0, 1.5f, 0) { Wave = Wave.Triangle, Attack = 0.14f, Decay = 0.5f, Dull = 1600, Volume = 0.3f, Sway = 0.004f, Release = 0.35f };

    public static readonly Note Harp = new(0, 1.6f, 0) { Wave = Wave.Triangle, Attack = 0.004f, Decay = 3.5f, Dull = 3000, Volume = 0.2f, Release = 0.3f };

    public static readonly Note Bass = new(0, 0.6f, 0) { Wave = Wave.Saw, Attack = 0.008f, Decay = 4, Dull = 480, Volume = 0.6f, Release = 0.08f };

    public static readonly Note Brush = new(0, 0.3f, 0) { Wave = Wave.Noise, Attack = 0.05f, Decay = 14, Thin = 1200, Dull = 7000, Volume = 0.35f, Release = 0.05f };

    public static readonly Note Cymbal = new(0, 0.35f, 1) { Wave = Wave.Noise, Attack = 0.002f, Decay = 16, Thin = 5000, Dull = 16000, Volume = 0.4f, Release = 0.1f };

    static readonly Note Skin = new(0, 0.7f, 92) { SlideTo = 46, Attack = 0.003f, Decay = 7, Volume = 0.8f, Release = 0.1f };
    static readonly Note Stick = new(0, 0.08f, 2) { Wave = Wave.Noise, Decay = 45, Dull = 1400, Volume = 0.7f };

    public static IEnumerable<Note> Chord(string notes, float start, float length, Note like) => Synth.Tune(notes, 0, like with { Start = start, Length = length });

    /// <summary>Two players on every note, never quite together.</summary>
    public static IEnumerable<Note> Doubled(this IEnumerable<Note> notes) => notes.SelectMany(static note => (Note[])[note, note with { Pitch = note.Pitch * 1.006f, Start = note.Start + 0.011f }]);

    public static IEnumerable<Note> Raised(this IEnumerable<Note> notes, int octaves) => notes.Select(note => note with { Pitch = note.Pitch * (1 << octaves) });

    /// <summary>The three notes of a chord one by one, in eight steps.</summary>
    public static IEnumerable<Note> Broken(string chord, float start, float step, Note like)
    {
        var notes = chord.Split(' ');
        return Synth.Tune(string.Join(' ', "01202121".Select(place => notes[place - '0'])), step, like with { Start = start });
    }

    /// <summary>A tune made up on the spot, another for each seed: notes of the chord on the beat, their neighbours between, and every fourth bar to breathe.</summary>
    /// <param name="scale">From low to high.</param>
    public static IEnumerable<Note> Solo(string[] chords, string scale, float beat, int seed, Note like)
    {
        // In thirds of a beat.
        int[][] rhythms = [[0, 2, 3, 6], [0, 3, 5, 6, 8, 9], [2, 3, 5, 6], [0, 2, 3, 5, 6, 8, 9], [0, 6, 8], [3, 5, 6, 9, 11]];
        var chance = new Random(seed);
        int[] notes = [.. scale.Split(' ').Select(int.Parse)];
        var at = notes.Length / 2;
        for (var bar = 0; bar < chords.Length; bar++)
        {
            if (bar % 4 == 3) continue;
            int[] chord = [.. chords[bar].Split(' ').Select(static note => (int.Parse(note) + 48) % 12)];
            foreach (var third in rhythms[chance.Next(rhythms.Length)])
            {
                at = Math.Clamp(at + chance.Next(-2, 3), 0, notes.Length - 1);
                if (third % 3 == 0) at = Enumerable.Range(0, notes.Length).Where(i => chord.Contains((notes[i] + 48) % 12)).MinBy(i => Math.Abs(i - at));
                yield return like with { Start = (bar * 4 + third / 3f) * beat, Pitch = Synth.Note(notes[at]) };
            }
        }
    }

    /// <summary>A large drum, struck where the text has a figure, harder the higher it is.</summary>
    public static IEnumerable<Note> Drum(string beats, float step, float start = 0)
    {
        for (var i = 0; i < beats.Length; i++)
        {
            if (beats[i] == '.') continue;
            var strength = (beats[i] - '0') / 9f;
            yield return Skin with { Start = start + i * step, Volume = Skin.Volume * strength };
            yield return Stick with { Start = start + i * step, Volume = Stick.Volume * strength };
        }
    }
}
