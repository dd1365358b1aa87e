using System.Globalization;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>A place to bet on: it lights up under the pointer, while it is pressed, and when it wins.</summary>
public sealed class TableSpot : Component
{
    const int Seats = 6,
        Beats = 20;

    /// <summary>A place so high has room for what it pays.</summary>
    const float Roomy = 60;

    /// <summary>Room that is left free beside a name.</summary>
    const float Margin = 8;

    /// <summary>How a name looks that steps aside for the chips on it.</summary>
    const float Aside = 0.62f;

    /// <summary>What the player's own chips take of a tight place, and those of all others.</summary>
    const float OwnStake = 32,
        OtherStakes = 24,
        BesideOwn = 54,
        HeapsFrom = 52,
        HeapWide = 20,
        HeapHigh = 15,
        HeapsLow = 18,
        RowLow = 9;

    /// <summary>How fast a place that is held down takes one chip after the other.</summary>
    public static readonly LongPressEffect.PressTimeController[] Pace = [new(0.45f, 1), new(0.16f, 8), new(0.08f, int.MaxValue)];

    readonly RoutineSlot _blink;
    readonly HashSet<int> _covered = [];
    SceneObject? _light,
        _name;
    bool _isOver;

    public TableSpot() => _blink = new RoutineSlot(this);

    public required BetGameBetItem Item { get; init; }

    public required SpotPlace Place { get; init; }

    /// <summary>Stays lit, and beats, until it is put out.</summary>
    public bool IsWinner
    {
        get;
        set
        {
            field = value;
            if (value)
                _blink.Replace(Beat());
            else
                _blink.Stop();
            Light(IsLit);
        }
    }

    /// <summary>Bets are taken. Otherwise neither pointer nor keys light up anything: it would look as if it had won.</summary>
    public bool IsOpen
    {
        get;
        set
        {
            field = value;
            Get<TouchEvents>()!.HearsKeys = value;
            Light(IsLit);
        }
    } = true;

    bool IsLit => IsWinner || (IsOpen && _isOver && Get<LongPressEffect>()!.CanClick);

    public static TableSpot[] Build(SceneObject layout, BetSpot[] places, SpotPlace[] looks, BetGameSelfBetController? bets)
    {
        var pressed = layout.Child("Pressed").At(0, 0, 96, 34);
        pressed.Add(new Group { Layer = 6, Touchable = false });
        pressed.Draw(Look.Pill);
        var amount = pressed.Child("Amount").Fill(6, 0, 6, 0).Write("", Styles.Golden.Sized(20));
        pressed.Active = false;
        return [.. places.Select((spot, i) => One(layout.Child($"Spot {spot.Key}"), spot, i, looks[i], bets, pressed, amount))];
    }

    /// <summary>Where the stakes of a seat lie: the player's own in front, the others' behind them.</summary>
    public Vector2 StakeOf(int seat) =>
        (Place.IsWide, Place.IsLow, seat) switch
        {
            _ when Place.HasHeaps => new Vector2(Place.X, Place.Y + Place.Lift) + Heap(seat),
            (false, _, 0) => new(Place.X, Place.Y - (_name is null ? 2 : 8)),
            (false, _, _) => new(Place.X + (seat - 2) * 3.5f, Place.Y - (_name is null ? -4 : 4)),
            (true, true, 0) when Place.Color > 0 => new(Place.X - Place.Width / 2 + 20, Place.Y + Place.Lift),
            (true, true, _) when Place.Color > 0 => new(Place.X + Place.Width / 2 - 13 - (seat - 1) * 2.5f, Place.Y + 3),
            (true, _, _) when seat == 0 || Place.Row > 0 => new(
                Place.X + InRow(seat),
                Place.Y - Place.Height * (Place.Color > 0 ? 0.2f : 0.16f) + Place.Lift
            ),
            _ => new(
                Place.X + (seat - Seats / 2f) * Place.Width * Place.Spread,
                Place.Y + Place.Height * (Place.Color > 0 ? 0.02f : 0.16f)
            ),
        };

    /// <summary>The player's own stake lies between those of the others, and the whole row in the middle.</summary>
    float InRow(int seat)
    {
        var (left, step) = (Place.Row / 2, Place.Width * Place.Spread);
        var middle = Place.Row > 0 ? (2 * left + 1 - Place.Row) * step / 2 : 0;
        if (seat == 0)
            return middle;
        var beside = Math.Max(step, BesideOwn) - step;
        return middle + (seat > left ? beside + (seat - left) * step : (seat - left - 1) * step - beside);
    }

    /// <summary>The player's own stake is on the left. What is right of it is shared by the others, in as few rows as will do.</summary>
    Vector2 Heap(int seat)
    {
        var left = HeapsFrom + Place.Label - Place.Width / 2;
        if (seat == 0)
            return new(left - HeapsFrom / 2, 0);
        if (Place.Label > 0)
            return new(left + (seat - 0.5f) * (Place.Width / 2 - left) / (Seats - 1), RowLow - Place.Height / 2 - Place.Lift);
        var columns = Math.Clamp((int)((Place.Width - HeapsFrom) / HeapWide), 1, Seats - 1);
        var rows = (Seats - 2) / columns + 1;
        var (row, column) = Math.DivRem(seat - 1, columns);
        return new(left + (column + 0.5f) * HeapWide, (rows - 1 - row) * HeapHigh - HeapsLow);
    }

