/*
 * Builds a pet from separate pictures and moves them in every frame. Build makes the objects
 * through Assemble and binds the click to Stroke; Show then gives the parts a pet's pictures, and
 * until that has happened EachFrame does nothing. In a frame, Watch settles where the eyes look,
 * Pose places body, ears, paws and tail by it, and Blink squeezes the eyes. Show and Stroke only
 * set moments in time, _born and _gladUntil, from which the frames work out hop and mood.
 */
using Zelk.Sheets;

/// <summary>
/// A pet that lives: it breathes, blinks, moves ears and tail, and looks at the pointer, or else at whoever sits before it.
/// Who strokes it makes it glad.
/// </summary>
public sealed class PetFigure : Component, IFrame
{
    /// <summary>
    /// Reach is how far an iris may move from the middle of its eye, Patience how long the pointer
    /// must rest before the gaze wanders, and Greeting how long the hop lasts.
    /// </summary>
    const float Reach = 5.5f,
        Patience = 3,
        Greeting = 0.9f;

    static readonly BurstStyle Hearts = new()
    {
        Sprite = Look.Emoji("💗", 30),
        Size = 30,
        Life = 1.3f,
        Speed = 170,
        Spread = 50,
        Gravity = 60,
        Spin = 0.1f,
    };

    // Looked up by name once, not in every frame.
    readonly Sprite _openMouth = PetLook.Mouth(true),
        _closedMouth = PetLook.Mouth(false);
    /// <summary>
    /// In these pairs index 0 is the left one, at negative x, and index 1 the right one.
    /// </summary>
    readonly Image[] _ears = new Image[2],
        _sights = new Image[2],
        _paws = new Image[2],
        _feet = new Image[2];
    readonly SceneObject[] _lids = new SceneObject[2];

    /// <summary>
    /// Set by Assemble, so a figure has to be made through Build.
    /// </summary>
    SceneObject _whole = null!,
        _joy = null!,
        _eyes = null!;
    Image _body = null!,
        _tail = null!,
        _mouth = null!;
    Burst _hearts = null!;
    AudioSource _voice = null!;
    Vector2 _gaze,
        _goal,
        _lastPointer;
    /// <summary>
    /// Moments on Clock.Now. The -99 lets the pointer count as long at rest until it first moves,
    /// and the -1 means not glad.
    /// </summary>
    double _born,
        _nextBlink,
        _nextGlance,
        _nextTwitch,
        _lastMove = -99,
        _gladUntil = -1;
    float _lean;

    public Pet? Pet { get; private set; }

    /// <param name="size">The pet's height without its ears.</param>
    public static PetFigure Build(SceneObject parent, float x, float y, float size)
    {
        var item = parent.Child("Pet").At(x, y, PetLook.Wide, PetLook.High);
        // Parts keep the measures of PetLook, and the whole is scaled: a size of 95 gives 0.5, and
        // with it a width of 100.
        item.LocalScale = new Vector3(size / PetLook.High, size / PetLook.High, 1);
        var figure = item.Add(new PetFigure());
        figure.Assemble(item);
        item.Add(new TouchEvents()).OnClick.To(figure, static (f, _) => f.Stroke());
        return figure;
    }

    public void Show(Pet pet)
    {
        Pet = pet;
        (_body.Sprite, _tail.Sprite) = (PetLook.Body(pet), PetLook.Tail(pet));
        (_lean, var up, var across, var isBehind) = PetLook.SeatOf(pet.Ears);
        for (var i = 0; i < 2; i++)
        {
            var (side, ear) = (i * 2 - 1, _ears[i].Owner);
            (_ears[i].Sprite, _sights[i].Sprite, _paws[i].Sprite, _feet[i].Sprite) = (
                PetLook.Ear(pet),
                PetLook.Iris(pet.Element),
                PetLook.Paw(pet),
                PetLook.Foot(pet)
            );
            (ear.AnchoredPosition, ear.LocalScale) = (new Vector2(side * across, up - PetLook.High / 2), new Vector3(-side, 1, 1));
            // The tail is the first child, so 1 puts an ear right after it and under the body. The
            // other value asks for the last place, over the body.
            ear.SiblingIndex = isBehind ? 1 : int.MaxValue;
        }

        // Starts the greeting hop. The pose is set at once, so the new pet doesn't wait for the
        // next frame in the old one's stance.
        _born = Clock.Now;
        Pose(1, 0, isGlad: false);
    }

