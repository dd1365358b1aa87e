using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zelk.Engine;

public sealed record WindowOptions(string Title)
{
    /// <summary>Stands for the window in its title bar and in the system's lists.</summary>
    public Sprite? Icon { get; init; }

    public bool FullScreen { get; init; }

    /// <summary>Ends by itself after so many frames.</summary>
    public int? Frames { get; init; }

    /// <summary>Where to put a picture of the last frame.</summary>
    public string? Screenshot { get; init; }
}

/// <summary>
/// The window: shows the world sixty times a second, scaled to any size, and passes on what the player and the system do.
/// </summary>
public sealed unsafe class GameWindow : IDisposable
{
    const ulong FrameTime = 1_000_000_000 / 60;
    const double LongestNap = 60;
    const int LongestFarewell = 20_000;
    const int WatchTime = 5000;
    const int LeastLength = 480,
        LeastBreadth = 270;
    const long LargestPictureCache = 128 << 20;
    const SDL_WindowFlags Unseen = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;
    const SDL_WindowFlags Filling = SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;

    readonly World _world;
    readonly WindowOptions _options;
    readonly SDL_Window* _window;
    readonly SDL_GLContextState* _gl;
    readonly GRContext _gpu;
    readonly SoundDevice _sound;
    readonly PosixSignalRegistration[] _signals;
    readonly Timer? _watch;
    SKSurface? _surface;
    GRBackendRenderTarget? _target;
    Vector2 _pixels;
    float _scale = 1;
    Vector2 _corner;
    bool _isUpright;
    (int Width, int Height)? _sizeInOtherShape;
    SDL_WindowFlags _filling;
    bool _takesText;
    bool _isFresh;
    volatile bool _closing;

    /// <exception cref="WindowException">There is no display, or none that can draw.</exception>
    public GameWindow(World world, WindowOptions options)
    {
        _world = world;
        _options = options;
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        // What the system's list of sounds calls the game.
        SDL_SetAppMetadataProperty(SDL_PROP_APP_METADATA_NAME_STRING, options.Title);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new WindowException($"No display can be opened ({SDL_GetError()})");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        var flags =
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        flags |= options.FullScreen ? SDL_WindowFlags.SDL_WINDOW_FULLSCREEN : (SDL_WindowFlags)world.Store.GetInt("WindowFills") & Filling;
        // Where the player has everything shown larger, the first window is.
        var first = world.Size * Math.Max(1, SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay()));
        var (width, height) = Fitted(world.Store.GetInt("WindowWidth", (int)first.X), world.Store.GetInt("WindowHeight", (int)first.Y));
        _window = SDL_CreateWindow(options.Title, width, height, flags);
        if (_window is null)
            throw Broken("No window can be opened");
        if (options.Icon is not null)
            Show(options.Icon.Image);
        // The system's frame has to fit too, and is known only now.
        if (Fitted(width, height) is var framed && framed != (width, height))
        {
            SDL_SetWindowSize(_window, framed.Width, framed.Height);
            SDL_SetWindowPosition(_window, (int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED);
        }

        _gl = SDL_GL_CreateContext(_window);
        if (_gl is null)
            throw Broken("The display can't draw with OpenGL");
        SDL_GL_SetSwapInterval(1);
        SDL_SetWindowMinimumSize(_window, LeastLength, LeastBreadth);
        // Skia finds nothing by itself on Wayland, and SDL finds too much for it on X.
        var calls = GRGlInterface.Create() ?? GRGlInterface.Create(static name => SDL_GL_GetProcAddress(name));
        _gpu = GRContext.CreateGl(calls) ?? throw Broken("The display's OpenGL is too old");
        _gpu.SetResourceCacheLimit(LargestPictureCache);
        world.Device = new WindowDevice(_window, world.Device);
        _sound = new SoundDevice(world.Mixer);
        _signals =
        [
            .. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(signal =>
                PosixSignalRegistration.Create(signal, End)
            ),
        ];
        // Where Wayland has crashed, SDL may wait for it for good, and no other game could be started.
        var display = SDL_GetPointerProperty(SDL_GetWindowProperties(_window), SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER, 0);
        if (display != 0)
            _watch = new Timer(_ => EndWithout(display), null, WatchTime, WatchTime);
    }

