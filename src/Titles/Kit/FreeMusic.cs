namespace SlotModule;

/// <summary>What a title's band plays in its free games: in its own manner, and yet another piece.</summary>
static class FreeMusic
{
    /// <param name="moves">For each bar, by how many notes of the scale everybody plays higher. The last two lead home.</param>
    /// <param name="round">As it would be played at the machine; see <see cref="Synth.Music"/>.</param>
    public static AudioClip Of(string name, float length, Scale scale, string moves, Func<int, IEnumerable<Note>> round)
    {
        int[] steps = [.. moves.Split(' ').Select(int.Parse)];
        return Synth.Music(
            name,
            length,
            number => round(number).Select(note => Turn(note, length / steps.Length, scale, steps)),
            Loud.FreeMusic
        );
    }

    /// <summary>
    /// What was said last comes first, two bars at a time, and only the end stays where it is. Drums and drones go on as they are.
    /// </summary>
    static Note Turn(Note note, float bar, Scale scale, int[] moves)
    {
        var from = (int)((note.Start + 0.03f) / bar);
        if (note.Wave == Wave.Noise || !Scale.IsNote(note.Pitch) || note.Length > bar * 2 || from >= moves.Length)
            return note;
        int last = moves.Length / 2 - 1,
            to = from / 2 < last ? (last - 1 - from / 2) * 2 + from % 2 : from;
        return note with
        {
            Start = Math.Max(0, note.Start + (to - from) * bar),
            Pitch = scale.Move(note.Pitch, moves[to]),
            SlideTo = note.SlideTo is { } end ? scale.Move(end, moves[to]) : null,
        };
    }
}
