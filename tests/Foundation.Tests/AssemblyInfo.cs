// Object pools are global and not thread-safe.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