    /// <summary>Runs until the player or the game wants to end.</summary>
    public void Run()
    {
        var (last, calendar) = (SDL_GetTicksNS(), _world.Clock.Calendar);
        var (due, lastOnCalendar) = (last, calendar.GetTimestamp());
        for (var frame = 1; !_closing; frame++)
        {
            PassEvents();
            _sound.Pass();
            var now = SDL_GetTicksNS();
            var onCalendar = calendar.GetTimestamp();
            var passed = calendar.GetElapsedTime(lastOnCalendar, onCalendar).TotalSeconds;
            // The player may have travelled meanwhile, and his clock with him.
            if (passed > LongestNap)
                TimeZoneInfo.ClearCachedData();
            if (passed - (now - last) / 1e9 > LongestNap)
                _world.Notices.Woken.Raise();
            lastOnCalendar = onCalendar;
            var isLast = _world.Notices.QuitRequested || frame >= _options.Frames;
            Frame((now - last) / 1e9, isLast ? _options.Screenshot : null);
            last = now;
            if (isLast)
                break;
            due += FrameTime;
            last += (ulong)(_world.PassUnseen(((double)due - SDL_GetTicksNS()) / 1e9) * 1e9);
            due = WaitFor(due);
        }

        if (!_options.FullScreen)
            Remember();
        _world.Mixer.Pass(0, isAway: true);
        _world.Notices.Paused.Raise();
        _world.Notices.Quitting.Raise();
    }

    /// <summary>Brings the window before all others.</summary>
    public void ComeForward()
    {
        SDL_RestoreWindow(_window);
        SDL_RaiseWindow(_window);
    }

    public void Dispose()
    {
        foreach (var signal in _signals)
            signal.Dispose();
        _watch?.DisposeAsync().AsTask().Wait();
        _surface?.Dispose();
        _target?.Dispose();
        _gpu.Dispose();
        SDL_GL_DestroyContext(_gl);
        SDL_DestroyWindow(_window);
        // Nobody watches how long it takes.
        _sound.Dispose();
        SDL_Quit();
    }

