/// <summary>Says that the real-time topics may be joined; it carries nothing.</summary>
public sealed class DatabaseReference;

public class DatabaseReferenceEvent : SceneEvent<DatabaseReference>;

/// <summary>Tells each scene's topic owners that they may join.</summary>
public sealed class FirebaseDatabaseProxy : MonoSingletonDontDestroy<FirebaseDatabaseProxy>
{
    public readonly DatabaseReferenceEvent OnDatabaseInitEvent = new();

    public static DatabaseReference DatabaseReference => new();

    public void Initialize() => OnDatabaseInitEvent.Raise(DatabaseReference);

    public static void DestroyInstanceObject()
    {
        if (!IsExist())
            return;
        Instance.RemoveAllInvoke();
        Instance.Owner.Destroy();
    }

    protected override void SceneUnloaded(Scene scene) => RemoveAllInvoke();
}
