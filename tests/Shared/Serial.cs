// One world at a time: the engine, like the game, keeps its current world in one place.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
