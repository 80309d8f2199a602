namespace Korvalo.Engine.Content;

/// <summary>Names an asset: what it is, and its path in the content folder.</summary>
public readonly record struct AssetReference(Type Type, string Path)
{
    public override string ToString() => Path;
}
