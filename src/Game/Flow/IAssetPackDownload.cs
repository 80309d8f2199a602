using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Flow;

/// <summary>A pack on its way.</summary>
public interface IAssetPackDownload : IOperation
{
    /// <summary>From 0 to 1.</summary>
    float Progress { get; }

    /// <summary>The packs that could not be brought, known once it is done.</summary>
    IReadOnlyList<string> FailedPacks { get; }
}
