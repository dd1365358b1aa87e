namespace BetGameModule;

/// <summary>The multiple that a race pays, on its effect.</summary>
public sealed class VantrossaBonus : Component
{
    /// <summary>Of 2, 3, 4 and 5.</summary>
    public required Sprite[] sprites { get; init; }

    public required Image Bs_Times { get; init; }

    public required Image Bs_Times_Glow { get; init; }

    public void CheckMutli(int mutli)
    {
        if (sprites.ElementAtOrDefault(mutli - 2) is not { } sprite)
            return;
        Get<StateMachine>()!.Trigger(mutli == 5 ? "Start_x5" : "Start_x2_x4");
        (Bs_Times.Sprite, Bs_Times_Glow.Sprite) = (sprite, sprite);
    }
}

/// <summary>The first two, large.</summary>
public sealed class VantrossaCall : Component
{
    public required Sprite[] RankingSprite { get; init; }

    public required Sprite[] RankingGlowSprite { get; init; }

    public required Image FirstImage { get; init; }

    public required Image FirstGlowImage { get; init; }

    public required Image SecondImage { get; init; }

    public required Image SecondGlowImage { get; init; }

    /// <param name="first">The winner's number, less one; and <paramref name="second"/> likewise.</param>
    public void CheckRankSprite(int first, int second)
    {
        (FirstImage.Sprite, FirstGlowImage.Sprite) = (RankingSprite[first], RankingGlowSprite[first]);
        (SecondImage.Sprite, SecondGlowImage.Sprite) = (RankingSprite[second], RankingGlowSprite[second]);
    }
}

/// <summary>The field from the first to the last, at the top of the screen.</summary>
public sealed class RankingPlayer : Component
{
    public required Image[] rankings { get; init; }

    public required Sprite[] numbers { get; init; }

    public void CheckCurrentRanking(int[] arr)
    {
        for (var place = 0; place < rankings.Length && place < arr.Length; place++)
            rankings[place].Sprite = numbers[arr[place] - 1];
    }
}

/// <summary>What the camera comes upon on its way.</summary>
public sealed class CameraPlayer : Component
{
    public readonly SceneEvent OnSun = new(),
        OnEnd = new();

    public required TimesControl Time { get; init; }

    public void onSun() => OnSun.Raise();

    /// <summary>From here on one looks closely.</summary>
    public void onEnd()
    {
        Time.Times = HorseRaceController.SlowMotion;
        OnEnd.Raise();
    }
}

/// <summary>Plays an animation's sounds by their numbers.</summary>
public sealed class AnimationPlayAudio : Component
{
    public required AudioClip[] audioClips { get; init; }

    public required AudioSource Source { get; init; }

    public void PlayAudioChip(int index)
    {
        if (audioClips.ElementAtOrDefault(index) is { } clip)
            Source.PlayOnce(clip);
    }
}
