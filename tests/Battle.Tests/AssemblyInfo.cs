// The object pools are shared by the whole process and are not thread-safe.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
