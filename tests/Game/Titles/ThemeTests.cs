using SkiaSharp;
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

public sealed class ThemeTests
{
    public static TheoryData<string, SlotTheme> Titles
    {
        get
        {
            var data = new TheoryData<string, SlotTheme>();
            foreach (var title in SlotModule.Titles.All) data.Add(title.Sheet.Id, title.Theme);
            return data;
        }
    }

    /// <summary>Players tell symbols apart before they look closely: by what is left of them at the size of a thumbnail.</summary>
    [Theory, MemberData(nameof(Titles), DisableDiscoveryEnumeration = true)]
    public void Every_symbol_of_the_sheet_fills_its_cell_and_is_told_from_the_others(string gameId, SlotTheme theme)
    {
        var letters = SlotSheets.Find(gameId)!.Symbols.Select(static symbol => symbol.Letter).ToArray();
        var small = letters.Select(letter => Thumbnail(theme.Symbol(letter))).ToArray();
        for (var i = 0; i < small.Length; i++)
        {
            var coverage = small[i].Pixels.Average(static p => p.Alpha / 255f);
            Assert.True(coverage is > 0.15f and < 0.85f, $"{letters[i]} covers {coverage:P0} of its cell");
            for (var other = 0; other < i; other++)
                Assert.True(Difference(small[i], small[other]) > 20, $"{letters[i]} looks like {letters[other]}");
        }
    }

    [Theory, MemberData(nameof(Titles), DisableDiscoveryEnumeration = true)]
    public void Sounds_neither_clip_nor_click_and_music_stays_behind_them(string gameId, SlotTheme theme)
    {
        var sounds = theme.Sounds;
        AudioClip[] loops = [sounds.Spin, sounds.Listen, sounds.Count, sounds.FreeMusic];
        AudioClip[] once = [sounds.Press, sounds.ReelStop, sounds.Win, sounds.LargeWin, sounds.BigWin, sounds.FreeGames, .. sounds.Scatters];
        foreach (var clip in (AudioClip[])[.. loops, .. once, sounds.Music])
        {
            var samples = clip.Samples;
            Assert.True(samples.Max(Math.Abs) is > 0.1f and < 0.9f, $"{gameId} {clip.Name}: peak");
        }

        foreach (var clip in once) Assert.True(Math.Abs(clip.Samples[0]) < 0.01f && Math.Abs(clip.Samples[^1]) < 0.01f, $"{gameId} {clip.Name} clicks");
        foreach (var clip in loops)
        {
            var samples = clip.Samples;
            var steepest = samples.Zip(samples.Skip(1), static (a, b) => Math.Abs(b - a)).Max();
            Assert.True(Math.Abs(samples[0] - samples[^1]) <= steepest, $"{gameId} {clip.Name} has a seam");
        }

        Assert.All((AudioClip[])[sounds.Win, sounds.LargeWin, sounds.BigWin, sounds.FreeGames], effect => Assert.True(Loudness.Of(effect.Samples) > Loudness.Of(sounds.Music.Samples) + 3));
        Assert.Equal(SlotSheets.Find(gameId)!.Reels, sounds.Scatters.Length);
    }

    static SKBitmap Thumbnail(Sprite symbol)
    {
        using var pixels = SKBitmap.FromImage(symbol.Image);
        return pixels.Resize(new SKSizeI(16, 15), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    static double Difference(SKBitmap one, SKBitmap other) =>
        one.Pixels.Zip(other.Pixels, static (a, b) => (Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue) + Math.Abs(a.Alpha - b.Alpha)) / 4.0).Average();
}