    /// <summary>
    /// The name can be read all the same: in a small place it goes up above the chips, in a tight one it stands between
    /// them.
    /// </summary>
    public void Cover(int seat, bool isCovered)
    {
        if (isCovered)
            _covered.Add(seat);
        else
            _covered.Remove(seat);
        if (Place.IsTight && _name is not null)
        {
            var own = _covered.Contains(0) ? OwnStake : 0;
            var others = _covered.Count > (own > 0 ? 1 : 0) ? OtherStakes : 0;
            _name.Size = new Vector2(Place.Width - Margin - own - others, _name.Size.Y);
            _name.AnchoredPosition = new Vector2((own - others) / 2, _name.AnchoredPosition.Y);
        }

        if (Place.IsWide || Place.HasHeaps || _name is null)
            return;
        _name.LocalScale = new Vector3(_covered.Count > 0 ? Aside : 1);
        _name.AnchoredPosition = new Vector2(0, _covered.Count > 0 ? Place.Height * 0.32f : 0);
    }

    public void Over(bool isOver)
    {
        _isOver = isOver;
        Light(IsLit);
    }

    /// <summary>A place that is held down beats.</summary>
    void Hold(bool isHeld)
    {
        if (isHeld)
            _blink.Start(Beat());
        else if (!IsWinner)
            _blink.Stop();
    }

    static TableSpot One(
        SceneObject item,
        BetSpot spot,
        int place,
        SpotPlace look,
        BetGameSelfBetController? bets,
        SceneObject pressed,
        Label amount
    )
    {
        item.At(look.X, look.Y, look.Width, look.Height);
        if (look.Color > 0)
            item.Draw(TableLook.Spot(Palette.Of(look.Color), look.Height < Roomy));
        var name = look.Text.Length > 0 ? item.Child("Name").At(0, 0, look.Width - 4, look.Height) : null;
        if (look.Text.Length > 0)
            name!.Write(look.Text, Styles.Golden.Sized(Math.Min(22, look.Height * 0.5f)));
        else if (look.Color > 0)
        {
            var isFlat = look.Height < Roomy;
            var spoken = item.Child("Name").At(0, isFlat ? 0 : look.Height / 2 - 17, look.Width - Margin, isFlat ? look.Height : 28);
            spoken.Write("", Styles.Golden.Sized(isFlat ? 20 : 22)).Speak($"table.{spot.Key}");
            if (look.IsTight)
                name = spoken;
            // The player's own chips lie in the middle, or beside a low place's name.
            if (spot.Pays > 0 && !isFlat)
                item.Child("Pays")
                    .At(0, 13 - look.Height / 2, look.Width - 14, 18)
                    .Write(RulesPaper.Odds(spot.Pays), Styles.Small.Sized(14) with { Across = look.IsLow ? Align.Middle : Align.Start });
        }

        var view = item.Add(new BetGameBetItem { ClickIndex = place });
        var result = item.Add(
            new TableSpot
            {
                Item = view,
                Place = look,
                _name = name,
            }
        );
        var press = item.Add(new LongPressEffect { _pressTimeController = Pace });
        var effect = item.Add(new BetEffectCtrl());
        var touch = item.Add(new TouchEvents { HearsKeys = true });
        touch.OnDown.To(press, static (p, _) => p.OnPointerDown());
        touch.OnUp.To(press, static (p, _) => p.OnPointerUp());
        touch.OnEnter.To(view, static v => v.OnPointEnterBetButton());
        touch.OnExit.To(view, static v => v.OnPointExitBetButton());
        press.OnClick.To(view, static (v, _) => v.OnClickIndex());
        press.OnLongClick.To(view, static (v, _) => v.OnPressIndex());
        press.OnLongClickEnd.To(view, static (v, _) => v.OnClickIndex());
        press.OnRefused.To(static () =>
        {
            // While bets are taken, only a stake on the other side closes a place.
            if (BetGameTableProxy.Instance.Status == TableStatus.bet)
                Refusals.Prompt("table.oneSide");
        });
        if (bets is not null)
        {
            view._ClickIndexEvent.To(bets, static (b, index) => b.ClickBetIndex(index));
            view._PressIndexEvent.To(bets, static (b, index) => b.PressBetIndex(index));
        }

        view._PointEnterIndexEvent.To(result, static (s, _) => s.Over(true));
        view._PointExitIndexEvent.To(result, static (s, _) => s.Over(false));
        view._ButtonActiveEvent.To(touch, static (t, isActive) => t.Enabled = isActive);
        effect._OnShowEvent.To(result, static (s, isShown) => s.Light(isShown));
        effect._OnLongTriggerEvent.To(result, static (s, info) => s.Hold(info.value > 0));
        effect._OnBetValueEvent.To(value =>
        {
            pressed.AnchoredPosition = new Vector2(look.X, look.Y + look.Height / 2 + 16);
            pressed.Active = true;
            amount.Text = value.ToString("N0", CultureInfo.CurrentCulture);
        });
        effect._OnSendEvent.To(_ =>
        {
            pressed.Active = false;
            result.Light(result.IsLit);
        });
        return result;
    }

    void Light(bool isLit)
    {
        if (_light is null)
        {
            if (!isLit)
                return;
            _light = Owner.Child("Light").Fill();
            _light.SiblingIndex = 0;
            _light.Draw(TableLook.SpotLight);
        }

        _light.Active = isLit;
        if (!IsWinner)
            _light.Get<Image>()!.Alpha = 0.55f;
    }

    /// <summary>In the end it only shines: a table at rest costs nothing.</summary>
    IEnumerator<Wait> Beat()
    {
        for (var i = 0; i < Beats; i++)
        {
            yield return Wait.For(Motions.Over(0.7, share => _light?.Get<Image>()!.Alpha = 0.62f + 0.38f * MathF.Cos(share * MathF.Tau)));
        }
    }
}
