/*
 * Measures the pictures and sounds of all titles against fixed bounds. A case carries a title's
 * name, and Find turns it back into the title. Symbols are drawn into bitmaps and judged by their
 * pixels, once shrunk to a thumbnail and once with room around the cell. Sounds are judged by
 * their samples and their loudness, and the music round by round. The messages name the symbol or
 * clip, so a failure can be traced without listening or looking.
 */
using SkiaSharp;
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

public sealed class ThemeTests : IDisposable
{
    public static readonly TheoryData<string> Titles = [.. SlotModule.Titles.All.Select(static title => title.Sheet.Name)];

    /// <summary>The sounds of all titles would fill the memory.</summary>
    public void Dispose()
    {
        for (var scene = 0; scene < 5; scene++)
            AudioClip.ForgetUnused();
    }

    /// <summary>Players tell symbols apart before they look closely: by what is left of them at the size of a thumbnail.</summary>
    [Theory, MemberData(nameof(Titles))]
    public void Every_symbol_of_the_sheet_fills_its_cell_and_is_told_from_the_others(string name)
    {
        var title = Find(name);
        var letters = title.Sheet.Symbols.Select(static symbol => symbol.Letter).ToArray();
        var small = letters.Select(letter => Thumbnail(title.Theme.Symbol(letter))).ToArray();
        for (var i = 0; i < small.Length; i++)
        {
            // The mean of the alpha values, so a pixel that is half transparent counts as half
            // covered.
            var coverage = small[i].Pixels.Average(static p => p.Alpha / 255f);
            Assert.True(coverage is > 0.15f and < 0.85f, $"{letters[i]} covers {coverage:P0} of its cell");
            Assert.False(IsCutOff(title.Theme.Symbol(letters[i])), $"{letters[i]} is cut off by the window's upper edge");
            // Looking back at the earlier ones compares each pair once.
            for (var other = 0; other < i; other++)
                Assert.True(Difference(small[i], small[other]) > 20, $"{letters[i]} looks like {letters[other]}");
        }
    }

    [Theory, MemberData(nameof(Titles))]
    public void Sounds_neither_clip_nor_click_and_every_win_is_greater_than_the_one_before(string name)
    {
        var title = Find(name);
        var sounds = title.Theme.Sounds;
        // From the quietest to the loudest. The music is the floor that the smallest win must rise
        // above; it is left out of the checks for peaks and clicks, as rising[1..] shows.
        AudioClip[] rising = [sounds.Music, sounds.Win, sounds.LargeWin, .. sounds.BigWins];
        AudioClip[] loops = [sounds.Spin, sounds.Listen, sounds.Count];
        AudioClip[] once = [.. rising[1..], sounds.Press, sounds.ReelStop, sounds.FreeGames, .. sounds.Scatters, .. sounds.Own.Values];
        foreach (var clip in once.Concat(loops))
        {
            foreach (var ear in (float[][])[clip.Samples, clip.Right])
            {
                Assert.True(ear.Max(Math.Abs) is > 0.05f and < 0.9f, $"{name} {clip.Name}: peak");
                // A loop clicks when its last sample is far from its first, any other sound when
                // it begins or ends away from silence.
                var edge = loops.Contains(clip) ? Math.Abs(ear[0] - ear[^1]) : Math.Max(Math.Abs(ear[0]), Math.Abs(ear[^1]));
                // The seam of a loop may be as steep as the steepest step inside it, which the ear
                // hears anyway; the others get a fixed 0.01.
                var steepest = loops.Contains(clip) ? ear.Zip(ear.Skip(1), static (a, b) => Math.Abs(b - a)).Max() : 0.01f;
                Assert.True(edge <= steepest, $"{name} {clip.Name} clicks");
            }

            // In decibels, and greater the more of a sound lies in the bass that is taken away.
            var loss = Loudness.Of(clip) - Loudness.Of(OnSmallLoudspeakers(clip));
            Assert.True(loss < 9, $"{name} {clip.Name} loses {loss:0.0} dB on small loudspeakers");
        }

        foreach (var (less, more) in rising.Zip(rising.Skip(1)))
            Assert.True(
                Loudness.Of(more) > Loudness.Of(less) + 0.5,
                $"{name} {more.Name} is no louder than {less.Name}: {Loudness.Of(more):0.0}, {Loudness.Of(less):0.0}"
            );
        Assert.Equal(title.Sheet.Reels, sounds.Scatters.Length);
    }

