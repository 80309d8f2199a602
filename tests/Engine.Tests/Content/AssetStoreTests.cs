/*
 * Checks how the store loads, shares, replaces and frees assets, using small text files in a
 * temporary folder. The nested loader turns a file into a Note whose text may name another note,
 * which is enough to build chains and circles. Reading makes the bare note, GetNeeds names what it
 * depends on, and Finish links it through the store.
 */
using System.Runtime.CompilerServices;
using Korvalo.Engine.Content;

namespace Korvalo.Engine.Tests.Content;

public sealed class AssetStoreTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly AssetStore _store;

    public AssetStoreTests()
    {
        _store = new AssetStore(_folder.Path, new ContentTypes());
        _store.Register(new NoteLoader());
    }

    [Fact]
    public void AnAssetIsLoadedOnceAndMayPointBackAtThoseThatNeedIt()
    {
        _folder.Write("a.note", "b.note");
        _folder.Write("b.note", "a.note");

        AssetLoading<Note> loading = _store.LoadInBackground<Note>("a.note");
        // The limit makes a circle that never completes fail the test instead of hanging it.
        Assert.True(SpinWait.SpinUntil(() => loading.IsDone, TimeSpan.FromSeconds(10)));

        Note a = loading.Asset;
        Assert.Same(a, _store.Load<Note>("a.note"));
        Assert.Same(a, a.Next!.Next);
        // What follows the # is part of the asset's identity, so the same file yields a second
        // object.
        Assert.NotSame(a, _store.Load<Note>("a.note#other"));
    }

    [Fact]
    public void AMissingFileIsLoggedOnceAndReplaced()
    {
        using var log = new LogListener("absent.note");
        Assert.Equal("stand-in", _store.Load<Note>("absent.note").Text);
        Assert.Equal("stand-in", _store.Load<Note>("absent.note").Text);
        Assert.Single(log.Entries);
    }

    [Fact]
    public void OnlyWhatNobodyHoldsIsFreed()
    {
        _folder.Write("held.note", "");
        _folder.Write("dropped.note", "");
        Note held = _store.Load<Note>("held.note");
        WeakReference dropped = LoadAndDrop("dropped.note");

        _store.FreeUnused();

        // Using the variable here also keeps the note reachable while the store frees; without a
        // later use the collector could take it as well.
        Assert.Same(held, _store.Load<Note>("held.note"));
        Assert.False(dropped.IsAlive);
    }

    /// <summary>As when a level is read on other threads while the one before it is let go.</summary>
    [Fact]
    public void WhatIsReadAnewWhileOthersAreFreedIsCompletedAsWell()
    {
        _folder.Write("a.note", "b.note");
        _folder.Write("b.note", "");
        var entry = new AssetEntry(new NoteLoader(), new AssetFile(_store, "a.note", "", typeof(Note)));
        GetAndDrop(entry);

        // This plays the meeting of two threads in a fixed order: one lets go, the other reads
        // anew, then the first takes hold again. The new note must still go through Finish, which
        // is what sets Next.
        entry.Release();
        GC.Collect();
        entry.Read();
        entry.HoldAgain();
        Assert.NotNull(((Note)entry.Get()).Next);
    }

    public void Dispose() => _folder.Dispose();

    /// <summary>
    /// Kept out of line so that no reference to the note lingers in the caller's frame, which would
    /// keep it alive through the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference LoadAndDrop(string path) => new(_store.Load<Note>(path));

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void GetAndDrop(AssetEntry entry) => entry.Get();

    private sealed class Note(string text)
    {
        public string Text { get; } = text;

        public Note? Next { get; set; }
    }

    /// <summary>A note's text is the path of the next one.</summary>
    private sealed class NoteLoader : AssetLoader<Note>
    {
        public override IReadOnlyList<string> Endings => [".note"];

        protected override Note Read(AssetFile file) => new(file.ReadText());

        protected override Note CreateFallback(AssetFile file) => new("stand-in");

        protected override IEnumerable<AssetReference> GetNeeds(Note asset) =>
            asset.Text.EndsWith(".note", StringComparison.Ordinal) ? [new AssetReference(typeof(Note), asset.Text)] : [];

        protected override void Finish(Note asset, AssetFile file)
        {
            if (asset.Text.EndsWith(".note", StringComparison.Ordinal)) asset.Next = file.Store.Load<Note>(asset.Text);
        }
    }
}
