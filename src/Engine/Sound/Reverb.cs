namespace Zelk.Engine;

/// <summary>The room around all sounds: many weak repetitions, each duller than the one before, and not the same for both ears.</summary>
/// <param name="share">How much of it is heard, 0 to 1.</param>
/// <param name="size">1 is a hall; a cave is larger, a club smaller.</param>
/// <param name="dull">How much its walls swallow of the high tones, 0 to 1.</param>
public sealed class Reverb(float share, float size = 1, float dull = 0.4f)
{
    sealed class Way(float length)
    {
        readonly float[] _way = new float[(int)length];
        int _at;
        float _held;

        public float Reflect(float sample, float keep, float dull)
        {
            var back = _way[_at];
            _held += (back - _held) * (1 - dull);
            Go(sample + _held * keep);
            return back;
        }

        public float Scatter(float sample)
        {
            var back = _way[_at];
            Go(sample + back * 0.5f);
            return back - sample * 0.5f;
        }

        void Go(float sample)
        {
            _way[_at] = sample;
            if (++_at == _way.Length)
                _at = 0;
        }
    }

    // The second ear stands a little aside.
    readonly Way[][] _walls = [Ways(size, 0, 1422, 1491, 1557, 1617), Ways(size, 23, 1422, 1491, 1557, 1617)];
    readonly Way[][] _corners = [Ways(1, 0, 556, 225), Ways(1, 23, 556, 225)];
    float _low;

    internal void Add(Span<float> into)
    {
        if (share == 0)
            return;
        for (var i = 0; i < into.Length; i += 2)
        {
            var sample = (into[i] + into[i + 1]) * 0.5f;
            // Low tones fill a room with mud, not with width.
            _low += (sample - _low) * 0.025f;
            // Numbers that fade towards nothing without ever getting there are slow to reckon with.
            sample += 1e-12f - _low;
            for (var ear = 0; ear < 2; ear++)
            {
                var heard = 0f;
                foreach (var wall in _walls[ear])
                    heard += wall.Reflect(sample, 0.8f, dull);
                foreach (var corner in _corners[ear])
                    heard = corner.Scatter(heard);
                into[i + ear] += heard * share * 0.3f;
            }
        }
    }

    static Way[] Ways(float size, int aside, params int[] lengths) => [.. lengths.Select(length => new Way(length * size + aside))];
}
