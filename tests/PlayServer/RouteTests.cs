/*
 * Checks that Routes.Gather, Extras.Gather and SlotRules.Join refuse faulty registrations with an
 * InvalidOperationException that names the culprits. Private static methods of the class serve as
 * handlers: MethodOf finds them by reflection, and Take and Add pair them with the attribute that
 * is to be gathered.
 */
using System.Reflection;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class RouteTests
{
    static object? One(Call call) => call;

    static object? Two(Call call) => call;

    /// <summary>
    /// Takes a string and returns an int, where One and Two take a Call and return an object, so it
    /// is refused for its shape.
    /// </summary>
    static int Odd(string text) => text.Length;

    [Theory]
    [InlineData(nameof(One), nameof(Two), "RouteTests.One and .*RouteTests.Two both answer GET //api/x")]
    [InlineData(nameof(One), nameof(Odd), "RouteTests.Odd has not the shape")]
    public void A_mistaken_route_is_named_at_the_start(string first, string second, string complaint)
    {
        // The routes differ by a leading slash, yet they must clash as one and the same.
        var fault = Assert.Throws<InvalidOperationException>(() => Routes.Gather([Take(first, "/api/x"), Take(second, "//api/x")]));
        Assert.Matches(complaint, fault.Message);
    }

    [Fact]
    public void So_are_a_field_that_is_answered_twice_and_a_title_with_two_kinds_of_rules()
    {
        var fault = Assert.Throws<InvalidOperationException>(static () => Extras.Gather([Add(nameof(One)), Add(nameof(Two))]));
        Assert.Matches("RouteTests.One and .*RouteTests.Two both answer gift of /api/x", fault.Message);
        Assert.Contains(
            "RouteTests.Odd has not the shape",
            Assert.Throws<InvalidOperationException>(static () => Extras.Gather([Add(nameof(Odd))])).Message
        );
        // Both rules are made for the same sheet, which is what Join must refuse.
        var sheet = SlotSheets.All[0];
        Assert.Contains(
            $"TrialRules and PlainRules both say how {sheet.Name} plays",
            Assert.Throws<InvalidOperationException>(() => SlotRules.Join([new PlainRules(sheet), new TrialRules(sheet)])).Message
        );
    }

    static (MethodInfo, AddsToAttribute) Add(string name) => (MethodOf(name), new("/api/x", "gift"));

    static (MethodInfo, RouteAttribute) Take(string name, string route) => (MethodOf(name), new GetAttribute(route));

    static MethodInfo MethodOf(string name) => typeof(RouteTests).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!;
}
