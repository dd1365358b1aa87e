/*
 * Supplies the pictures for news banners and brings the picture behind an address into an image.
 * Addresses that start with "news/" name pictures painted here: AddTo registers them with the
 * world's assets, and Find paints the one asked for. Fetch sorts addresses by source, handing
 * those from the web to a PhotoSticker and the others to an AddressableTextureView, and passes on
 * what either delivers. Show builds on Fetch and turns the delivered picture into a poster of the
 * right size. The painters share one square canvas and the helpers Ground, Place, Put and
 * Confetti.
 */
using SkiaSharp;
using Zelk.Sheets;

/// <summary>The pictures of the house's news. Some the game has painted itself; all others come from the packages, or from the web.</summary>
static class NewsLook
{
    /// <summary>
    /// Cut off again to get the bare name: "news/pets" finds the painter "pets" and the wording
    /// "news.pets".
    /// </summary>
    const string Own = "news/";

    /// <summary>
    /// The canvas is a square of 520, and y grows downwards. The motifs gather around (260, 220),
    /// above the middle, because the foot is darkened from 320 on.
    /// </summary>
    const float Side = 520,
        Middle = Side / 2,
        High = 220;

    /// <summary>
    /// A key serves as the end of the address and of the wording's key alike, so a new painter
    /// needs a wording "news." plus its key. Upper and lower case count.
    /// </summary>
    static readonly Dictionary<string, Action<SKCanvas>> Painters = new()
    {
        ["competition"] = Competition,
        ["pets"] = Eggs,
        ["question"] = Question,
        ["heart"] = Hearts,
        ["souvenirs"] = Shelf,
        ["siege"] = Siege,
        ["words"] = Letters,
        ["walk"] = Shore,
    };

    /// <summary>
    /// The key contains isLit, so the lit and the unlit lamp do not get mixed up.
    /// </summary>
    public static Sprite Lamp(bool isLit) => Look.Get($"banner lamp {isLit}", () => new Sprite(12, 12, canvas =>
            {
                canvas.Fill(SKRect.Create(1, 1, 10, 10), 5, SKColors.Black.WithAlpha(150));
                canvas.FillDown(
                    SKRect.Create(2, 2, 8, 8),
                    4,
                    isLit ? SKColors.White : Palette.Of(0x8A7AB0),
                    isLit ? Palette.Gold : Palette.Of(0x4A3A6A)
                );
            }));

    /// <summary>What a banner is about; what comes from the web says it itself.</summary>
    public static string NameOf(string address) =>
        address.StartsWith(Own, StringComparison.Ordinal) ? Wording.Of($"news.{address[Own.Length..]}") : "";

    public static void AddTo(World world)
    {
        // Hands over a function for each name instead of a picture, so registering paints nothing
        // by itself.
        foreach (var name in Painters.Keys)
            world.Assets.Bring(Own + name, () => Find(Own + name));
    }

    /// <summary>Shows the pictures behind addresses, each as a poster that fills the place.</summary>
    public static Action<string> Show(Image image, Func<Vector2> size)
    {
        // The returned function keeps these three between deliveries, so each call of Show
        // remembers the last poster of its own image.
        var (shown, at, poster) = ((Sprite?)null, Vector2.Zero, (Sprite?)null);
        return Fetch(image, picture =>
        {
            // A poster is made anew when the picture or the size differs from last time. The size
            // is read on delivery, so a change of size alone has no effect until a picture is
            // delivered again.
            if (shown != picture || at != size())
                (shown, at, poster) = (picture, size(), LobbyLook.Poster(picture, size()));
            // Set even when the poster is the same as before, since Fetch may have emptied the
            // image in between.
            image.Sprite = poster;
        });
    }

    /// <summary>Hands over the pictures behind addresses, whenever the image is to be seen.</summary>
    public static Action<string> Fetch(Image image, Action<Sprite> show)
    {
        // Both loaders are added to the image's owner here, so call Fetch once per image and reuse
        // the function it returns for further addresses.
        var photo = image.Owner.Add(new PhotoSticker { canCancelLastRequest = true });
        photo._OnFinishSpriteEvent.To(picture => show(picture!));
        var view = image.Owner.Add(new AddressableTextureView());
        view._OnSpEvent.To(picture => show(picture!));
        return address =>
        {
            // Nothing is better than another's picture, should this one not come.
            if (address.Length == 0 || address != view._textureName)
                image.Sprite = null;
            // An empty address takes the web's way too: it empties the image, clears the view's
            // name and starts no package download.
            var isOnTheWeb = address.Length == 0 || RemotePictures.IsWebAddress(address);
            // Must come after the comparison above, which needs the previous name. The same
            // package address twice in a row therefore keeps its picture, while an address from
            // the web finds an empty name here and clears the image.
            view._textureName = isOnTheWeb ? "" : address;
            view.Release();
            // One that comes late does not take a newer one's place.
            if (address != photo.PhotoStickerUrl)
                photo.Forget();
            // While the image is hidden, a package address is noted in the view but no download is
            // started here.
            if (isOnTheWeb)
                photo.PhotoStickerUrl = address;
            else if (image.Owner.ActiveInTree)
                view.DownloadTexture(address);
        };
    }

