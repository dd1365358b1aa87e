using System.Globalization;
using SkiaSharp;
using Zelk.App;

namespace Zelk.Game.Tests;

public sealed class PlayersCultureTests
{
    [Theory]
    [InlineData("es-ES", "1.234.567")]
    [InlineData("sv-SE", "1\u00a0234\u00a0567")]
    [InlineData("zh-TW", "1,234,567")]
    public void Outlines_can_be_painted_wherever_the_player_lives(string name, string large)
    {
        var before = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = PlayersCulture.From(new(name));
            using var path = SKPath.ParseSvgPathData($"M{-0.5f} {1.5f} L{20.25f} 2");
            Assert.Equal(new SKRect(-0.5f, 1.5f, 20.25f, 2), path?.Bounds);
            Assert.Equal(large, $"{1_234_567:N0}");
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }
}
