// The game knows one world at a time, and the screen one player.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
