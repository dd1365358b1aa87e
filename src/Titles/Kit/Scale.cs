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

    /// <summary>The same for dark woods and temples.</summary>
    public static Scale DarkPentatonic(int home) => new(home, 0, 3, 5, 7, 10);

    int Third => Steps.Contains(4) ? 4 : 3;

    public float Pitch => Synth.Note(Home);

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
