using Korvalo.Engine.Storage;

namespace Korvalo.Forge.Budgets;

/// <summary>An empty folder in place of the player's own, until it is disposed.</summary>
internal sealed class NewPlayer : IDisposable
{
    private readonly string _usualFolder = DataFolder.Path;
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("korvalo-");

    public NewPlayer() => DataFolder.Path = _folder.FullName;

    public void Dispose()
    {
        DataFolder.Path = _usualFolder;
        _folder.Delete(recursive: true);
    }
}
