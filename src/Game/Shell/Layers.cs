using Korvalo.Engine.Physics;

namespace Korvalo.Game.Shell;

/// <summary>The game's object layers, and the sets of them that rays care about.</summary>
public static class Layers
{
    public const int Default = 0;

    /// <summary>What bikes burst through: their frames hit it, and their wheels would stop them.</summary>
    public const int Breakables = 6;

    public const int Trains = 7;
    public const int Bike = 8;
    public const int Roads = 9;
    public const int PhysicsObjects = 10;
    public const int GhostBikes = 11;
    public const int PhysicsMovingPlatform = 12;
    public const int Terrain = 13;
    public const int Secrets = 16;

    /// <summary>These two never hurt the rider.</summary>
    public const int Harmless = 14;

    public const int HarmlessToo = 15;

    /// <summary>What lies about and is in no bike's way.</summary>
    public const int Trash = 17;

    /// <summary>What wheels feel: everything but breakables, bikes, ghosts, layer 14 and trash.</summary>
    public const int WheelMask = ~((1 << Breakables) | (1 << Bike) | (1 << GhostBikes) | (1 << Harmless) | (1 << Trash));

    /// <summary>Tells a world which layers pass through each other.</summary>
    public static void Arrange(LayerMatrix matrix)
    {
        matrix.Ignore(GhostBikes, Bike);
        matrix.Ignore(GhostBikes, GhostBikes);

        // What lies about must still lie there when the player comes.
        matrix.Ignore(GhostBikes, PhysicsObjects);
        matrix.Ignore(GhostBikes, Breakables);
        matrix.Ignore(Trash, Bike);
        matrix.Ignore(Trash, GhostBikes);
    }
}
