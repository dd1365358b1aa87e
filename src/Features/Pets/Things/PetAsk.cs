/// <summary>Asks the server for something of the pets' house.</summary>
public abstract class PetAsk : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    protected Ask Get(string path) => new(_RpcRequester, $"/api/petSystem/{path}", "GET") { Refusing = Refusing.InPassing };

    protected Ask Post(string path) => new(_RpcRequester, $"/api/petSystem/{path}") { Refusing = Refusing.InPassing };
}
