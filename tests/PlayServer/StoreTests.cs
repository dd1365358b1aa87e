/*
 * Runs a House on a temporary folder and checks that its SQLite database keeps money and records
 * through refusals, damage, deletion and older layouts. Work goes through Do, whose changes are
 * undone when the step throws. Most tests of the files close one House, change what lies in the
 * folder and open a second on it. Beside playserver.db there is a spare copy, playserver.db.spare,
 * to recover from, and a file that can't be read is kept under a name with ".broken-".
 */
namespace Zelk.PlayServer.Tests;

public sealed class StoreTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("playserver").FullName;
    readonly List<string> _log = [];

    /// <summary>
    /// Each read makes new options, but with the same folder and log, so a second House finds the
    /// files of the first and the log covers both.
    /// </summary>
    PlayServerOptions Options =>
        new()
        {
            DataFolder = _folder,
            Guests = 0,
            Log = _log.Add,
        };

    /// <summary>
    /// The houses of a test must be closed by then, as open files can keep the folder from being
    /// deleted.
    /// </summary>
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
        // The payment of 120 would succeed by itself; the exception after it has to take it back,
        // so the next step finds 150 again.
        Assert.Throws<Refusal>(() =>
            house.Do(static turn =>
            {
                turn.WalletOf("a").Pay(120, "bet");
                throw new Refusal("500");
            })
        );
        house.Do(static turn =>
        {
            var wallet = turn.WalletOf("a");
            Assert.Equal(150, wallet.Credit);
            Assert.False(wallet.Pay(151, "bet"));
            Assert.True(wallet.Pay(120, "bet"));
            // Chips go first and gold fills the gap: 120 is 100 chips and 20 gold, which leaves 0
            // and 30.
            Assert.Equal((0, 30), (wallet[Currency.Chip], wallet[Currency.Gold]));
            // With 30 gold there, the sum goes beyond a long. It must throw and not wrap around to
            // a negative purse.
            Assert.Throws<OverflowException>(() => wallet.Give(Currency.Gold, long.MaxValue, "gift"));
            // The book must add up to the credit: 100 + 50 - 100 - 20 = 30. A line left by the
            // undone or the refused payment would break the sum.
            Assert.Equal(wallet.Credit, turn.Store.One<long>($"SELECT SUM(change) FROM book WHERE uid = 'a'"));
        });
    }

    [Fact]
    public void The_book_forgets_old_spins_and_counts_on()
    {
        using var house = new House(Options);
        house.Do(static turn =>
        {
            turn.WalletOf("a").Give(Currency.Diamond, 2, "gift");
            for (var spin = 0; spin < 50; spin++)
                turn.WalletOf("a").Give(Currency.Chip, 1, "win");
        });
        house.Clock.Advance(TimeSpan.FromDays(61));
        house.Do(static turn =>
        {
            Assert.Equal([1, 51], turn.Store.All<int>($"SELECT id FROM book WHERE uid = 'a' ORDER BY id"));
            // The number goes on from 51 to 52 although most lines are gone. Credit is 50 - 10 =
            // 40, so diamonds do not count in it.
            turn.WalletOf("a").Pay(10, "bet");
            Assert.Equal((40, 52), (turn.WalletOf("a").Credit, turn.WalletOf("a").Purse["change"]));
            // Somebody else has played day and night.
            turn.Store.Run($"INSERT INTO book SELECT id + 100000, 'b', at, currency, change, amount, reason FROM book WHERE id > 50");
            // The copies for "b" have the numbers 100,051 and 100,052, so this payment becomes
            // 100,053.
            turn.WalletOf("a").Pay(10, "bet");
        });
        house.Clock.Advance(TimeSpan.FromHours(1));
        house.Do(static turn => Assert.Equal([1, 100_052, 100_053], turn.Store.All<int>($"SELECT id FROM book ORDER BY id")));
    }

    [Fact]
    public void A_file_that_has_forgotten_most_becomes_small_again()
    {
        using (var house = new House(Options))
        {
            // What stands in braces goes in as a value and not as SQL text, hence no quotes around
            // it.
            house.Do(static turn => turn.Store.Run($"INSERT INTO record VALUES ('a', 'Long', {new string('x', 40_000_000)})"));
            // SQLite keeps the pages of deleted rows in the file for later use, so deleting alone
            // does not make it smaller.
            house.Do(static turn => turn.Store.Run($"DELETE FROM record WHERE owner = 'a'"));
            house.Do(static turn => turn.WalletOf("a").Give(Currency.Chip, 7, "gift"));
        }

        using (var house = new House(Options))
            house.Do(static turn => Assert.Equal(7, turn.WalletOf("a").Credit));
        Assert.InRange(new FileInfo(Path.Combine(_folder, "playserver.db")).Length, 1, 1_000_000);
    }

    [Fact]
    public void A_file_that_can_not_be_read_is_put_aside()
    {
        File.WriteAllText(Path.Combine(_folder, "playserver.db"), new string('x', 10_000));
        using (var house = new House(Options))
            house.Do(static turn => turn.WalletOf("a").Give(Currency.Chip, 1, "gift"));
        // One line in the log and one file put aside: the start goes on with an empty database
        // instead of failing.
        Assert.Single(_log);
        Assert.Single(Directory.GetFiles(_folder, "*.broken-*"));
        using var again = new House(Options);
        again.Do(static turn => Assert.Equal(1, turn.WalletOf("a").Credit));
    }

    [Fact]
    public void Damage_in_the_middle_of_the_file_costs_no_chips()
    {
        using (var house = new House(Options))
        {
            house.Do(static turn =>
            {
                for (var i = 0; i < 500; i++)
                    turn.WalletOf($"player {i}").Give(Currency.Chip, 70, "gift");
            });
        }

        using (var file = File.OpenWrite(Path.Combine(_folder, "playserver.db")))
        {
            // Two pages' worth of zeros in the middle leave the beginning of the file whole, so it
            // still looks like a database when it is opened.
            file.Position = file.Length / 2;
            file.Write(new byte[8192]);
        }

        using var again = new House(Options);
        // All 500 players must have their 70 chips, 35,000 in all; a player lost with the damaged
        // pages would lower the sum.
        again.Do(static turn => Assert.Equal(500 * 70, turn.Store.One<long>($"SELECT SUM(amount) FROM wallet")));
        Assert.Equal(2, _log.Count);
        Assert.Single(Directory.GetFiles(_folder, "*.broken-*"));
    }

    /// <summary>What may lie there after a cut, or after somebody has tidied up. What was healed last may have left its steps.</summary>
    [Theory]
    [InlineData("nothing")]
    [InlineData("an empty file")]
    [InlineData("a file without players")]
    [InlineData("half a file")]
    [InlineData("the steps of another file")]
    public void Chips_come_back_from_the_spare_copy_whatever_has_become_of_the_file(string left)
    {
        // The second folder is for another game, whose files are put in place of the first one's.
        var (file, other) = (Path.Combine(_folder, "playserver.db"), Directory.CreateDirectory(Path.Combine(_folder, "other")).FullName);
        using (var house = new House(Options))
            house.Do(static turn => turn.WalletOf("a").Give(Currency.Chip, 70, "gift"));
        if (left == "half a file")
            using (var whole = File.OpenWrite(file))
                whole.SetLength(whole.Length / 2);
        else
            File.Delete(file);
        if (left == "an empty file")
            File.Create(file).Dispose();
        if (left is "a file without players" or "the steps of another file")
            using (var house = new House(Options with { DataFolder = other }))
            {
                // The steps are copied while the other house is open, since SQLite normally
                // removes the -wal file when the last connection closes. The whole database, by
                // contrast, is copied after the close.
                if (left == "a file without players")
                    house.Store.KeepSpare();
                else
                    File.Copy(Path.Combine(other, "playserver.db-wal"), file + "-wal");
            }

        if (left == "a file without players")
            File.Copy(Path.Combine(other, "playserver.db"), file);
        // Neither the end nor the next start takes them away again.
        for (var start = 0; start < 2; start++)
            using (var house = new House(Options))
                house.Do(static turn => Assert.Equal(70, turn.WalletOf("a").Credit));
        Assert.NotEmpty(_log);
    }

    /// <summary>A long text goes on from page to page, and how these hang together can be whole while their content is not.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_cut_all_that_is_there_is_read_once(bool hasSteps)
    {
        var after = Directory.CreateDirectory(Path.Combine(_folder, "after")).FullName;
        using (var house = new House(Options))
        {
            house.Do(static turn => turn.WalletOf("a").Give(Currency.Chip, 70, "gift"));
            // A page of 4096 bytes holds 4092 bytes of a long text after the 4 that point to the
            // next page, so this one runs over about sixty pages.
            house.Do(static turn => turn.Store.Run($"INSERT INTO record VALUES ('a', 'Long', {new string('x', 4092 * 60)})"));
            house.Store.KeepSpare();
            // Moves all steps into the database and empties the -wal file; 0 means that nothing
            // blocked it. Only a gift made after this is in the steps alone.
            Assert.Equal(0, house.Store.One<int>($"PRAGMA wal_checkpoint(TRUNCATE)"));
            if (hasSteps)
                house.Do(static turn => turn.WalletOf("a").Give(Currency.Chip, 1, "gift"));
            // Copied while the house is open, as a power cut would leave the files; closing would
            // tidy them first.
            foreach (var end in (string[])["", "-wal", ".spare"])
                File.Copy(Path.Combine(_folder, "playserver.db" + end), Path.Combine(after, "playserver.db" + end));
        }

        // Less than one page is cut off, so the last page is there only in part.
        using (var file = File.OpenWrite(Path.Combine(after, "playserver.db")))
            file.SetLength(file.Length - 3000);
        using var again = new House(Options with { DataFolder = after });
        // Joined with an empty text, the column has to be read in full to get its length, so a
        // broken chain of pages can't pass unseen.
        again.Do(static turn => Assert.Equal(4092 * 60, turn.Store.One<int>($"SELECT LENGTH(json || '') FROM record WHERE kind = 'Long'")));
        Assert.Single(Directory.GetFiles(after, "*.broken-*"), static file => !file.EndsWith("-wal") && !file.EndsWith("-shm"));
    }

    [Fact]
    public void Where_the_copy_is_damaged_too_a_new_game_begins_once()
    {
        using (var house = new House(Options))
            house.Do(static turn =>
            {
                for (var i = 0; i < 5000; i++)
                    turn.WalletOf($"player {i}").Give(Currency.Chip, 70, "gift");
            });
        foreach (var name in (string[])["playserver.db", "playserver.db.spare"])
            using (var file = File.OpenWrite(Path.Combine(_folder, name)))
            {
                // Its end can still be read.
                file.Position = file.Length / 4;
                file.Write(new byte[8192]);
            }

        using (var house = new House(Options))
            house.Do(static turn => turn.WalletOf("new").Give(Currency.Chip, 5, "gift"));
        // The second start must take up the new game. If it began yet another one, the 5 chips
        // would be gone.
        using var again = new House(Options);
        again.Do(static turn => Assert.Equal(5, turn.WalletOf("new").Credit));
    }

    [Fact]
    public void A_file_that_is_thrown_away_during_the_game_is_back_at_the_next_start()
    {
        using (var house = new House(Options))
        {
            house.Do(static turn => turn.WalletOf("a").Give(Currency.Chip, 70, "gift"));
            // The files go while the house still has them open. What the next start finds must
            // therefore have been written after this, up to the close.
            foreach (var file in Directory.GetFiles(_folder))
                File.Delete(file);
        }

        using var again = new House(Options);
        again.Do(static turn => Assert.Equal(70, turn.WalletOf("a").Credit));
    }

    [Fact]
    public void A_file_of_a_newer_version_is_left_alone()
    {
        // The built table counts the steps done for each feature. One more than this program knows
        // makes the file look newer.
        using (var house = new House(Options))
            house.Do(static turn => turn.Store.Run($"UPDATE built SET count = count + 1 WHERE feature = 'Mails.Tables'"));
        Assert.Contains("newer version", Assert.Throws<IOException>(() => new House(Options)).Message);
        // A newer file is not a damaged one: the start fails, but the file stays under its name.
        Assert.Empty(Directory.GetFiles(_folder, "*.broken-*"));
    }

    /// <summary>Some builds had another column in its place.</summary>
    [Theory]
    [InlineData("holds INTEGER NOT NULL", "holds", "1, 0, 0")]
    [InlineData("isCollected INTEGER NOT NULL DEFAULT 0", "isCollected", "0, 1, 0")]
    public void Letters_of_all_versions_still_hold_what_they_held(string column, string name, string values)
    {
        // One mark for each of three letters, of which the first two have a reward. With
        // isCollected at 0, 1, 0 only the first still holds something: the second was collected
        // and the third had nothing. That gives 1, 0, 0, the same as the older holds column.
        var marks = values.Split(", ");
        using (var house = new House(Options))
            house.Do(turn =>
            {
                // Statements whose text is their whole content.
                void Run(string sql) => turn.Store.Run(System.Runtime.CompilerServices.FormattableStringFactory.Create(sql));
                Run("DROP TABLE mail");
                Run(
                    $"CREATE TABLE mail (id INTEGER PRIMARY KEY, uid TEXT NOT NULL, at INTEGER NOT NULL, letter TEXT NOT NULL, isRead INTEGER NOT NULL DEFAULT 0, {column})"
                );
                Run("CREATE INDEX mailOf ON mail (uid)");
                // The braces are halved twice, once by this string and once by the format that Run
                // makes of it, so four become the one that JSON needs.
                foreach (var (mark, hasReward) in marks.Zip((string[])["true", "true", "false"]))
                    Run($"INSERT INTO mail (uid, at, letter, {name}) VALUES ('a', 5, '{{{{\"hasReward\":{hasReward}}}}}', {mark})");
                // With the count set back, the next start takes the table for an old one and
                // converts it.
                Run("UPDATE built SET count = 2 WHERE feature = 'Mails.Tables'");
            });

        using var again = new House(Options);
        again.Do(static turn =>
            Assert.Equal([1, 0, 0], turn.Store.All<int>($"SELECT holds FROM mail WHERE uid = 'a' AND at = 5 ORDER BY id"))
        );
    }

    [Fact]
    public void Who_leaves_does_not_wait_for_a_large_copy()
    {
        var spare = Path.Combine(_folder, "playserver.db.spare");
        DateTime copied;
        using (var house = new House(Options))
        {
            house.Do(static turn => turn.Store.Run($"INSERT INTO record VALUES ('a', 'Long', {new string('x', 20_000_000)})"));
            house.Store.KeepSpare();
            copied = File.GetLastWriteTimeUtc(spare);
            // A change after the copy, so that the copy is out of date when the house closes.
            house.Do(static turn => turn.WalletOf("a").Give(Currency.Chip, 1, "gift"));
        }

        // The same time of writing shows that closing left the copy of 20 million characters as it
        // was.
        Assert.Equal(copied, File.GetLastWriteTimeUtc(spare));
    }

    [Fact]
    public void Each_game_finds_the_answers_that_it_may_have_missed_and_no_others_are_kept()
    {
        using var house = new House(Options);
        house.Do(static turn =>
        {
            // Another session's single answer, which the 200 that follow must not push out.
            Once.Keep(turn.Store, "waits", [1], [2], turn.Now);
            // Its clock is set back all the time.
            for (byte spin = 0; spin < 200; spin++)
                Once.Keep(turn.Store, "plays", [spin], [spin], turn.Now - spin);
            Assert.Equal([2], turn.Store.One<byte[]>($"SELECT reply FROM answer WHERE session = 'waits'")!);
            var requests = turn.Store.All<byte[]>($"SELECT request FROM answer WHERE session = 'plays' ORDER BY at");
            // The last 100 answers stay, 100 to 199. Sorted by at they come in the order of
            // keeping although the times given fall, so Keep must not store a time that runs
            // backwards.
            Assert.Equal(Enumerable.Range(100, 100), requests.Select(static request => (int)request[0]));
        });
    }

    [Fact]
    public void Records_that_stood_under_short_names_are_found_again()
    {
        string[] kinds =
        [
            "Favourites",
            "Consent",
            "Notices",
            "OwnTopics",
            "LostSeat",
            "BoundPhone",
            "PhoneCode",
            "Tries",
            "WaitingLogin",
            "SlotRoll",
            "Lit",
        ];
        using (var house = new House(Options))
        {
            house.Do(turn =>
            {
                foreach (var kind in kinds)
                    turn.Store.Run($"INSERT INTO record VALUES ('a', {kind}, {"{\"count\":3}"})");
                // Set back to 1, so that the next start goes through the later steps for records
                // again and renames them.
                turn.Store.Run($"UPDATE built SET count = 1 WHERE feature = 'Store.Records'");
            });
        }

        using var again = new House(Options);
        again.Do(turn =>
        {
            Assert.Equal(3, turn.Store.Load<Tries>("a").Count);
            var found = turn.Store.All<string>($"SELECT kind FROM record");
            // As many as before: none was lost or merged with another. The next check wants each
            // name to be one that a class uses now.
            Assert.Equal(kinds.Length, found.Count);
            Assert.Subset(KeptNames().ToHashSet(), found.ToHashSet());
        });
    }

    [Fact]
    public void No_two_records_have_the_same_name() => Assert.Distinct(KeptNames());

    /// <summary>
    /// Finds the classes by reflection, so a new one that implements IKept is checked without a
    /// change here. KeptAs is static, hence the null for the object.
    /// </summary>
    static IEnumerable<string> KeptNames() =>
        typeof(IKept)
            .Assembly.GetTypes()
            .Where(static type => type.IsClass && type.IsAssignableTo(typeof(IKept)))
            .Select(static type => (string)type.GetProperty(nameof(IKept.KeptAs))!.GetValue(null)!);

    [Fact]
    public void The_timetable_goes_on_when_the_clock_was_set_back()
    {
        using var house = new House(Options);
        // The house has started ten days later than the clock now says, so a cleaning planned by
        // the old time would be far away.
        house.Clock.Advance(TimeSpan.FromDays(-10));
        house.Do(static turn => turn.Store.Run($"INSERT INTO answer VALUES ('old', {new byte[1]}, 0, {new byte[1]})"));
        house.Clock.Advance(TimeSpan.FromHours(1));
        // One hour on, the clock is still behind the start, yet the answer from time 0 must have
        // been cleared.
        house.Do(static turn => Assert.Equal(0, turn.Store.One<int>($"SELECT COUNT(*) FROM answer")));
    }
}
