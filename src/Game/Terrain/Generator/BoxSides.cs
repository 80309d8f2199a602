namespace Korvalo.Game.Terrain.Generator;

/// <summary>The sides of a block.</summary>
[Flags]
public enum BoxSides
{
    None = 0,
    Top = 1,
    Bottom = 2,

    /// <summary>Faces +z.</summary>
    North = 4,

    /// <summary>Faces -z.</summary>
    South = 8,

    /// <summary>Faces +x.</summary>
    East = 16,

    /// <summary>Faces -x.</summary>
    West = 32,

    All = Top | Bottom | North | South | East | West,
}
