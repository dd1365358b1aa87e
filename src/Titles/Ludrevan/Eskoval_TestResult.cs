/*
 * Lets a developer order the outcome of a bonus round from a tool page. Build finds the players in
 * the scene and adds a page for either the wheel or the cards. Its buttons and fields end in the
 * Check methods, which pack the wanted numbers into a dictionary and pass it to
 * SlotToolProxy.BringRound. The card fields are kept in PlayerResult and GoldenResult, because the
 * controller's event can ask for the same order without a button.
 */
using SlotModule;

/// <summary>Has the conjuror's wheel and his cards fall as a developer wants it.</summary>
sealed class Eskoval_TestResult : Component
{
    /// <summary>
    /// Kept as typed, and turned into a number when the order is sent.
    /// </summary>
    public string PlayerResult { get; set; } = "0";

    public string GoldenResult { get; set; } = "0";

    /// <summary>
    /// These stay null when the scene lacks the object, as a wheel scene may lack the card parts;
    /// the page fillers check before use.
    /// </summary>
    WheelRewardPlayer? _reward;
    LudrevanController? _controller;
    LudrevanRoundPlayer? _round;

    public static void Build(BonusParts parts, bool isWheel)
    {
        // Without developer tools nothing is added to the scene, so no component, page or
        // subscription exists.
        if (!DeveloperTools.AreOn)
            return;
        var tests = parts.Scene.Child("Tests").Add(new Eskoval_TestResult());
        (tests._reward, tests._controller, tests._round) = (
            parts.Scene.Find<WheelRewardPlayer>(hiddenToo: true),
            parts.Scene.Find<LudrevanController>(hiddenToo: true),
            parts.Scene.Find<LudrevanRoundPlayer>(hiddenToo: true)
        );
        tests._controller?._OnTestResult.To(tests.CheckBG3RoundResult);
        tests.Owner.Add(new ToolPage { Title = "tools.tests", Fill = isWheel ? tests.FillWheel : tests.FillCards });
    }

    public void BG1InnerAllSame()
    {
        var number = Draw();
        CheckBG1InnerResult(number, number, number);
    }

    public void BG1InnerTwoSameAdjacent()
    {
        var number = Draw();
        // The last number is drawn apart from the pair; otherwise it could make three the same.
        CheckBG1InnerResult(number, number, Draw(number));
    }

    public void BG1InnerTwoSameNotAdjacent()
    {
        var number = Draw();
        CheckBG1InnerResult(number, Draw(number), number);
    }

    public void BG1InnerAllDifferent()
    {
        var first = Draw();
        var second = Draw(first);
        // Each draw shuts out those before it: after 3 and 7, the third can be neither.
        CheckBG1InnerResult(first, second, Draw(first, second));
    }

    /// <summary>
    /// The order of the arguments is the order of the rings' results, which is what sets a pair
    /// side by side apart from one with a gap.
    /// </summary>
    public static void CheckBG1InnerResult(params int[] innerResults) =>
        SlotToolProxy.Instance.BringRound(new() { ["inner_result"] = innerResults });

    /// <summary>The place where the light stops on the outer ring.</summary>
    public static void CheckBG1OuterResult(int outerResults) =>
        SlotToolProxy.Instance.BringRound(new() { ["outer_result"] = outerResults });

    /// <summary>The card that is drawn; with a golden one it stays hidden until the player has chosen. An empty field counts as none.</summary>
    public void CheckBG3RoundResult()
    {
        (PlayerResult, GoldenResult) = (NumberIn(PlayerResult), NumberIn(GoldenResult));
        // Blank fields have become "0" by now, so what fails here is text such as "x"; it is
        // logged and no round is ordered.
        if (!int.TryParse(GoldenResult, out var golden) || !int.TryParse(PlayerResult, out var card))
        {
            Debug.LogErrorFormat("{0}, {1}: not both are numbers", PlayerResult, GoldenResult);
            return;
        }

        // A golden card above zero is sent alone, without player_result. Golden "5" and card "4"
        // send golden_result 5; a blank golden field and card "4" send golden_result 0 and
        // player_result 4.
        SlotToolProxy.Instance.BringRound(
            new()
            {
                ["bg3"] = new Dictionary<string, object?>
                {
                    ["oneround"] =
                        golden > 0
                            ? new Dictionary<string, object?> { ["golden_result"] = golden }
                            : new Dictionary<string, object?> { ["golden_result"] = 0, ["player_result"] = card },
                },
            }
        );
    }

