// The log, chance and the window belong to the whole process, and so does the count of what is allocated.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
