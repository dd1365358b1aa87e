/*
 * Checks how pictures come from a web address to the screen, and how textures, masks and tables of
 * pictures behave. A small HTTP server on the loopback address notes each path in _asked and holds
 * its answer until a test completes _mayAnswer. A test can so change, forget or destroy a sticker
 * between the request and the answer, which is where mistakes would show. Stickers builds the
 * PhotoStickers, and Shows runs the stage until one of them has the downloaded picture. The later
 * tests need no network and work on textures, masks and tables directly.
 */
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using System.Text;
using System.Threading.Tasks;
using SkiaSharp;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class PictureTests : IDisposable
{
    readonly Stage _stage = new();
    /// <summary>
    /// Port 0 lets the system choose a free port, which Url reads back from the listener once it
    /// has started.
    /// </summary>
    readonly TcpListener _server = new(IPAddress.Loopback, 0);
    /// <summary>
    /// The paths in the order in which they came, with the slash in front, such as "/same".
    /// </summary>
    readonly List<string> _asked = [];
    /// <summary>
    /// A gate that opens once: after SetResult, waiting and later requests are answered without
    /// delay. A second SetResult in the same test would throw.
    /// </summary>
    readonly TaskCompletionSource _mayAnswer = new();

    /// <summary>A proxy of the machine that runs the tests would answer for hosts that are not there.</summary>
    static PictureTests() => HttpClient.DefaultProxy = new WebProxy();

    public PictureTests()
    {
        // The listener must run before Serve accepts from it, and before Url can tell the port.
        _server.Start();
        // Nobody awaits this task. It loops until Dispose closes the listener, which makes the
        // pending accept fail and so ends the loop.
        _ = Serve();
    }

    public void Dispose()
    {
        _server.Dispose();
        _stage.Dispose();
    }

    string Url(string name) => $"http://127.0.0.1:{((IPEndPoint)_server.LocalEndpoint).Port}/{name}";

    /// <summary>Gives everybody a picture of one pixel, but not before it is let.</summary>
    async Task Serve()
    {
        while (true)
        {
            var client = await _server.AcceptTcpClientAsync();
            // Each connection has a task of its own, because it may wait long at the gate while
            // others still have to be accepted.
            _ = Task.Run(async () =>
            {
                using (client)
                {
                    var (buffer, stream) = (new byte[4096], client.GetStream());
                    // The path is the second word of the request line: "GET /same HTTP/1.1" gives
                    // "/same".
                    var path = Encoding.ASCII.GetString(buffer, 0, await stream.ReadAsync(buffer)).Split(' ')[1];
                    // Several connections may add at the same time from different threads.
                    lock (_asked)
                        _asked.Add(path);
                    await _mayAnswer.Task;
                    // "/none" is answered with status 200 as well, so what fails there is the
                    // reading of the picture and not the request.
                    var body = path == "/none" ? "no picture"u8.ToArray() : new Texture(1, 1).ToPng();
                    // The connection is closed after one answer, as the task reads just one
                    // request from it; a client that kept it open would wait in vain for the next.
                    await stream.WriteAsync(
                        Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n")
                    );
                    await stream.WriteAsync(body);
                }
            });
        }
    }

    /// <summary>
    /// Each sticker gets an Image on its own object to draw on, and Look.Well as the basic picture,
    /// by which the tests recognise that no download has arrived there.
    /// </summary>
    PhotoSticker[] Stickers(int count, bool canCancel = false)
    {
        var root = _stage.Show(scene =>
        {
            for (var i = 0; i < count; i++)
                scene
                    .Child("Photo")
                    .Add(new Image())
                    .Owner.Add(new PhotoSticker { canCancelLastRequest = canCancel, SpriteBasicPicture = Look.Well });
        });
        return [.. root.FindAll<PhotoSticker>()];
    }

    /// <summary>
    /// Demands the same sprite object that RemotePictures keeps, not merely an equal one. The limit
    /// is in real seconds, because the download does not follow the stage's clock.
    /// </summary>
    bool Shows(PhotoSticker sticker, string name) =>
        _stage.RunUntil(() => RemotePictures.Get(Url(name)) is { } picture && sticker.UserAvatarTmp.Sprite == picture, realSeconds: 5);

    [Fact]
    public void Many_who_want_the_same_picture_ask_once_and_one_who_goes_takes_it_from_nobody()
    {
        var stickers = Stickers(3);
        foreach (var sticker in stickers)
            sticker.PhotoStickerUrl = Url("same");
        // The request must be on its way before two of the three stickers leave; otherwise the
        // test would not show that the shared download goes on without them.
        Assert.True(_stage.RunUntil(() => _asked.Count > 0));
        stickers[0].Owner.Destroy();
        stickers[1].Owner.Active = false;
        _stage.Step();
        _mayAnswer.SetResult();
        Assert.True(Shows(stickers[2], "same"));
        // The picture came while this sticker was inactive. It must get it when it is active
        // again, and the single entry in _asked proves that no second request was made.
        stickers[1].Owner.Active = true;
        Assert.True(Shows(stickers[1], "same"));
        Assert.Equal(["/same"], _asked);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_last_address_wins(bool canCancel)
    {
        var sticker = Stickers(1, canCancel)[0];
        // The case is part of the name, so that the two cases never share an address, and a
        // picture kept from one cannot serve the other.
        sticker.PhotoStickerUrl = Url($"old{canCancel}");
        Assert.True(_stage.RunUntil(() => _asked.Count > 0));
        // The old request is already waiting at the gate. Once that opens, the old picture may
        // still come, and must not replace the new one.
        sticker.PhotoStickerUrl = Url($"new{canCancel}");
        _mayAnswer.SetResult();
        Assert.True(Shows(sticker, $"new{canCancel}"));
    }

    [Fact]
    public void A_picture_that_is_forgotten_takes_nobody_s_place_when_it_comes_late()
    {
        var stickers = Stickers(2);
        foreach (var sticker in stickers)
            sticker.PhotoStickerUrl = Url("late");
        Assert.True(_stage.RunUntil(() => _asked.Count > 0));
        stickers[0].Forget();
        _mayAnswer.SetResult();
        // Waits for the second sticker first: when it shows the picture, the download has surely
        // arrived, and only then does the first one's Look.Well mean anything.
        Assert.True(Shows(stickers[1], "late"));
        Assert.Same(Look.Well, stickers[0].UserAvatarTmp.Sprite);
    }

    [Fact]
    public void A_picture_is_seen_large_and_in_its_shape_until_the_next_press()
    {
        _stage.Show(static scene => Managers.Build(scene, isOnline: false));
        var (large, sticker) = (LargePicture.Instance, new PhotoSticker());
        // The sticker only reports its address; the handler passes it to the large view together
        // with the shape that is wanted.
        sticker._OnPhotoSticker.To(address => large.Open(address, new(320, 180)));
        sticker.ShowPicture("");
        Assert.False(large.View.Active);
        _mayAnswer.SetResult();
        sticker.ShowPicture(Url("large"));
        Assert.True(_stage.RunUntil(() => large.Photo.isFinish, realSeconds: 5));
        // The shape comes from the size given to Open, as the served picture has only one pixel:
        // 320 by 180 enlarged 2.5 times is 800 by 450.
        Assert.Equal(new Vector2(800, 450), large.Photo.Owner.Size);
        _stage.World.Input.Press(640, 360);
        _stage.Step();
        _stage.World.Input.Release(640, 360);
        _stage.Run(0.1);
        Assert.False(large.View.Active);
    }

    [Fact]
    public void While_a_picture_is_on_its_way_the_place_shows_what_its_scene_wants()
    {
        _stage.Show(static scene => Managers.Build(scene, isOnline: false));
        var scene = _stage.World.Scenes.On[0].Root;
        // The gate stays closed until the waiting pictures have been compared. "own" shows its
        // Waitpicture; "copying" has one too, but the sprite of its ImageWaitpicture goes first,
        // hence Look.Coin; "plain" has neither and shows an image without a sprite.
        var (own, copied) = (Wait(new() { Waitpicture = Look.Well }), new Image { Sprite = Look.Coin });
        var copying = Wait(new() { Waitpicture = Look.Well, ImageWaitpicture = copied });
        var (plain, turning) = (Wait(new()), scene.Child("Turning"));
        turning.Active = false;
        var quiet = Wait(new() { UseSelfWaitingImage = true, SelfLoadingImage = turning });
        // The waiting image is looked for as the last child of the sticker's object.
        Assert.Equal(
            [Look.Well, Look.Coin, null],
            new[] { own, copying, plain }.Select(static s => s.Owner.Children[^1].Get<Image>()!.Sprite)
        );
        // With its own waiting image the sticker switches on the object that it was given and adds
        // no child. The object goes off again when the picture is there.
        Assert.Equal((true, 0), (turning.Active, quiet.Owner.Children.Count));
        _mayAnswer.SetResult();
        Assert.True(Shows(quiet, "wait"));
        Assert.False(turning.Active);

        PhotoSticker Wait(PhotoSticker sticker)
        {
            // The address is set last, when the sticker already stands in the scene beside its
            // Image.
            scene.Child("Photo").Add(new Image()).Owner.Add(sticker).PhotoStickerUrl = Url("wait");
            return sticker;
        }
    }

    [Fact]
    public void A_picture_that_came_another_way_is_not_fetched()
    {
        var sticker = Stickers(1)[0];
        // The first picture given for an address stays: the second call with Look.Well changes
        // nothing. Setting the address then finishes at once, without a step of the stage.
        PhotoSticker.FinishDownload(Url("own"), Look.Coin);
        PhotoSticker.FinishDownload(Url("own"), Look.Well);
        sticker.PhotoStickerUrl = Url("own");
        Assert.Equal((Look.Coin, true), (sticker.UserAvatarTmp.Sprite, sticker.isFinish));
        Assert.Empty(_asked);
    }

    [Fact]
    public void Nobody_without_a_picture_gets_that_of_another_player()
    {
        var sticker = Stickers(1)[0];
        sticker.PhotoStickerUrl = Url("ann");
        Assert.True(_stage.RunUntil(() => _asked.Count > 0));
        sticker.PhotoStickerUrl = "";
        _mayAnswer.SetResult();
        // The condition is never true, so this simply lets 0.3 real seconds pass. The answer for
        // "ann" gets time to arrive and do harm, which cannot be awaited because nothing should
        // happen.
        _stage.RunUntil(static () => false, realSeconds: 0.3);
        Assert.Same(Look.Well, sticker.UserAvatarTmp.Sprite);
    }

    [Fact]
    public void What_is_no_picture_or_no_web_address_ends_too()
    {
        _mayAnswer.SetResult();
        var sticker = Stickers(1)[0];
        var (ends, log) = (0, new List<string>());
        _stage.World.Log.Written += entry => log.Add(entry.Message);
        // The event marks the end of loading and not its success, so it is raised for failures
        // too: once for a body that is no picture, and once for an address that is not of the web.
        sticker._OnFinishLoadEvent.To(() => ends++);
        sticker.PhotoStickerUrl = Url("none");
        Assert.True(_stage.RunUntil(() => ends == 1));
        sticker.PhotoStickerUrl = "file:///etc/hostname";
        Assert.True(_stage.RunUntil(() => ends == 2));
        Assert.Same(Look.Well, sticker.UserAvatarTmp.Sprite);
        Assert.Equal(
            [
                $"There is no picture at {Url("none")}, or one that is too large",
                "There is no picture at file:///etc/hostname, or one that is too large",
            ],
            log
        );
        // Two failures must not spoil the sticker: the same one loads the next good address.
        sticker.SetPicURL(Url("good"));
        sticker.Reload();
        Assert.True(Shows(sticker, "good"));

        // Developers read what needs no download any more.
        log.Clear();
        PhotoSticker.LogCacheSpriteURL();
        Assert.Empty(log);
        // Before this the call writes nothing. With the tools on it lists the addresses whose
        // pictures are kept, so the good one is there and the failed one is not.
        DeveloperTools.AreOn = true;
        PhotoSticker.LogCacheSpriteURL();
        Assert.Contains(Url("good"), log);
        Assert.DoesNotContain(Url("none"), log);
    }

    /// <summary>
    /// The blue pixel marks where the cut should begin. Of 300 pixels in width 100 are too many, so
    /// 50 go on the left; of 301 in height 101 are too many, and half of that is rounded down to
    /// 50. Red right beside the corner shows that pixels are copied and not blended.
    /// </summary>
    [Theory]
    [InlineData(300, 200, 50, 0)]
    [InlineData(200, 301, 0, 50)]
    public void The_square_is_cut_from_the_middle(int width, int height, int x, int y)
    {
        var picture = new Texture(width, height);
        picture.Fill(SKColors.Red);
        picture[x, y] = SKColors.Blue;
        Texture square = null!;
        var middle = new TextureResizeControl();
        middle._OnRePixEvent.To(cut => square = cut!);
        middle.RePixel(picture);
        Assert.Equal((200, 200, SKColors.Blue, SKColors.Red), (square.Width, square.Height, square[0, 0], square[1, 1]));
    }

    /// <summary>How much of the background is left at a point, in percent, and whether all four quarters agree.</summary>
    [Theory]
    [InlineData("", 200, 150, 0)]
    [InlineData("", 146, 150, 64)]
    [InlineData("", 150, 150, 0)]
    [InlineData("", 145, 150, 80)]
    [InlineData("rounded", 146, 116, 80)]
    [InlineData("rounded", 160, 122, 0)]
    [InlineData("round", 150, 122, 80)]
    [InlineData("round", 160, 150, 0)]
    public void A_hole_has_its_shape_and_a_soft_edge(string shape, int x, int y, int percent)
    {
        TextureMask mask = shape switch
        {
            "rounded" => new TextureMask_RoundedRectangle { rounded = 12 },
            "round" => new TextureMask_Circle(),
            _ => new TextureMask(),
        };
        // The hole has its middle at (200, 150) and is 100 by 60, so it reaches from 150 to 250
        // and from 120 to 180. At the left edge, x = 150, nothing of the background is left; four
        // pixels further out it is 64 percent, and at five the full 80. The same corner region
        // that is near a plain hole is already full background for the rounded and the round one.
        mask.aryRect = [new Vector4(200, 150, 100, 60)];
        mask.gradients = 4;
        Image image = null!;
        _stage.Show(scene => image = scene.Child("Mask").At(0, 0, 400, 300).Add(new Image()));
        image.Owner.Add(mask);
        _stage.Step();
        var picture = Texture.From(image.Sprite!.Image);
        // Mirrors the point in both directions. Pixels count from 0 to 399 and from 0 to 299, so x
        // = 146 has its partner at 253. The tolerance of half a percent covers the rounding of
        // alpha, whose steps are 1/255, or about 0.4 percent.
        foreach (var point in (ReadOnlySpan<(int, int)>)[(x, y), (399 - x, y), (x, 299 - y), (399 - x, 299 - y)])
            Assert.Equal(percent, picture[point.Item1, point.Item2].Alpha * 100 / 255.0, 0.5);
    }

    [Fact]
    public void An_entry_takes_another_picture_and_keeps_its_key()
    {
        var (first, second) = (new Sprite(1, 1, static _ => { }), new Sprite(2, 2, static _ => { }));
        var table = new KindTable<Sprite>();
        table.Add("Rules", "a", null);
        table.Add("Pays", "a", first);
        table.Add("Pays", "b", first);
        // Kinds and entries are counted from 0 in the order of adding, so (1, 1) is "b" of "Pays".
        // The key then leads to the new picture, while "a" beside it is untouched, and a kind
        // beyond the last gives null and does not throw.
        table.Replace(1, 1, second);
        Assert.Equal((first, second, second, null), (table.Get(1, 0), table.Get(1, 1), table.Get("Pays", "b"), table.Get(2, 0)));
        // Without a kind the first "Title" is meant.
        Assert.Equal((0, null), (table.Count, table.Get("a")));
        // Entries added without a kind are counted apart from the others: the count was 0 despite
        // three entries with kinds, and becomes 2 now.
        table.Add("a", first);
        table.Add("b", second);
        var pages = new SpriteParameter { Table = table };
        pages.SpriteList[""] = first;
        Assert.Null(pages.GetSpriteFromSpriteList(""));
        Assert.Equal((second, null, null), (pages.GetSprite("Pays", "b"), pages.GetSprite("", "b"), pages.GetSprite("Pays", "")));
        Assert.Equal((2, second, second, null), (pages.GetSpriteLengh(), pages.GetSprite("b"), pages.GetSprite(1), pages.GetSprite(2)));
    }

    [Fact]
    public void Tables_give_pictures_to_draw_to_show_and_to_find_in_a_text()
    {
        var (first, second) = (new Sprite(4, 2, static _ => { }), new Sprite(8, 6, static _ => { }));
        // The text is searched for the keys, not the other way round, and the earlier entry wins:
        // "marigold" contains both "gold" and "old" but gives the first picture. "older" contains
        // only "old".
        var things = new BasicSpriteParameter { Sprites = [new("gold", first, "a1"), new("old", second)] };
        Assert.Equal(
            (first, second, null),
            (things.GetSpriteContentKey("marigold"), things.GetSpriteContentKey("older"), things.GetSpriteContentKey("new"))
        );

        // Each texture has another width, so the width tells which one was returned. "red" exists
        // with and without a kind, and the two must not be confused.
        var icons = new Texture2DParameter { _texture2DSample = new Texture(3, 3) };
        icons.Table.Add("Road", "red", new Texture(1, 1));
        icons.Table.Add("red", new Texture(2, 2));
        Assert.Equal(
            (3, 1, 2, 2, 1),
            (
                icons.GetSampleTexture2D()!.Width,
                icons.GetTexture2D("Road", "red")!.Width,
                icons.GetTexture2D("red")!.Width,
                icons.GetTexture2D(0)!.Width,
                icons.GetTexture2dLengh()
            )
        );

        var atlas = new SpriteAtlasParameter { AtlasSource = new(new SpriteParameter { SpriteList = { ["logo"] = second } }) }
            .AtlasSource
            .atlasSource[0];
        var (image, sticker, over) = (
            new Image(),
            new PhotoSticker { _eTextureType = PhotoSticker.eType.eSpriteRender },
            new ImageSpriteOverrider()
        );
        _stage.Show(scene =>
        {
            var item = scene.Child("Thing").At(0, 0, 50, 50);
            item.Add(image);
            item.Add(new SpriteAtlasLoader { _SpriteAtlas = atlas, _SpriteName = "logo" });
            item.Add(sticker);
            item.Child("Below").Add(over);
        });
        // The overrider sits on a child and changes the Image of the object above it. The image's
        // own sprite stays as the atlas loader set it; only Override holds the texture of 5 by 5.
        over.Override(new Texture(5, 5));
        Assert.Equal((second, 5), (image.Sprite, image.Override!.Size.X));
        // A thing of the scene is as large as its picture.
        sticker.SetSprite(first);
        // The object was made 50 by 50 and now has the 4 by 2 of the sprite, as the sticker's type
        // is eSpriteRender.
        Assert.Equal((first, new Vector2(4, 2)), (image.Sprite, sticker.Owner.Size));
    }
}
