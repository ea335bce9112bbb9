// The scene and the clock are global, so the tests cannot run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
