using SDL;
using static SDL.SDL3;

namespace Zelk.Engine;

/// <summary>The machine behind a window: its clipboard, browser and full screen.</summary>
sealed unsafe class WindowDevice : Device
{
    readonly SDL_Window* _window;

    public WindowDevice(SDL_Window* window, Device facts)
    {
        _window = window;
        Culture = facts.Culture;
        Model = facts.Model;
        OsVersion = facts.OsVersion;
        AppVersion = facts.AppVersion;
        DataFolder = facts.DataFolder;
        PictureFolder = facts.PictureFolder;
    }

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public override bool FullScreen
    {
        get => (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set => SDL_SetWindowFullscreen(_window, value);
    }

    protected override bool Open(Uri link) => SDL_OpenURL(link.AbsoluteUri);
}