    /// <summary>Nobody where no pet is called so.</summary>
    public void Show(string id)
    {
        var pet = Pets.Find(id);
        Owner.Active = pet is not null;
        // Asking again for the pet already shown doesn't start its greeting anew.
        if (pet is not null && pet != Pet)
            Show(pet);
    }

    public void Stroke()
    {
        _born = Clock.Now;
        // Gladness outlasts the hop that begins with it, 1.4 against 0.9.
        _gladUntil = Clock.Now + 1.4;
        _hearts.Emit(6);
        if (Pet is not null)
            _voice.PlayOnce(PetSounds.VoiceOf(Pet));
    }

    public void EachFrame()
    {
        if (Pet is null)
            return;
        var now = Clock.Now;
        var isGlad = now < _gladUntil;
        // Has to run before Pose, which uses the gaze.
        Watch(now);
        var since = (float)(now - _born);
        // The wave makes about two hops in the 0.9, as 7 × 0.9 is roughly two half turns, and the
        // factor lets them fade. Near 0.22 the hop is about 0.68, which Pose turns into a lift of
        // 47.
        Pose(MathF.Sin((float)now * 2.3f), since < Greeting ? MathF.Abs(MathF.Sin(since * 7)) * (Greeting - since) : 0, isGlad);
        (_joy.Active, _eyes.Active) = (isGlad, !isGlad);
        _mouth.Sprite = isGlad || since < Greeting ? _openMouth : _closedMouth;
        Blink(now);
    }

    void Pose(float breath, float hop, bool isGlad)
    {
        var now = Clock.Now;
        // Width and height change in opposite ways, so the body seems to keep its bulk. Its pivot
        // is at the foot, and it therefore grows upwards.
        _body.Owner.LocalScale = new Vector3(1 - breath * 0.011f - hop * 0.07f, 1 + breath * 0.02f + hop * 0.1f, 1);
        _whole.AnchoredPosition = new Vector2(0, hop * 70);
        _whole.Angle = -_gaze.X * 0.5f;
        _tail.Owner.Angle = MathF.Sin((float)now * (isGlad ? 15 : 3.2f)) * (isGlad ? 16 : 8);
        // A twitch lasts 0.3 and moves only the first ear. When it is over, the next is set 1.5 to
        // 5.5 ahead.
        var twitch = now - _nextTwitch is > 0 and < 0.3 ? MathF.Sin((float)(now - _nextTwitch) * 42) * 9 : 0;
        if (now > _nextTwitch + 0.3)
            _nextTwitch = now + 1.5 + World.Chance.Unit() * 4;
        for (var i = 0; i < 2; i++)
        {
            // The sign is the reverse of that in Show, because angles run against the clock: the
            // left ear leans out by a positive one.
            var side = 1 - i * 2;
            _ears[i].Owner.Angle = side * (_lean + breath * 1.5f + (i == 0 ? twitch : 0) - hop * 18);
            _paws[i].Owner.Angle = side * (isGlad ? -120 - MathF.Sin((float)now * 16) * 20 : 14 + breath * 3);
            _sights[i].Owner.AnchoredPosition = _gaze;
        }
    }

