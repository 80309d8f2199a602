using Korvalo.Engine.Storage;

namespace Korvalo.Engine.Tests.Storage;

public sealed class SafeFileTests
{
    /// <summary>As when a second copy of the game was quicker with the same file.</summary>
    [Fact]
    public void TheOldFileStaysWhereTheNewOneIsGone()
    {
        using var folder = new TemporaryFolder();
        string path = folder.Write("drive.json", "old");
        Assert.Throws<FileNotFoundException>(() => SafeFile.Replace(path + SafeFile.UnfinishedEnding, path));
        Assert.Equal("old", File.ReadAllText(path));
    }
}
