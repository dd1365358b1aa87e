/*
 * Downloads a package from a given address, shows the progress in a dialog and stores the package
 * in the device's data folder. StartDownloadApp starts the Download routine, which asks for the
 * size with a HEAD request, fetches the body and reports through ProgressUpdate each frame. End
 * then tells success from failure and raises the closing events, to which Build has tied the
 * dialog and the error alert. The address kept by StartDownloadApp decides both what is fetched
 * and the file ending in path, so path can be read only after that call.
 */
using System.Globalization;

/// <summary>Fetches a new version of the game, tells how much of it is there, and lays it into the player's folder.</summary>
public sealed class AppVersionUpdate : Component
{
    /// <summary>
    /// Dividing whole numbers by 1,048,576 drops the rest, so SizeText turns 5,500,000 bytes into
    /// "5.00".
    /// </summary>
    const ulong Mebibyte = 1 << 20;
    const int Hour = 3600;

    public readonly SceneEvent _OnStartEvent = new(),
        _OnErrorEvent = new();

    /// <summary>The download is over, whether it has succeeded or not.</summary>
    public readonly SceneEvent _OnDownloadEndEvent = new();

    /// <summary>With the share that is there, from 0 to 1.</summary>
    public readonly FloatEvent _OnProgressEvent = new();

    public readonly StringEvent _OnPercentageEvent = new(),
        _OnDownloadMaxSizeEvent = new(),
        _OnDownloadCurSizeEvent = new();

    readonly RoutineSlot _loading;
    /// <summary>
    /// The request under way, first the HEAD and then the body, held so that Destroyed can dispose
    /// of it.
    /// </summary>
    HttpTransfer? _transfer;
    string _apkUrl = "",
        _downloadPageUrl = "";
    /// <summary>
    /// The size that the server announced, or 0 where it is unknown.
    /// </summary>
    ulong _maxFileByte;

    public AppVersionUpdate() => _loading = new RoutineSlot(this);

    /// <summary>Where the new version lies; it keeps the ending of its address.</summary>
    public string path => Path.Combine(World.Device.DataFolder, $"update{Path.GetExtension(new Uri(_apkUrl).AbsolutePath)}");

