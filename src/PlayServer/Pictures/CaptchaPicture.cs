/*
 * Draws a row of digits as a PNG, each turned, shifted and coloured at random, with four thin
 * lines across them. Strokes holds the path of each digit in a unit square; Draw scales and places
 * these paths, and Painting and Shapes turn them into pixels. Nothing is kept between calls, so
 * the same digits give a different picture each time.
 */
using System.Numerics;

namespace Zelk.PlayServer;

/// <summary>Digits that lean, sway and are crossed by lines.</summary>
static class CaptchaPicture
{
    const int Width = 180,
        Height = 64;
    /// <summary>
    /// Turned at any angle, a digit reaches at most about 21 from its centre. With a shift of 6 and
    /// half the stroke's 4.5 that makes under 30, which stays within half of Height, 32.
    /// </summary>
    const float DigitWidth = 22,
        DigitHeight = 36;

    /// <summary>
    /// Corners run from 0 to 1, with y growing downwards. Only 2 to 9 have a path; the lookup in
    /// Draw throws for any other character.
    /// </summary>
    static readonly Dictionary<char, Vector2[]> Strokes = new()
    {
        ['2'] = [new(0, .25f), new(.15f, .05f), new(.5f, 0), new(.85f, .08f), new(1, .3f), new(.8f, .55f), new(0, 1), new(1, 1)],
        ['3'] = [new(0, .1f), new(.5f, 0), new(.95f, .2f), new(.45f, .47f), new(1, .72f), new(.5f, 1), new(0, .88f)],
        ['4'] = [new(.7f, 1), new(.7f, 0), new(0, .7f), new(1, .7f)],
        ['5'] = [new(.95f, 0), new(.12f, 0), new(.05f, .45f), new(.5f, .38f), new(.95f, .6f), new(.75f, .95f), new(.3f, 1), new(0, .88f)],
        ['6'] =
        [
            new(.8f, 0),
            new(.25f, .35f),
            new(0, .7f),
            new(.25f, 1),
            new(.75f, 1),
            new(1, .72f),
            new(.75f, .48f),
            new(.2f, .52f),
            new(.03f, .7f),
        ],
        ['7'] = [new(0, 0), new(1, 0), new(.4f, 1)],
        ['8'] =
        [
            new(.5f, .47f),
            new(.1f, .25f),
            new(.5f, 0),
            new(.9f, .25f),
            new(.5f, .47f),
            new(0, .75f),
            new(.5f, 1),
            new(1, .75f),
            new(.5f, .47f),
        ],
        ['9'] =
        [
            new(.2f, 1),
            new(.75f, .65f),
            new(1, .3f),
            new(.75f, 0),
            new(.25f, 0),
            new(0, .28f),
            new(.25f, .52f),
            new(.8f, .48f),
            new(.97f, .3f),
        ],
    };

    public static byte[] Draw(string digits)
    {
        var chance = Random.Shared;
        var picture = new Painting(Width, Height);
        picture.Ground(Painting.Colour(.12f, .6f, .92f), Painting.Colour(.08f, .6f, .82f));
        for (var i = 0; i < digits.Length; i++)
        {
            // Turns first and moves afterwards; the other way round, the digit would swing about
            // the picture's corner. Four digits have their centres at 36, 72, 108 and 144, give or
            // take 4.
            var lean =
                Matrix3x2.CreateRotation(Swing(.35f))
                * Matrix3x2.CreateTranslation(Width * (i + 1f) / (digits.Length + 1) + Swing(4), Height / 2f + Swing(6));
            // Taking off one half puts the middle of the digit at 0, the point it turns about.
            var corners = Strokes[digits[i]]
                .Select(corner => Vector2.Transform((corner - new Vector2(.5f)) * new Vector2(DigitWidth, DigitHeight), lean));
            picture.Paint(Painting.Colour(chance.NextSingle(), .7f, .3f), Shapes.Stroke(4.5f, [.. corners]));
        }

        // Painted after the digits so that the lines lie on top of them. Each runs from the left
        // edge through the middle column to the right edge.
        for (var i = 0; i < 4; i++)
            picture.Paint(
                Painting.Colour(chance.NextSingle(), .5f, .55f),
                Shapes.Stroke(1.4f, new(0, chance.Next(Height)), new(Width / 2f, chance.Next(Height)), new(Width, chance.Next(Height)))
            );
        return picture.ToPng();

        float Swing(float most) => (chance.NextSingle() * 2 - 1) * most;
    }
}
