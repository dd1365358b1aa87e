using SkiaSharp;

public class SpriteEvent : SceneEvent<Sprite?>;

public class ColorEvent : SceneEvent<SKColorF>;

public class Texture2DEvent : SceneEvent<Texture?>;

/// <summary>Pictures by key, each with a key of its own for what is said about it.</summary>
public sealed class BasicSpriteParameter
{
    public readonly record struct KeyValuesPair(string _key, Sprite? _sprite, string DescriptionKey = "");

    public KeyValuesPair[] Sprites { get; set; } = [];

    public Sprite? GetSprite(string key) => Array.Find(Sprites, entry => entry._key == key)._sprite;

    public bool CheckKey(string key) => Array.Exists(Sprites, entry => entry._key == key);

    public string? GetDescriptionKey(string key) => Array.Find(Sprites, entry => entry._key == key).DescriptionKey;

    /// <summary>The first picture whose key occurs in the text.</summary>
    public Sprite? GetSpriteContentKey(string text) =>
        Array.Find(Sprites, entry => text.Contains(entry._key, StringComparison.Ordinal))._sprite;
}

/// <summary>Things by kind and key. Where no kind is named, the kind "Title" is meant.</summary>
public sealed class KindTable<T>
    where T : class
{
    const string Default = "Title";

    public readonly record struct KeyValuesPair(string _key, T? _value);

    public sealed record KeyKindPair(string _kind, List<KeyValuesPair> _valuePair);

    readonly List<KeyKindPair> _kinds = [];

    public int Count => Of(Default)?.Count ?? 0;

    public void Add(string kind, string key, T? value)
    {
        if (Of(kind) is not { } entries)
            _kinds.Add(new(kind, entries = []));
        entries.Add(new(key, value));
    }

    public void Add(string key, T? value) => Add(Default, key, value);

    /// <summary>Puts something else in an entry's place; both are counted from 0, in the order in which they were added.</summary>
    public void Replace(int kind, int entry, T? value)
    {
        var entries = _kinds[kind]._valuePair;
        entries[entry] = entries[entry] with { _value = value };
    }

    public T? Get(int kind, int entry) => kind >= 0 && kind < _kinds.Count ? At(_kinds[kind]._valuePair, entry) : null;

    public T? Get(string kind, string key) =>
        kind.Length == 0 || key.Length == 0 ? null : Of(kind)?.Find(entry => entry._key == key)._value;

    public T? Get(string key) => Get(Default, key);

    public T? Get(int index) => At(Of(Default), index);

    static T? At(List<KeyValuesPair>? entries, int index) => index >= 0 && index < entries?.Count ? entries[index]._value : null;

    List<KeyValuesPair>? Of(string kind) => _kinds.Find(entry => entry._kind == kind)?._valuePair;
}

/// <summary>The pictures of a part of the game.</summary>
public sealed class SpriteParameter
{
    public KindTable<Sprite> Table { get; init; } = new();

    public KindTable<Controller> AnimatorControllerTable { get; init; } = new();

    public KindTable<Sprite> BonusGameLoadingInfoPic { get; init; } = new();

    public KindTable<Sprite> FreeGameLoadingInfoPic { get; init; } = new();

    public Dictionary<string, Sprite> SpriteList { get; init; } = [];

    public Sprite? GetSpriteFromSpriteList(string key) => key.Length == 0 ? null : SpriteList.GetValueOrDefault(key);

    public Sprite? GetSprite(string kind, string key) => Table.Get(kind, key);

    public Sprite? GetSprite(string key) => Table.Get(key);

    public Sprite? GetSprite(int index) => Table.Get(index);

    public int GetSpriteLengh() => Table.Count;

    public Controller? GetAnimatorController(int index) => AnimatorControllerTable.Get(index);

    public Sprite? GetGameBonusGameInfoSprite(int index) => BonusGameLoadingInfoPic.Get(index);

    public Sprite? GetGameFreeGameInfoSprite(int index) => FreeGameLoadingInfoPic.Get(index);
}

/// <summary>Names the template of an achievement's picture by game and key.</summary>
public sealed class AchievementSpriteParameter
{
    public readonly record struct ImageIdentity(string _Key, string _Name);

    public sealed record AchiImage(string GameId, ImageIdentity[] ImageIdentitys);

    public AchiImage[] _AchiImage = [];

    public string? GetPrefabName(string key, string gameid) =>
        _AchiImage.First(gameid, static a => a.GameId) is { } game ? Array.Find(game.ImageIdentitys, i => i._Key == key)._Name : null;
}
