using Zelk.Sheets;

namespace SlotModule;

public struct CardImageAndCount
{
    public int Count;
    public Sprite CardImage;
}

/// <summary>What is left of the deck. It can be seen once, before the cards are turned over.</summary>
public sealed class LudrevanCardData : MonoSingleton<LudrevanCardData>
{
    /// <summary>By the card's number.</summary>
    public required CardImageAndCount[] _cardImageAndCounts { get; init; }

    /// <summary>The faces of the cards on the table.</summary>
    public required Image[] _cardImages { get; init; }

    /// <summary>Above the card that waits to be turned over.</summary>
    public required SceneObject _waitCardRoot { get; init; }

    /// <summary>Around it, and while the player may still change his mind.</summary>
    public required string _normalWaitCardEffectName { get; init; }

    public required string _holdWaitCardEffectName { get; init; }

    public readonly SpriteEvent _OnImage = new();

    public readonly IntEvent _OnUseCard = new();

    Effect? _waitEffect;

    public void UseCard(int number)
    {
        if ((uint)number >= _cardImageAndCounts.Length)
            return;
        _cardImageAndCounts[number].Count--;
        _OnUseCard.Raise(number);
    }

    public void GetCardImage(int number) => _OnImage.Raise(_cardImageAndCounts[number].CardImage);

    public void ShowNormalWaitCard(int place) => ShowWaitEffectCard(_normalWaitCardEffectName, place);

    public void ShowGoldWaitCard(int place) => ShowWaitEffectCard(_holdWaitCardEffectName, place);

    /// <summary>The card that waits is gone at once.</summary>
    public void DespawnWaitCardEffect()
    {
        _waitEffect?.DelaySecend = 0;
        _waitEffect?.Despawn();
        _waitEffect = null;
    }

    public void ShowWaitEffectCard(string name, int place)
    {
        DespawnWaitCardEffect();
        _waitEffect = EffectPool.Instance.GetEffect(name, _cardImages[place].Owner, _waitCardRoot);
        _waitEffect.Play();
    }

    /// <summary>Takes out what lies on the board already, up to its first empty place.</summary>
    public void InitUsed(int[] results)
    {
        foreach (var card in results.TakeWhile(static card => card >= 0))
            _cardImageAndCounts[card].Count--;
    }

    /// <summary>Lays out what is left, in any order.</summary>
    public void SetAllCardImage()
    {
        var left = _cardImageAndCounts.SelectMany(static card => Enumerable.Repeat(card.CardImage, Math.Max(0, card.Count)));
        foreach (
            var (image, face) in _cardImages
                .Where(static image => image.Owner.ActiveInTree)
                .OrderBy(static _ => World.Current.Chance.Range(0f, 1f))
                .Zip(left)
        )
            image.Sprite = face;
    }
}

/// <summary>The board: a place for each card, and the last one locked.</summary>
public sealed class LudrevanScoreController : Component
{
    LudrevanData _ludrevanData;

    /// <summary>Shown in a place, by the card's number.</summary>
    public required string[] _cardNames { get; init; }

    public required SceneObject[] _digitObjects { get; init; }

    /// <summary>Points at the next place.</summary>
    public required SceneObject _arrow { get; init; }

    public required SceneObject _lock { get; init; }

    public readonly SceneEvent _OnGetLudrevan = new(),
        _OnGetNormalCard = new(),
        _OnEndShow = new(),
        _OnUnlock = new();

    /// <summary>With the place that is about to be filled.</summary>
    public readonly TransformEvent _OnScoringTransform = new();

    /// <summary>Where a key sets out that the player has kept; without it, from its place on the board.</summary>
    public SceneObject? Hand { get; set; }

    /// <summary>The player has taken the card that he was offered.</summary>
    public bool ChooseLudrevan { get; set; }

    public void SetData(LudrevanData data)
    {
        _ludrevanData = data;
        if (data.Digit >= 1 && data.Digit <= _digitObjects.Length)
            _OnScoringTransform.Raise(_digitObjects[data.Digit - 1]);
    }

    public void Show()
    {
        var (place, last) = (_ludrevanData.Digit, _digitObjects.Length);
        var card = Put(_ludrevanData.Result, Math.Max(0, place - 1));
        (ChooseLudrevan ? _OnGetLudrevan : _OnGetNormalCard).Raise();
        if (_ludrevanData.Result == LudrevanSheet.KeyCard)
        {
            if (!ChooseLudrevan && Hand is not null)
                card.Owner.Position = Hand.Position;
            Run(Unlock(card));
            return;
        }

        if (place >= last)
        {
            _arrow.Active = _lock.Active = false;
            return;
        }

        if (place == last - 1 && _lock.Active)
            _arrow.Active = false;
        else
            Point(place);
        _OnEndShow.Raise();
    }

    /// <summary>Lays out a board that was left.</summary>
    /// <param name="isOpen">The last place has been opened, even if nothing lies next to it.</param>
    public void ReShow(int[] results, bool isOpen = false)
    {
        if (isOpen)
            _lock.Active = false;
        foreach (var (place, card) in results.Index())
        {
            if (card < 0)
            {
                Point(place);
                if (place == results.Length - 1)
                    _lock.Active = false;
                return;
            }

            Put(card, place);
        }
    }

    Effect Put(int card, int place)
    {
        var effect = EffectPool.Instance.GetEffect(_cardNames[card], _digitObjects[place], _digitObjects[place]);
        effect.Play();
        return effect;
    }

    void Point(int place) => (_arrow.Active, _arrow.Position) = (true, _digitObjects[place].Position);

    /// <summary>The key flies to the last place, and opens it.</summary>
    IEnumerator<Wait> Unlock(Effect key)
    {
        yield return Wait.For(Motions.Fly(_digitObjects[^1], 60).Over(key.Owner, 0.5));
        _OnUnlock.Raise();
        yield return Wait.For(Motions.Shake(9).Over(_lock, 0.4));
        key.Despawn();
        _lock.Active = false;
    }
}

public readonly record struct ActionSound(AudioClip ActionCountAudio, AudioClip ResultPromptAudio);

/// <summary>What the conjuror says: in which trick he is, that it is about to come, and what it was.</summary>
public sealed class LudrevanManSoundController : Component
{
    int _digit;

    /// <summary>By the place on the board.</summary>
    public required ActionSound[] _actionSounds { get; init; }

    /// <summary>By the card's number.</summary>
    public required AudioClip[] _numberSounds { get; init; }

    public readonly AudioClipEvent _OnAudio = new();

    public void SetData(LudrevanData data) => _digit = Math.Clamp(data.Digit, 0, _actionSounds.Length - 1);

    public void PlayActionCountSound() => _OnAudio.Raise(_actionSounds[_digit].ActionCountAudio);

    public void PlayDigitPromptSound() => _OnAudio.Raise(_actionSounds[_digit].ResultPromptAudio);

    public void PlayResultSound(LudrevanData data) => _OnAudio.Raise(_numberSounds[Math.Clamp(data.Result, 0, _numberSounds.Length - 1)]);
}
