/// <summary>Questions whose answers unfold, one at a time. The list moves until the question stands at its top, as far as there is more below.</summary>
public sealed class FeatureMainUI_QA : Component
{
    public SettingQAParameter SettingQAParameter { get; init; } = GameTables.Questions;

    public required ScrollView ScrollRect { get; init; }

    /// <summary>The answer, below the question that was pressed.</summary>
    public required SceneObject Border { get; init; }

    public required Label MainContent { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    /// <summary>The question that is being answered.</summary>
    public FeatureMainUI_QA_Sample? NowFocusSample { get; private set; }

    /// <summary>The questions stand in the list.</summary>
    public bool IsGetDone { get; private set; }

    public static void Build(SceneObject page, float width, float height)
    {
        var list = page.List(0, -46, width, height);
        var answer = list.Content.Child("Answer");
        answer.Add(
            new RowLayout
            {
                Upright = true,
                FitsHeight = true,
                FillsOtherSide = true,
                Left = 20,
                Right = 20,
            }
        );
        var text = answer.Child("Text");
        var words = text.Write("", Styles.Left with { Wrap = true, Size = 18 });
        text.Add(new Fitter { Height = true });
        answer.Active = false;
        var window = page.Add(
            new FeatureMainUI_QA
            {
                ScrollRect = list,
                Border = answer,
                MainContent = words,
            }
        );
        page.WhenShown(window.OpenPanel);
    }

    public void OpenPanel()
    {
        _OpenPanel.Raise();
        if (!IsGetDone)
            SpawnObject();
    }

    public void ClosePanel() => _ClosePanel.Raise();

    public void SpawnObject()
    {
        foreach (var (index, (title, content)) in SettingQAParameter.QAData.Index())
            FeatureMainUI_QA_Sample.Build(ScrollRect.Content, this).SetData(Wording.Of(title), Wording.Of(content), index);
        IsGetDone = true;
    }

    /// <summary>Unfolds an answer below its question, in place of the last one.</summary>
    public void SetContentAndPos(string content, FeatureMainUI_QA_Sample row)
    {
        CloseFocus();
        NowFocusSample = row;
        MainContent.Text = content;
        Border.SiblingIndex = int.MaxValue;
        Border.SiblingIndex = row.Owner.SiblingIndex + 1;
        Border.Active = true;
        Run(MoveUp(row.Owner));
    }

    public void CloseFocus()
    {
        Border.Active = false;
        NowFocusSample?.CloseThis();
        NowFocusSample = null;
    }

    protected override void Hidden()
    {
        CloseFocus();
        ScrollRect.DownPosition = 1;
        ClosePanel();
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

/// <summary>A question in the list. It is marked while its answer is read.</summary>
public sealed class FeatureMainUI_QA_Sample : Component
{
    public required FeatureMainUI_QA FeatureMainUI_QA { get; init; }

    public required Label QATitle { get; init; }

    public required Image BorderImage { get; init; }

    public int QAIndex { get; private set; }

    public string QAContent { get; private set; } = "";

    bool isFocus;

    public static FeatureMainUI_QA_Sample Build(SceneObject list, FeatureMainUI_QA questions)
    {
        var row = list.Child("Question").At(0, 0, 0, 50);
        var sample = row.Add(
            new FeatureMainUI_QA_Sample
            {
                FeatureMainUI_QA = questions,
                BorderImage = row.Draw(Look.Tab(false)),
                QATitle = row.Child("Text").Fill(20, 0, 20, 0).Write("", Styles.Left.Sized(20)),
            }
        );
        row.Add(new Button()).OnClick.To(sample, static s => s.ClickThis());
        return sample;
    }

    /// <summary>The answer stands between two empty lines.</summary>
    public void SetData(string title, string content, int index) =>
        (QATitle.Text, QAContent, QAIndex) = (title, $"\n{TextFilter.Lines(content)}\n", index);

    /// <summary>Unfolds the answer, or folds it up again.</summary>
    public void ClickThis()
    {
        var opens = !isFocus;
        if (opens)
            FeatureMainUI_QA.SetContentAndPos(QAContent, this);
        else
            FeatureMainUI_QA.CloseFocus();
        SetFocus(opens);
    }

    public void CloseThis() => SetFocus(false);

    public void SetFocus(bool isfocus)
    {
        isFocus = isfocus;
        BorderImage.Sprite = Look.Tab(isfocus);
    }
}
