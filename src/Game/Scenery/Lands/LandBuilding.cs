using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>How lands are built: piece by piece, each for good, since they ask for nothing again once they have begun.</summary>
internal static class LandBuilding
{
    /// <inheritdoc cref="BuildStep{T}"/>
    public static void BuildLater<T>(this Component land, Func<T> prepare, Action<T> finish) =>
        MeshBuildQueue.Enqueue(new BuildStep<T>(land, prepare, finish, isForGood: true));
}
