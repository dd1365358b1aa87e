using SkiaSharp;
using SlotModule;
using Zelk.Sheets;

/// <summary>Remembers which trip the player has taken, for when he comes back in the middle of it.</summary>
public sealed class Rastolo_FreeGameTimesCheck : Component
{
    const string Key = "RastoloFGType";

    public int _selectType;

    public readonly IntEvent _OnSelectType = new();

    /// <summary>The choice is still to be made, or was made before.</summary>
    public readonly SceneEvent _GotoSelect = new(),
        _GotoFreeGame = new();

    public int SelectType
    {
        get => _selectType;
        set
        {
            _selectType = value;
            World.Store.Set(Key, value);
        }
    }

    public void CheckGoTo()
    {
        if (GameProxy.Instance.FreeGameTotalCount < 1)
        {
            _GotoSelect.Raise();
            return;
        }

        _selectType = World.Store.GetInt(Key, _selectType);
        _OnSelectType.Raise(_selectType);
        _GotoFreeGame.Raise();
    }

    /// <summary>On another device only the wins know which trip it is.</summary>
    public void CheckTimes(SlotModule_SlotsResponse response)
    {
        var trip = Array.IndexOf(RastoloSheet.Times, response.GetCurSCRIPT_DATA_ST().multi);
        if (trip < 0 || trip == _selectType)
            return;
        SelectType = trip;
        _OnSelectType.Raise(trip);
    }

    /// <summary>What the passport says of a trip: how often its wins count.</summary>
    public static Sprite Stamp(int trip) => Look.Get($"Rastolo stamp {trip}", () => new Sprite(150, 150, canvas =>
            {
                var ink = Palette.Of(0xC8202A);
                canvas.Translate(75, 75);
                canvas.RotateDegrees(-12);
                canvas.Fill(SKRect.Create(-68, -68, 136, 136), 68, RastoloSymbols.Cream);
                canvas.Line(SKRect.Create(-64, -64, 128, 128), 64, ink, 5);
                canvas.Line(SKRect.Create(-52, -52, 104, 104), 52, ink, 2);
                foreach (var angle in (float[])[0, 60, 120, 180, 240, 300])
                    canvas.Star(58 * MathF.Cos(angle * MathF.PI / 180), 58 * MathF.Sin(angle * MathF.PI / 180), 5, 6, 2.6f, ink);
                canvas.LargeText($"×{RastoloSheet.Times[trip]}", 0, 24, 66, RastoloSymbols.Cream, ink, ink);
            }));
}
