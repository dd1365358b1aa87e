namespace Zelk.PlayServer;

/// <summary>Runs the step below it by itself, every so many seconds of the server's clock.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class EveryAttribute(double seconds) : Attribute
{
    public TimeSpan Time { get; } = TimeSpan.FromSeconds(seconds);
}

/// <summary>The steps that need no player.</summary>
sealed class Timetable : IDisposable
{
    /// <summary>A clock that is put far ahead brings no more rounds than this of one step.</summary>
    const int MostRounds = 100;

    readonly House _house;
    readonly Timer _timer;
    readonly Lock _gate = new();
    readonly List<Row> _rows;
    bool _isOver;

    public Timetable(House house)
    {
        _house = house;
        var now = house.Clock.Now;
        _rows =
        [
            .. Features.Methods<EveryAttribute>().Select(found => new Row(found.Method.As<Action<Turn>>(), found.Attribute.Time, now)),
        ];
        house.Clock.Moved += Run;
        _timer = new Timer(_ => Run(), null, 250, 250);
    }

    public void Dispose()
    {
        _house.Clock.Moved -= Run;
        _timer.Dispose();
        lock (_gate)
            _isOver = true;
    }

    void Run()
    {
        lock (_gate)
        {
            if (_isOver)
                return;
            var now = _house.Clock.Now;
            foreach (var row in _rows)
            {
                // The machine's clock was set back.
                if (row.Due > now + row.Time)
                    row.Due = now;
                for (var rounds = 0; row.Due <= now; row.Due += row.Time)
                {
                    if (++rounds > MostRounds)
                        row.Due = now;
                    RunOne(row);
                }
            }
        }
    }

    void RunOne(Row row)
    {
        try
        {
            _house.Do(row.Step);
            row.Fault = "";
        }
        catch (Exception fault)
        {
            // What fails on and on, for the disk is full perhaps, is said once.
            if (row.Fault != fault.Message)
                _house.Options.Log($"{row.Step.Method.DeclaringType?.Name}.{row.Step.Method.Name}: {fault}");
            row.Fault = fault.Message;
        }
    }

    sealed class Row(Action<Turn> step, TimeSpan time, DateTimeOffset now)
    {
        public Action<Turn> Step => step;

        public TimeSpan Time => time;

        public DateTimeOffset Due { get; set; } = now;

        public string Fault { get; set; } = "";
    }
}
