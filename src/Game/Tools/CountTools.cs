/// <summary>What was counted last, and a way to count something by hand.</summary>
static class CountTools
{
    const int Lines = 14;

    public static void Fill(SceneObject page)
    {
        const float side = 400;
        var last = page.Child("Last").At(170, 0, 760, 400).Write("", Styles.Left.Sized(16) with { Wrap = true });
        var value = page.Field("tools.value", -side, 20, 280, 44);
        // Both lists are filled with names read from a type's member, and Chosen later turns the
        // selected title back into the value that is logged.
        var parameter = Names(30 + 50, typeof(EventParameter), nameof(EventParameter.ParameterName));
        var counted = Names(30 + 110, typeof(AnalyticsElement), nameof(AnalyticsElement.LogName));
        page.Button("tools.count", Tone.Green, -side, -44, 280, 50, 18)
            .OnClick.To(() =>
            {
                var (name, of) = (Chosen(counted), Chosen(parameter));
                // An entry without a value counts nothing, and the text on the page stays as it
                // is.
                if (name.Length == 0)
                    return;
                // Without a parameter name the event goes out with no parameters, and whatever was
                // typed as the value is ignored.
                new AnalyticsElement { LogName = name, EventParameters = of.Length > 0 ? [new(of, value.Text)] : [] }.SendLogEvent();
                Show();
            });
        // Entries may be added while the page is hidden, so the text is rebuilt at each showing as
        // well as once now.
        page.WhenShown(Show);
        Show();

        DropDownController Names(float y, Type type, string member)
        {
            var list = page.DropDown(-side, y, 280);
            list.SetDropDownData([.. EventLogAttribute.NamesOf(type, member)], 0);
            return list;
        }

        // Keeps the journal's order and shows its last 14 entries, or all of them if there are
        // fewer.
        void Show() => last.Text = string.Join('\n', EventJournal.Entries.TakeLast(Lines));

        static string Chosen(DropDownController list) => EventLogAttribute.ValueOf(list.dropDownData[list.index].Title);
    }
}
