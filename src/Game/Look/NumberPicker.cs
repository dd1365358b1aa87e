public static partial class Kit
{
    /// <summary>An amount between two buttons that lower and raise it.</summary>
    public static NumberAdjustmentTool NumberPicker(this SceneObject parent, float x, float y, float width)
    {
        // The buttons are 48 wide and centred 24 in from either end. With a width of 200 they
        // stand at -76 and 76, flush with the pill's edges, and the value keeps 52 free on both
        // sides, 4 more than a button takes.
        var item = parent.Child("Number").At(x, y, width, 44);
        item.Draw(Look.Pill);
        var picker = item.Add(
            new NumberAdjustmentTool
            {
                Minus = item.Button("−", Tone.Violet, 24 - width / 2, 0, 48, 44, 26),
                Plus = item.Button("+", Tone.Violet, width / 2 - 24, 0, 48, 44, 26),
                Text = item.Child("Value").Fill(52, 0, 52, 0).Write("", Styles.Text.Sized(20)),
            }
        );
        picker.Minus.OnClick.To(picker, static p => p.GetMethodType("-"));
        picker.Plus.OnClick.To(picker, static p => p.GetMethodType("+"));
        return picker;
    }
}
