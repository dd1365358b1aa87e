namespace Zelk.PlayServer.Tests;

public sealed class StoreTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("playserver").FullName;
    readonly List<string> _log = [];

    PlayServerOptions Options => new() { DataFolder = _folder, Guests = 0, Log = _log.Add };

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Money_is_neither_lost_nor_made_and_a_step_that_fails_leaves_no_trace()
    {
        using var house = new House(Options);
        house.Do(static turn =>
        {
            turn.WalletOf("a").Give(Currency.Chip, 100, "gift");
            turn.WalletOf("a").Give(Currency.Gold, 50, "gift");
        });
        Assert.Throws<Refusal>(() => house.Do(static turn =>
        {
            turn.WalletOf("a").Pay(120, "bet");
            throw new Refusal("500");
        }));
        house.Do(static turn =>
        {
            var wallet = turn.WalletOf("a");
            Assert.Equal(150, wallet.Credit);
            Assert.False(wallet.Pay(151, "bet"));
            Assert.True(wallet.Pay(120, "bet"));
            Assert.Equal((0, 30), (wallet[Currency.Chip], wallet[Currency.Gold]));
            Assert.Throws<OverflowException>(() => wallet.Give(Currency.Gold, long.MaxValue, "gift"));
            Assert.Equal(wallet.Credit, turn.Store.One<long>($"SELECT SUM(change) FROM book WHERE uid = 'a'"));
        });
    }

    [Fact]
    public void A_file_that_can_not_be_read_is_put_aside()
    {
        File.WriteAllText(Path.Combine(_folder, "playserver.db"), new string('x', 10_000));
        using (var house = new House(Options)) house.Do(static turn => turn.WalletOf("a").Give(Currency.Chip, 1, "gift"));
        Assert.Single(_log);
        Assert.Single(Directory.GetFiles(_folder, "*.broken-*"));
        using var again = new House(Options);
        again.Do(static turn => Assert.Equal(1, turn.WalletOf("a").Credit));
    }
}
