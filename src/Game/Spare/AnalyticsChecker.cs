/*
 * Compares an incoming text or number with one configured value and raises the event, carrying
 * that configured text, only when they are equal.
 */
using System.Globalization;

/// <summary>Lets only one value through to an event.</summary>
public sealed class AnalyticsChecker : Component
{
    public string value = "";
    public readonly StringEvent OnAnalyticsEvent = new();

    public void checkerValueEqual(string v)
    {
        if (v == value)
            OnAnalyticsEvent.Raise(value);
    }

    public void checkerValueEqual(int v)
    {
        // Compares as numbers, so a configured "07" lets 7 through. A text that is no whole number
        // matches nothing.
        if (int.TryParse(value, CultureInfo.InvariantCulture, out var number) && number == v)
            OnAnalyticsEvent.Raise(value);
    }
}
