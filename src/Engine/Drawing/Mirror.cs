using SkiaSharp;

namespace Zelk.Engine;

/// <summary>Shows another object, as it looks now, in its own place too.</summary>
public sealed class Mirror : Visual
{
    public SceneObject? Source { get; set; }

    public override void Draw(SKCanvas canvas, float alpha)
    {
        if (Source.Exists())
            World.Renderer.DrawAt(Source, Owner, alpha);
    }
}