    static string NumberIn(string text) => string.IsNullOrWhiteSpace(text) ? "0" : text;

    /// <summary>
    /// Draws again until the number is not among the others, so those must leave at least one
    /// number free. The callers here pass two at most.
    /// </summary>
    static int Draw(params int[] others)
    {
        var drawn = World.Chance.Range(0, 10);
        return others.Contains(drawn) ? Draw(others) : drawn;
    }

    void FillWheel(SceneObject page)
    {
        (string Name, Action Bring)[] rings =
        [
            ("Three the same", BG1InnerAllSame),
            ("Two side by side", BG1InnerTwoSameAdjacent),
            ("Two apart", BG1InnerTwoSameNotAdjacent),
            ("All different", BG1InnerAllDifferent),
        ];
        foreach (var (row, ring) in rings.Index())
            page.Button(ring.Name, Tone.Indigo, -200, 100 - row * 64, 260, 52, 18).OnClick.To(ring.Bring);
        var outer = page.Field("Outer ring: 0 to 10", 160, 100, 260);
        page.Button("tools.order", Tone.Green, 160, 36, 260, 52, 18)
            .OnClick.To(() =>
            {
                // Text that is not a whole number is passed over and orders nothing.
                if (int.TryParse(outer.Text, out var place))
                    CheckBG1OuterResult(place);
            });
        // The ring orders above work without a reward player, but the light buttons call its
        // methods and are left out.
        if (_reward is not { } reward)
            return;
        // What lights up is shown without a turn of the rings.
        (string Name, Action Show)[] lights =
        [
            ("Light: one", reward.TestShowOuter1),
            ("Light: left pair", reward.TestShowOuter2L),
            ("Light: right pair", reward.TestShowOuter2R),
            ("Light: two apart", reward.TestShowOuter2NoPair),
            ("Light: three", reward.TestShowOuter3),
            ("Light: star", reward.TestShowOuterWild),
            ("Light: all equal", reward.TestShowInnerSame),
            ("No light", reward.DespawnEffects),
        ];
        // Two columns, filled row by row: place 5 stands at x = 60 + 200 = 260 and y = -24 - 2 *
        // 46 = -116.
        foreach (var (place, light) in lights.Index())
            page.Button(light.Name, Tone.Grey, 60 + place % 2 * 200, -24 - place / 2 * 46, 190, 42, 16).OnClick.To(light.Show);
    }

    void FillCards(SceneObject page)
    {
        // Each change is stored at once, so an order from the controller's event uses the latest
        // text too.
        page.Field("Card: 0 to 9", -150, 80, 260).OnChange.To(this, static (t, text) => t.PlayerResult = text);
        page.Field("Golden card: 2 to 9", 150, 80, 260).OnChange.To(this, static (t, text) => t.GoldenResult = text);
        page.Button("tools.order", Tone.Green, 0, 0, 260, 52, 18).OnClick.To(this, static t => t.CheckBG3RoundResult());
        // Ordering a card goes through the proxy and needs neither object; the two buttons below
        // need both.
        if (_controller is not { } controller || _round is not { } round)
            return;
        var always = page.Button("Every card: off", Tone.Indigo, -150, -70, 260, 52, 18);
        always.OnClick.To(() =>
        {
            // The flag is switched first and the label then read from it, so the words follow the
            // controller's own state.
            controller.TestResult = !controller.TestResult;
            always.Owner.Find<Label>()!.Text = controller.TestResult ? "Every card: on" : "Every card: off";
        });
        page.Button("Offer a card", Tone.Indigo, 150, -70, 260, 52, 18).OnClick.To(round, static r => r.Test());
    }
}