    /// <summary>
    /// Gives null for an address without the prefix and for a name without a painter: "news/" alone
    /// leaves "", which is no key.
    /// </summary>
    static Sprite? Find(string address) =>
        address.StartsWith(Own, StringComparison.Ordinal) && Painters.TryGetValue(address[Own.Length..], out var paint)
            ? Look.Get(address, () => new Sprite(Side, Side, canvas =>
                {
                    paint(canvas);
                    // Laid over the finished painting, from clear at 320 to nearly black at 520,
                    // so that writing at the foot stays readable on any motif.
                    canvas.FillDown(SKRect.Create(0, Side - 200, Side, 200), 0, SKColors.Black.WithAlpha(0), SKColors.Black.WithAlpha(190));
                }))
            : null;

    /// <summary>
    /// Fills the whole canvas, so a painter has to call it before anything else. Rays and glow
    /// share the centre (260, 220), where the motif goes.
    /// </summary>
    static void Ground(SKCanvas canvas, uint top, uint heart, uint foot)
    {
        canvas.FillDown(SKRect.Create(Side, Side), 0, Palette.Of(top), Palette.Of(heart), Palette.Of(foot));
        canvas.Rays(Middle, High, 16, Side, 0.09f, SKColors.White.WithAlpha(24));
        canvas.Glow(SKRect.Create(Middle - 130, High - 130, 260, 260), 130, Palette.Of(heart).Lighter(0.5f).WithAlpha(150), 40);
    }

