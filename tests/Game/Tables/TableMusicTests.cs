using BetGameModule;

namespace SlotModule.Tests;

public sealed class TableMusicTests
{
    /// <summary>A bass that has died away before its next note leaves a hole in each bar.</summary>
    [Fact]
    public void The_music_at_tables_sounds_through()
    {
        foreach (var game in TableGames.All)
        {
            var round = game.Theme.Music;
            for (var number = 1; number <= 4; number++, round = round.Following!())
                Assert.True(ThemeTests.LongestSilence(round) < 0.5f, $"{round.Name}: round {number}");
        }
    }
}
