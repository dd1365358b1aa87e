/*
 * Packs a text into MessagePack bytes, and unpacks bytes into dictionaries, lists, strings,
 * booleans, numbers and null. TryRead starts Read at depth 0, and Read calls itself for what lies
 * inside a map or an array. One reader is passed by ref all the way, so every call must leave it
 * just behind the value it took. Map keys go through ReadName first, which keeps short names in a
 * static table that all reads share.
 */
using System.Buffers;
using System.Globalization;
using System.Text;
using MessagePack;

namespace Zelk.Engine;

/// <summary>The packed form in which texts go to the servers and answers come back.</summary>
public static class MessagePackText
{
    /// <summary>
    /// A stack overflow can't be caught, so the depth is bounded here: the outermost value is 0,
    /// and a value at 101 makes the whole read fail.
    /// </summary>
    const int Deepest = 100,
        LongestName = 32;

    /// <summary>
    /// Each slot keeps the last short name that fell on it. There is no lock: a reference is
    /// swapped whole, so two threads at one slot cost at most another copy of a string.
    /// </summary>
    static readonly string?[] Names = new string?[1021];

    public static byte[] Write(string text)
    {
        var buffer = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer);
        writer.Write(text);
        // The writer holds bytes back until it is flushed; without this WrittenSpan would lack
        // them.
        writer.Flush();
        return buffer.WrittenSpan.ToArray();
    }

    /// <summary>The value as plain maps and lists; false for garbage.</summary>
    public static bool TryRead(ReadOnlyMemory<byte> bytes, out object? value)
    {
        value = null;
        try
        {
            var reader = new MessagePackReader(bytes);
            value = Read(ref reader, 0);
            // Bytes left over behind the first value make the answer false too, though value then
            // still holds what was read.
            return reader.End;
        }
        catch (Exception fault)
            when (fault
                    is MessagePackSerializationException
                        or EndOfStreamException
                        or OverflowException
                        or InvalidDataException
                        or ArgumentException
            )
        {
            value = null;
            return false;
        }
    }

    /// <summary>Answers are long lists of the same few names: each is made once, and not for every row. Null for what is no plain name.</summary>
    static string? ReadName(ref MessagePackReader reader)
    {
        // Null leaves the reader where it was, so that Read can take the same key in its own way.
        if (reader.NextMessagePackType != MessagePackType.String || !reader.TryReadStringSpan(out var utf8))
            return null;
        if (utf8.Length > LongestName)
            return Encoding.UTF8.GetString(utf8);
        var hash = 0u;
        foreach (var letter in utf8)
            hash = unchecked(hash * 31 + letter);
        // "ab" gives 97 * 31 + 98 = 3105, and 3105 % 1021 is slot 42. Another name at that slot
        // replaces the old one. Ascii.Equals is false for letters beyond ASCII, so such names are
        // made anew each time.
        ref var known = ref Names[hash % Names.Length];
        return known is { } name && Ascii.Equals(utf8, name) ? name : known = Encoding.UTF8.GetString(utf8);
    }

    static object? Read(ref MessagePackReader reader, int depth)
    {
        if (depth > Deepest)
            throw new InvalidDataException("nested too deeply");
        switch (reader.NextMessagePackType)
        {
            case MessagePackType.Map:
                var entries = reader.ReadMapHeader();
                var map = new Dictionary<string, object?>(entries);
                for (; entries > 0; entries--)
                {
                    // A key that is no string becomes text: 7 turns into "7", nil into "".
                    var key = ReadName(ref reader) ?? Convert.ToString(Read(ref reader, depth + 1), CultureInfo.InvariantCulture) ?? "";
                    // Of two equal keys the later one wins, where Add would throw.
                    map[key] = Read(ref reader, depth + 1);
                }

                return map;
            case MessagePackType.Array:
                var count = reader.ReadArrayHeader();
                var list = new List<object?>(count);
                for (; count > 0; count--)
                    list.Add(Read(ref reader, depth + 1));
                return list;
            case MessagePackType.String:
                return reader.ReadString();
            case MessagePackType.Boolean:
                return reader.ReadBoolean();
            case MessagePackType.Float:
                return reader.ReadDouble();
            // ReadInt64 would overflow above long.MaxValue, so this code is taken before the other
            // integers.
            case MessagePackType.Integer when reader.NextCode == MessagePackCode.UInt64:
                var large = reader.ReadUInt64();
                return large <= long.MaxValue ? (long)large : (double)large;
            case MessagePackType.Integer:
                return reader.ReadInt64();
            case MessagePackType.Binary:
                // Binary comes out as text: the bytes 1, 2, 3 become "AQID".
                return Convert.ToBase64String((reader.ReadBytes() ?? default).ToArray());
            // The peek reader looks at the extension's type on a copy, so ReadDateTime still finds
            // the header in its place.
            case MessagePackType.Extension
                when reader.CreatePeekReader().ReadExtensionFormatHeader().TypeCode == ReservedMessagePackExtensionTypeCode.DateTime:
                return reader.ReadDateTime().ToString("O", CultureInfo.InvariantCulture);
            default:
                // Nil and the other extensions end here. They have to be stepped over, or the next
                // read would begin at the same value.
                reader.Skip();
                return null;
        }
    }
}
