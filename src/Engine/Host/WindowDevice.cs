/*
 * Carries out an engine device's requests for one SDL window, and copies the plain facts from
 * another Device. Most members are a single SDL call, but choosing a picture spans two threads.
 * ChoosePicture wraps both callbacks in one delegate and hands SDL a handle to it, Answered
 * unwraps that, and the delegate posts the outcome to the world's main thread.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zelk.Engine;

/// <summary>The machine behind a window: its clipboard, browser, files and full screen.</summary>
sealed unsafe class WindowDevice : Device
{
    /// <summary>The system may read it long after it was asked.</summary>
    static readonly SDL_DialogFileFilter* Pictures = MakeFilter("PNG, JPEG, WebP"u8, "png;jpg;jpeg;webp"u8);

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
        HasBrowser = Browser.IsInstalled();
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

    public override Vector2 ScreenSize
    {
        get
        {
            SDL_Rect room;
            return SDL_GetDisplayBounds(SDL_GetDisplayForWindow(_window), &room) ? new(room.w, room.h) : base.ScreenSize;
        }
    }

    public override void ChoosePicture(string title, Action<string> chosen, Action cannotAsk)
    {
        // Looked up before asking, since the answer comes later and on another thread.
        var world = World.Current;
        Action<string?> answer = file =>
            world.MainThread.Post(() =>
            {
                // Null means that no dialog could be shown. An empty text means that nothing was
                // picked, and then neither callback runs.
                if (file is null)
                    cannotAsk();
                else if (file.Length > 0)
                    chosen(file);
            });
        var wishes = SDL_CreateProperties();
        SDL_SetStringProperty(wishes, SDL_PROP_FILE_DIALOG_TITLE_STRING, title);
        SDL_SetPointerProperty(wishes, SDL_PROP_FILE_DIALOG_FILTERS_POINTER, (nint)Pictures);
        SDL_SetNumberProperty(wishes, SDL_PROP_FILE_DIALOG_NFILTERS_NUMBER, 1);
        SDL_SetPointerProperty(wishes, SDL_PROP_FILE_DIALOG_WINDOW_POINTER, (nint)_window);
        // The handle keeps the delegate from being collected while only native code refers to it.
        // Answered frees it, so each handle serves a single answer.
        SDL_ShowFileDialogWithProperties(
            SDL_FileDialogType.SDL_FILEDIALOG_OPENFILE,
            &Answered,
            GCHandle.ToIntPtr(GCHandle.Alloc(answer)),
            wishes
        );
        SDL_DestroyProperties(wishes);
    }

    protected override bool Open(Uri link) => SDL_OpenURL(link.AbsoluteUri);

    /// <summary>Comes on a thread of the system's, with no list at all where it has no such dialog.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Answered(nint asked, byte** files, int filter)
    {
        var handle = GCHandle.FromIntPtr(asked);
        var answer = (Action<string?>)handle.Target!;
        handle.Free();
        // The list ends with a null pointer, so with nothing picked the first entry is null and
        // becomes an empty text.
        answer(files is null ? null : Marshal.PtrToStringUTF8((nint)files[0]) ?? "");
    }

    /// <summary>
    /// Pass only u8 literals: just their addresses are stored, and native code reads on to the zero
    /// byte behind each.
    /// </summary>
    static SDL_DialogFileFilter* MakeFilter(ReadOnlySpan<byte> name, ReadOnlySpan<byte> endings)
    {
        var filter = (SDL_DialogFileFilter*)NativeMemory.Alloc((nuint)sizeof(SDL_DialogFileFilter));
        // Texts in the program's own data never move.
        filter->name = (byte*)Unsafe.AsPointer(ref MemoryMarshal.GetReference(name));
        filter->pattern = (byte*)Unsafe.AsPointer(ref MemoryMarshal.GetReference(endings));
        return filter;
    }
}
