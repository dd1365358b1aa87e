using Zelk.Sheets;

/// <summary>Shows how a text lies in a bubble, in each of the game's languages.</summary>
static class TextTools
{
    public static void Fill(SceneObject page)
    {
        const string example = "tools.keysText";
        var bubbles = Texts
            .Languages.Select((language, place) => (language, TextWrap_Test.Build(page, place % 2 * 520 - 260, 10 - place / 2 * 160)))
            .ToArray();
        page.Field("tools.text", 0, 140, 560).OnChange.To(Show);
        Show(example);

        void Show(string key)
        {
            foreach (var (language, bubble) in bubbles)
                bubble.Initialize(Texts.In(key, language));
        }
    }
}
