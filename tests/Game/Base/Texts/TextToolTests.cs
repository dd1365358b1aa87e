using System.Globalization;
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class TextToolTests : IDisposable
{
    readonly Stage _stage = new();
    readonly CultureInfo _culture = CultureInfo.CurrentCulture;
    readonly List<string> _heard = [];

    public TextToolTests() => CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");

    public void Dispose()
    {
        CultureInfo.CurrentCulture = _culture;
        _stage.Dispose();
    }

    [Theory]
    [InlineData("{0:D2}", 7, "07")]
    [InlineData("{0:N0}", 1234567L, "1,234,567")]
    [InlineData("x{0:0.0}", 1.25f, "x1.3")]
    [InlineData("", 5.5, "")]
    [InlineData("<{0}>", "Ann", "<Ann>")]
    public void A_value_goes_into_its_format(string format, object value, string text)
    {
        var formator = new TextFormator { Format = format };
        formator._OnFormat.To(_heard.Add);
        switch (value)
        {
            case int number:
                formator.Int = number;
                break;
            case long number:
                formator.Long = number;
                break;
            case float number:
                formator.Float = number;
                break;
            case double number:
                formator.Double = number;
                break;
            case string word:
                formator.String = word;
                break;
        }

        formator.TextClean();
        Assert.Equal([text, ""], _heard);
        Assert.Throws<FormatException>(() => formator.StringComma = "1,5");
    }
}
