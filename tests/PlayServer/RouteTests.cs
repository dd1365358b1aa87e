using System.Reflection;

namespace Zelk.PlayServer.Tests;

public sealed class RouteTests
{
    static object? One(Call call) => call;

    static object? Two(Call call) => call;

    static int Odd(string text) => text.Length;

    [Theory]
    [InlineData(nameof(One), nameof(Two), "RouteTests.One and .*RouteTests.Two both answer GET //api/x")]
    [InlineData(nameof(One), nameof(Odd), "RouteTests.Odd has not the shape")]
    public void A_mistaken_route_is_named_at_the_start(string first, string second, string complaint)
    {
        var fault = Assert.Throws<InvalidOperationException>(() => Routes.Gather([Take(first, "/api/x"), Take(second, "//api/x")]));
        Assert.Matches(complaint, fault.Message);
    }

    static (MethodInfo, RouteAttribute) Take(string name, string route) =>
        (typeof(RouteTests).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!, new GetAttribute(route));
}
