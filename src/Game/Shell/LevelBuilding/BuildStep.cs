using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell.LevelBuilding;

/// <summary>
/// A piece of building work, so that loading never holds its breath: another thread prepares it at once, and the main thread
/// puts the result into the level when its turn comes. It falls away with whoever wanted it.
/// </summary>
/// <param name="isForGood">It is still wanted while its owner is switched off, who would not ask for it again.</param>
internal sealed class BuildStep<T>(Component owner, Func<T> prepare, Action<T> finish, bool isForGood = false) : IPreparedMeshBuilder, IMortal
{
    private readonly Task<T> _work = Task.Run(prepare);

    public MeshBuildPhase Phase => MeshBuildPhase.Generate;

    public bool IsBuilt { get; private set; }

    public bool IsDestroyed => isForGood ? owner.IsDestroyed : !owner.IsRunning;

    public bool IsPreparing => !IsDestroyed && !_work.IsCompleted;

    public Component Owner => owner;

    public void Build()
    {
        finish(_work.GetAwaiter().GetResult());
        IsBuilt = true;
    }
}
