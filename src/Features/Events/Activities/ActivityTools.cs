/// <summary>For developers: activities of all kinds, whatever the server has.</summary>
static class ActivityTools
{
    /// <summary>
    /// The order matters: Next takes the basket from here as First[2]. Between the two lists the
    /// race ends, the gate falls from 30 to 12, and the star is new.
    /// </summary>
    public static Dictionary<string, object?>[] First =>
        [
            Activity("race", "winSpin", ("value", 7), ("score", 4), ("topScore", 9)),
            Activity("gate", "rushCity", ("value", 30), ("threshold", 50)),
            Activity("basket", "fishGameDisplay", ("value", 3), ("threshold", 5)),
        ];

    /// <summary>One is over, one has begun, and one has come further.</summary>
    public static Dictionary<string, object?>[] Next =>
        [
            Activity("gate", "rushCity", ("value", 12), ("threshold", 50)),
            First[2],
            Activity("star", "vipBetEvent", ("value", 1), ("threshold", 4)),
        ];

    /// <summary>What is said of one of them.</summary>
    public static Dictionary<string, object?> Detail(string type, string eventId) =>
        new()
        {
            ["data"] = new Dictionary<string, object?>
            {
                ["title"] = type,
                ["eventId"] = eventId,
                ["info"] = string.Join("\\n", Enumerable.Repeat(type, 8)),
                ["barDetail"] = new[]
                {
                    new Dictionary<string, object?>
                    {
                        // With both threshold and value given, GameActivityDetail reads the bar
                        // from this line and not from the activity list. A gate thus has 30 of 50
                        // left, a share of 0.6, and shows two cracks.
                        ["title"] = eventId,
                        ["type"] = "strip",
                        ["threshold"] = 50,
                        ["value"] = 30,
                    },
                },
                ["treasureType"] = new Dictionary<string, object?> { ["level"] = 1 },
            },
        };

    /// <summary>
    /// Adds the page only where developer tools are on. Its switch and button work on the same
    /// request and proxy as the game.
    /// </summary>
    public static void Build(SceneObject item, GameActivityRequest request, GameActivityProxy proxy)
    {
        if (DeveloperTools.AreOn)
            item.Add(new ToolPage { Title = "activity.title", Fill = Fill });

        void Fill(SceneObject page)
        {
            page.Child("Test").At(-60, 50, 480, 40).Write("", Styles.Left.Sized(20)).Speak("tools.activityTest");
            page.Switch(260, 50, proxy.IsDebugTest)
                .OnChange.To(isOn =>
                {
                    // Set before the list is asked for, so that it already holds when the answer
                    // comes.
                    proxy.IsDebugTest = isOn;
                    request.GetGameActivityList();
                });
            page.Button("tools.activityNext", Tone.Blue, 0, -50, 234, 54, 18).OnClick.To(request, static r => r.UpdateGameActivityList());
        }
    }

    /// <summary>
    /// The type also serves as the event's id, so the gate in First and the one in Next count as
    /// the same event. A list must not hold two of one type, and a key given twice in the data
    /// would throw.
    /// </summary>
    static Dictionary<string, object?> Activity(string type, string provider, params (string Key, int Value)[] data) =>
        new()
        {
            ["type"] = type,
            ["eventId"] = type,
            ["provider"] = provider,
            ["rank"] = 3,
            ["data"] = data.ToDictionary(static one => one.Key, static one => (object?)one.Value),
        };
}
