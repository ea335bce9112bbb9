// One scene, one clock: tests of the engine take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
