namespace Korvalo.Game.Shell.LevelBuilding;

/// <summary>A part of a level that makes its own shape. The <see cref="MeshBuildQueue"/> says when.</summary>
public interface IDeferredMeshBuilder
{
    /// <summary>The same for all of a class.</summary>
    MeshBuildPhase Phase { get; }

    bool IsBuilt { get; }

    void Build();
}
