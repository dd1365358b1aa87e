/// <summary>Questions whose answers unfold, one at a time. The list moves until the question stands at its top, as far as there is more below.</summary>
public sealed class FeatureMainUI_QA : Component
{
    public required ScrollView ScrollRect { get; init; }

    SceneObject? _open;

    public static void Build(SceneObject page, float width, float height)
    {
        var list = page.List(0, -46, width, height);
        var window = page.Add(new FeatureMainUI_QA { ScrollRect = list });
        foreach (var (title, content) in GameTables.Questions.QAData)
        {
            var row = list.Content.Child(title).At(0, 0, 0, 50);
            row.Draw(Look.Tab(false));
            row.Child("Text").Fill(20, 0, 20, 0).Write("", Styles.Left.Sized(20)).Speak(title);
            var answer = list.Content.Child(content);
            answer.Add(
                new RowLayout
                {
                    Upright = true,
                    FitsHeight = true,
                    FillsOtherSide = true,
                    Left = 20,
                    Right = 20,
                    Top = 4,
                    Bottom = 10,
                }
            );
            var text = answer.Child("Text");
            text.Write("", Styles.Left with { Wrap = true, Size = 18 }).Speak(content);
            text.Add(new Fitter { Height = true });
            answer.Active = false;
            row.Add(new Button()).OnClick.To(window, w => w.ClickThis(row, answer));
        }
    }

    protected override void Hidden()
    {
        _open?.Active = false;
        _open = null;
        ScrollRect.DownPosition = 1;
    }

    /// <summary>Unfolds the answer in place of the last one, or folds it up again.</summary>
    void ClickThis(SceneObject question, SceneObject answer)
    {
        if (_open is not null)
            _open.Active = false;
        _open = _open == answer ? null : answer;
        if (_open is null)
            return;
        _open.Active = true;
        Run(MoveUp(question));
    }

    IEnumerator<Wait> MoveUp(SceneObject question)
    {
        // The list has its new height once the answer is laid out.
        yield return Wait.EndOfFrame;
        var below = Top(ScrollRect.Owner) - Top(question);
        ScrollRect.Offset = Vector2.Clamp(ScrollRect.Offset + new Vector2(0, below), Vector2.Zero, ScrollRect.Range);

        static float Top(SceneObject item) => item.ToWorld(new(0, item.Rect.Y + item.Rect.W, 0)).Y;
    }
}
