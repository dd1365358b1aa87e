/*
 * Checks what the stores leave on disk and how records, JSON and MessagePack are read and written.
 * The store tests work in a temporary folder, damage its files by hand and open another store over
 * it, often without closing the former, as if the game had been killed. KeyValueStore and
 * SecretStore must then give back the last flushed values from whatever is still whole. The later
 * tests need no files: they turn values into text or bytes and back, and check that broken input
 * is refused with false and no exception.
 */
using System.Text;

namespace Zelk.Engine.Tests;

public sealed class StoreTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("zelk").FullName;
    readonly LogStream _log = new();

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    KeyValueStore Open() => new(_folder, _log);

    [Fact]
    public void A_broken_file_is_set_aside_and_a_half_written_one_left_out()
    {
        var file = Path.Combine(_folder, "store.json");
        using (var store = Open())
            store.Set("chips", "12480500");
        // Cuts the file off within the value. The number asked for below can then no longer come
        // from store.json itself.
        File.WriteAllText(file, "{\"chips\": \"124");

        using (var store = Open())
        {
            Assert.Equal("12480500", store.GetText("chips"));
            Assert.True(File.Exists(file + ".broken"));
            store.Set("chips", "12480400");
            store.Flush();
            // A half-written .new file must be passed over, even though it is the youngest.
            File.WriteAllText(file + ".new", "{\"chips\": \"9");
            Assert.Equal("12480400", Open().GetText("chips"));
        }
    }

    /// <summary>Nothing is ended here: each store finds what lay on the disk when the last one was killed.</summary>
    [Fact]
    public void Each_change_outlives_a_killed_game_and_so_does_all_that_stands_beside_a_broken_line()
    {
        var file = Path.Combine(_folder, "store.json");
        var store = Open();
        foreach (var value in new[] { "first", "second", "third" })
        {
            store.Set("text", value);
            store.Set("only " + value, 1);
            // In the first round this takes back what was set just before; later it names a key
            // that is already gone, and Flush must still report success.
            store.Delete("only first");
            Assert.True(store.Flush());
            Assert.Equal(value, Open().GetText("text"));
        }

        // Cut off within a line, and the next game writes on.
        File.AppendAllText(file, "\n{\"text\": \"fou");
        store = Open();
        Assert.Equal(("third", false, 1), (store.GetText("text"), store.Has("only first"), store.GetInt("only second")));
        // What is written after the cut line must not melt into it, or "fifth" would be lost with
        // the broken rest.
        store.Set("text", "fifth");
        store.Flush();
        store.Set("more", 5);
        store.Flush();
        Assert.Equal(("fifth", 5, 1), (Open().GetText("text"), Open().GetInt("more"), Open().GetInt("only second")));

        // The disk has broken the beginning.
        SpinWait.SpinUntil(() => File.ReadAllText(file + ".old").Contains("fifth", StringComparison.Ordinal), 5000);
        // Overwrites four characters and keeps the length, so the lines after the first stay
        // whole.
        File.WriteAllText(file, "####" + File.ReadAllText(file)[4..]);
        store = Open();
        Assert.Equal(("fifth", 5, 1), (store.GetText("text"), store.GetInt("more"), store.GetInt("only second")));
    }

    [Fact]
    public void A_change_costs_no_more_than_itself()
    {
        using var store = Open();
        store.Set("much", new string('x', 100_000));
        for (var i = 0; i < 100; i++)
        {
            store.Set("number", i);
            store.Flush();
        }

        // The large value takes 100,000 bytes, which leaves about 100 for each of the 100 flushes.
        // Adding the whole store each time would come to some ten million.
        Assert.InRange(new FileInfo(Path.Combine(_folder, "store.json")).Length, 100_000, 110_000);
    }

    [Fact]
    public void Values_keep_their_kind_and_go_when_all_is_deleted()
    {
        var store = Open();
        store.Set("text", "紅包 \"x\"");
        store.Set("int", -7);
        store.Set("float", 0.1f);
        store.Dispose();
        store = Open();
        Assert.Equal(
            ("紅包 \"x\"", -7, 0.1f, 5),
            (store.GetText("text"), store.GetInt("int"), store.GetFloat("float"), store.GetInt("none", 5))
        );

        store.DeleteAll();
        Assert.Equal(0, Open().Count);
        // Looks through all files of the folder, so a copy or an older line that still held the
        // text would be found, too.
        Assert.DoesNotContain("紅包", string.Concat(Directory.GetFiles(_folder).Select(File.ReadAllText)));
    }

    [Fact]
    public void Secrets_are_not_readable_on_the_disk()
    {
        var secrets = new SecretStore(_folder, _log);
        secrets.Set("token", "eyJhbGciOi");
        secrets.Dispose();
        Assert.Equal("eyJhbGciOi", new SecretStore(_folder, _log).GetText("token"));
        // Latin1 turns each byte into one character, so the token would be found as plain text
        // even amid binary data.
        Assert.All(Directory.GetFiles(_folder), file =>
            Assert.DoesNotContain("eyJhbGciOi", Encoding.Latin1.GetString(File.ReadAllBytes(file)))
        );

        // With both copies of the key replaced, the store must still open, but the token is gone.
        foreach (var key in (string[])["vault.key", "vault.key.old"])
            File.WriteAllBytes(Path.Combine(_folder, key), new byte[32]);
        Assert.False(new SecretStore(_folder, _log).Has("token"));
    }

    /// <summary>Nothing but the vault itself tells a key with a changed byte from a whole one.</summary>
    [Fact]
    public void Secrets_outlive_whatever_the_disk_does_to_one_copy_of_their_key_and_of_their_vault()
    {
        // Lost, one byte short, and with the last byte inverted; the last keeps its length and so
        // looks whole.
        Action<string>[] faults =
        [
            File.Delete,
            static file => File.WriteAllBytes(file, File.ReadAllBytes(file)[..^1]),
            static file => File.WriteAllBytes(file, [.. File.ReadAllBytes(file)[..^1], (byte)~File.ReadAllBytes(file)[^1]]),
        ];
        // Three faults, two key files and two vault files make twelve cases, each in a folder of
        // its own. One copy of the key and one of the vault stay whole, in every pairing.
        foreach (var (number, fault) in faults.Index())
        foreach (var key in (string[])["vault.key", "vault.key.old"])
        foreach (var vault in (string[])["vault", "vault.old"])
        {
            var folder = Path.Combine(_folder, $"{number} {key} {vault}");
            using (var secrets = new SecretStore(folder, _log))
                secrets.Set("token", "eyJhbGciOi");
            fault(Path.Combine(folder, key));
            fault(Path.Combine(folder, vault));
            // The folder stands on both sides only so that a failure names its case.
            Assert.Equal((folder, "eyJhbGciOi"), (folder, new SecretStore(folder, _log).GetText("token")));
        }
    }

    sealed class Inner
    {
        public int a = 1;
        public string name = "";
    }

    enum Kind
    {
        One,
        Two,
    }

    sealed class Record
    {
        public double chips;
        public Kind kind;
        public int[] numbers = [];
        public List<Inner> list = [];
        public Inner inner = new();
        public bool kept = true;
        /// <summary>
        /// Left out when a record is written: the expected text below has no "left".
        /// </summary>
        public Dictionary<string, int> left = [];

        /// <summary>
        /// A private field is written only with this mark, under the field's name and not the
        /// property's.
        /// </summary>
        [Saved]
        int _hidden = 3;
        public int Hidden
        {
            get => _hidden;
            set => _hidden = value;
        }
    }

    [Fact]
    public void A_record_is_written_by_field_and_loaded_over_what_is_there()
    {
        var record = new Record
        {
            chips = 1.5,
            kind = Kind.Two,
            numbers = [1, 2],
            list = [new Inner { a = 4 }],
            Hidden = 9,
        };
        var text = RecordJson.Write(record);
        Assert.Equal(
            """{"chips":1.5,"kind":1,"numbers":[1,2],"list":[{"a":4,"name":""}],"inner":{"a":1,"name":""},"kept":true,"_hidden":9}""",
            text
        );

        // Set against its default, to show that a field missing from the text keeps the value it
        // has.
        var loaded = new Record { kept = false };
        var inner = loaded.inner;
        Assert.True(
            RecordJson.Overwrite(
                loaded,
                """{"chips":3000000000,"kind":1,"inner":{"name":"x"},"numbers":null,"list":[{"a":5}],"unknown":1}"""
            )
        );
        Assert.Equal((3e9, Kind.Two, false, 5), (loaded.chips, loaded.kind, loaded.kept, loaded.list[0].a));
        // The inner object is filled in place, not replaced, so references to it stay good and its
        // a keeps 1.
        Assert.Same(inner, loaded.inner);
        Assert.Equal((1, "x"), (inner.a, inner.name));
        Assert.Empty(loaded.numbers);
        Assert.False(RecordJson.Overwrite(loaded, "[1"));
    }

    /// <summary>
    /// Whole numbers up to the largest long stay exact; 12345678901234567890 is beyond it and
    /// becomes a double with 17 digits. Half a surrogate pair turns into U+FFFD, and anything after
    /// the end of the value makes the whole text invalid.
    /// </summary>
    [Theory]
    [InlineData(
        """{"a":9223372036854775807,"b":1e3,"c":12345678901234567890}""",
        """{"a":9223372036854775807,"b":1000,"c":1.2345678901234567E+19}"""
    )]
    [InlineData("""[true,null,"é\n",[],{}]""", """[true,null,"é\n",[],{}]""")]
    [InlineData("""["cut \ud83d", 1]""", "[\"cut \uFFFD\",1]")]
    [InlineData("{\"a\":", null)]
    [InlineData("", null)]
    [InlineData("{} x", null)]
    public void Json_is_read_into_maps_and_written_back(string text, string? expected)
    {
        Assert.Equal(expected is not null, JsonText.TryRead(text, out var value));
        if (expected is not null)
            Assert.Equal(expected, JsonText.Write(value));
    }

    [Fact]
    public void Packed_answers_are_read_and_garbage_refused()
    {
        // 0x82 opens a map of two, 0xA4 a text of four bytes, 0x93 a list of three. 0xCB leads the
        // double 0x3FF8... = 1.5, 0xD1 the 16-bit 0xFF38 = -200, and 0xC2 is false.
        byte[] packed =
        [
            0x82,
            0xA4,
            .. "code"u8,
            0xA3,
            .. "200"u8,
            0xA1,
            .. "v"u8,
            0x93,
            0xCB,
            0x3F,
            0xF8,
            0,
            0,
            0,
            0,
            0,
            0,
            0xD1,
            0xFF,
            0x38,
            0xC2,
        ];
        Assert.True(MessagePackText.TryRead(packed, out var value));
        Assert.Equal("""{"code":"200","v":[1.5,-200,false]}""", JsonText.Write(value));
        Assert.True(MessagePackText.TryRead(MessagePackText.Write("{}"), out var text));
        Assert.Equal("{}", text);
        // Cut after any byte, the answer must be refused, since the map then lacks something it
        // has announced.
        for (var length = 1; length < packed.Length; length++)
            Assert.False(MessagePackText.TryRead(packed.AsMemory(0, length), out _));
        // Names that look alike to whoever keeps them for the next row.
        for (var row = 0; row < 2; row++)
        {
            // All three names are two bytes long, "é" by its UTF-8 form. The second round meets
            // names that have been read before.
            Assert.True(MessagePackText.TryRead((byte[])[0x83, 0xA2, .. "Aa"u8, 1, 0xA2, .. "BB"u8, 2, 0xA2, .. "é"u8, 3], out var alike));
            Assert.Equal("""{"Aa":1,"BB":2,"é":3}""", JsonText.Write(alike));
        }

        // 0x91 is a list of one, here 5000 deep and without an end; it must be refused before the
        // depth uses up the stack.
        Assert.False(MessagePackText.TryRead(Enumerable.Repeat((byte)0x91, 5000).ToArray(), out _));
        Assert.False(
            MessagePackText.TryRead((byte[])[0xC7, 12, 0xFF, .. Enumerable.Repeat((byte)0x7F, 12)], out _),
            "a time beyond all calendars"
        );
    }
}