    [Theory, MemberData(nameof(Titles))]
    public void No_round_of_the_music_is_much_louder_than_music_should_be_or_breaks_off(string name)
    {
        var title = Find(name);
        var round = title.Theme.Sounds.Music;
        // Following is called after the fourth round too, before the loop ends, so that round must
        // have a successor as well.
        for (var number = 1; number <= 4; number++, round = round.Following!())
        {
            var level = Loudness.Of(round, goesOn: true);
            Assert.True(level < Loud.Music + 3, $"{name}: round {number} has {level:0.0}");
            var silence = LongestSilence(round);
            Assert.True(silence < 0.5f, $"{name}: round {number} is silent for {silence:0.0} s");
        }
    }

    /// <summary>In seconds: how long nothing is heard that is worth the name.</summary>
    internal static float LongestSilence(AudioClip clip)
    {
        // A twentieth of a second. What is left at the end and doesn't fill a part is not looked
        // at.
        const int part = AudioClip.Rate / 20;
        var (longest, silent) = (0, 0);
        for (var from = 0; from + part <= clip.Samples.Length; from += part)
        {
            // The mean squares of both ears are added: at a steady 0.003 they make 0.000018, which
            // is silence, at 0.004 they make 0.000032, which is not.
            silent = Power(clip.Samples) + Power(clip.Right) < 2e-5 ? silent + 1 : 0;
            longest = Math.Max(longest, silent);

            double Power(float[] ear) => ear[from..(from + part)].Average(static sample => sample * sample);
        }

        // From parts to seconds: 9 silent parts are 0.45 s and pass the test above, 10 are 0.5 s
        // and fail it.
        return longest / 20f;
    }

    static SlotTitle Find(string name) => Array.Find(SlotModule.Titles.All, title => title.Sheet.Name == name)!;

    /// <summary>Without what lies below 400 Hz.</summary>
    internal static AudioClip OnSmallLoudspeakers(AudioClip clip) => new(clip.Name, clip.Length, samples =>
        {
            float first = 0,
                second = 0;
            for (var i = 0; i < samples.Length; i++)
            {
                // Follows the bass slowly; second follows what first has left over, and the output
                // is the sample without both. For a steady 1 the first output is 1 - 0.055 - 0.052
                // = 0.893, and it sinks towards 0, so what doesn't swing is lost.
                first += (clip.Samples[i] - first) * 0.055f;
                second += (clip.Samples[i] - first - second) * 0.055f;
                samples[i] = clip.Samples[i] - first - second;
            }
        });

    /// <summary>A pole that runs from cell to cell may reach out at both ends.</summary>
    static bool IsCutOff(Sprite symbol)
    {
        // The bitmap has 8 spare rows above and below the cell, and the look is taken 4 rows
        // beyond each edge.
        const int around = 8,
            far = 4;
        using var pixels = new SKBitmap((int)symbol.Size.X, (int)symbol.Size.Y + 2 * around);
        using var canvas = new SKCanvas(pixels);
        canvas.Clear();
        using var paint = new SKPaint();
        symbol.Draw(canvas, SKRect.Create(0, around, symbol.Size.X, symbol.Size.Y), paint);
        // Paint above the cell with none below it means a symbol that sticks out at the top. Paint
        // at both ends is taken for a pole.
        return IsPainted(around - far) && !IsPainted(pixels.Height - around + far);

        // Takes more than one strong pixel, so a single stray one doesn't count.
        bool IsPainted(int y) => Enumerable.Range(0, pixels.Width).Count(x => pixels.GetPixel(x, y).Alpha > 150) > 1;
    }

    static SKBitmap Thumbnail(Sprite symbol)
    {
        using var pixels = new SKBitmap((int)symbol.Size.X, (int)symbol.Size.Y);
        using var canvas = new SKCanvas(pixels);
        canvas.Clear();
        using var paint = new SKPaint();
        symbol.Draw(canvas, SKRect.Create(symbol.Size.X, symbol.Size.Y), paint);
        // Drawn at full size and then shrunk with mipmaps, so that fine lines are averaged into
        // their surroundings and not skipped. The caller owns the small bitmap.
        return pixels.Resize(new SKSizeI(16, 15), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    /// <summary>
    /// The mean over the four channels and all pixels, from 0 to 255: solid black against solid
    /// white gives 765 / 4 = 191.25. Zip pairs pixels by position, so both bitmaps need the same
    /// size, as Thumbnail gives them.
    /// </summary>
    static double Difference(SKBitmap one, SKBitmap other) =>
        one
            .Pixels.Zip(other.Pixels, static (a, b) =>
                (Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue) + Math.Abs(a.Alpha - b.Alpha)) / 4.0
            )
            .Average();
}