    public static AppVersionUpdate Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "update.title", 620, 320);
        var update = scene.Child("Update").Add(new AppVersionUpdate());
        var bar = dialog.Panel.Bar(Tone.Green, 0, 10, 480, 30);
        var percent = bar.Owner.Parent!.Child("Percent").Fill().Write("", Styles.Text.Sized(18));
        // Holds the full size between two events: _OnDownloadMaxSizeEvent sets it, and each
        // current size is then written before it, as in "5.00 / 80.00 MB". The maximum must
        // therefore be raised first, as Download does.
        var (size, whole) = (dialog.Panel.Child("Size").At(0, -44, 480, 30).Write("", Styles.Small.Sized(18)), "");
        update._OnStartEvent.To(dialog, static d => d.Open());
        update._OnProgressEvent.To(bar, static (b, share) => b.FillAmount = share);
        update._OnPercentageEvent.To(percent, static (label, text) => label.Text = $"{text}%");
        update._OnDownloadMaxSizeEvent.To(text => whole = text);
        update._OnDownloadCurSizeEvent.To(text => size.Text = $"{text} / {whole} MB");
        // Closing on the error is needed besides closing at the end, because a failed HEAD request
        // raises only the error event. The dialog closes before the alert opens.
        update._OnErrorEvent.To(dialog, static d => d.Close());
        update._OnErrorEvent.To(update, static u => u.ErrorAlert());
        update._OnDownloadEndEvent.To(dialog, static d => d.Close());
        return update;
    }

    public void StartDownloadApp(string apkUrl, string downloadPage)
    {
        // A second call during a download is ignored together with its addresses; taking them over
        // would change path under the running transfer.
        if (_loading.IsRunning)
            return;
        (_apkUrl, _downloadPageUrl) = (apkUrl, downloadPage);
        _OnStartEvent.Raise();
        _loading.Start(Download());
    }

    /// <summary>
    /// Expects a share from 0 to 1: 0.25 is sent as "25.00", to which the label adds the percent
    /// sign. The invariant culture keeps the decimal point the same in any language.
    /// </summary>
    public void ProgressUpdate(float progress, ulong loadedByte)
    {
        _OnPercentageEvent.Raise((progress * 100).ToString("F2", CultureInfo.InvariantCulture));
        _OnProgressEvent.Raise(progress);
        _OnDownloadCurSizeEvent.Raise(SizeText(loadedByte));
    }

    /// <summary>The player may fetch it by himself, and try again after that.</summary>
    public void ErrorAlert() =>
        WindowManager.Instance.Alert(Wording.Of("a002"), Wording.Of("b002"), () => GateManager.ShowAndLookAgain(_downloadPageUrl));

    /// <summary>The player installs it himself: he has been told where it lies.</summary>
    public void Install() { }

    public void FileProvider() { }

    public void OnClickNewInstall() { }

    protected override void Destroyed() => _transfer?.Dispose();

    IEnumerator<Wait> Download()
    {
        var head = _transfer = World.Http.Send(new HttpRequest(_apkUrl) { Method = "HEAD" }, static _ => { });
        yield return Wait.Until(() => head.IsDone);
        // A missing or unreadable length becomes 0, and the comparison with the received length is
        // then left out.
        _maxFileByte = ulong.TryParse(head.ReplyHeaders.GetValueOrDefault("Content-Length"), CultureInfo.InvariantCulture, out var length)
            ? length
            : 0;
        if (head.Error.Length > 0)
        {
            _OnErrorEvent.Raise();
            yield break;
        }

        _OnDownloadMaxSizeEvent.Raise(SizeText(_maxFileByte));
        // The body gets an hour and the largest length an int can hold. It is kept in memory as
        // one array until Keep writes it.
        var body = _transfer = World.Http.Send(new HttpRequest(_apkUrl) { TimeOut = Hour, LongestReply = int.MaxValue }, static _ => { });
        while (!body.IsDone)
        {
            // Max keeps a negative progress from reaching the bar and the label.
            ProgressUpdate(Math.Max(0, body.Progress), (ulong)body.Received);
            yield return Wait.Frame;
        }

        // Half a version is none.
        End(body.Error.Length == 0 && (_maxFileByte == 0 || (ulong)body.Bytes.Length == _maxFileByte) && Keep(body.Bytes));
    }

    /// <summary>
    /// True comes in only if the transfer had no error, its length matched where one was known, and
    /// Keep has stored it. The last report in the loop may stop short of the end, so success sets
    /// the bar to 1. The end event closes the dialog before the player is told where the package
    /// lies, and that message leads to quitting.
    /// </summary>
    void End(bool isWhole)
    {
        if (isWhole)
            ProgressUpdate(1, _maxFileByte);
        else
            _OnErrorEvent.Raise();
        _OnDownloadEndEvent.Raise();
        if (isWhole)
            WindowManager.Instance.Alert(Wording.Format("update.there", path), World.Notices.Quit);
    }

    /// <summary>The last one stays until the new one is whole.</summary>
    bool Keep(byte[] package)
    {
        try
        {
            // Writing goes to a neighbouring name first, so a failure halfway leaves the file at
            // path untouched; only a complete one is moved over it.
            File.WriteAllBytes($"{path}.new", package);
            File.Move($"{path}.new", path, overwrite: true);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            World.Log.Error($"The new version could not be kept: {fault.Message}");
            // False makes End raise the error event, so a full disk or a refused write ends in the
            // same alert as a broken download.
            return false;
        }
    }

    /// <summary>In whole mebibytes.</summary>
    static string SizeText(ulong bytes) => (bytes / Mebibyte).ToString("F2", CultureInfo.InvariantCulture);
}
