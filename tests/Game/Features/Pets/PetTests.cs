/*
 * Checks the pets as they move on a stage and the bag they come from, without a server. The bag's
 * tests follow one pattern: set a choice, make one call that tells the outcome, and compare it
 * with what a listener wrote down.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class PetTests
{
    [Fact]
    public void Ten_living_pets_waste_nothing_and_one_that_is_stroked_is_glad()
    {
        using var stage = new Stage();
        var scene = stage.Show(static scene =>
        {
            for (var i = 0; i < 10; i++)
                PetFigure.Build(scene, i * 100 - 450, 0, 90);
        });
        var pets = scene.FindAll<PetFigure>();
        for (var i = 0; i < 10; i++)
            pets[i].Show(Sheets.Pets.All[i]);
        // Ten seconds pass first, so that what is needed once at the start is not counted in the
        // measured 2.5 seconds.
        stage.Run(10);
        Assert.Equal(0, Waste.Of(() => stage.Run(2.5)));

        var joy = pets[0].Owner.FindObject("Joy")!;
        Assert.False(joy.Active);
        pets[0].Stroke();
        stage.Run(0.5);
        Assert.True(joy.Active);
        // Joy is a passing state: on half a second after the stroke, and off again by itself two
        // seconds later.
        stage.Run(2);
        Assert.False(joy.Active);
        Assert.Empty(stage.Errors);
    }

    [Fact]
    public void Another_filter_or_order_of_the_bag_loses_nothing()
    {
        var bag = new PetSystemSortManager
        {
            PetSystemBagData = new()
            {
                petSystemItemDatas = [Thing("a", "red", 1, 9, 5), Thing("b", "blue", 3, 1, 0), Thing("c", "red", 2, 4, 7)],
            },
        };
        var shown = "";
        bag._OnPetSystemBagDataEvent.To(things => shown = string.Concat(things.petSystemItemDatas.Select(static thing => thing.id)));
        // The rounds share one bag, so everything must be back after green has shown nothing.
        // Order 0 gives b, c, a with levels 3, 2, 1. Order 2 gives a, c, b: times 5 and 7, and
        // then 0, which has no end and comes last. Order 9 gives c, a, b, with times 7, 5, 0.
        foreach (
            var (filter, order, ids) in ((string, int, string)[])
                [("all", 0, "bca"), ("red", 2, "ac"), ("green", 2, ""), ("red", 1, "ca"), ("all", 9, "cab"), ("all", 2, "acb")]
        )
        {
            bag.Filter = filter;
            bag.SetSortType(order);
            bag.FilterAndSortBagData();
            Assert.Equal(ids, shown);
        }

        static PetSystemItemData Thing(string id, string type, int level, int count, int until) =>
            new()
            {
                id = id,
                type = type,
                level = level,
                count = count,
                expiredTimeStamp = until,
            };
    }

    [Fact]
    public void The_bag_asks_for_the_order_and_the_level_that_were_chosen_and_names_the_chosen_thing()
    {
        using var stage = new Stage();
        PetSystemBagContent content = null!;
        var wishes = new PetSystemBodyIntermediary();
        stage.Show(scene =>
        {
            scene.Add(wishes);
            content = PetSystemBagContent.Build(scene, 0, 0, 600, 300, "bag.none");
        });
        var asked = "";
        wishes._OnBagBodyDataEvent.To(body => asked = $"{body.group} {body.sortType} {body.level}");
        wishes.SetType("egg");
        wishes.SetSortType("count");
        wishes.SetLevel(2);
        // The setters only collect the wish; it goes out with this call, so they have to come
        // first.
        wishes.SendBagBodyData();
        Assert.Equal("egg count 2", asked);

        content.Initialize(new() { petSystemItemDatas = [new() { id = "egg-red-1", count = 1 }, new() { id = "egg-blue-2", count = 4 }] });
        content.Choose("egg-blue-2");
        var chosen = "";
        // Listening starts after the choice was made, so the id heard has to come from
        // GetSelectItem. The event may carry null, which is written down as an empty text.
        content._OnPassSelectItemEvent.To(thing => chosen = thing?.id ?? "");
        content.GetSelectItem();
        Assert.Equal("egg-blue-2", chosen);
        Assert.Empty(stage.Errors);
    }
}
