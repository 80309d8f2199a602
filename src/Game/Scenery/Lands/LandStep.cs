using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A part of a large building work, so that loading never holds its breath. It falls away with whoever wanted it.</summary>
internal sealed class LandStep(Component owner, Action build) : IDeferredMeshBuilder, IMortal
{
    public MeshBuildPhase Phase => MeshBuildPhase.Generate;

    public bool IsBuilt { get; private set; }

    public bool IsDestroyed => !owner.IsRunning;

    public void Build()
    {
        build();
        IsBuilt = true;
    }
}
