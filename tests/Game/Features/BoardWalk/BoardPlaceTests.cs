/*
 * Checks how the board draws a walk and how its places and pictures are looked up. The constructor
 * sets up the stage with the proxies and a controller that builds its items on demand; Show then
 * replaces the site list in MonopolyProxy and has the controller draw it. The lookup test needs no
 * board and asks the parameter objects directly.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class BoardPlaceTests : IDisposable
{
    readonly Stage _stage = new();
    MonopolySiteController _board = null!;

    public BoardPlaceTests() =>
        _stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            scene.Add(new MonopolyProxy());
            _board = scene.Add(
                new MonopolySiteController
                {
                    BuildItem = i => MonopolySiteItem.Build(scene, i * 150, scene.Child("Planks"), static _ => { }),
                }
            );
        });

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_shorter_way_ends_at_its_last_place_and_hides_the_rest()
    {
        // The longer way comes first so that five items exist; the second way uses three of them,
        // and the other two must be hidden.
        Show("pier", "kiosk", "beach", "card1", "lighthouse");
        Show("kiosk", "beach", "harbour");
        Assert.Equal([true, true, true, false, false], _board._siteItems.Select(static item => item.Owner.Active));
        // A line leads on to the next place, so three places have two lines and the last one has
        // none.
        Assert.Equal([true, true, false, false, false], _board._siteItems.Select(static item => item._line.Active));
        // The first place has a flag and belongs to the player; the last has one too, although
        // Show gives it no owner.
        Assert.Equal([true, false, true], _board._siteItems.Take(3).Select(static item => item.Flag.Sprite is not null));
        Assert.NotEqual(_board._siteItems[0].Station.Sprite, _board._siteItems[1].Station.Sprite);
        string? pressed = null;
        _board._siteItems[0]._otherPlayer._OnUid.Add(uid => pressed = uid);
        _board._siteItems[0]._otherPlayer.SendUid();
        Assert.Equal("8", pressed);
        Assert.False(_board._siteItems[1]._otherPlayer.Owner.Active);
    }

    /// <summary>One walk may call a place by another name.</summary>
    [Fact]
    public void Places_and_pictures_are_found_by_all_that_names_them()
    {
        // The second setting serves ids that have no setting of their own: 5 gives Gate, while 6
        // falls through to Pier. With another second or third value nothing fits and the name is
        // empty.
        var places = new MonopolySiteParameter
        {
            _monopolySiteSettings = [new("5", "bay", "pier", "walk.gate"), new("", "bay", "pier", "walk.pier")],
        };
        Assert.Equal(
            ["Gate", "Pier", "", ""],
            new[] { ("5", "bay", "pier"), ("6", "bay", "pier"), ("5", "hill", "pier"), ("5", "bay", "x") }.Select(one =>
                places.GetSiteName(one.Item1, one.Item2, one.Item3)
            )
        );
        var pictures = new MonopolyCollectionParameter();
        Assert.NotNull(pictures.GetCollectionPicture("bay", "A", "6"));
        Assert.Equal(pictures.GetCollectionPicture("hill", "D", "1"), pictures.GetGroupPic("hill", "D"));
        foreach (var (theme, group, id) in ((string, string, string)[])[("sea", "A", "1"), ("hill", "A", "1"), ("bay", "A", "7")])
            Assert.Null(pictures.GetCollectionPicture(theme, group, id));
    }

    /// <summary>The player owns the first, where a friend stands.</summary>
    void Show(params string[] places)
    {
        // The name must be the same as the owner that the first site gets below, or no place would
        // belong to the player.
        PlayerProxy.Instance.Name = "me";
        MonopolyProxy.Instance.GetMapDetailData.SiteList =
        [
            .. places.Select(
                static (id, i) =>
                    new MonopolyProxy.Site(id, "", "land", i == 0 ? "me" : "", 0, 10, 2, id, 0, i == 0 ? [new("8", "", "")] : [])
            ),
        ];
        _board.SetSites();
    }
}
