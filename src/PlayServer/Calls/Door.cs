/*
 * Takes an HTTP request from its arrival to the last byte of its reply. Open turns web pages away,
 * applies a fault that stops the call, hands sockets over, and then chooses between a greeting, a
 * page and a call. Pages and calls run their route inside house.Do, and calls pass through Enter
 * first, which ties them to a session unless the route is open. Packed calls also go through Once,
 * plain ones don't. What comes back is a finished array of bytes, which Send writes out, late or
 * damaged if the fault says so.
 */
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace Zelk.PlayServer;

/// <summary>Lets calls in, has them answered one by one, and sends the answers out, with the faults that were asked for.</summary>
sealed class Door(House house)
{
    const string Bearer = "Bearer ";

    /// <summary>Milliseconds of one call that others may overtake.</summary>
    const int LongestDelay = 8;

    public async Task Open(HttpContext context)
    {
        // This stands before Faults.Take, so a request that is turned away here leaves the faults
        // untouched.
        if (IsWebPage(context.Request))
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }

        var path = context.Request.Path.Value ?? "/";
        // Next leaves out its upper bound, so the wait is 0 to 7 ms.
        if (house.Faults.MixesCalls)
            await Task.Delay(Random.Shared.Next(LongestDelay));
        var fault = house.Faults.Take(path);
        // Such a fault ends the request before any route runs: status 0 breaks the connection, any
        // other number goes out as a status without a body. Faults that are done, or that carry a
        // code, go on and shape the reply later.
        if (fault is { IsDone: false, Code: null })
        {
            if (fault.HttpStatus == 0)
                context.Abort();
            else
                context.Response.StatusCode = fault.HttpStatus;
            return;
        }

        if (context.WebSockets.IsWebSocketRequest)
        {
            if (fault is null)
                await house.Sockets.Open(context);
            else
                context.Abort();
            return;
        }

