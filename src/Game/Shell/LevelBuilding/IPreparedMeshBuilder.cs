using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell.LevelBuilding;

/// <summary>A builder whose shapes another thread prepares.</summary>
internal interface IPreparedMeshBuilder : IDeferredMeshBuilder
{
    /// <summary>The other thread is still at work. Who builds nevertheless waits for it.</summary>
    bool IsPreparing { get; }

    /// <summary>Whose work it is.</summary>
    Component Owner { get; }
}
