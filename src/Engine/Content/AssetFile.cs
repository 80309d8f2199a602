namespace Korvalo.Engine.Content;

/// <summary>A file that a loader is to read, and what was asked for.</summary>
/// <param name="Path">Within the content folder, with "/" between folders.</param>
/// <param name="Part">What stands behind a "#" in the request: the name of one thing among several in the file.</param>
/// <param name="Type">The type of asset that was asked for, or one that it derives from.</param>
public sealed record AssetFile(AssetStore Store, string Path, string Part, Type Type)
{
    /// <summary>The file's name without folders and ending.</summary>
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    /// <summary>Where the file lies on this machine.</summary>
    public string FullPath => Store.GetFullPath(Path);

    public byte[] ReadBytes() => File.ReadAllBytes(FullPath);

    public string ReadText() => File.ReadAllText(FullPath);

    public override string ToString() => Part.Length > 0 ? $"{Path}#{Part}" : Path;
}