        var query = QueryOf(context.Request);
        // The first match wins, and a page comes before a call of the same path. Only the chosen
        // arm reads the body. A null, as AnswerPage gives it, becomes a 404 below.
        var bytes =
            path == Sockets.Path ? house.Sockets.Greet(TokenOf(context.Request))
            : Known(Routes.FindPage(path)) is { } page ? AnswerPage(page, path, await ReadBody(context.Request), query, context.Response)
            : await AnswerCall(path, query, fault, context);
        if (bytes is null)
            context.Response.StatusCode = StatusCodes.Status404NotFound;
        else
            await Send(context, bytes, fault);
    }

    /// <summary>
    /// A route that this house doesn't know is treated like one that doesn't exist.
    /// </summary>
    Route? Known(Route? route) => route?.IsKnownTo(house) == true ? route : null;

    /// <summary>
    /// Null for a refusal, an exception or an answer that is no Page, all of which the game sees as
    /// 404. Enter isn't called, so a page's route has no session to ask for.
    /// </summary>
    byte[]? AnswerPage(Route route, string path, byte[] body, Fields query, HttpResponse response)
    {
        try
        {
            var call = new Call(house, path, Envelope.Open(body), query);
            if (house.Do(call, () => route.Answer(call)) is not Page page)
                return null;
            response.ContentType = page.Kind;
            return page.Bytes;
        }
        catch (Exception problem)
        {
            if (problem is not Refusal)
                house.Options.Log($"{path}: {problem}");
            return null;
        }
    }

    async Task<byte[]> AnswerCall(string path, Fields query, Fault? fault, HttpContext context)
    {
        // This must come first: it takes path by reference, and the routes below are sought by
        // what it leaves there.
        var isPlain = PlainText.Open(house, ref path);
        var form = context.Request.HasFormContentType ? Known(Routes.Find(FormAttribute.Form, path)) : null;
        isPlain |= form is not null;
        var route = form ?? Known(Routes.Find(context.Request.Method, path, query.Text("type")));
        var name = route?.Name ?? Routes.NameOf(path);
        context.Response.ContentType = isPlain ? "application/json" : "application/x-msgpack";
        // A fault's own answer or code is sent without running the route, even where no route was
        // found.
        if (fault?.Answer is { } answer)
            return Seal(answer);
        if (fault?.Code is { } code)
            return Seal(new Refusal(code, fault.Message, fault.Data));
        if (route is null)
            return Seal(new Refusal("404", $"There is no {context.Request.Method} {name}"));
        var body = await ReadBody(context.Request);
        // Failures become sealed replies with a code of their own, so the game can still read
        // them; the HTTP status isn't changed. Only the unexpected ones are logged.
        try
        {
            return isPlain ? AnswerPlainly(route, body, query, context) : Answer(route, body, query, context, fault?.Words);
        }
        catch (Refusal refusal)
        {
            return Seal(refusal);
        }
        catch (Exception problem)
        {
            house.Options.Log($"{name}: {problem}");
            return Seal(StoreFile.IsFull(problem) ? new Refusal("507", "The disk is full") : new Refusal("500", "Something went wrong"));
        }

        byte[] Seal(object said) => isPlain ? PlainText.Seal(said) : Envelope.Seal(name, query, said);
    }

    byte[] Answer(Route route, byte[] body, Fields query, HttpContext context, Action<JsonObject>? words)
    {
        var call = new Call(house, route.Name, Envelope.Open(body), query);
        return house.Do(call, () =>
        {
            // Outside Once, so a call that is sent again must show a valid token again.
            Enter(call, route, context.Request);
            // The function returns sealed bytes, so Once deals with the complete reply, purse
            // included. The headers too are taken from its result, not from the call as in
            // AnswerPlainly.
            var (reply, headers) = Once.Do(call, Once.KeyOf(context.Request, body), () =>
            {
                var said = Extras.Join(call, route.Answer(call));
                if (words is not null && said is not Refusal)
                {
                    // The fault's words change a JsonObject in place, so the answer is turned into
                    // one first. Refusals keep their own text.
                    var told = JsonSerializer.SerializeToNode(said, Json.Options)!.AsObject();
                    words(told);
                    said = told;
                }

                // The purse is read only now, after the route has answered, so it shows what the
                // call has given or taken.
                return Envelope.Seal(route.Name, query, said, call.Purse);
            });
            context.Response.Headers.Date = house.Clock.Now.ToString("R");
            foreach (var (header, value) in headers)
                context.Response.Headers[header] = value;
            return reply;
        });
    }

    /// <summary>Such calls have no numbers: two that look alike are two.</summary>
    byte[] AnswerPlainly(Route route, byte[] body, Fields query, HttpContext context)
    {
        var call = new Call(house, route.Name, Envelope.Open(body), query);
        var reply = house.Do(call, () =>
        {
            Enter(call, route, context.Request);
            return PlainText.Seal(Extras.Join(call, route.Answer(call)));
        });
        foreach (var (header, value) in call.ReplyHeaders)
            context.Response.Headers[header] = value;
        PlainText.GiveTokens(context.Response, call.Token);
        return reply;
    }

    static void Enter(Call call, Route route, HttpRequest request)
    {
        // Set for open routes too, which return before any session is set: there call.Session
        // throws 401 until the route sets one.
        call.Token = TokenOf(request);
        if (route.IsOpen)
            return;
        // Sets call.Session, so it has to run before Settle gets the call.
        Sessions.Enter(call);
        FirstCalls.Settle(call);
    }

    async Task Send(HttpContext context, byte[] bytes, Fault? fault)
    {
        // Whoever hears nothing for a while may ask the same again.
        if (!house.Faults.RepeatsCalls)
            context.Response.Headers["repeatedCalls"] = "once";
        // When the client hangs up during the wait, Delay throws and nothing is written.
        if (fault is not null && fault.Wait > TimeSpan.Zero)
            await Task.Delay(fault.Wait, context.RequestAborted);
        // Told before any damage is done, so a cut reply falls short of it: of 100 bytes
        // announced, 50 arrive.
        context.Response.ContentLength = bytes.Length;
        switch (fault?.Damage)
        {
            case Damage.Drop:
                context.Abort();
                return;
            case Damage.Garble:
                // As many random bytes as the true reply had, so the length above still holds. The
                // first is set to one that no packed value begins with, so reading fails at once
                // and not by chance.
                bytes = RandomNumberGenerator.GetBytes(bytes.Length);
                bytes[0] = Envelope.NeverUsed;
                break;
            case Damage.Cut:
                await context.Response.Body.WriteAsync(bytes.AsMemory(0, bytes.Length / 2));
                // Without this the first half might still wait in a buffer when the connection is
                // broken.
                await context.Response.Body.FlushAsync();
                context.Abort();
                return;
        }

        await context.Response.Body.WriteAsync(bytes);
    }

    /// <summary>A page in the player's browser could reach this machine too, and has no business here.</summary>
    static bool IsWebPage(HttpRequest request) => request.Headers.Origin.Count > 0 || request.Host.Host is not ("127.0.0.1" or "localhost");

    static async Task<byte[]> ReadBody(HttpRequest request)
    {
        using var whole = new MemoryStream();
        await request.Body.CopyToAsync(whole);
        return whole.ToArray();
    }

    /// <summary>
    /// Every value becomes a JSON string, and a name given twice becomes one field: a=1&amp;a=2
    /// gives "1,2".
    /// </summary>
    static Fields QueryOf(HttpRequest request) =>
        new(
            JsonSerializer.SerializeToElement(request.Query.ToDictionary(static field => field.Key, static field => field.Value.ToString()))
        );

    /// <summary>
    /// No header, or another scheme, gives an empty token.
    /// </summary>
    static string TokenOf(HttpRequest request) =>
        request.Headers.Authorization.ToString() is var value && value.StartsWith(Bearer, StringComparison.Ordinal)
            ? value[Bearer.Length..]
            : "";
}
