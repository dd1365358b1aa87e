namespace Zelk.Engine;

/// <summary>The echo of a room: many weak repetitions, each duller than the one before.</summary>
static class Echo
{
    static readonly int[] Walls = [1422, 1491, 1557, 1617];
    static readonly int[] Corners = [556, 225];

    public static void Add(float[] samples, float share, bool loops)
    {
        var walls = Array.ConvertAll(Walls, static length => new float[length]);
        var corners = Array.ConvertAll(Corners, static length => new float[length]);
        var dull = new float[walls.Length];
        var clock = 0;
        // What repeats is already in the room when it starts.
        if (loops) Pass(0);
        Pass(share * 0.3f);
        if (!loops) FadeEnd(samples);

        void Pass(float volume)
        {
            for (var i = 0; i < samples.Length; i++)
            {
                var heard = 0f;
                for (var wall = 0; wall < walls.Length; wall++)
                {
                    ref var back = ref walls[wall][clock % Walls[wall]];
                    heard += back;
                    dull[wall] += (back - dull[wall]) * 0.6f;
                    back = samples[i] + dull[wall] * 0.8f;
                }

                for (var corner = 0; corner < corners.Length; corner++)
                {
                    ref var back = ref corners[corner][clock % Corners[corner]];
                    var passed = back - heard * 0.5f;
                    back = heard + back * 0.5f;
                    heard = passed;
                }

                samples[i] += heard * volume;
                clock++;
            }
        }
    }

    static void FadeEnd(float[] samples)
    {
        var length = Math.Min(samples.Length, AudioClip.Rate / 20);
        for (var i = 0; i < length; i++) samples[^(i + 1)] *= (float)i / length;
    }
}
