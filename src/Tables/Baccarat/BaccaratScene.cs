namespace BetGameModule;

static class BaccaratScene
{
    public static void Build(TableParts parts)
    {
    }
}
