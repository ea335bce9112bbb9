// Pools belong to the whole process and to one thread.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