    /// <summary>
    /// Paints a motif that is drawn around its own (0, 0). Moving comes before turning and scaling,
    /// so the motif turns about its own centre and size does not shift x and y. A negative turn
    /// leans to the left.
    /// </summary>
    static void Place(SKCanvas canvas, float x, float y, float size, float turn, Action<SKCanvas> paint)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        // The rim gets the same paint action and goes first, so that the motif itself covers all
        // but its edge.
        canvas.Rim(Palette.Of(0x2A0E3E), paint, 4);
        paint(canvas);
        canvas.Restore();
    }

    static void Put(SKCanvas canvas, Sprite picture, float x, float y, float width)
    {
        using var paint = new SKPaint();
        // Keeps the picture's proportions: one of 100 by 80 put in at width 150 becomes 120 high.
        // Here x and y are its centre, not its corner.
        var high = width * picture.Size.Y / picture.Size.X;
        picture.Draw(canvas, SKRect.Create(x - width / 2, y - high / 2, width, high), paint);
    }

    static void Confetti(SKCanvas canvas, int seed)
    {
        // A fixed seed scatters the paper the same way each time. The order of the draws below (x,
        // y, turn) belongs to the pattern too.
        var chance = new Random(seed);
        uint[] colors = [0xFFD23A, 0xFF5A7A, 0x5AC8FF, 0x8AE05A, 0xFFFFFF];
        // None where the name lies: beside its last letter a piece of paper looks like an accent.
        for (var i = 0; i < 45; i++)
        {
            canvas.Save();
            // x runs from 0 to 519, y from 0 to 363, as 520 * 7 / 10 is 364 and the upper bound is
            // excluded.
            canvas.Translate(chance.Next((int)Side), chance.Next((int)Side * 7 / 10));
            canvas.RotateDegrees(chance.Next(180));
            canvas.Fill(SKRect.Create(-6, -3, 12, 6), 2, Palette.Of(colors[i % colors.Length]).WithAlpha(220));
            canvas.Restore();
        }
    }

    static void Competition(SKCanvas canvas)
    {
        Ground(canvas, 0x1F2F8A, 0x4A6AE8, 0x160F4A);
        Confetti(canvas, 4);
        Place(canvas, Middle, High + 4, 1.5f, 0, static cup =>
        {
            // The handles come before the cup, whose body then hides their inner ends.
            cup.Stroke("M-58 -58C-100 -62 -96 2 -44 8M58 -58C100 -62 96 2 44 8", Palette.Of(0xE89A12), 12);
            cup.Shape(
                "M-62 -76H62C62 -10 38 36 0 44C-38 36 -62 -10 -62 -76Z",
                Palette.Of(0xFFF6B8),
                Palette.Of(0xFFC93A),
                Palette.Of(0xC87808)
            );
            cup.Shape(
                "M-48 -70H-26C-28 -20 -18 10 -8 28C-34 12 -48 -20 -48 -70Z",
                SKColors.White.WithAlpha(150),
                SKColors.White.WithAlpha(20)
            );
            // Stem and foot each begin 2 above the end of the part before them, so no gap shows:
            // the body ends at 44, the stem runs from 42 to 68, the foot starts at 66.
            cup.FillDown(SKRect.Create(-10, 42, 20, 26), 3, Palette.Of(0xFFD75A), Palette.Of(0xA8620A));
            cup.FillDown(SKRect.Create(-42, 66, 84, 24), 6, Palette.Of(0x7A3FD0), Palette.Of(0x3A1478));
            cup.Star(4, -26, 5, 26, 12, Palette.Of(0xB4262E));
        });
    }

    static void Eggs(SKCanvas canvas)
    {
        Ground(canvas, 0x241A6A, 0x8A5AD8, 0x3A1A5A);
        // Spreads the stars without chance, within x 30 to 499 and y 24 to 173. For i = 4, 548 %
        // 470 gives x = 108 and 244 % 150 gives y = 118.
        for (var i = 0; i < 14; i++)
            canvas.Star(30 + i * 137 % 470, 24 + i * 61 % 150, 4, 9, 3, SKColors.White.WithAlpha(190));
        canvas.Glow(SKRect.Create(40, 330, 440, 90), 45, Palette.Of(0x6CBF5B), 14);
        Put(canvas, NestLook.Egg(Pets.EggOf(Pets.Blue, 1)), Middle - 118, 268, 116);
        Put(canvas, NestLook.Egg(Pets.EggOf(Pets.Green, 2)), Middle + 122, 272, 112);
        // Last, because the pet sits in front and overlaps both eggs.
        Put(canvas, PetLook.Portrait(Pets.All[1]), Middle + 14, 232, 300);
    }

    static void Question(SKCanvas canvas)
    {
        Ground(canvas, 0x0E4A5A, 0x2AA8A0, 0x0A2040);
        foreach (
            var (x, y, turn, light, dark) in (ReadOnlySpan<(float, float, float, uint, uint)>)
                [(Middle + 26, High + 36, 14, 0xFF8A5A, 0xB4262E), (Middle - 10, High - 8, -10, 0xFFE27A, 0xE8901A)]
        )
            Place(canvas, x, y, 1.45f, turn, ticket =>
            {
                // The sides are bitten in like a ticket's: the curve goes from 88 to about 74.5 at
                // half height.
                ticket.Shape("M-88 -48H88V-16C70 -14 70 14 88 16V48H-88V16C-70 14 -70 -14 -88 -16Z", Palette.Of(light), Palette.Of(dark));
                ticket.Line(SKRect.Create(-62, -38, 124, 76), 8, SKColors.White.WithAlpha(150), 2.5f);
                ticket.LargeText("?", 0, 28, 82, Palette.Of(0x5A1408), SKColors.White, Palette.PaleGold);
            });
    }

    static void Hearts(SKCanvas canvas)
    {
        Ground(canvas, 0x7A1048, 0xF0568A, 0x3A0828);
        foreach (
            var (x, y, size, turn) in (ReadOnlySpan<(float, float, float, float)>)
                [
                    (Middle - 128, High - 96, 0.4f, -18),
                    (Middle + 126, High - 74, 0.5f, 16),
                    (Middle + 112, High + 108, 0.38f, 8),
                    (Middle - 118, High + 96, 0.5f, -10),
                    (Middle, High + 6, 1.35f, 0),
                ]
        )
            Place(canvas, x, y, size, turn, static heart =>
            {
                heart.Shape(
                    "M0 72C-102 4 -94 -78 -42 -78C-18 -78 -4 -62 0 -48C4 -62 18 -78 42 -78C94 -78 102 4 0 72Z",
                    Palette.Of(0xFFA0B8),
                    Palette.Of(0xF0305A),
                    Palette.Of(0xA00A3A)
                );
                heart.Shape(
                    "M-58 -22C-64 -56 -44 -66 -32 -62C-46 -52 -50 -40 -48 -20Z",
                    SKColors.White.WithAlpha(210),
                    SKColors.White.WithAlpha(90)
                );
            });
        // Painted outside Place, so it gets neither the rim nor the scale of the big heart beneath
        // it.
        canvas.Emoji("💎", Middle, High - 4, 96);
    }

    static void Shelf(SKCanvas canvas)
    {
        Ground(canvas, 0x5A2A18, 0xC87A3A, 0x2A1008);
        Put(canvas, SouvenirLook.Picture("globe"), Middle - 68, High - 66, 158);
        Put(canvas, SouvenirLook.Picture("lamp"), Middle + 72, High - 66, 158);
        Put(canvas, SouvenirLook.Picture("mug"), Middle - 70, High + 104, 150);
        Put(canvas, SouvenirLook.Picture("cap"), Middle + 74, High + 108, 150);
        // The boards come after the souvenirs and so cover whatever reaches below their upper
        // edges at 224 and 390.
        foreach (var y in (ReadOnlySpan<float>)[High + 4, High + 170])
            canvas.FillDown(SKRect.Create(40, y, Side - 80, 16), 5, Palette.Of(0xF0B070), Palette.Of(0x7A3E14));
    }

    static void Siege(SKCanvas canvas)
    {
        canvas.Cover(SiegeLook.Gate, Side, Side, 0.5f);
        Put(canvas, PetLook.Portrait(SiegeLook.Bosses[2]), Middle + 16, 270, 330);
        // Fitted to the portrait above, 28 to the left of its centre and 38 higher; if one moves,
        // the other has to follow.
        Put(canvas, SiegeLook.Brows, Middle - 12, 232, 118);
    }

    static void Letters(SKCanvas canvas)
    {
        Ground(canvas, 0x14506E, 0x3AB0D8, 0x0A2448);
        foreach (
            var (letter, x, y, turn) in (ReadOnlySpan<(string, float, float, float)>)
                [("Z", -68, -70, -10), ("E", 66, -62, 8), ("L", -62, 64, 6), ("K", 70, 72, -7)]
        )
            Place(canvas, Middle + x, High + y, 1.1f, turn, tile =>
            {
                tile.FillDown(SKRect.Create(-54, -50, 108, 108), 16, Palette.Of(0xC88A4A), Palette.Of(0x7A4414));
                // The light face ends at 48 and the dark block behind it at 58; the strip of 10
                // left over looks like the tile's thickness.
                tile.FillDown(SKRect.Create(-54, -56, 108, 104), 16, Palette.Of(0xFFF0CC), Palette.Of(0xF0C888));
                tile.LargeText(letter, 0, 26, 84, Palette.Of(0x4A2008), Palette.Of(0xB4486A), Palette.Of(0x6A1E4A));
            });
    }

    static void Shore(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Side, 290), 0, Palette.Of(0x2A1E6E), Palette.Of(0xC8488A), Palette.Of(0xFFB45A));
        canvas.Glow(SKRect.Create(Middle - 80, 170, 160, 160), 80, Palette.Of(0xFFE49A), 26);
        canvas.Fill(SKRect.Create(Middle - 62, 190, 124, 124), 62, Palette.Of(0xFFF2C0));
        // Has to follow the sun, which reaches from 190 to 314: the sea covers it from 270 on, so
        // that it seems to set.
        canvas.FillDown(SKRect.Create(0, 270, Side, 250), 0, Palette.Of(0xE87A6A), Palette.Of(0x4A3A9A), Palette.Of(0x1A1650));
        // The sun's reflection: strips 15 apart, shifted by 0, 16 or 32 and 6 narrower each time.
        // For i = 4 that is x = 206, y = 342, width 86.
        for (var i = 0; i < 9; i++)
            canvas.Fill(SKRect.Create(Middle - 70 + i % 3 * 16, 282 + i * 15, 110 - i * 6, 4), 2, Palette.Of(0xFFE49A).WithAlpha(170));
        canvas.Shape("M0 400C120 330 210 420 330 372C420 340 470 350 520 330V520H0Z", Palette.Of(0xF0C078), Palette.Of(0x8A5A34));
        // Each pair is the foot of a lamp on the sand. For (130, 372) the post runs from 298 to
        // 374, a little into the sand, and the lantern from 280 to 302 covers its top.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(130, 372), (210, 396), (300, 384), (390, 356)])
        {
            canvas.Fill(SKRect.Create(x - 2.5f, y - 74, 5, 76), 2, Palette.Of(0x3A1E2E));
            canvas.Glow(SKRect.Create(x - 18, y - 100, 36, 36), 18, Palette.Of(0xFFD23A).WithAlpha(190), 9);
            canvas.Fill(SKRect.Create(x - 10, y - 92, 20, 22), 8, Palette.Of(0xFFF2C0));
        }
    }
}
