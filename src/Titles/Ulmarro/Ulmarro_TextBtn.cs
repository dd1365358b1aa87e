/// <summary>Windows to try the deep sea with.</summary>
sealed class Ulmarro_TextBtn : Jiv_TextBtn
{
    protected override int Scatters => 5;

    protected override (string, Action)[] More => [("The same around them", W3AllwordFuction), ("Two scatters", S1NoFreeFuction)];

    public void W3AllwordFuction()
    {
        // Any is called once, before the drawing, so cells 0, 4, 5, 9 and so on share one rank;
        // the cells between them get 0.
        var rank = Any();
        Force(Draw(cell => cell % 5 is 0 or 4 ? rank : 0, Any), ("wild_type", 3));
    }

    public void S1NoFreeFuction()
    {
        // Picked outside the lambda, so one cell besides cell 0 gets 13.
        var second = World.Chance.Range(1, 5);
        Force(Draw(cell => cell == 0 || cell == second ? 13 : null, Any));
    }
}
