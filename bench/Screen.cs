/*
 * Opens a hidden window only to get an OpenGL context, and gives the benchmarks a canvas of 1280
 * by 720 on a surface of its own.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zelk.Bench;

/// <summary>A canvas on the same kind of context as the game's window.</summary>
public sealed unsafe class Screen : IDisposable
{
    readonly GRContext _gpu;
    readonly SKSurface _surface;

    public Screen()
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException(SDL_GetError());
        var window = SDL_CreateWindow("bench", 64, 64, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        SDL_GL_CreateContext(window);
        // Needs the context that the line above has made current on this thread.
        _gpu = GRContext.CreateGl(GRGlInterface.Create());
        _surface = SKSurface.Create(_gpu, true, new SKImageInfo(1280, 720));
    }

    public SKCanvas Canvas => _surface.Canvas;

    /// <summary>
    /// Waits for the graphics processor, so a time taken around it includes the drawing.
    /// </summary>
    public void Flush() => _gpu.Flush(submit: true, synchronous: true);

    public void Dispose()
    {
        _surface.Dispose();
        _gpu.Dispose();
        SDL_Quit();
    }
}
