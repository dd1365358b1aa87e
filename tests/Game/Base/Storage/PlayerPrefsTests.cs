/*
 * Checks PlayerPrefsUtility by saving values and reading them back, often after the stage has been
 * replaced by a new one on the same folder, so that the answer has to come from the disk. The
 * constructor makes the first stage, Restart swaps it, and Dispose ends the stage and removes the
 * folder. The utility is static and its uid is shared state, so Start sets it to u1 whenever a
 * stage is made. Saves with and without a uid under one key are compared to show that they stay
 * apart. The last test does the same round trip for the tokens of SystemProxy.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class PlayerPrefsTests : IDisposable
{
    enum Rank
    {
        None,
        /// <summary>
        /// Seven is not the member's position, so storing the position 1 instead of the value would
        /// not read back as Wild.
        /// </summary>
        Wild = 7,
    }

    sealed class Account
    {
        public string name = "";
        public double chip;
        public int[] lines = [];
    }

    readonly string _folder = Directory.CreateTempSubdirectory("zelk").FullName;
    Stage _stage;

    public PlayerPrefsTests() => _stage = Start();

    public void Dispose()
    {
        // The stage ends before its folder is deleted, so it no longer works with files that are
        // going away.
        _stage.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>What is read after this was on the disk.</summary>
    void Restart()
    {
        // The old stage is closed before the new one opens the same folder; the two must not be
        // open on it together.
        _stage.Dispose();
        _stage = Start();
    }

    Stage Start()
    {
        var stage = new Stage(_folder);
        // Setting this here also undoes a change made by a test: after a switch to u2, Restart
        // returns to the records of u1.
        PlayerPrefsUtility.uid = "u1";
        return stage;
    }

    [Fact]
    public void Each_player_has_records_of_their_own_that_outlive_the_program()
    {
        PlayerPrefsUtility.SaveData(
            new Account
            {
                name = "Ann",
                chip = 12.5,
                lines = [1, 2],
            }
        );
        PlayerPrefsUtility.uid = "u2";
        Assert.Null(PlayerPrefsUtility.LoadData<Account>());
        // Saved under the same default key as Ann's record but without a uid, so it must neither
        // replace her record nor be found as u2's.
        PlayerPrefsUtility.SaveDataWithoutUid(new Account { name = "device" });

        Restart();
        // Ann was saved without naming a key, and the key "Account" finds her, so the type's name
        // serves as the default key.
        var read = PlayerPrefsUtility.LoadData<Account>("Account")!;
        Assert.Equal(("Ann", 12.5, 2), (read.name, read.chip, read.lines.Length));
        PlayerPrefsUtility.LoadDataOverwriteWithoutUid(read);
        Assert.Equal("device", read.name);
        PlayerPrefsUtility.Delete("Account");
        Assert.Null(PlayerPrefsUtility.LoadData<Account>());
    }

    [Fact]
    public void Loading_over_a_record_keeps_what_the_text_lacks_and_what_it_garbles()
    {
        var account = new Account { name = "Ann", chip = 3 };
        // A string is stored as it stands, not quoted as JSON, which lets the test plant a partial
        // record. It has no name, so Ann stays, while chip goes from 3 to 8.
        PlayerPrefsUtility.SaveData("""{"chip":8}""", "Account");
        PlayerPrefsUtility.LoadDataOverwrite(account);
        Assert.Equal(("Ann", 8), (account.name, account.chip));
        // Unreadable text leaves the given object as it was, and so does a key with no record.
        // Loading without an object to fall back on gives null instead.
        PlayerPrefsUtility.SaveData("{chip", "Account");
        PlayerPrefsUtility.LoadDataOverwrite(account);
        PlayerPrefsUtility.LoadDataOverwrite(account, "Nothing");
        Assert.Equal(("Ann", 8), (account.name, account.chip));
        Assert.Null(PlayerPrefsUtility.LoadData<Account>());
    }

    [Fact]
    public void Single_values_texts_arrays_lists_and_maps_come_back_as_they_were()
    {
        PlayerPrefsUtility.SaveData(true, "flag");
        PlayerPrefsUtility.SaveData(2.5, "bet");
        PlayerPrefsUtility.SaveData(Rank.Wild, "symbol");
        PlayerPrefsUtility.SaveData("abc", "text");
        PlayerPrefsUtility.SaveArrayData([new Account { name = "Ann" }], "list");
        // An empty array has to stay distinct from a missing one: below, "empty" reads as an array
        // of no items and "none" as null.
        PlayerPrefsUtility.SaveArrayData<Account>([], "empty");
        PlayerPrefsUtility.SaveListDataWithoutUid([3, 1, 2], "order");
        PlayerPrefsUtility.SaveDicDataWithoutUid(
            new Dictionary<string, object?>
            {
                ["a"] = 1,
                ["b"] = new List<double> { 1.5 },
            },
            "map"
        );
        Restart();

        var (flag, bet) = (false, 0.0);
        PlayerPrefsUtility.LoadDataOverwrite(ref flag, "flag");
        PlayerPrefsUtility.LoadDataOverwrite(ref bet, "bet");
        // Neither a missing key nor a text that is no number touches the variable, so bet is still
        // 2.5 afterwards.
        PlayerPrefsUtility.LoadDataOverwrite(ref bet, "none");
        PlayerPrefsUtility.SaveData("no number", "word");
        PlayerPrefsUtility.LoadDataOverwrite(ref bet, "word");
        Assert.Equal((true, 2.5), (flag, bet));
        // The same key without a uid holds a second value: 4.5 for the device beside 2.5 for u1.
        PlayerPrefsUtility.SaveDataWithoutUid(4.5, "bet");
        PlayerPrefsUtility.LoadDataOverwriteWithoutUid(ref bet, "bet");
        Assert.Equal((4.5, 2.5), (bet, PlayerPrefsUtility.LoadData<double>("bet")));
        Assert.Equal((Rank.Wild, Rank.None), (PlayerPrefsUtility.LoadData<Rank>("symbol"), PlayerPrefsUtility.LoadData<Rank>("none")));
        // The store's own key is the uid directly followed by the name, "u1text". A missing text
        // reads as empty, not as null.
        Assert.Equal(
            ("abc", "abc", ""),
            (PlayerPrefsUtility.LoadDataString("text"), _stage.World.Store.GetText("u1text"), PlayerPrefsUtility.LoadDataString("none"))
        );
        Assert.Equal("Ann", PlayerPrefsUtility.LoadArrayData<Account>("list")!.Single().name);
        Assert.Empty(PlayerPrefsUtility.LoadArrayData<Account>("empty")!);
        Assert.Null(PlayerPrefsUtility.LoadArrayData<Account>("none"));

        // Lists and maps differ from single values: a missing key leaves the content alone, a
        // found one replaces it (9 gives way to 3, 1, 2), but a garbled text empties it.
        var order = new List<int> { 9 };
        PlayerPrefsUtility.LoadListDataOverwriteWithoutUid(order, "none");
        Assert.Equal([9], order);
        PlayerPrefsUtility.LoadListDataOverwriteWithoutUid(order, "order");
        Assert.Equal([3, 1, 2], order);
        PlayerPrefsUtility.SaveDataWithoutUid("no list", "garbled");
        PlayerPrefsUtility.LoadListDataOverwriteWithoutUid(order, "garbled");
        Assert.Empty(order);
        var map = new Dictionary<string, object?> { ["old"] = 1 };
        PlayerPrefsUtility.LoadDicDataOverwriteWithoutUid(map, "none");
        Assert.Equal(["old"], map.Keys);
        PlayerPrefsUtility.LoadDicDataOverwriteWithoutUid(map, "garbled");
        Assert.Empty(map);
        PlayerPrefsUtility.LoadDicDataOverwriteWithoutUid(map, "map");
        Assert.Equal(["a", "b"], map.Keys);
        // The map's values are typed as object, so the saved int 1 comes back as a long; a cast to
        // int would fail.
        Assert.Equal(1L, map["a"]);
        PlayerPrefsUtility.SaveDictionary(new Dictionary<int, Account> { [7] = new() { name = "Ann" } }, "people");
        Assert.Equal("Ann", PlayerPrefsUtility.LoadDictionary<int, Account>("people")![7].name);
        Assert.Null(PlayerPrefsUtility.LoadDictionary<int, Account>("none"));
        // The list may name keys that hold nothing; "none" does not stop "text" from being
        // deleted.
        new DeletePlayerPrefsKey { targetKeys = ["text", "none"] }.DeleteTargetKeys();
        Assert.Equal("", PlayerPrefsUtility.LoadDataString("text"));
    }

    /// <summary>
    /// Amounts of a repeated key are added, so a:1 and a:3 give a:4 in the place of the first.
    /// Empty parts, parts without a colon and amounts that are no number drop out, and 5000000000
    /// shows that amounts may exceed an int.
    /// </summary>
    [Theory]
    [InlineData("a:1,b:2,a:3", "a:4,b:2")]
    [InlineData("a:1,,b:2", "a:1,b:2")]
    [InlineData("a:1,b", "a:1")]
    [InlineData("a:-2,b:5000000000,c:x", "a:-2,b:5000000000")]
    [InlineData("", "")]
    public void Numbers_by_key_fit_on_a_line(string line, string read) =>
        Assert.Equal(read, PlayerPrefsUtility.GetLine(PlayerPrefsUtility.GetDicLong(line)));

    [Fact]
    public void Tokens_outlive_the_program_and_are_nowhere_in_the_clear()
    {
        _stage.Show(static scene => scene.Add(new SystemProxy()));
        (SystemProxy.Instance._ZelkToken, SystemProxy.Instance._RefreshToken, SystemProxy.Instance.CountryCode) = (
            "player-token",
            "refresh-token",
            "TW"
        );
        Restart();
        // Latin1 turns each byte into one character, so files of any content can be searched for
        // the ASCII ending that both tokens share.
        foreach (var file in Directory.GetFiles(_folder, "*", SearchOption.AllDirectories))
            Assert.DoesNotContain("-token", File.ReadAllText(file, System.Text.Encoding.Latin1));
        // The new stage needs a SystemProxy of its own, which has to fetch the values from what
        // was stored.
        _stage.Show(static scene => scene.Add(new SystemProxy()));
        Assert.Equal(
            ("player-token", "refresh-token", "TW"),
            (SystemProxy.Instance._ZelkToken, SystemProxy.Instance._RefreshToken, SystemProxy.Instance.CountryCode)
        );
    }
}
