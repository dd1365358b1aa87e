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
    public static void Submit(this Dialog dialog, string key, float y, TextField field, Action<string> send)
    {
        dialog.Panel.Button(key, Tone.Green, 0, y, 240, 58, 21).OnClick.To(Send);
        field.OnSubmit.To(_ => Send());

        void Send()
        {
            if (field.Text.Length == 0)
                WindowManager.Instance.Alert(Refusals.Text("a170"));
            else
                send(field.Text);
        }
    }
}
