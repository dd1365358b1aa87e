/*
 * Gives each player an animal face that follows from the uid alone, so no choice has to be stored.
 * PathOf turns a uid into one of 32 picture paths, and Show serves such a path, drawing the face
 * on first request and keeping the PNG in Drawn. The number in the path holds both choices:
 * divided by Ears it gives the fur, and the remainder gives the ears.
 */
using System.Numerics;

namespace Zelk.PlayServer;

/// <summary>Animal faces for players who have not chosen a picture.</summary>
static class Faces
{
    const int Size = 128,
        Ears = 4;
    const string Folder = "/faces/",
        Ending = ".png";

    /// <summary>
    /// Hue, saturation and lightness, each from 0 to 1. Adding or removing a fur changes the
    /// modulus in PathOf and with it the faces of existing players.
    /// </summary>
    static readonly (float Hue, float Strength, float Light)[] Furs =
    [
        (.07f, .5f, .42f),
        (.09f, .85f, .56f),
        (.03f, .7f, .5f),
        (.6f, .14f, .62f),
        (.93f, .6f, .74f),
        (.11f, .45f, .76f),
        (.55f, .5f, .6f),
        (.76f, .45f, .64f),
    ];

    static readonly Dictionary<int, byte[]> Drawn = [];

    /// <summary>
    /// The uid "12" gives (49 + 50) * 7 = 693, and 693 % 32 = 21: fur 5 with ears 1.
    /// </summary>
    public static string PathOf(string uid) => $"{Folder}{uid.Sum(static letter => letter * 7) % (Furs.Length * Ears)}{Ending}";

    [Page(Folder)]
    static Page? Show(Call call)
    {
        // The range check keeps the index into Furs valid and Drawn at 32 pictures or fewer.
        if (!int.TryParse(call.Name.Split('/')[^1].Replace(Ending, ""), out var number) || number < 0 || number >= Furs.Length * Ears)
            return null;
        if (!Drawn.TryGetValue(number, out var face))
            face = Drawn[number] = Draw(number / Ears, number % Ears);
        return Page.OfPicture(face);
    }

    static byte[] Draw(int kind, int ears)
    {
        var (hue, strength, brightness) = Furs[kind];
        var ground = (.62f + kind * .13f) % 1;
        var picture = new Painting(Size, Size);
        picture.Ground(Painting.Colour(ground, .65f, .6f), Painting.Colour(ground, .75f, .3f));
        var (fur, light, dark) = (
            Painting.Colour(hue, strength, brightness),
            Painting.Colour(hue, strength, .9f),
            new Vector3(.16f, .1f, .14f)
        );
        // Ears come first, so that the head painted next covers their lower ends. Later shapes lie
        // on top throughout, hence muzzle, eyes, nose and mouth in that order.
        foreach (var side in new[] { -1f, 1f })
        {
            var x = 64 + side * 27;
            picture.Paint(fur, EarOf(ears, x, side, 1));
            // The inner ear is the same shape at 0.55 of the size, in the paler tone of the fur.
            picture.Paint(light, EarOf(ears, x, side, .55f));
        }

        picture.Paint(fur, Shapes.Oval(64, 73, 42, 38));
        picture.Paint(light, Shapes.Oval(64, 89, 23, 17));
        foreach (var side in new[] { -1f, 1f })
        {
            picture.Paint(dark, Shapes.Oval(64 + side * 17, 66, 5.5f, 7));
            // The glint sits 2 to the right of the centre in both eyes instead of being mirrored,
            // as if lit from one side.
            picture.Paint(Vector3.One, Shapes.Circle(66 + side * 17, 63, 2));
        }

        picture.Paint(dark, Shapes.Oval(64, 81, 6.5f, 4.5f));
        picture.Paint(dark, Shapes.Stroke(2.4f, new(54, 90), new(58, 94), new(64, 91), new(70, 94), new(74, 90)));
        return picture.ToPng();
    }

    /// <summary>Round as a bear's, pointed as a cat's, long as a rabbit's or hanging as a dog's.</summary>
    static Shape EarOf(int kind, float x, float side, float size) =>
        kind switch
        {
            0 => Shapes.Circle(x + side * 3, 42, 15 * size),
            1 => Shapes.Stroke(13 * size, new(x - side * 6, 48), new(x + side * 6, 26), new(x + side * 8, 50)),
            2 => Shapes.Oval(x - side * 9, 30, 10 * size, 26 * size),
            _ => Shapes.Oval(x + side * 15, 62, 10 * size, 24 * size),
        };
}
