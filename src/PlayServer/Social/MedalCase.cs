/*
 * Keeps a record of medals and greatest wins for each player in the store and shows it to the
 * game. Count adds a finished play to it, and the two Remember methods enter wins that come by
 * another way; they load the record, change it and save it again. Detail and GreatestWinOf read
 * the same record, and Collect pays out a medal once. Players of the Cast have no record read
 * here: Invent builds one for them on the spot, in the same Feats shape, so the readers need not
 * tell the two apart.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What a player has reached in all his time here, in the whole house and at each game.</summary>
static class MedalCase
{
    const string Light = "achievement";

    [CountsPlays]
    static void Count(Call call, Play play)
    {
        // The count of reached medals must be taken before Add changes the record, or the
        // comparison below would find no difference. Only the house's medals and those of this
        // game are counted, since one play can move no others.
        var own = call.Store.Load<Feats>(call.Uid);
        var before = own.Reached(play.GameId);
        own.Add(play, Seats.Of(call, call.Uid)?.Number ?? 0);
        call.Store.Save(call.Uid, own);
        if (own.Reached(play.GameId) > before)
            call.Push(TopicNames.OfPlayer(call, call.Uid), new { action = "newAchievement" });
    }

    /// <summary>The greatest win of each jackpot, of the house or of an island, is kept with the machine.</summary>
    public static void Remember(Turn turn, string poolId, int room, Player winner, Game game, long amount)
    {
        // The players of the Cast get their records from Invent, so nothing is stored for them.
        // NameOf gives "topJp1" for the pool at place 0, and null for a pool that is not among the
        // house's or islands' jackpots.
        if (Cast.Has(winner.Uid) || NameOf(poolId) is not { } name)
            return;
        var own = turn.Store.Load<Feats>(winner.Uid);
        // The machine number is 0 when the winner has no seat. Keep leaves the old entry standing
        // unless this amount is greater.
        own.Keep(name, new(amount, game.Id, room, Seats.Of(turn, winner.Uid)?.Number ?? 0));
        turn.Store.Save(winner.Uid, own);
    }

    /// <summary>Null for the pools of a single game.</summary>
    static string? NameOf(string poolId) =>
        Enumerable
            .Range(0, Jackpots.Slots.Length)
            .Where(place => poolId == Jackpots.IdOf(place) || poolId.StartsWith($"{Jackpots.IdOnIsland(place)}.", StringComparison.Ordinal))
            .Select(static place => $"topJp{place + 1}")
            .FirstOrDefault();

    /// <summary>A win that was no round of its own may still be the greatest.</summary>
    public static void Remember(Turn turn, string uid, Game game, int room, int number, long win)
    {
        // Only the best win moves here: no deeds are counted and the game's own Top stays as it
        // was.
        var own = turn.Store.Load<Feats>(uid);
        own.Keep("topScore", new(win, game.Id, room, number));
        turn.Store.Save(uid, own);
    }

    [Shines(Light)]
    static bool HasToCollect(Call call)
    {
        // Uses the same two tests as Collect, goal reached and reward not yet taken, so the light
        // goes out when the last due reward is collected.
        var own = call.Store.Load<Feats>(call.Uid);
        return own.All.Any(one => one.Done >= one.Medal.Goal && !own.Taken.Contains(one.Medal.Id));
    }

    [Get("/api/achievement/getDetail")]
    static object Detail(Call call)
    {
        var uid = call.Query.Text("uid");
        if (Players.Find(call, uid) is not { } player)
            return call.Refuse("012.001", "a080");
        // An invented record has an empty Taken, so its medals show as not collected.
        var own = Cast.Has(uid) ? Invent(call, player) : call.Store.Load<Feats>(uid);
        // The house's groups come first as type 1, measured by the deeds of all games together.
        // The played games follow as type 2, greatest win first, each measured by its own deeds
        // alone.
        return new
        {
            owner = uid == call.Uid ? "self" : "other",
            data = new
            {
                totalAchievement = own.All.Count(static one => one.Done >= one.Medal.Goal),
                avatar = Players.PictureOf(call.House, player.Avatar),
                player.Nickname,
                lv = player.Level,
                lvExp = player.Exp,
                lvNextExp = player.NextExp,
                bestValue = own.Best,
                achievement = (object[])
                    [
                        .. Medals.House.Select(group => new
                        {
                            title = call.Say(group.Title),
                            type = 1,
                            iconId = group.Emoji,
                            topScore = 0L,
                            tasks = Describe(call, own, own.Ever, group.Medals),
                        }),
                        .. own
                            .Games.OrderByDescending(static game => game.Value.Top)
                            .Select(game => new
                            {
                                title = call.Say($"game{game.Key}"),
                                type = 2,
                                iconId = game.Key,
                                topScore = game.Value.Top,
                                tasks = Describe(call, own, game.Value.Done, Medals.At(game.Key)),
                            }),
                    ],
            },
        };
    }

    [Post("/api/achievement/collectReward")]
    static object Collect(Call call)
    {
        // The order of the tests matters. An unknown id yields an empty tuple whose Medal is null,
        // so the pattern fails and the goal is not looked at. Taken.Add comes last because it
        // changes the record: it runs only for a reached medal, and its false for an id already
        // there refuses a second payment. A refusal leaves the stored record as it was.
        var (own, id) = (call.Store.Load<Feats>(call.Uid), call.Body.Text("taskId"));
        if (
            own.All.FirstOrDefault(one => one.Medal.Id == id) is not { Medal: { } medal } found
            || found.Done < medal.Goal
            || !own.Taken.Add(id)
        )
            return call.Refuse("524.001", "lesson.notDone");
        call.Store.Save(call.Uid, own);
        // The part of the id before the first dot decides how the gift is booked: an id "x.3" is
        // booked as "ac x" if the player has a game "x" in his record, and otherwise as "medal".
        var place = id.Split('.')[0];
        call.Wallet.Give(Currency.Diamond, medal.Diamonds, own.Games.ContainsKey(place) ? $"ac {place}" : "medal");
        return new { asset = new { after = new { diamond = call.Wallet[Currency.Diamond] } } };
    }

    /// <summary>Null for who has not won yet.</summary>
    public static (string GameId, int Room, long Win)? GreatestWinOf(Turn turn, Player player) =>
        (Cast.Has(player.Uid) ? Invent(turn, player) : turn.Store.Load<Feats>(player.Uid)).Best.GetValueOrDefault("topScore") is { } best
            ? (best.GameId, best.RoomId, best.Score)
            : null;

    /// <summary>
    /// The count shown stops at the goal: with a goal of 100 and 130 done, count is 100 and
    /// isComplete is 1. Pass the deeds that belong to the medals, Ever for the house's and a game's
    /// Done for its own.
    /// </summary>
    static object[] Describe(Call call, Feats own, Deeds.Day done, Medal[] medals) =>
        [
            .. medals.Select(medal => new
            {
                taskId = medal.Id,
                title = call.Say(medal.Name),
                isComplete = Feats.DoneOf(done, medal.Deed) >= medal.Goal ? 1 : 0,
                isCollect = own.Taken.Contains(medal.Id) ? 1 : 0,
                reward = medal.Diamonds,
                count = Math.Min(medal.Goal, Feats.DoneOf(done, medal.Deed)),
                countMax = medal.Goal,
            }),
        ];

    /// <summary>Made-up players have been here for as long as their level says, and everybody heard of their jackpots.</summary>
    static Feats Invent(Turn turn, Player player)
    {
        // The uid must be a number here, or int.Parse throws. The draws below come from this one
        // chance in turn, so adding or moving a draw changes what the later ones get.
        var (chance, own) = (House.ChanceOf(int.Parse(player.Uid), Light), new Feats());
        // Level 25 draws 3 + 2 = 5 games. The same game may be drawn twice, so Distinct can leave
        // fewer.
        foreach (var game in chance.GetItems(SlotSheets.All, 3 + player.Level / 10).Distinct())
        {
            // The upper bound is exclusive: level 10 gives 20 to 299 spins. The other deeds are
            // shares of them in whole numbers, so 290 spins make 72 wins, 3 big wins and 24 free
            // games. The level must be at least 1, or the range is upside down and Next throws.
            var spins = chance.Next(20, 30 * player.Level);
            var day = new Deeds.Day
            {
                Done =
                {
                    [Deed.Spins] = spins,
                    [Deed.Wins] = spins / 4,
                    [Deed.BigWins] = spins / 90,
                    [Deed.FreeGames] = spins / 12,
                },
            };
            var top = chance.Next(10, 200) * game.BetsIn(Rooms.All[0])[0];
            own.Games[game.Id] = new() { Done = day, Top = top };
            // Keep lets only the greatest of the games' tops stand as "topScore".
            own.Keep("topScore", new(top, game.Id, 0, chance.Next(1, game.Machines)));
            // The house's medals read Ever, so each game's deeds are added to it as well: 290
            // spins at one game and 100 at another make 390.
            own.Ever.Games.Add(game.Id);
            foreach (var (deed, times) in day.Done)
                own.Ever.Done[deed] = own.Ever.Of(deed) + times;
        }

        // Takes the jackpots that the leader board shows for this player, so that his case agrees
        // with it. A pool without a name can still count as his greatest win.
        foreach (var pot in LeaderBoards.JackpotsOf(turn, player.Uid))
        {
            // A game that is not found counts as having 2 machines, and Next(1, 2) can only give
            // 1.
            var best = new Best(pot.Win, pot.GameId, pot.Room, chance.Next(1, Games.Find(pot.GameId)?.Machines ?? 2));
            own.Keep("topScore", best);
            if (NameOf(pot.Pool) is { } name)
                own.Keep(name, best);
        }

        return own;
    }

    sealed record Best(long Score, string GameId, int RoomId, int MacId);

    /// <summary>
    /// The deeds at one game, and the greatest total win of a single spin there.
    /// </summary>
    sealed record AtGame
    {
        public Deeds.Day Done { get; init; } = new();

        public long Top { get; set; }
    }

    /// <summary>
    /// Deeds are kept twice, in Ever for the house's medals and in Games for those of each game.
    /// Whoever adds to one must add to the other, as Add and Invent do.
    /// </summary>
    sealed record Feats : IKept
    {
        public static string KeptAs => "MedalCase.Feats";

        public Deeds.Day Ever { get; init; } = new();

        /// <summary>
        /// By game id. An entry appears with the first play, so a missing one means that the game
        /// was not played.
        /// </summary>
        public Dictionary<string, AtGame> Games { get; init; } = [];

        /// <summary>By the names under which the game knows them.</summary>
        public Dictionary<string, Best> Best { get; init; } = [];

        /// <summary>
        /// The ids of medals whose reward was collected. Whether a medal is reached is not stored
        /// but worked out from the deeds.
        /// </summary>
        public HashSet<string> Taken { get; init; } = [];

        /// <summary>
        /// Worked out anew at each enumeration. Medals of games that were not played are left out,
        /// so Collect refuses them as unknown.
        /// </summary>
        public IEnumerable<(Medal Medal, long Done)> All =>
            Medals
                .House.SelectMany(group => Of(Ever, group.Medals))
                .Concat(Games.SelectMany(static game => Of(game.Value.Done, Medals.At(game.Key))));

        public int Reached(string gameId) =>
            Medals
                .House.SelectMany(group => Of(Ever, group.Medals))
                .Concat(Games.TryGetValue(gameId, out var game) ? Of(game.Done, Medals.At(gameId)) : [])
                .Count(static one => one.Done >= one.Medal.Goal);

        /// <summary>
        /// The deeds count for each play, the greatest win only when more came back than was
        /// staked. With 300 before, a win of 50 and a bet of 100, 350 is entered; a total of 100 on
        /// that bet ends the method early.
        /// </summary>
        public void Add(Play play, int number)
        {
            if (!Games.TryGetValue(play.GameId, out var game))
                Games[play.GameId] = game = new AtGame();
            game.Done.Add(play);
            Ever.Add(play);
            // Free games and rounds belong to the spin that brought them: the machine shows their total.
            var win = play.Before + play.Win;
            // A stake that comes back is no win.
            if (win <= play.Bet)
                return;
            game.Top = Math.Max(game.Top, win);
            Keep("topScore", new(win, play.GameId, play.Room, number));
        }

        /// <summary>
        /// A missing entry counts as 0, so a score of 0 is not entered. Of two equal scores the
        /// earlier stays.
        /// </summary>
        public void Keep(string name, Best best)
        {
            if (best.Score > (Best.GetValueOrDefault(name)?.Score ?? 0))
                Best[name] = best;
        }

        /// <summary>
        /// Games are not tallied like other deeds: their number is the size of the collection of
        /// games played.
        /// </summary>
        public static long DoneOf(Deeds.Day done, Deed deed) => deed == Deed.Games ? done.Games.Count : done.Of(deed);

        static IEnumerable<(Medal Medal, long Done)> Of(Deeds.Day done, Medal[] medals) =>
            medals.Select(medal => (medal, DoneOf(done, medal.Deed)));
    }
}
