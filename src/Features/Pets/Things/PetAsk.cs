/// <summary>Asks the server for something of the pets' house.</summary>
public abstract class PetAsk : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    protected Ask Get(string path) =>
        new(_RpcRequester, $"/api/petSystem/{path}", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    /// <summary>For what the player leafs through: the newest answer counts.</summary>
    protected Ask Leaf(string path) => new(_RpcRequester, $"/api/petSystem/{path}") { Refusing = Refusing.InPassing, IsRenewed = true };

    /// <summary>Changes what lies before the player, or leads to it. Until it is done he presses nothing else.</summary>
    protected Ask Post(string path) => PostTo($"/api/petSystem/{path}");

    /// <param name="api">The whole path.</param>
    protected Ask PostTo(string api) => new(_RpcRequester, api) { Refusing = Refusing.InPassing, Sign = WaitPanel.BuildOver(this) };
}
