using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>How a title looks and sounds. Pictures are drawn once, when they are first asked for.</summary>
public abstract class SlotTheme
{
    /// <summary>A cell of the window, in design units.</summary>
    public static readonly Vector2 Cell = new(162, 150);

    readonly Lazy<SlotSounds> _sounds;

    protected SlotTheme() => _sounds = new(MakeSounds);

    public abstract Palette Palette { get; }

    /// <summary>Written when they are first asked for.</summary>
    public SlotSounds Sounds => _sounds.Value;

    /// <summary>The whole screen behind the machine.</summary>
    public abstract Sprite Backdrop(bool isFreeGame);

    /// <summary>What is behind the symbols of one reel, as tall as the window.</summary>
    public abstract Sprite Reel(bool isFreeGame);

    /// <summary>What is around the reels, and reaches 25 inwards.</summary>
    public virtual Sprite Frame(Vector2 size, bool isFreeGame) => Look.GoldFrame;

    /// <summary>A symbol by its letter, as large as a cell.</summary>
    public abstract Sprite Symbol(char letter);

    /// <summary>The title's own picture, or the house's.</summary>
    public Sprite PictureOf(char letter) =>
        letter == SlotSheet.JackpotCoin.Letter ? Look.JackpotCoin
        : letter == SlotSheet.Heart.Letter ? Look.Heart
        : Symbol(letter);

    /// <summary>By the symbols' letters, how they step out of their cells when their line is shown; all others take turns.</summary>
    protected virtual Dictionary<char, string> HitEffects { get; } = [];

    /// <summary>
    /// Names what is played on a symbol: when its line is shown, when it brings a game, for the whole window. The effects are the house's, or
    /// those that the title has added.
    /// </summary>
    /// <param name="place">Among the sheet's symbols, from 0.</param>
    public virtual SlotModule_SymbolIdentity NameEffects(SlotSymbol symbol, int place, SlotModule_SymbolIdentity identity) =>
        identity with
        {
            // The way out promises nothing.
            HintEffectName = symbol.Kind == SymbolKind.Exit ? "" : identity.HintEffectName,
            HitEffectName = HitEffects.GetValueOrDefault(symbol.Letter)
                ?? symbol.Kind switch
                {
                    SymbolKind.Wild => WinEffects.Star,
                    SymbolKind.Plain => WinEffects.Hits[place % WinEffects.Hits.Length],
                    _ => WinEffects.Ring,
                },
        };

    /// <summary>Pages that tell in the pay table what only this title has.</summary>
    public virtual Sprite[] PayTablePictures => [];

    protected abstract SlotSounds MakeSounds();

    /// <summary>Paints the pictures of a scene, and makes its sounds, before it is seen.</summary>
    public void Prepare(SlotSheet sheet, bool isFreeGame, Preparation preparation)
    {
        var sounds = Task.Run(() => Sounds.Prepare(isFreeGame));
        char[] letters =
        [
            .. sheet.Symbols.Select(static symbol => symbol.Letter),
            .. sheet.Attachments.Append(SlotSheet.Heart).Select(static attachment => attachment.Letter),
        ];
        Sprite.Prepare([Backdrop(isFreeGame), Reel(isFreeGame), .. letters.Select(PictureOf)]);
        preparation.Progress = 0.6f;
        Sprite.Prepare(letters.Select(Rolling));
        sounds.Wait();
    }

    /// <summary>What the loading screen shows on the way to free games and to a bonus game: the symbols that brought them.</summary>
    public SpriteParameter LoadingPictures(SlotSheet sheet)
    {
        var pictures = new SpriteParameter();
        pictures.FreeGameLoadingInfoPic.Add("Scatters", Card("free", Bringer(SlotSheet.FreeGameFeature) ?? sheet.Symbols[0]));
        if (Bringer(SlotSheet.BonusGameFeature) is { } bonus)
            pictures.BonusGameLoadingInfoPic.Add("Scatters", Card("bonus", bonus));
        return pictures;

        SlotSymbol? Bringer(int feature) =>
            Array.Find(sheet.Symbols, symbol => symbol.Kind == SymbolKind.Scatter && symbol.Feature == feature);

        Sprite Card(string way, SlotSymbol symbol)
        {
            var picture = Symbol(symbol.Letter);
            return Look.LoadingCard($"{GetType().Name} {way}", Palette.Heart, Palette.Sky, canvas =>
            {
                using var paint = new SKPaint();
                for (var i = 0; i < 3; i++)
                    picture.Draw(canvas, SKRect.Create(77 + i * Cell.X, 55, Cell.X, Cell.Y), paint);
            });
        }
    }

    /// <summary>A symbol on a turning reel, smeared along its way.</summary>
    public Sprite Rolling(char letter) => Look.Get($"{GetType().Name} rolling {letter}", () => new Sprite(Cell.X, Cell.Y, canvas =>
            {
                using var smear = SKImageFilter.CreateBlur(0.4f, 15);
                using var paint = new SKPaint { ImageFilter = smear };
                PictureOf(letter).Draw(canvas, SKRect.Create(Cell.X, Cell.Y), paint);
            }) { Margin = 26 });
}

/// <summary>The sounds of a title. Those that go on are made to be repeated without a seam.</summary>
public sealed record SlotSounds
{
    public required AudioClip Press { get; init; }

    /// <summary>While the reels turn; goes on.</summary>
    public required AudioClip Spin { get; init; }

    public required AudioClip ReelStop { get; init; }

    /// <summary>The stop of a reel that was awaited.</summary>
    public required AudioClip ListenStop { get; init; }

    /// <summary>While a reel is awaited that may bring the free games; goes on.</summary>
    public required AudioClip Listen { get; init; }

    /// <summary>For the first, second, third scatter that lands, and so on; each higher than the one before.</summary>
    public required AudioClip[] Scatters { get; init; }

    /// <summary>For a win on a line, and for a larger one.</summary>
    public required AudioClip Win { get; init; }

    public required AudioClip LargeWin { get; init; }

    /// <summary>While a win is counted that stops the game; goes on.</summary>
    public required AudioClip Count { get; init; }

    /// <summary>The fanfares when it is counted, from BIG to EPIC, each greater than the one before.</summary>
    public required AudioClip[] BigWins { get; init; }

    public required AudioClip FreeGames { get; init; }

    /// <summary>Leads to a bonus game, where that has a sound of its own.</summary>
    public AudioClip? BonusGame { get; init; }

    /// <summary>For each pay line, where they are told apart.</summary>
    public AudioClip[] Lines { get; init; } = [];

    /// <summary>Where all of it is heard.</summary>
    public required Reverb Room { get; init; }

    /// <inheritdoc cref="Mixer.Key"/>
    public float Key { get; init; } = 1;

    /// <summary>Behind the game; both go on.</summary>
    public required AudioClip Music { get; init; }

    public required AudioClip FreeMusic { get; init; }

    /// <summary>What only this title has, by names of its own.</summary>
    public Dictionary<string, AudioClip> Own { get; init; } = [];

    /// <summary>Makes all that one of its scenes needs.</summary>
    public void Prepare(bool isFreeGame) =>
        AudioClip.Prepare([
            isFreeGame ? FreeMusic : Music,
            Press,
            Spin,
            ReelStop,
            ListenStop,
            Listen,
            Win,
            LargeWin,
            Count,
            FreeGames,
            .. BonusGame is { } bonus ? (AudioClip[])[bonus] : [],
            .. Lines,
            .. Scatters,
            .. BigWins,
            .. Own.Values,
        ]);
}
