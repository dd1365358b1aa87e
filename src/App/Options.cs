/*
 * Turns the words of the command line into one Options object. TryRead goes through them from left
 * to right, sets the switches itself and hands each other word to Take along with the word after
 * it. Take stores the value, or refuses an unknown name or a value that doesn't fit. The first
 * refusal ends the reading with an error text, so a caller gets either a whole set of options or
 * none.
 */
namespace Zelk.App;

/// <summary>What the command line asked for.</summary>
sealed record Options
{
    /// <summary>
    /// Shown for --help and again below each error. Nothing ties it to the code, so a new option
    /// has to be added here as well as in TryRead or Take.
    /// </summary>
    const string Help = """
        ./play [options]

          --gate URL         join the servers that this gate list names, in place of the own local one; each game
                             writes at its start with which URL a second player on the same machine joins it
          --country URL      ask this address where the player is, if nothing beside the gate list tells it
          --choose-server    ask which server of the list to join, for developers
          --replay FILE      show the spins of this file, a JSON list of replies, in place of the server's;
                             at a table its rounds, as /api/game/bet/getTableInfo tells them
          --data FOLDER      where the game keeps its records
          --link ADDRESS     a link that brings the player a gift, such as zelk://open?linkid=welcome; a running game takes it
          --fullscreen       fill the screen (F11 switches it at any time)
          --seed NUMBER      make the local server's chance repeat
          --wish MOMENT      every paid spin brings it: "free games", "whole window", or what a title has; for developers
          --tools            show the developers' panels, and let the own local server do what they ask for
          --frames N         end after N frames
          --screenshot FILE  save a picture of the last frame
          --help             show this
        """;

    /// <summary>
    /// Null makes the program start its own local server.
    /// </summary>
    public string? Gate { get; private set; }

    public string? Country { get; private set; }

    public string Folder { get; private set; } = DataFolder.Usual;

    public string Link { get; private set; } = "";

    public bool FullScreen { get; private set; }

    public bool ChoosesServer { get; private set; }

    public bool HasTools { get; private set; }

    public string? Replay { get; private set; }

    public int? Seed { get; private set; }

    public string? Wish { get; private set; }

    /// <summary>
    /// Null sets no end; a number is at least 1, as Take refuses the rest.
    /// </summary>
    public int? Frames { get; private set; }

    public string? Screenshot { get; private set; }

    /// <summary>False when the program is to end at once, with the answer; no options then mean that the line was wrong.</summary>
    public static bool TryRead(string[] line, out Options? options, out string answer)
    {
        // Stays set when --help ends the reading, which is how the caller tells a wish for help
        // from a wrong line.
        options = new Options();
        answer = Help;
        var words = new Queue<string>(line);
        while (words.TryDequeue(out var word))
        {
            // Counts only when the reading gets this far: a wrong word before it gives the error
            // instead.
            if (word is "--help" or "-h")
                return false;
            // Switches are tried first because they take no value; the last branch uses up the
            // following word, whatever it looks like.
            if (word == "--fullscreen")
                options.FullScreen = true;
            else if (word == "--choose-server")
                options.ChoosesServer = true;
            else if (word == "--tools")
                options.HasTools = true;
            else if (!words.TryDequeue(out var value) || !options.Take(word, value))
            {
                // TrimEnd is for an option at the end of the line without its value: '--seed' and
                // not '--seed '.
                answer = $"Don't know what to do with '{$"{word} {value}".TrimEnd()}'\n\n{Help}";
                options = null;
                return false;
            }
        }

        return true;
    }

    bool Take(string word, string value)
    {
        // A case whose condition fails falls to the default, so '--frames 0' is refused just like
        // an unknown name. An option given twice keeps its last value.
        switch (word)
        {
            case "--gate" when RemotePictures.IsWebAddress(value):
                Gate = value;
                return true;
            case "--country" when RemotePictures.IsWebAddress(value):
                Country = value;
                return true;
            case "--link":
                Link = value;
                return true;
            case "--replay":
                Replay = value;
                return true;
            case "--wish":
                Wish = value;
                return true;
            case "--data":
                Folder = value;
                return true;
            case "--screenshot":
                Screenshot = value;
                return true;
            case "--seed" when int.TryParse(value, out var seed):
                Seed = seed;
                return true;
            case "--frames" when int.TryParse(value, out var frames) && frames > 0:
                Frames = frames;
                return true;
            default:
                return false;
        }
    }
}
