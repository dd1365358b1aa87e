/*
 * Pairs a content type with the bytes sent under it; the factories serialize values with the
 * shared JSON options, encode HTML as UTF-8, and pass archives and pictures through unchanged.
 */
using System.Text;
using System.Text.Json;

namespace Zelk.PlayServer;

/// <summary>A plain file.</summary>
sealed record Page(string Kind, byte[] Bytes)
{
    public static Page OfJson(object value) => new("application/json", JsonSerializer.SerializeToUtf8Bytes(value, Json.Options));

    public static Page OfHtml(string html) => new("text/html; charset=utf-8", Encoding.UTF8.GetBytes(html));

    public static Page OfZip(byte[] zip) => new("application/zip", zip);

    public static Page OfPicture(byte[] png) => new("image/png", png);
}
