using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>
/// A component that can be seen. It draws in its object's own units, y down, with the pivot at (0, 0);
/// <see cref="Bounds"/> is the object's rectangle there.
/// </summary>
public abstract class Visual : Component
{
    protected SKRect Bounds => Owner.Bounds;

    /// <summary>While it stays the same, so does the picture. A visual that does not tell is taken to move all the time.</summary>
    protected internal virtual int Appearance => (int)Clock.Frame;

    /// <param name="canvas">Set up for the own units.</param>
    /// <param name="alpha">What the groups above leave of the opacity, 0 to 1.</param>
    public virtual void Draw(SKCanvas canvas, float alpha) { }

    /// <summary>Whether something of it lies above the object's children.</summary>
    internal virtual bool ReachesAbove => false;

    /// <summary>Draws that.</summary>
    internal virtual void DrawAbove(SKCanvas canvas, float alpha) { }

    /// <summary>Draws pieces of a picture together with others from there; false where <see cref="Draw"/> has to do it.</summary>
    /// <param name="canvas">Not set up: it only takes the others, where they have to go first.</param>
    /// <param name="place">From the own units to pixels.</param>
    internal virtual bool Joins(Neighbours neighbours, SKCanvas canvas, in Matrix3x2 place, float alpha) => false;
}
