/*
 * Builds one bubble per language, and on each change of the key field looks that key up in all of
 * them and writes each bubble's measured size below it.
 */
using Zelk.Sheets;

/// <summary>Shows how a text lies in a bubble, in each of the game's languages.</summary>
static class TextTools
{
    public static void Fill(SceneObject page)
    {
        const string example = "tools.keysText";
        var bubbles = Texts
            .Languages.Select(
                (language, place) =>
                {
                    // Two columns, filled row by row: place 3 lies at x = 260, y = 10 - 160 =
                    // -150.
                    var (x, y) = (place % 2 * 520 - 260, 10 - place / 2 * 160);
                    return (language, TextWrap_Test.Build(page, x, y), page.Child("Size").At(x, y - 72, 200, 20).Write("", Styles.Small));
                }
            )
            .ToArray();
        page.Field("tools.text", 0, 140, 560).OnChange.To(Show);
        Show(example);

        void Show(string key)
        {
            foreach (var (language, bubble, size) in bubbles)
            {
                bubble.Initialize(Texts.In(key, language));
                // Measured only after Initialize, which may have changed the bubble's width.
                var (width, height) = TextWrap_Test.GetPreferredSize(bubble.Owner);
                size.Text = $"{width:0} × {height:0}";
            }
        }
    }
}
