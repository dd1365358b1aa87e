using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What a player has of eggs, nests and pets. All pet features take from it and put into it.</summary>
sealed record PetBag : IKept
{
    public static string KeptAs => "PetBag";

    public const string Egg = "egg",
        Nest = "disk",
        Pet = "pet";

    const int DaysFresh = 30;

    /// <summary>What one of a level gives when it is broken down.</summary>
    static readonly int[] Mana = [0, 2, 8, 30];

    /// <param name="Away">Pets that are hunting: his, but not at home.</param>
    /// <param name="Expires">The day on which an egg has gone cold; 0 for what lasts.</param>
    public sealed record Stack(string Group, string Id, int Count, int Away, bool IsNew, long Expires)
    {
        /// <summary>Tells stacks of the same thing apart.</summary>
        public string Tag => $"{Id}.{Expires}";

        public int AtHome => Count - Away;

        public int Level => Pets.Read(Id).Level;

        public int Mana => Group == Nest ? 0 : PetBag.Mana[Level];

        public bool IsCold(long now) => Expires > 0 && Expires <= now;
    }

    public bool HasBegun { get; set; }

    public List<Stack> Stacks { get; init; } = [];

    /// <summary>Whoever looks in for the first time finds something to begin with: three nests, three eggs, and a key.</summary>
    public static PetBag Of(Turn turn, string uid)
    {
        var bag = turn.Store.Load<PetBag>(uid);
        if (bag.HasBegun)
            return bag;
        bag.HasBegun = true;
        foreach (var element in Pets.Elements)
            bag.Put(turn, Nest, Pets.NestOf(element));
        foreach (var (element, level) in ((string, int)[])[(Pets.Red, 1), (Pets.Blue, 1), (Pets.Green, 2)])
            bag.Put(turn, Egg, Pets.EggOf(element, level));
        turn.WalletOf(uid).Give(Currency.PetCollectionKey, 1, "pets");
        bag.Keep(turn, uid);
        return bag;
    }

    /// <summary>Pets that hunt are counted too.</summary>
    public int CountOf(string id) => Stacks.Where(stack => stack.Id == id).Sum(static stack => stack.Count);

    public void Put(Turn turn, string group, string id, int count = 1)
    {
        var expires = group == Egg ? Seasons.DayOf(turn.Now).Later(DaysFresh).Begins : 0;
        var place = Stacks.FindIndex(stack => stack.Id == id && stack.Expires == expires);
        if (place < 0)
            Stacks.Add(new Stack(group, id, count, 0, IsNew: true, expires));
        else
            Stacks[place] = Stacks[place] with { Count = Stacks[place].Count + count };
    }

    /// <summary>Takes the one that would go cold first.</summary>
    public bool Take(Turn turn, string group, string id) =>
        Stacks
            .Where(stack => stack.Group == group && stack.Id == id && stack.AtHome > 0 && !stack.IsCold(turn.Now))
            .MinBy(static stack => stack.Expires)
            is { } stack
        && Take(stack, 1);

    public bool Take(Stack stack, int count)
    {
        if (count < 1 || stack.AtHome < count)
            return false;
        Change(stack, stack with { Count = stack.Count - count });
        return true;
    }

    /// <summary>Sends a pet away, or takes it in again.</summary>
    public bool Send(string pet, int count)
    {
        if (Stacks.Find(stack => stack.Group == Pet && stack.Id == pet) is not { } stack || stack.AtHome < count || stack.Away + count < 0)
            return false;
        Change(stack, stack with { Away = stack.Away + count });
        return true;
    }

    public void HaveSeen(string group)
    {
        for (var i = 0; i < Stacks.Count; i++)
            if (Stacks[i].Group == group)
                Stacks[i] = Stacks[i] with { IsNew = false };
    }

    public void Keep(Turn turn, string uid)
    {
        turn.IsOnce = true;
        turn.Store.Save(uid, this);
    }

    void Change(Stack old, Stack stack)
    {
        var place = Stacks.IndexOf(old);
        if (stack.Count > 0)
            Stacks[place] = stack;
        else
            Stacks.RemoveAt(place);
    }
}
