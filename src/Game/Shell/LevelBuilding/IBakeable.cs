namespace Korvalo.Game.Shell.LevelBuilding;

/// <summary>
/// A part of a level that measures what stands around it, once and for all players. "forge bake" calls it when the level is built,
/// and writes its fields back into the level's file.
/// </summary>
public interface IBakeable
{
    /// <summary>Besides its own fields, objects below it are written.</summary>
    bool KeepsChildren => false;

    void Bake();
}
