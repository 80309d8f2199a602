namespace Korvalo.Game.Shell.LevelBuilding;

/// <summary>The order in which the parts of a level build themselves.</summary>
public enum MeshBuildPhase
{
    Generate = 0,
    Extend = 1,
    Carve = 2,
}
