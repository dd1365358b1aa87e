/*
 * Drives a paged list of places that are not slot machines through a small subclass with three
 * tiles to a page. The subclass answers a fetch at once with the same seven tables, of which
 * number 5 is taken, so GetMachineList has its rows by the time it returns. The one test stays in
 * a single scene, and its steps build on the page, the filter and the tables that earlier steps
 * left behind, so they can't be reordered freely. It checks the pages told through OnPage and the
 * tiles found by number.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>A hall whose places are no slot machines, three to a page, and the way to its seats.</summary>
public sealed class SeatListTests : IDisposable
{
    sealed record Table(int Number, bool IsFree);

    sealed class Tile : SeatTile<Table>
    {
        public int Number { get; private set; }

        public override void SetMachineInfo(Table machine) => Number = machine.Number;
    }

    sealed class Tables() : SeatList<Table>(perPage: 3)
    {
        public void Take(params Table[] others) => Replace(others);

        public void Tell(Table changed) => Change(changed);

        /// <summary>
        /// The table made for the search is marked free, and so are the tables the test looks for;
        /// a record that differs in IsFree would not be equal.
        /// </summary>
        public Tile? At(int number) => (Tile?)TileOf(new Table(number, true));

        /// <summary>
        /// An empty reply is enough, because Read makes its rows without looking at it.
        /// </summary>
        protected override void Fetch(RpcRequester.RpcResponse take, Action<ErrorInfo> refuse, Action finished) => take([]);

        protected override IEnumerable<Table> Read(Dictionary<string, object?> reply) =>
            Enumerable.Range(1, 7).Select(static number => new Table(number, number != 5));

        protected override bool IsFree(Table place) => place.IsFree;

        protected override string NameOf(Table place) => $"{place.Number}";
    }

    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Its_pages_hold_as_many_places_as_they_have_tiles_and_follow_who_sits_down()
    {
        Tables list = null!;
        var pages = (0, 0);
        _stage.Show(
            scene =>
            {
                var requester = Managers.Build(scene, isOnline: false).Requester;
                scene.Add(new SlotMachineDataBaseProxy());
                list = scene.Child("Tables").At(0, 0, 900, 400).Add(new Tables());
                HallPages.Build(scene, requester, list, static root =>
                {
                    var page = root.Child("Page").At(0, 0);
                    // As many tiles as perPage says, at -300, 0 and 300.
                    for (var i = 0; i < 3; i++)
                        page.Child($"{i}").At(i * 300 - 300, 0).Add(new Tile());
                    return page.Add(new SeatPage<Table>());
                });
                list.OnPage.Add((now, all) => pages = (now, all));
            },
            "Boot"
        );
        PlayerProxy.Instance._PlayerMachineInfo.GameId = "1011";
        list.GetMachineList();
        // Seven tables at three to a page make 3 pages, counted from 1.
        Assert.Equal((1, 3), pages);
        Assert.Equal((3, null), (list.At(3)?.Number, list.At(4)));
        // Table 4 is the first on page 2, so the list opens there. The next fetch, with no new
        // LeftPlace, stays on page 1.
        PlayerProxy.Instance._PlayerMachineInfo.LeftPlace = "4";
        list.GetMachineList();
        Assert.Equal((2, 3), pages);
        Assert.Equal(4, list.At(4)?.Number);
        list._scrollRect.GoTo(0, atOnce: true);
        list.GetMachineList();
        Assert.Equal((1, 3), pages);

        // Without table 5 six are left, which makes 2 pages, the second with 6 on it.
        list.IsAllMachine = false;
        list._scrollRect.GoTo(1, atOnce: true);
        Assert.Equal((2, 2), pages);
        Assert.Equal(6, list.At(6)?.Number);
        // With 1, 2 and 3 taken just 4, 6 and 7 remain, so page 2 is gone and the view falls back
        // to page 1.
        foreach (var number in (int[])[1, 2, 3])
            list.Tell(new Table(number, false));
        Assert.Equal((1, 1), pages);
        Assert.Equal([4, 6, 7], list.Machine.Select(static table => table.Number));
        list.Tell(new Table(5, true));
        Assert.Equal([4, 5, 6, 7], list.Machine.Select(static table => table.Number));
        // One that the hall doesn't have changes no place, but is news.
        var news = 0;
        list.OnChange.Add(() => news++);
        list.Tell(new Table(9, true));
        Assert.Equal((1, 2), pages);
        // Assigning Machine changes what is shown, not the tables that the list holds: the next
        // news, even of an unknown table, brings back 4 to 7 on 2 pages.
        list.Machine = [new Table(21, true)];
        Assert.Equal(((1, 1), 21), (pages, list.At(21)?.Number));
        list.Tell(new Table(9, true));
        Assert.Equal(((1, 2), 2), (pages, news));

        list._scrollRect.GoTo(1, atOnce: true);
        // Four of these five are free, hence 2 pages, and a new set opens on its first page
        // although the second was in view.
        list.Take(new Table(11, true), new Table(12, false), new Table(13, true), new Table(14, true), new Table(15, true));
        Assert.Equal((1, 2), pages);
        Assert.Equal(11, list.At(11)?.Number);

        // Pages can be numbered from elsewhere, and a scene can begin with the free places.
        list._startPage = 4;
        // The page told is 4 + 1 = 5, while the count stays 2.
        list.SetPageText(1);
        Assert.Equal((5, 2), pages);
        Assert.False(new Tables { IsAllMachine = false }.IsAllMachine);
    }
}
