namespace SlotModule;

/// <summary>A title's key. All that its machine says is made of these notes, so that it fits the music at any moment.</summary>
/// <param name="Home">The home note, in half tones from the middle A; best between -9 and 2.</param>
/// <param name="Steps">The notes of the scale, in half tones above the home note.</param>
readonly record struct Scale(int Home, params int[] Steps)
{
    public static Scale Major(int home) => new(home, 0, 2, 4, 5, 7, 9, 11);

    public static Scale Minor(int home) => new(home, 0, 2, 3, 5, 7, 8, 10);

    /// <summary>Minor with a brighter sixth: Celtic and old dances.</summary>
    public static Scale Dorian(int home) => new(home, 0, 2, 3, 5, 7, 9, 10);

    /// <summary>Major, with the notes that make it blue.</summary>
    public static Scale Blues(int home) => new(home, 0, 3, 4, 5, 7, 9, 10);

    /// <summary>Five notes that never rub: the far East, folk songs, islands.</summary>
    public static Scale Pentatonic(int home) => new(home, 0, 2, 4, 7, 9);

    /// <summary>Five notes for dark woods and temples.</summary>
    public static Scale DarkPentatonic(int home) => new(home, 0, 3, 5, 7, 10);

    int Third => Steps.Contains(4) ? 4 : 3;

    public float Pitch => Synth.Note(Home);

    /// <summary>The house's own bells are in F major. Here they ring in this scale's major, or in the one that shares its notes.</summary>
    public float HouseKey => MathF.Pow(2, ((Home + (Third == 4 ? 0 : 3) + 4 + 18) % 12 - 6) / 12f);

    /// <summary>Notes of the scale by their number, 0 being the home note: <c>"0 2 . 7"</c>.</summary>
    public string Notes(string steps)
    {
        var scale = this;
        return string.Join(' ', steps.Split(' ').Select(step => step == "." ? step : $"{scale[int.Parse(step)]}"));
    }

    /// <summary>Notes of the home chord by their number, upwards.</summary>
    public string Rise(string places) => Broken(places, Home, Third, 7);

    /// <summary>Notes of the chord that leads home.</summary>
    public string Lead(string places) => Broken(places, Home - 5, 4, 7);

    public int this[int step] =>
        Home + 12 * (int)Math.Floor((float)step / Steps.Length) + Steps[(step % Steps.Length + Steps.Length) % Steps.Length];

    /// <summary>Whether a pitch is that of a note, and not of a drum. Two players on one note are never quite together.</summary>
    public static bool IsNote(float pitch) => Aside(pitch) is > -0.03f and < 0.03f or > 0.07f and < 0.13f;

    /// <summary>So many notes of the scale higher.</summary>
    public float Move(float pitch, int steps)
    {
        if (steps == 0 || !IsNote(pitch))
            return pitch;
        var note = (int)MathF.Round(HalfTones(pitch)) - Home;
        var octave = (int)MathF.Floor(note / 12f);
        var step = Array.FindLastIndex(Steps, one => one <= note - octave * 12);
        return pitch * MathF.Pow(2, (this[octave * Steps.Length + step + steps] - Home - note) / 12f);
    }

    static float HalfTones(float pitch) => 12 * MathF.Log2(pitch / 440);

    static float Aside(float pitch) => HalfTones(pitch) - MathF.Round(HalfTones(pitch));

    static string Broken(string places, int root, int third, int fifth)
    {
        int[] chord = [0, third, fifth];
        return string.Join(
            ' ',
            places
                .Split(' ')
                .Select(place =>
                    place == "." ? place : $"{root + 12 * (int)Math.Floor(int.Parse(place) / 3f) + chord[(int.Parse(place) % 3 + 3) % 3]}"
                )
        );
    }
}
