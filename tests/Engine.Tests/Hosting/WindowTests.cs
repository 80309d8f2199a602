namespace Korvalo.Engine.Tests.Hosting;

/// <summary>Tests that open a window share this collection: the system's window library serves one thread at a time.</summary>
[CollectionDefinition(nameof(WindowTests))]
public sealed class WindowTests;
