/*
 * Adds reverberation to the samples in place: each delay in Walls takes the dry sound and sums
 * into one buffer, which those in Corners then smear in turn before a share is mixed back.
 */
namespace Zelk.Engine;

/// <summary>The echo of a room: many weak repetitions, each duller than the one before.</summary>
static class Echo
{
    static readonly int[] Walls = [1422, 1491, 1557, 1617];
    static readonly int[] Corners = [556, 225];

    public static void Add(float[] samples, float share, bool loops)
    {
        var heard = new float[samples.Length];
        // What repeats has already filled the room when it starts: the first round is not heard.
        var rounds = loops ? 2 : 1;
        foreach (var length in Walls) Reflect(samples, heard, length, rounds);
        foreach (var length in Corners) Scatter(heard, length, rounds);
        for (var i = 0; i < samples.Length; i++) samples[i] += heard[i] * share * 0.3f;
        // The array does not grow, so an echo still sounding at its end would break off; a loop
        // keeps its end to meet its start.
        if (!loops) FadeEnd(samples);
    }

    static void Reflect(float[] samples, float[] heard, int length, int rounds)
    {
        var way = new float[length];
        var at = 0;
        var dull = 0f;
        for (var round = 1; round <= rounds; round++)
            for (var i = 0; i < samples.Length; i++)
            {
                // Read before it is overwritten, the slot holds what went in length samples ago:
                // 1422 are about 32 ms.
                if (round == rounds) heard[i] += way[at];
                dull += (way[at] - dull) * 0.6f;
                way[at] = samples[i] + dull * 0.8f;
                if (++at == length) at = 0;
            }
    }

    static void Scatter(float[] heard, int length, int rounds)
    {
        var way = new float[length];
        var at = 0;
        for (var round = 1; round <= rounds; round++)
            for (var i = 0; i < heard.Length; i++)
            {
                var (came, back) = (heard[i], way[at]);
                // An earlier round leaves the input untouched, as the last one reads it again.
                if (round == rounds) heard[i] = back - came * 0.5f;
                way[at] = came + back * 0.5f;
                if (++at == length) at = 0;
            }
    }

    static void FadeEnd(float[] samples)
    {
        var length = Math.Min(samples.Length, AudioClip.Rate / 20);
        // Runs backwards from the last sample, which becomes 0.
        for (var i = 0; i < length; i++) samples[^(i + 1)] *= (float)i / length;
    }
}
