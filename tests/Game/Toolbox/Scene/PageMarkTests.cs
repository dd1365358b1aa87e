/*
 * Checks which marks go out or light up when a page is chosen, and when a moving object raises its
 * play and stop events. Both tests build a small scene, hang listeners on its parts that write to
 * _heard, and compare that list after each act.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class PageMarkTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    void AssertHeard(string told)
    {
        // The entries hold blanks themselves, so a comma parts them.
        Assert.Equal(told, string.Join(", ", _heard));
        _heard.Clear();
    }

    [Fact]
    public void The_marks_of_all_pages_but_the_chosen_one_go_out()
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
        pages.CreatePages(3, ["a", "b", "c"]);
        // Last was made before the pages, yet the new marks stand between it and Head. They bear
        // the names a, b and c because Mark copies each title to its object's name.
        Assert.Equal(["Head", "a", "b", "c", "Last"], pages._root.Children.Select(static c => c.Name));
        foreach (var mark in pages._root.FindAll<PageIndexItem>())
        {
            mark._NotSelect.To(_ => _heard.Add($"{mark.Owner.Name} out"));
            mark._OnSelect.To(_ => _heard.Add($"{mark.Owner.Name} lit"));
        }

        // The chosen mark stays silent here: choosing page 1 puts out a and c, then Head and Last,
        // but raises no select event on b. SelectFirstPage does the reverse, lighting Head and
        // putting nothing out.
        pages.SelectPage(1);
        AssertHeard("a out, c out, Head out, Last out");
        pages.HeadSelect();
        AssertHeard("a out, b out, c out, Last out");
        pages.LastSelect();
        AssertHeard("a out, b out, c out, Head out");
        pages.SelectFirstPage();
        AssertHeard("Head lit");

        static PageIndexItem Mark(SceneObject item)
        {
            var mark = item.Add(new PageIndexItem());
            mark._OnTitle.To(title => item.Name = title);
            return mark;
        }
    }

    [Fact]
    public void A_moved_object_tells_when_it_sets_out_and_arrives()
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
        AssertHeard("play");
        _stage.Run(0.2);
        AssertHeard("stop");
        // The object already stands on its target, so stop follows play at once, without another
        // step of the stage.
        move.Play();
        AssertHeard("play, stop");
    }
}
