namespace SlotModule;

/// <summary>A reel within the ring: the better a symbol, the more rarely it passes.</summary>
public class WheelReel : SmallReel
{
    /// <summary>From the best symbol down.</summary>
    static readonly int[] Weights = [70, 30, 40, 50, 60, 85, 115, 130];

    int _next = -1;

    /// <summary>The next that passes; hardly ever the same twice in a row.</summary>
    public int GetNextRoll()
    {
        var roll = getRandRank();
        return roll == _next ? getRandRank() : _next = roll;
    }

    public int getRandRank()
    {
        var draw = World.Chance.Range(0, Weights.Sum());
        var face = 0;
        for (var sum = Weights[0]; sum <= draw; sum += Weights[face])
            face++;
        return face % Faces;
    }

    public override void TurnSymbol() => Enter(GetNextRoll());
}
