/// <summary>What several windows of the gifts are made of.</summary>
static class GiftParts
{
    /// <summary>One line of a checklist.</summary>
    public static (SceneObject Row, Action<bool, string> Show) Condition(this SceneObject panel, float y)
    {
        var row = panel.Child("Condition").At(0, y, 480, 42);
        var (yes, no) = (row.Emoji("✅", -214, 0, 28), row.Emoji("⬜", -214, 0, 28));
        var text = row.Child("Text").Fill(56, 0, 0, 0).Write("", Styles.Left.Sized(20));
        return (row, (isMet, words) => (yes.Active, no.Active, text.Text) = (isMet, !isMet, words));
    }

    /// <summary>A picture above the words that there is nothing.</summary>
    public static void WhenEmpty(this SceneObject page, string emoji, float x, float y, SceneEvent isEmpty, SceneEvent isNotEmpty)
    {
        var picture = page.Emoji(emoji, x, y + 68, 72, shadow: true);
        picture.Active = false;
        isEmpty.To(picture, static p => p.Active = true);
        isNotEmpty.To(picture, static p => p.Active = false);
    }

    /// <summary>A window that a panel opens and closes by its events.</summary>
    public static Dialog Box(
        SceneObject scene,
        Component panel,
        string title,
        float width,
        float height,
        SceneEvent show,
        SceneEvent close,
        Action<Dialog>? fill = null
    )
    {
        var dialog = Dialog.Build(scene, title, width, height, fill);
        dialog.AddClose();
        dialog.Owner.Add(panel);
        show.To(dialog, static d => d.Open());
        close.To(dialog, static d => d.Close());
        return dialog;
    }

    /// <summary>A field that is empty whenever its window opens.</summary>
    public static TextField Secret(
        this Dialog dialog,
        string hint,
        float y,
        int limit,
        bool isSecret = true,
        float x = 0,
        float width = 440
    )
    {
        var field = dialog.Panel.Field(hint, x, y, width, 54);
        (field.IsPassword, field.Limit) = (isSecret, limit);
        dialog.OnOpen.To(field, static f => f.Text = "");
        dialog.OnOpen.To(dialog.Panel, static p => p.BeginToWrite());
        return field;
    }

    /// <summary>Hands on what was written, by the button or the enter key; nothing is not enough.</summary>
    public static void Submit(this Dialog dialog, string key, float y, TextField field, Action send, float x = 0)
    {
        dialog.Panel.Button(key, Tone.Green, x, y, 240, 58, 21).OnClick.To(Send);
        field.OnSubmit.To(_ => Send());

        void Send()
        {
            if (field.Text.Length == 0)
                WindowManager.Instance.Alert(Wording.Of("a170"));
            else
                send();
        }
    }
}