    void Show(SKImage icon)
    {
        using var pixels = new SKBitmap(new SKImageInfo(icon.Width, icon.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        icon.ReadPixels(pixels.Info, pixels.GetPixels());
        var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PIXELFORMAT_RGBA32, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>Ctrl+C, a logout and a shutdown end the game as its closed window does.</summary>
    void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        End();
    }

    void EndWithout(nint display)
    {
        if (FaultOf(display) != 0)
            End();
    }

    /// <summary>A display that has gone before can hold the game for good; then it ends without a word.</summary>
    void End()
    {
        _closing = true;
        _ = Task.Delay(LongestFarewell).ContinueWith(static _ => Process.GetCurrentProcess().Kill(), TaskScheduler.Default);
    }

    /// <summary>
    /// A display of sixty frames a second has waited already, and sets the pace; a faster one, a still picture or none at
    /// all has not. Returns when the next frame began.
    /// </summary>
    static ulong WaitFor(ulong due)
    {
        var now = SDL_GetTicksNS();
        if (due < now + 1_500_000)
            return now;
        SDL_DelayPrecise(due - now);
        return due;
    }

    void Frame(double seconds, string? screenshot)
    {
        // A minimised window no longer says that it filled the screen.
        if (SDL_GetWindowFlags(_window) is var flags && (flags & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) == 0)
            _filling = flags & Filling;
        TakeWishedSize();
        Turn();
        Measure();
        var canvas = _surface!.Canvas;
        canvas.Clear(SKColors.Black);
        canvas.Save();
        canvas.Translate(_corner.X, _corner.Y);
        canvas.Scale(_scale);
        canvas.ClipRect(SKRect.Create(_world.Size.X, _world.Size.Y));
        var isSeen = screenshot is not null || (flags & Unseen) == 0;
        var isDrawn = _world.Step(seconds, isSeen ? canvas : null, onlyNews: _isFresh && screenshot is null);
        canvas.Restore();
        if (!isDrawn)
            return;
        _isFresh = true;
        _gpu.Flush();
        if (screenshot is not null)
            Save(screenshot);
        SDL_GL_SwapWindow(_window);
    }

    void TakeWishedSize()
    {
        if (_world.Device.WishedSize is not { } wish)
            return;
        _world.Device.WishedSize = null;
        if (_filling != 0)
        {
            _world.Device.FullScreen = false;
            SDL_RestoreWindow(_window);
            SDL_SyncWindow(_window);
            _filling = 0;
        }

        // Its shape follows the world's before, so that the player finds his own size again in the other.
        Turn();
        var (width, height) = Fitted((int)wish.X, (int)wish.Y);
        Resize(width, height);
    }

    /// <summary>The window stands or lies as the world does; one that fills the screen, as soon as it no longer does.</summary>
    void Turn()
    {
        var isUpright = _world.Size.Y > _world.Size.X;
        if (isUpright == _isUpright || _filling != 0)
            return;
        _isUpright = isUpright;
        // It may not have its own size back yet.
        SDL_SyncWindow(_window);
        int width,
            height;
        SDL_GetWindowSize(_window, &width, &height);
        // The player may have given it that shape before.
        var (newWidth, newHeight) = _sizeInOtherShape ?? (height > width == isUpright ? (width, height) : Fitted(height, width));
        _sizeInOtherShape = (width, height);
        SDL_SetWindowMinimumSize(_window, isUpright ? LeastBreadth : LeastLength, isUpright ? LeastLength : LeastBreadth);
        Resize(newWidth, newHeight);
    }

    /// <summary>Around its middle, or as near as the display has room for all of it: an upright window would reach below.</summary>
    void Resize(int width, int height)
    {
        SDL_SyncWindow(_window);
        int x,
            y,
            oldWidth,
            oldHeight;
        SDL_GetWindowPosition(_window, &x, &y);
        SDL_GetWindowSize(_window, &oldWidth, &oldHeight);
        SDL_SetWindowSize(_window, width, height);
        if (Room() is not { } room)
            return;
        // Of one that is larger, the title bar stays in reach.
        SDL_SetWindowPosition(
            _window,
            Math.Max(room.x, Math.Min(x + (oldWidth - width) / 2, room.x + room.w - width)),
            Math.Max(room.y, Math.Min(y + (oldHeight - height) / 2, room.y + room.h - height))
        );
    }

    /// <summary>The next evening begins in a window as large as this one.</summary>
    void Remember()
    {
        _world.Store.Set("WindowFills", (int)_filling);
        if (_filling != 0)
            return;
        int width,
            height;
        SDL_GetWindowSize(_window, &width, &height);
        // It begins with a scene that lies.
        if (_isUpright && _sizeInOtherShape is { } lying)
            (width, height) = lying;
        _world.Store.Set("WindowWidth", width);
        _world.Store.Set("WindowHeight", height);
    }

    /// <summary>What is too large for the display becomes smaller, with a little to spare.</summary>
    (int Width, int Height) Fitted(int width, int height)
    {
        if (Room() is not { } room || (width <= room.w && height <= room.h))
            return (width, height);
        var scale = Math.Min(1, 0.9f * Math.Min((float)room.w / width, (float)room.h / height));
        return ((int)(width * scale), (int)(height * scale));
    }

    /// <summary>What the display has for the window's picture, beside the system's bars and the window's own frame.</summary>
    SDL_Rect? Room()
    {
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(_window is null ? SDL_GetPrimaryDisplay() : SDL_GetDisplayForWindow(_window), &room))
            return null;
        int top = 0,
            left = 0,
            bottom = 0,
            right = 0;
        if (_window is not null)
            SDL_GetWindowBordersSize(_window, &top, &left, &bottom, &right);
        return new SDL_Rect
        {
            x = room.x + left,
            y = room.y + top,
            w = room.w - left - right,
            h = room.h - top - bottom,
        };
    }

    /// <summary>The largest picture of the world's shape that fits, in the middle.</summary>
    void Measure()
    {
        int width,
            height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        var pixels = new Vector2(Math.Max(width, 1), Math.Max(height, 1));
        _world.Fit(pixels);
        _scale = Math.Min(pixels.X / _world.Size.X, pixels.Y / _world.Size.Y);
        _corner = (pixels - _world.Size * _scale) / 2;
        if (_surface is not null && pixels == _pixels)
            return;
        _pixels = pixels;
        _isFresh = false;
        _surface?.Dispose();
        _target?.Dispose();
        _target = new GRBackendRenderTarget(
            (int)pixels.X,
            (int)pixels.Y,
            0,
            8,
            new GRGlFramebufferInfo(0, SKColorType.Rgba8888.ToGlSizedFormat())
        );
        _surface = SKSurface.Create(_gpu, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new WindowException("The display can't be drawn on");
    }

    void PassEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
            Pass(in e);
        var wantsText = _world.Input.TextArea is not null;
        if (wantsText != _takesText)
        {
            _takesText = wantsText;
            if (wantsText)
                SDL_StartTextInput(_window);
            else
                SDL_StopTextInput(_window);
        }

        if (_world.Input.TextArea is not { } area)
            return;
        var units = SDL_GetWindowPixelDensity(_window);
        var top = (_world.Size.Y - area.Corner.Y - area.Size.Y) * _scale + _corner.Y;
        var place = new SDL_Rect
        {
            x = (int)((area.Corner.X * _scale + _corner.X) / units),
            y = (int)(top / units),
            w = (int)(area.Size.X * _scale / units),
            h = (int)(area.Size.Y * _scale / units),
        };
        SDL_SetTextInputArea(_window, &place, 0);
    }

    void Pass(in SDL_Event e)
    {
        var (input, notices) = (_world.Input, _world.Notices);
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                _closing = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED when !_world.Device.RunsInBackground:
                notices.Paused.Raise();
                break;
            // Also told of a window that was never away, but large.
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED when notices.IsAway:
                notices.Resumed.Raise();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                _isFresh = false;
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when !e.adevice.recording:
                _sound.Open();
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED when !e.adevice.recording:
                _sound.Lose();
                break;
            case SDL_EventType.SDL_EVENT_LOW_MEMORY:
                notices.MemoryLow.Raise();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                notices.FocusChanged.Raise(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                input.LetGo();
                notices.FocusChanged.Raise(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                input.Leave();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                var moved = ToUnits(e.motion.x, e.motion.y);
                input.Move(moved.X, moved.Y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                var pressed = ToUnits(e.button.x, e.button.y);
                input.Press(pressed.X, pressed.Y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                var released = ToUnits(e.button.x, e.button.y);
                input.Release(released.X, released.Y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                input.Wheel(e.wheel.x, e.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.Type(e.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                input.Compose(e.edit.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                input.KeyUp((Key)e.key.key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                var modifiers = Modifiers(e.key.mod);
                var key = (Key)e.key.key;
                if (key == Key.F11 || (key == Key.Enter && modifiers == KeyModifiers.Alt))
                    _world.Device.FullScreen ^= true;
                else
                    input.KeyDown(key, modifiers);
                break;
        }
    }

    static KeyModifiers Modifiers(SDL_Keymod held) =>
        ((held & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? KeyModifiers.Shift : 0)
        | ((held & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0 ? KeyModifiers.Control : 0)
        | ((held & SDL_Keymod.SDL_KMOD_ALT) != 0 ? KeyModifiers.Alt : 0);

    Vector2 ToUnits(float x, float y)
    {
        var point = (new Vector2(x, y) * SDL_GetWindowPixelDensity(_window) - _corner) / _scale;
        return new Vector2(point.X, _world.Size.Y - point.Y);
    }

    void Save(string file)
    {
        using var picture = _surface!.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    [DllImport("libwayland-client.so.0", EntryPoint = "wl_display_get_error")]
    static extern int FaultOf(nint display);

    static WindowException Broken(string what)
    {
        var why = SDL_GetError();
        SDL_Quit();
        return new WindowException($"{what} ({why})");
    }
}

/// <summary>The game can't be shown on this machine; the message says why, in words for the player.</summary>
public sealed class WindowException(string message) : Exception(message);
