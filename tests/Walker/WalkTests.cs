namespace Zelk.Walker;

/// <summary>
/// The same few evenings each time. What goes wrong is written into out/walks with the way that led there: `--replay` walks it again.
/// </summary>
public sealed class WalkTests
{
    public static TheoryData<string> Trails => [.. Directory.GetFiles("trails").Select(static file => Path.GetFileName(file)).Order()];

    /// <summary>Ways that once led into a fault. A new one is a file more.</summary>
    [Theory]
    [MemberData(nameof(Trails))]
    public void What_went_wrong_once_does_not_come_again(string trail)
    {
        var walks = new Walks(TextWriter.Null, "out/walks", TimeSpan.FromMinutes(5));
        walks.Replay(Path.Combine("trails", trail), pictures: false);
        Assert.True(walks.Faults.Count == 0, string.Join('\n', walks.Faults));
    }

    /// <param name="seed">Chooses the game too: two slot machines, the lobby, the fish machine, two tables and a poker machine.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(5)]
    [InlineData(71)]
    [InlineData(73)]
    [InlineData(77)]
    [InlineData(81)]
    public void Nothing_goes_wrong_whatever_is_pressed(int seed)
    {
        var walks = new Walks(TextWriter.Null, "out/walks", TimeSpan.FromMinutes(5));
        walks.Go(seed, seed, presses: 100);
        Assert.True(walks.Faults.Count == 0, string.Join('\n', walks.Faults));
    }

    /// <param name="game">A slot machine, a table, and one without reels.</param>
    [Theory]
    [InlineData("Selquin")]
    [InlineData("Roulette")]
    [InlineData("Lamberic")]
    public void Nothing_is_left_over_when_the_window_is_minimised(string game)
    {
        var walks = new Walks(TextWriter.Null, "out/walks", TimeSpan.FromMinutes(5));
        walks.LookAway(0, 0, game);
        Assert.True(walks.Faults.Count == 0, string.Join('\n', walks.Faults));
    }
}