    /// <summary>Its eyes follow the pointer. When that rests, they are mostly at the player, sometimes at something else.</summary>
    void Watch(double now)
    {
        var pointer = World.Input.Pointer;
        if (pointer != _lastPointer)
            (_lastPointer, _lastMove) = (pointer, now);
        if (now - _lastMove < Patience)
        {
            var eyes = _eyes.Position;
            var way = pointer - new Vector2(eyes.X, eyes.Y);
            // Very near the eyes the pet looks straight ahead, which also keeps a way of length
            // zero from being normalized. Farther off the gaze grows with distance: at 80 it is
            // half of Reach, from 160 on the full 5.5.
            _goal = way.Length() < 30 ? Vector2.Zero : Vector2.Normalize(way) * Reach * Math.Min(1, way.Length() / 160);
        }
        else if (now > _nextGlance)
        {
            _nextGlance = now + 1 + World.Chance.Unit() * 3;
            _goal = World.Chance.Unit() < 0.6 ? Vector2.Zero : new Vector2(World.Chance.Range(-Reach, Reach), World.Chance.Range(-3f, 3f));
        }

        // Goes part of the way in a frame, a fifth at 60 frames a second. The limit of 1 keeps a
        // long frame from overshooting the goal.
        _gaze += (_goal - _gaze) * Math.Min(1, (float)Clock.Delta * 12);
    }

    void Blink(double now)
    {
        // A blink takes 0.16. One time in five the next follows after 0.12, as a double blink.
        if (now > _nextBlink + 0.16)
            _nextBlink = now + (World.Chance.Unit() < 0.2 ? 0.12 : 1.8 + World.Chance.Unit() * 3);
        // Falls from 1 to the least at 0.08 and rises again, so 0.04 into a blink the eye is half
        // open. The floor of 0.06 leaves a thin line.
        var open = now < _nextBlink ? 1 : Math.Max(0.06f, MathF.Abs((float)(now - _nextBlink) / 0.08f - 1));
        foreach (var lid in _lids)
            lid.LocalScale = new Vector3(1, open, 1);
    }

    /// <summary>
    /// The order of the children is the order of the layers. Feet hang on the whole so that
    /// breathing doesn't stretch them; paws and face hang on the body and move with it.
    /// </summary>
    void Assemble(SceneObject item)
    {
        item.Child("Shadow").At(0, -PetLook.High / 2 + 4).Draw(PetLook.Shadow);
        _hearts = item.Child("Hearts").At(0, 70).Add(new Burst(Hearts));
        _voice = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        _whole = item.Child("Whole").Fill();
        _tail = Part(_whole, "Tail", PetLook.TailX, PetLook.TailY, PetLook.TailSize, 0.08f, 0.16f);
        for (var i = 0; i < 2; i++)
            _ears[i] = Part(_whole, "Ear", 0, 40, PetLook.EarSize, 0.5f, 0.06f);
        _body = Part(_whole, "Body", 0, -PetLook.High / 2, new(PetLook.Wide, PetLook.High), 0.5f, 0);
        var body = _body.Owner;
        (_eyes, _joy) = (body.Child("Eyes").At(0, 12, 150, 60), body.Child("Joy").At(0, 12, 150, 60));
        for (var i = 0; i < 2; i++)
        {
            var side = i * 2 - 1;
            _paws[i] = Part(body, "Paw", side * 70, -26, PetLook.PawSize, 0.5f, 0.88f);
            _feet[i] = Part(_whole, "Foot", side * 40, -PetLook.High / 2 + 8, PetLook.FootSize, 0.5f, 0.5f);
            _lids[i] = _eyes.Child("Eye").At(side * 36, 0);
            _lids[i].Draw(PetLook.White);
            // The iris is a child of its eye and is therefore squeezed with it in a blink.
            _sights[i] = Part(_lids[i], "Iris", 0, 0, PetLook.IrisSize, 0.5f, 0.5f);
            _joy.Child("Closed").At(side * 36, 0).Draw(PetLook.Joy);
            body.Child("Cheek").At(side * 62, -20).Draw(PetLook.Cheek);
        }

        _mouth = body.Child("Mouth").At(0, -24).Draw(_closedMouth);
    }

    /// <summary>
    /// The pivot is a share of the size, counted from the lower left. It is the point that lies at
    /// x and y and about which the part turns, such as the root of an ear.
    /// </summary>
    static Image Part(SceneObject parent, string name, float x, float y, Vector2 size, float pivotX, float pivotY)
    {
        var part = parent.Child(name).At(x, y, size.X, size.Y);
        part.Pivot = new Vector2(pivotX, pivotY);
        return part.Add(new Image());
    }
}
