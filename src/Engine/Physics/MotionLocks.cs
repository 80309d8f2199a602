namespace Korvalo.Engine.Physics;

/// <summary>Directions in which a body may not move. Positions are locked along the world's axes, turns about the body's own.</summary>
[Flags]
public enum MotionLocks
{
    None = 0,
    PositionX = 1,
    PositionY = 2,
    PositionZ = 4,
    TurnX = 8,
    TurnY = 16,
    TurnZ = 32,

    AllPositions = PositionX | PositionY | PositionZ,
    AllTurns = TurnX | TurnY | TurnZ,
    All = AllPositions | AllTurns,
}
