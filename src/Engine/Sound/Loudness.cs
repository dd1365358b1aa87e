namespace Zelk.Engine;

/// <summary>How loud a sound is to the ear, by ITU-R BS.1770: low tones count less than high ones.</summary>
public static class Loudness
{
    const int Part = AudioClip.Rate / 10;

    /// <summary>The loudest 0.4 seconds, in LUFS, as heard from two loudspeakers.</summary>
    /// <param name="goesOn">Then whole phrases count, of three seconds, and a moment may stand out from them.</param>
    public static float Of(AudioClip clip, bool goesOn = false) => Of(clip.Samples, clip.Right, goesOn);

    internal static float Of(float[] left, float[] right, bool goesOn = false)
    {
        const int moment = 4,
            phrase = 30;
        const float standsOut = 4;
        var parts = Parts(left);
        var others = left == right ? parts : Parts(right);
        return goesOn ? Math.Max(Loudest(phrase), Loudest(moment) - standsOut) : Loudest(moment);

        float Loudest(int length)
        {
            length = Math.Min(length, parts.Length);
            var loudest = 1e-9;
            for (var end = length; end <= parts.Length; end++)
            {
                var sum = 0.0;
                for (var part = end - length; part < end; part++)
                    sum += parts[part] + others[part];
                loudest = Math.Max(loudest, sum);
            }

            return (float)(10 * Math.Log10(loudest / (length * Part)) - 0.691);
        }
    }

    static double[] Parts(float[] samples)
    {
        var parts = new double[Math.Max(4, (samples.Length + Part - 1) / Part)];
        double a1 = 0,
            a2 = 0,
            b1 = 0,
            b2 = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            // The head turns high tones up, and the ear hardly hears the lowest.
            var head = samples[i] + 1.66365511 * a1 - 0.71259543 * a2;
            var shelf = 1.53084123 * head - 2.65097999 * a1 + 1.16907908 * a2;
            (a1, a2) = (head, a1);
            var ear = shelf + 1.98916967 * b1 - 0.98919904 * b2;
            var heard = ear - 2 * b1 + b2;
            (b1, b2) = (ear, b1);
            parts[i / Part] += heard * heard;
        }

        return parts;
    }
}
