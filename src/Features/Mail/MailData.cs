/// <summary>Where a letter's button leads: a path in the game, or else a page.</summary>
public struct MailGoData
{
    public string url,
        path;
}

/// <summary>What a letter holds; -1 for what can't be taken at present.</summary>
public struct MailCollectData
{
    public double gold,
        chip,
        diamond,
        freespin;
}

/// <summary>One letter.</summary>
public sealed class MailData
{
    public string id = "";

    /// <summary>"special", "treasureBox", "operation", "system".</summary>
    public string class1 = "";

    public string icon = "";
    public long publishDate;
    public string endDate = "";
    public bool isTop,
        isNew;
    public string title = "",
        title2 = "",
        body = "",
        pic = "",
        pic2 = "";
    public bool isRead;

    /// <summary>"go", "collect", "view" or "delete"; the second one "join", "joined" and "hide" too.</summary>
    public string listButton = "",
        detailButton = "";

    public MailGoData goData = new() { url = "", path = "" };
    public MailCollectData collectData;

    public static MailData Read(Dictionary<string, object?> mail)
    {
        var data = new MailData
        {
            id = mail.Text("id"),
            class1 = mail.Text("class1"),
            icon = mail.Text("icon"),
            publishDate = mail.Long("publishDate"),
            endDate = mail.Text("endDate"),
            isTop = mail.Flag("isTop"),
            isNew = mail.Flag("new"),
            title = mail.Text("title"),
            title2 = mail.Text("title2"),
            body = mail.Text("body"),
            pic = mail.Text("pic"),
            pic2 = mail.Text("pic2"),
            isRead = mail.Flag("isRead"),
            listButton = mail.Text("listButton"),
            detailButton = mail.Text("detailButton"),
        };
        if (mail.Map("go") is { } go)
            data.goData = new() { url = go.Text("url"), path = go.Text("path") };
        if (mail.Map("collect") is { } holds)
            data.collectData = new()
            {
                gold = Held(holds, "gold"),
                chip = Held(holds, "chip"),
                diamond = Held(holds, "diamond"),
                freespin = Held(holds, "freeSpin"),
            };
        return data;
    }

    /// <summary>What isn't told is none. An empty text is for what can't be taken at present.</summary>
    static double Held(Dictionary<string, object?> holds, string key) => holds.GetValueOrDefault(key) is null ? 0 : holds.Number(key);
}
