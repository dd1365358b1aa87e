using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SceneToolTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    void AssertHeard(string told)
    {
        Assert.Equal(told, string.Join(", ", _heard));
        _heard.Clear();
    }

    [Fact]
    public void Each_page_has_its_mark_between_the_fixed_ones_and_the_chosen_one_stays_lit()
    {
        DynamicPageController pages = null!;
        _stage.Show(scene =>
        {
            var row = scene.Child("Row");
            pages = scene.Add(
                new DynamicPageController
                {
                    _root = row,
                    _pageIndexItemSample = scene.Child("Pool").Add(new Pool { Template = "Mark", Build = static item => Mark(item) }),
                    _headItem = Mark(row.Child("Head")),
                    _lastItem = Mark(row.Child("Last")),
                }
            );
        });
        pages.CreatePages(5);
        pages.CreatePages(3, ["a", "b", "c"]);
        Assert.Equal(["Head", "a", "b", "c", "Last"], pages._root.Children.Select(static c => c.Name));
        foreach (var mark in pages._root.FindAll<PageIndexItem>())
        {
            mark._NotSelect.To(_ => _heard.Add($"{mark.Owner.Name} out"));
            mark._OnSelect.To(_ => _heard.Add($"{mark.Owner.Name} lit"));
        }

        pages.SelectPage(1);
        AssertHeard("a out, c out, Head out, Last out");
        pages.HeadSelect();
        AssertHeard("a out, b out, c out, Last out");
        pages.IndexItemSelect(3);
        pages.IndexItemSelect(-1);
        pages.IndexItemSelect(2);
        pages.SelectFirstPage();
        AssertHeard("c lit, Head lit");

        static PageIndexItem Mark(SceneObject item)
        {
            var mark = item.Add(new PageIndexItem());
            mark._OnTitle.To(title => item.Name = title);
            return mark;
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
        move._OnPlay.To(() => _heard.Add("play"));
        move._OnStop.To(() => _heard.Add("stop"));
        move.SetTargetPos(root.Children[1]);
        move.Play();
        _stage.Step();
        Assert.Equal(new Vector2(12, 16), root.Children[0].AnchoredPosition);
        AssertHeard("play");
        _stage.Run(0.2);
        Assert.Equal(root.Children[1].Position, root.Children[0].Position);
        AssertHeard("stop");
        move.Play();
        AssertHeard("play, stop");
    }

    [Fact]
    public void A_group_of_buttons_is_usable_or_not_at_once()
    {
        var button = new Button();
        _stage.Show(scene => scene.Child("Button").Add(button));
        var group = _stage.World.Scenes.On[0].Root.Add(new ButtonGroup { _Buttons = [button] });
        _stage.Step();
        Assert.False(button.Usable);
        group.GroupEnable = true;
        Assert.True(button.Usable);
    }

    [Fact]
    public void Only_web_pages_are_opened()
    {
        var go = new WebUrlGo();
        go.OpenURL();
        go.SetUrl("https://zelk.example/");
        go.OpenURL();
        go.OpenURL("file:///etc/passwd");
        go.OpenURL("mailto:ann@zelk.example");
        Assert.Equal(["https://zelk.example/"], _stage.World.Device.OpenedLinks);
    }
}
