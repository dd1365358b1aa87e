/*
 * Tries out small scene tools one by one: page marks, a moving object, sharing and links, votes
 * for showing an object, rows of points, and a click handler. Events are written to the list
 * inherited from PartTests. What would leave the game, such as a copied text, an opened link or a
 * wish to quit, is read back from the stage's world instead.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SceneToolTests : PartTests
{
    [Fact]
    public void Each_page_has_its_mark()
    {
        DynamicPageController pages = null!;
        _stage.Show(scene =>
            pages = scene.Add(
                new DynamicPageController
                {
                    _root = scene.Child("Row"),
                    _pageIndexItemSample = scene.Child("Pool").Add(new Pool { Template = "Mark", Build = Mark }),
                }
            )
        );
        pages.CreatePages(5);
        // The second call replaces the five marks of the first rather than adding to them, so
        // three children are left. Their names are the titles, which Mark copies to the objects.
        pages.CreatePages(3, ["a", "b", "c"]);
        Assert.Equal(["a", "b", "c"], pages._root.Children.Select(static c => c.Name));
        // With three pages the valid indexes are 0 to 2. Both 3 and -1 fall outside and must light
        // nothing, so lit2 is the one word heard.
        pages.IndexItemSelect(3);
        pages.IndexItemSelect(-1);
        pages.IndexItemSelect(2);
        Assert.Equal(["lit2"], _heard);

        void Mark(SceneObject item)
        {
            var mark = item.Add(new PageIndexItem());
            mark._OnTitle.To(title => item.Name = title);
            mark._OnSelect.To(i => _heard.Add($"lit{i}"));
        }
    }

    [Fact]
    public void An_object_moves_straight_to_its_target()
    {
        GameObjectMove move = null!;
        var root = _stage.Show(scene =>
        {
            move = scene.Add(new GameObjectMove { _object = scene.Child("Moved").At(0, 0), _speed = 10 });
            scene.Child("Target").At(30, 40);
        });
        move.SetTargetPos(root.Children[1].Position);
        move.Play();
        _stage.Step();
        // The way from (0, 0) to (30, 40) is 50 long, with the direction (0.6, 0.8). One step at
        // speed 10 covers 20 of it, which gives (12, 16).
        Assert.Equal(new Vector2(12, 16), root.Children[0].AnchoredPosition);
        // The 30 that are left are covered well within this time, and the object must end exactly
        // on the target, not beyond it.
        _stage.Run(0.2);
        Assert.Equal(root.Children[1].Position, root.Children[0].Position);
        // SetCurrentPos puts the object on the place of the given one at once; no step of the
        // stage is needed.
        move.SetCurrentPos(root);
        Assert.Equal(root.Position, root.Children[0].Position);
    }

    [Fact]
    public void A_shared_text_can_be_pasted()
    {
        // The call is static and is given no stage, yet its text lands on the clipboard of this
        // stage's device, title and message joined by a line break.
        DroMelGamesAndroid.ShareMessage("Play with me!", "I am Ann.");
        Assert.Equal("Play with me!\nI am Ann.", _stage.World.Device.Clipboard);
    }

    [Fact]
    public void Only_web_pages_are_opened()
    {
        var go = new WebUrlGo();
        // No address has been set yet, so this call must open nothing.
        go.OpenURL();
        go.SetUrl("https://zelk.example/");
        go.OpenURL();
        // Neither a file nor a mail address may reach OpenedLinks. The address set before stays in
        // _Data as well, since an address given as an argument does not replace it.
        go.OpenURL("file:///etc/passwd");
        go.OpenURL("mailto:ann@zelk.example");
        go.SetPath("/mail");
        Assert.Equal(("https://zelk.example/", "/mail"), (go._Data.url, go._Data.path));
        new OpenUrl { URL = "https://zelk.example/help" }.OpenWebUrl();
        Assert.Equal(["https://zelk.example/", "https://zelk.example/help"], _stage.World.Device.OpenedLinks);
    }

    [Fact]
    public void Something_is_shown_as_long_as_anybody_wants_it()
    {
        // Each key in _ActiveStructs has a vote of its own, and the object is wanted while at
        // least one vote stands. Every change raises an event: when chat withdraws, menu still
        // holds, so on is raised a third time, and off comes with the last vote.
        var votes = new GameObjectActiveEvent
        {
            _ActiveStructs = [new() { key = "chat" }, new() { key = "menu" }],
            rectObject = new SceneObject("Rect") { LocalScale = new Vector3(2) },
        };
        votes._OnEnableEvent.To(Hear("on"));
        votes._OnDisableEvent.To(Hear("off"));
        votes.SetObjectEnable("chat");
        votes.SetObjectEnable("menu");
        votes.SetObjectDisable("chat");
        votes.SetObjectDisable("menu");
        AssertHeard("on on on off");

        // The rect is hidden by a scale of zero and keeps its own scale for later. Two disables in
        // a row must not overwrite the kept 2 with zero, and one enable undoes them both.
        votes.SetRectEnable();
        votes.SetRectDisable();
        votes.SetRectDisable();
        Assert.Equal(Vector3.Zero, votes.rectObject.LocalScale);
        votes.SetRectEnable();
        Assert.Equal(new Vector3(2), votes.rectObject.LocalScale);
    }

    /// <summary>
    /// Each case starts from 01010. Open(3) and Close(3) set the whole row: the first three are on
    /// or off and the rest are the opposite. UnLock(2) and Lock(2) touch just the first two, so the
    /// fourth point stays on and gives 11010 and 00010. The call to zero puts them all off.
    /// </summary>
    [Theory]
    [InlineData("open", 3, "11100")]
    [InlineData("close", 3, "00011")]
    [InlineData("zero", 0, "00000")]
    [InlineData("more", 2, "11010")]
    [InlineData("fewer", 2, "00010")]
    public void Points_show_a_number(string how, int count, string shown)
    {
        var points = new PointController { _pointList = [.. Enumerable.Range(0, 5).Select(static i => new SceneObject($"{i}"))] };
        points._pointList[0].Active = points._pointList[2].Active = points._pointList[4].Active = false;
        if (how == "more")
            points.UnLock(count);
        else if (how == "fewer")
            points.Lock(count);
        else if (how == "open")
            points.Open(count);
        else if (how == "close")
            points.Close(count);
        else
            points.zero();
        Assert.Equal(shown, string.Concat(points._pointList.Select(static p => p.Active ? 1 : 0)));
    }

    [Fact]
    public void A_click_is_passed_on_and_switches_its_object_off_and_on()
    {
        var click = _stage.Show(static scene => scene.Child("Item")).Children[0].Add(new ButtonClick());
        click._OnClick.To(Hear("click"));
        click._gameObjectActive.To(Hear("here"));
        click._gameObjectNotActive.To(Hear("gone"));
        click.ClickEvent();
        // The object starts out active. The first round switches it off and tells gone, the second
        // switches it on again and tells here.
        for (var i = 0; i < 2; i++)
        {
            click.SetActiveSwitch();
            click.GameObjectActiveEvent();
        }

        AssertHeard("click gone here");
    }

    [Fact]
    public void A_player_can_leave_by_a_link_s_own_button()
    {
        // Closing the app leaves a request in the world's notices, which a test can read without
        // anything being ended.
        new WebUrlGo().CloseAPP();
        Assert.True(_stage.World.Notices.QuitRequested);
    }
}
