/*
 * Checks that preferences survive being written and read again, and that a damaged or locked file
 * costs no more than the latest write. Each test works on one path in its own temporary folder,
 * and a new Preferences on that path stands for the next start of the game. WriteTwice prepares
 * the tests that need an earlier version to fall back on.
 */
using Korvalo.Engine.Storage;

namespace Korvalo.Engine.Tests.Storage;

public sealed class PreferencesTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly string _path;

    /// <summary>
    /// The folder "deep" doesn't exist yet, so the first write has to create it.
    /// </summary>
    public PreferencesTests() => _path = Path.Combine(_folder.Path, "deep", "preferences.json");

    [Fact]
    public void ValuesKeepTheirKindAndAbsentOnesAreKnown()
    {
        var preferences = new Preferences(_path);
        preferences.Set("count", 1);
        preferences.Set("volume", 1f);
        preferences.Set("name", "Ænne 1.0");
        preferences.Set("gone", 5);
        preferences.Delete("gone");
        preferences.Flush();

        var again = new Preferences(_path);
        Assert.Equal((1, 1f, "Ænne 1.0"), (again.GetInteger("count"), again.GetFloat("volume"), again.GetText("name")));
        // A value of another kind counts as absent: "count" was set as an integer, so asking for a
        // float gives the default 0.5.
        Assert.Equal((-7, 0.5f, "none"), (again.GetInteger("gone", -7), again.GetFloat("count", 0.5f), again.GetText("volume", "none")));
        Assert.True(again.Has("count"));
        Assert.False(again.Has("gone"));

        again.DeleteAll();
        again.Flush();
        Assert.False(new Preferences(_path).Has("count"));

        // After StopWriting a Flush leaves the file as it was, so the new "count" never reaches
        // it.
        again.StopWriting();
        again.Set("count", 2);
        again.Flush();
        Assert.False(new Preferences(_path).Has("count"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ \"level\": 2")]
    [InlineData("{ \"level\": [] }")]
    public void ADamagedFileIsSetAsideAndTheOneBeforeItServes(string damage)
    {
        WriteTwice();
        File.WriteAllText(_path, damage);
        using var log = new LogListener(_path);
        var again = new Preferences(_path);
        Assert.Equal(1, again.GetInteger("level"));
        Assert.Equal(damage, File.ReadAllText(_path + ".broken"));
        Assert.NotEmpty(log.Entries);
    }

    [Fact]
    public void AFileThatAnotherProgramHoldsIsReadAfterItAndNeverReplaced()
    {
        WriteTwice();
        using (FileStream held = File.Open(_path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            // The held file can't be opened, so the version before it, with level 1, is read. The
            // 7 set here must not replace the file, which still says 2 below.
            var preferences = new Preferences(_path);
            Assert.Equal(1, preferences.GetInteger("level"));
            preferences.Set("level", 7);
            preferences.Flush();

            // The file is let go 250 ms later, while the constructor below is already trying to
            // read it, so it has to wait and try again.
            using var letGo = new Timer(_ => held.Dispose(), null, 250, Timeout.Infinite);
            Assert.Equal(2, new Preferences(_path).GetInteger("level"));
        }
    }

    [Fact]
    public void ADamagedFileThatCannotBeSetAsideKeepsNobodyFromPlaying()
    {
        WriteTwice();
        File.WriteAllText(_path, "{");
        // A folder with the name of the file's ".broken" copy stops the damaged file from being
        // moved there.
        Directory.CreateDirectory(_path + ".broken");
        Assert.Equal(1, new Preferences(_path).GetInteger("level"));
    }

    [Fact]
    public void AWorldWritesChangesWithinSeconds()
    {
        using var world = new World(isStepped: true) { Preferences = new Preferences(_path) };
        world.Preferences.Set("level", 3);
        // Thirty frames of 0.1 s make three seconds without a Flush. The file may appear a little
        // later, so the next line waits for it.
        for (int i = 0; i < 30; i++) world.RunFrame(0.1f);
        Assert.True(SpinWait.SpinUntil(() => File.Exists(_path), TimeSpan.FromSeconds(10)));
        Assert.Equal(3, new Preferences(_path).GetInteger("level"));
    }

    public void Dispose() => _folder.Dispose();

    /// <summary>
    /// Leaves level 2 in the file and level 1 in the version before it.
    /// </summary>
    private void WriteTwice()
    {
        var preferences = new Preferences(_path);
        for (int level = 1; level <= 2; level++)
        {
            preferences.Set("level", level);
            preferences.Flush();
        }
    }
}
