/*
 * Lays out a panel of three tabbed pages and connects it to the components that read the race
 * data. Build makes the pages, Form fills the first with a row per horse, and Results fills the
 * other two with the list of past races and the best horses of every lane. Build then returns an
 * action, and the caller passes it the data each time the paper should change; both components get
 * the same dictionary. The labels and pictures are made once and afterwards only refilled, through
 * events or through the references given to the components.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>The racing paper: who runs today, how the last races went, and the best horse of every lane.</summary>
static class RacePaper
{
    /// <summary>
    /// The tabs and pages are measured from this, here 800 × 282 for a page, but the rows and
    /// columns inside have fixed places and do not follow a change.
    /// </summary>
    public static readonly Vector2 Size = new(860, 372);

    public static Action<Dictionary<string, object?>> Build(SceneObject panel)
    {
        panel.AsPanel(Palette.Night);
        var tabs = panel.Tabs(-Size.X / 2 + 40, Size.Y / 2 - 42, "race.form", "race.results", "race.best");
        // A page arises for each tab, but below they are taken by index: 0 form, 1 results, 2
        // best. The keys above must keep that order.
        SceneObject[] pages = [.. tabs.Select((_, i) => panel.Child($"Page {i}").At(0, -22, Size.X - 60, Size.Y - 90))];
        foreach (var (tab, page) in tabs.Zip(pages))
        {
            tab.OnChange.To(page, static (p, isOn) => p.Active = isOn);
            // Only the first page starts visible; after that each tab switches its own page on and
            // off.
            page.Active = page == pages[0];
        }

        var form = Form(pages[0]);
        var history = Results(panel, pages[1], pages[2]);
        return data =>
        {
            form.Initialize(data);
            history.SetHistory(data);
        };
    }

    static HorseHistoryMain Form(SceneObject page)
    {
        // The x values are those of the columns in the rows below, so a heading and its column
        // must be moved together.
        foreach (
            var (x, key) in ((float, string)[])
                [(-74, "race.last"), (54, "race.speed"), (160, "race.stamina"), (266, "race.finish"), (358, "race.wins")]
        )
            page.Child(key).At(x, 124, key == "race.last" ? 130 : 100, 22).Write("", Styles.Small.Sized(14)).Speak(key);
        page.Add(new HorseHistorySample());
        var main = page.Add(new HorseHistoryMain());
        for (var lane = 1; lane <= VantrossaSheet.Horses; lane++)
        {
            var row = page.Child($"Horse {lane}").At(0, 92 - (lane - 1) * 42, 790, 38);
            row.Draw(Look.Well);
            row.Add(new HorseInformation());
            row.Child("Number").At(-372, 0, 31, 31).Draw(RaceLook.Number(lane));
            var rating = row.Child("Rating").At(-336, 0, 26, 26).Add(new Image());
            var name = row.Child("Name").At(-226, 0, 184, 30).Write("", Styles.Left.Sized(19));
            var last = row.Child("Last").At(-74, 0, 120, 28).Write("", Styles.Text.Sized(17));
            var wins = row.Child("Wins").At(358, 0, 70, 28).Write("", Styles.Golden.Sized(18));
            // The item takes the data of one horse and raises an event per value; the lines below
            // carry these to the row's labels, stars and picture.
            var item = row.Add(new HorseHistoryItem { _vantrossaRankParameter = VantrossaBoard.Ratings });
            rating.Follow(item._OnTotalRankEvent);
            item._OnNameEvent.To(name, static (label, text) => label.Text = text);
            // Spreads the ranks out for reading: "1,3,2" becomes "1  3  2".
            item._OnLastRankEvent.To(last, static (label, text) => label.Text = text.Replace(",", "  "));
            // The percent sign stands outside the format, so the share is not multiplied by 100:
            // 12.34 is shown as 12.3%, and 12 as 12%.
            item._OnWpEvent.To(wins, static (label, share) => label.Text = $"{share:0.#}%");
            foreach (var (stars, x) in new[] { (item._OnStart1Event, 54f), (item._OnStart2Event, 160), (item._OnStart3Event, 266) })
                for (var i = 0; i < stars.Length; i++)
                {
                    // x is the middle of five stars: round 54 they stand at 18, 36, 54, 72 and 90.
                    var star = row.Child("Star").At(x + (i - 2) * 18, 0, 17, 17).Draw(Look.Emoji("⭐", 16));
                    // An unlit star stays faintly visible, so that one sees how many there could
                    // be.
                    stars[i].To(star, static (image, isLit) => image.Alpha = isLit ? 1 : 0.16f);
                }

            main._OnHorseHistoryItemDataEvent[lane - 1].To(item, static (i, data) => i.Initialize(data));
        }

        return main;
    }

    static VantrossaHistoryPlayer Results(SceneObject panel, SceneObject results, SceneObject best)
    {
        results.Add(new VantrossaHistoryInfo());
        // One object shared by the player and all the race rows. The rows must get this very one,
        // since it is their only link to what the player holds.
        var paper = new VantrossaParameter();
        // A row is built once by Race, and its CheckRanks then receives the number of the race to
        // show.
        var races = results.Rows<int>(0, -2, 816, 262, 42, "table.noHistory", row => Race(row, paper).CheckRanks);
        List<Label> names = [],
            shares = [];
        for (var place = 0; place < Racers; place++)
            best.Child("Wins").At(-148 + place * 248, 124, 100, 22).Write("", Styles.Small.Sized(14)).Speak("race.wins");
        for (var lane = 1; lane <= VantrossaSheet.Horses; lane++)
        {
            var row = best.Child($"Lane {lane}").At(0, 92 - (lane - 1) * 42, 790, 38);
            row.Draw(Look.Well);
            row.Child("Number").At(-372, 0, 31, 31).Draw(RaceLook.Number(lane));
            // Both lists are filled lane by lane, so a horse is found at (lane - 1) × 3 + place:
            // lane 2, place 1 has index 4. Swapping the loops would mix up the lanes.
            for (var place = 0; place < Racers; place++)
            {
                names.Add(row.Child($"Name {place}").At(-262 + place * 248, 0, 162, 28).Write("", Styles.Left.Sized(17)));
                shares.Add(row.Child($"Share {place}").At(-148 + place * 248, 0, 54, 28).Write("", Styles.Golden.Sized(16)));
            }
        }

        var player = panel.Add(
            new VantrossaHistoryPlayer
            {
                parameter = paper,
                HistoryInfoObject = panel,
                WRHorseName = [.. names],
                WRHorsePercent = [.. shares],
            }
        );
        // The rows get mere indexes: a count of 3 gives 0, 1 and 2, and a count of 0 an empty
        // list.
        player.onHistoryCount.To(races, static (r, count) => r.Refresh([.. Enumerable.Range(0, count)]));
        return player;
    }

    /// <summary>
    /// Best horses shown per lane, in columns 248 apart. A fourth name would have its middle at
    /// 482, outside the row, which ends at 395.
    /// </summary>
    const int Racers = 3;

    static VantrossaHistoryContent Race(SceneObject row, VantrossaParameter paper)
    {
        row.Draw(Look.Well);
        Image Mark(float x, float size) => row.Child("Mark").At(x, 0, size, size).Add(new Image());
        // Index 0 holds the picture of horse 1.
        Sprite[] numbers = [.. Enumerable.Range(1, VantrossaSheet.Horses).Select(static horse => RaceLook.Number(horse))];
        // Mark and Name create their object at once, so the calls here and below also set the
        // order of the row's children.
        var (first, ticket) = (Mark(-372, 33), new[] { Mark(100, 26), Mark(132, 26) });
        Label Name(float x) => row.Child("Name").At(x, 0, 190, 28).Write("", Styles.Left.Sized(18));
        return row.Add(
            new VantrossaHistoryContent
            {
                parameter = paper,
                horseSprites = numbers,
                secondHorseSprites = numbers,
                firstImage = first,
                secondImage = ticket,
                HorseName = [Name(-250), Name(-40)],
                thirdImage = [.. Enumerable.Range(0, 6).Select(place => Mark(204 + place * 33, 27))],
            }
        );
    }
}
