using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SceneToolTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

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
        pages.CreatePages(3, ["a", "b", "c"]);
        Assert.Equal(["a", "b", "c"], pages._root.Children.Select(static c => c.Name));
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
        Assert.Equal(new Vector2(12, 16), root.Children[0].AnchoredPosition);
        _stage.Run(0.2);
        Assert.Equal(root.Children[1].Position, root.Children[0].Position);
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
