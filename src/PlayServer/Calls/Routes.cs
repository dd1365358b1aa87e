using System.Reflection;

namespace Zelk.PlayServer;

/// <summary>What a function answers.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
abstract class RouteAttribute(string verb, string name) : Attribute
{
    public string Verb => verb;

    public string Name => name;

    /// <summary>Only for calls of this type, at an address that several games share.</summary>
    public string Type { get; init; } = "";

    /// <summary>Answers callers without a token too.</summary>
    public bool IsOpen { get; init; }

    /// <summary>Is there only for developers: any other server knows nothing of it.</summary>
    public bool IsForTools { get; init; }
}

sealed class GetAttribute(string name) : RouteAttribute("GET", name);

sealed class PostAttribute(string name) : RouteAttribute("POST", name);

/// <summary>What developers' clients ask of a table by a form, right below the games' address. They read plain text.</summary>
sealed class FormAttribute : RouteAttribute
{
    public const string Form = "FORM";

    public FormAttribute(string name)
        : base(Form, $"/api/game/{name}") => IsForTools = true;
}

/// <summary>An event that the game sends over its socket.</summary>
sealed class SaidAttribute(string name) : RouteAttribute("SAY", name);

/// <summary>A plain file for whoever asks: a list, a page, a picture. A name with a slash at its end takes all below it.</summary>
sealed class PageAttribute(string name) : RouteAttribute("PAGE", name);

/// <summary>All that can be asked of the server.</summary>
static class Routes
{
    static readonly Lazy<Dictionary<(string Verb, string Name), Route>> Found = new(static () =>
        Gather(Features.Methods<RouteAttribute>())
    );

    /// <exception cref="InvalidOperationException">Two functions answer the same, or one has not the shape of an answer.</exception>
    [KnownAtStart]
    public static Dictionary<(string Verb, string Name), Route> All => Found.Value;

    public static Dictionary<(string Verb, string Name), Route> Gather(IEnumerable<(MethodInfo Method, RouteAttribute Attribute)> functions)
    {
        var routes = new Dictionary<(string, string), Route>();
        foreach (var (method, attribute) in functions)
        {
            var (key, route) = ((attribute.Verb, KeyOf(attribute.Name, attribute.Type)), new Route(attribute, method));
            if (!routes.TryAdd(key, route))
                throw new InvalidOperationException($"{routes[key]} and {route} both answer {attribute.Verb} {attribute.Name}");
        }

        return routes;
    }

    public static Route? Find(string verb, string name, string type = "") =>
        All.GetValueOrDefault((verb, KeyOf(name, type))) ?? All.GetValueOrDefault((verb, KeyOf(name, "")));

    /// <summary>Games put one slash before a path, two, or one before a dotted name.</summary>
    public static string NameOf(string path) => path.TrimStart('/') is var name && name.Contains('/') ? $"/{name}" : name;

    static string KeyOf(string name, string type) => type.Length > 0 ? $"{name.TrimStart('/')}?{type}" : name.TrimStart('/');

    public static Route? FindPage(string path)
    {
        var page = Find("PAGE", path);
        for (var end = path.LastIndexOf('/'); page is null && end > 0; end = path.LastIndexOf('/', end - 1))
            page = Find("PAGE", path[..(end + 1)]);
        return page;
    }
}

sealed class Route(RouteAttribute attribute, MethodInfo method)
{
    readonly Func<Call, object?> _answer = method.As<Func<Call, object?>>();

    public string Name => attribute.Name;

    public bool IsOpen => attribute.IsOpen;

    public bool IsKnownTo(House house) => !attribute.IsForTools || house.Options.HasTools;

    public object? Answer(Call call) => _answer(call);

    public override string ToString() => method.FullName();
}
