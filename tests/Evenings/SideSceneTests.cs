/*
 * Plays the two side scenes of the Dunmora machine, a choice of free games and a bonus game, and
 * cuts the power as soon as one is open. The constructor joins trial rules to the sheet and writes
 * the scene names into the shared game table, and Dispose takes both back. SpinUntil leads to the
 * wished scene and returns the evening after the cut, standing in that scene again. The test then
 * plays on and ends in AssertPaid, which compares the player with the server.
 */
using Zelk.Engine;
using Zelk.PlayServer.Tests;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>Games that are played beside the machine, and the choice before them, with rules that have both.</summary>
public sealed class SideSceneTests : IDisposable
{
    const string Main = "Dunmora_MainGame",
        Choice = "Dunmora_SelectFreeGame",
        Bonus = "Dunmora_BonusGame";

    readonly SlotSheet _sheet = SlotSheets.Find(Games.Dunmora)!;
    /// <summary>
    /// This is the entry of the shared table itself, so what the constructor writes there outlasts
    /// the test unless Dispose clears it.
    /// </summary>
    readonly GameNameParameterInformation _game = GameTables.Games.Find(Games.Dunmora)!;
    readonly TrialRules _rules;

    public SideSceneTests()
    {
        _rules = new TrialRules(_sheet).Join();
        (_game.SelectFreeGameBundleName, _game.BonusGameBundleInfo) = (Choice, [new(0, "Another"), new(1, Bonus)]);
    }

    public void Dispose()
    {
        _rules.Dispose();
        (_game.SelectFreeGameBundleName, _game.BonusGameBundleInfo) = ("", []);
    }

    [Fact]
    public void The_player_chooses_his_free_games_also_after_a_power_cut()
    {
        using var evening = SpinUntil(TrialRules.Choice, Choice);
        evening.Press("6 games");
        evening.WaitForScene("Dunmora_FreeGame");
        // The button "6 games" calls Choose(1) in AddScenes, and six is what the trial rules give
        // for that choice.
        Assert.Equal(6, GameProxy.Instance.FreeGameTotalCount);
        AssertPaid(evening);
    }

    [Fact]
    public void A_bonus_game_goes_on_with_the_spin_that_has_brought_it_after_a_power_cut()
    {
        using var evening = SpinUntil(TrialRules.Bonus, Bonus);
        Assert.Equal(7, GameProxy.Instance.SlotModule_Response!.sp.Int("doors"));
        // The news is queued while the bonus game is open. It must stay hidden until the win is
        // paid, and come up after that.
        NotificationProxy.Instance.Enqueue(new NotificationInfo { class1 = NotificationProxy.News, content = "Hear, hear!" });
        evening.Press("Open");
        evening.WaitFor("300");
        evening.WaitFor("the next round", () => evening.Stage.World.Scenes.FindAll<BonusGameChooseDataController>()[0].IsReady);
        evening.Press("Open");
        evening.WaitFor("TOTAL WIN");
        Assert.False(evening.Sees("Hear, hear!"));
        AssertPaid(evening);
        evening.WaitFor("Hear, hear!");
    }

    /// <summary>
    /// Returns the second evening, which the caller disposes.
    /// </summary>
    Evening SpinUntil(string moment, string scene)
    {
        var evening = new Evening();
        AddScenes(evening);
        // The wish has to be there before the press, since the server decides the spin when it's
        // asked.
        evening.Sit().Server.Wish = moment;
        evening.Press("SPIN");
        evening.WaitFor(scene, () => evening.Scene == scene, 30);
        evening.WaitForScene(scene);
        Assert.Empty(evening.Stage.Errors);

        evening = evening.ComeBackAfterPowerCut();
        // The evening that comes back has a stage of its own, which doesn't know the scenes added
        // to the first.
        AddScenes(evening);
        evening.WaitFor(scene, () => evening.Scene == scene, 30);
        evening.WaitForScene(scene);
        return evening;
    }

    static void AssertPaid(Evening evening)
    {
        // The scene alone isn't enough: the spin must be over and its button back before the
        // credit can be compared.
        evening.WaitFor("the machine", () => evening.Scene == Main && !GameProxy.IsInSloting && evening.Sees("SPIN"), 200);
        evening.WaitForScene(Main);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    void AddScenes(Evening evening)
    {
        var theme = new PlainTheme();
        evening.Stage.World.Scenes.Add(Choice, scene =>
            ChoiceScene.Build(scene, _sheet, theme, static parts =>
                parts.OnChoices.To(() => Button(parts.Scene, "6 games", 0).OnClick.To(() => parts.Choose(1)))
            )
        );
        evening.Stage.World.Scenes.Add(Bonus, scene => BonusScene.Build(scene, _sheet, theme, static parts =>
            {
                Button(parts.Scene, "Open", 0).OnClick.To(parts.Rounds.Play);
                var won = parts.Scene.Child("Won").At(0, 200, 300, 60).Write("", Styles.Title);
                // The handler itself asks for the next round once the total is written.
                parts.Rounds._OnPlay.To(bonus =>
                {
                    won.Text = $"{bonus.TotalScore}";
                    parts.Rounds.NextRoundResult();
                });
                parts.Rounds._OnFinish.To(_ => parts.Finish());
            }));
    }

    static Button Button(SceneObject scene, string text, float x)
    {
        var item = scene.Child(text).At(x, 0, 260, 80);
        item.Child("Text").Fill().Write(text, Styles.Title);
        return item.Add(new Button());
    }
}
